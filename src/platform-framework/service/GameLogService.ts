/*
 * Turns events of the app into flat records with numbered fields and hands them to `_report` under
 * an event name. `logLaunch` has to come first, because it reads the origin of the launch into
 * fields that later reports repeat. Login and authorization then store the account and the
 * nickname in the same way. The start of a game stores a time and a random id, which `logGameover`
 * uses to report the duration and to refer to that start. User properties go another way, through
 * `reportUser`, which posts them directly.
 */
import { clock } from '../clock';
import type { AccountRecord, HostUser, LaunchInfo, SystemInfo } from '../types';
import { type Body, type Kind, ReportService } from './ReportService';
import { uuid } from './randomIds';

/**
 * The first four values come from the launch query, with 0 or an empty text where it has none. The
 * last three are the service's own fields after the launch has been read.
 */
type LaunchCallback = (
  shareType: string | number,
  activityParam: string | number,
  shareId: string,
  inviter: string,
  fromAppId: string,
  scene: number,
  launchParam: unknown,
) => void;

/** Reports the app, the account and the games to the operator's statistics. */
export class GameLogService extends ReportService {
  /**
   * Text before the first dot of the advert data in the launch query. A later launch without such
   * data keeps the old value.
   */
  fromadvid = '';
  scene = 0;
  /**
   * The launch query, or the extra data of the referring app when the launch names one.
   */
  launchparam: unknown;
  /**
   * Set by a start and a restart, but not by another attempt.
   */
  private _starttime = 0;
  /**
   * Replaced at each start, restart and further attempt, so a `gameover` report refers to the
   * latest `startgame` report.
   */
  private _tempuuid = '';

  // Launch of the app, data about the device, and links to other apps

  logLauchDefault(launchInfo?: LaunchInfo | null): void {
    // The fields read from the launch are sent next to the complete launch info as JSON text.
    // Without launch info, `ext` is null and the fields keep what an earlier launch has left in
    // them.
    this._report('lauch', {
      str1: this.localid,
      str2: this.fromid,
      ext: launchInfo ? JSON.stringify(launchInfo) : null,
      str3: this.fromadvid,
      num1: this.scene,
    });
  }

  logEnterMainScene(value?: number): void {
    this._report('entermain', { str1: this.localid, str2: this.fromid, num1: value || 0 });
  }

  logJumpApp(target: string, param?: unknown, value?: number, extra?: unknown): void {
    // The fields of an object are spread after `param`, so a field of that name in `extra` wins.
    // Other values are wrapped: 'a' becomes { qd: 'a' }, and a missing one becomes { qd: '' }.
    const more = typeof extra === 'object' && extra ? extra : { qd: extra || '' };
    this._report('jumpapp', {
      ...this.player,
      str5: target,
      str6: { param: param || '', ...more },
      num1: value || 0,
    });
  }

  logLaunchSystemInfo(info?: SystemInfo | null): void {
    this.logSysInfo(info, 'launchsysteminfo');
  }

  logSystemInfo(info?: SystemInfo | null): void {
    this.logSysInfo(info, 'systeminfo');
  }

  /**
   * Both system reports share this layout and differ only in the event name. Without info nothing
   * is reported.
   */
  private logSysInfo(info: SystemInfo | null | undefined, kind: Kind): void {
    if (!info) return;
    this._report(kind, {
      str1: info.brand,
      str2: info.model,
      str3: info.language,
      str4: info.version,
      str5: info.platform,
      str6: info.SDKVersion,
      str7: info.system,
      num1: info.pixelRatio,
      num2: info.screenWidth,
      num3: info.screenHeight,
      num4: info.windowWidth,
      num5: info.windowHeight,
      num6: info.benchmarkLevel,
    });
  }

  // ---- reports about the account

  logLoginSuccess(account: AccountRecord, costMs?: number): void {
    // The id and the session are taken over only as a pair. A record that lacks one of them leaves
    // the earlier pair in place, so the two can't come from different logins.
    if (account.account_id && account.session_id) {
      this.accountid = account.account_id;
      this.sessionid = account.session_id;
    }
    // An empty name keeps the former nickname for later reports, although this report sends the
    // name from the record as it is.
    if (account.nickname) this.nickname = account.nickname;
    this._report('logined', {
      str1: account.nickname,
      str2: account.unionid,
      str3: account.country,
      str4: account.province,
      str5: account.city,
      str6: this.localid,
      num1: costMs || 0,
      num2: this.sinceLaunch,
      str7: this.fromadvid,
    });
  }

  /**
   * Takes its values in the order in which the services call a `Failure`: the network code, the
   * code of the answer, and the message.
   */
  logLoginFailed(net: number, logic: number, message: string): void {
    this._report('loginFailed', {
      error_code_net: net,
      error_code_logic: logic,
      error_msg: message,
    });
  }

  logAuthSuccess(user: HostUser): void {
    // The name may arrive under either spelling. If both are empty, the known nickname stays and
    // is the one reported.
    this.nickname = user.nickname || user.nickName || this.nickname;
    this._report('authed', {
      str1: this.nickname,
      num1: user.gender,
      str3: user.country,
      str4: user.province,
      str5: user.city,
      str6: this.localid,
      str7: user.avatarUrl || '',
      str8: user.language,
    });
  }

  logAuthFail(): void {
    this._report('authfail', { str1: this.nickname, str2: this.localid });
  }

  // A game from its start to its end

  logStartGame(text?: string, value?: number): void {
    this._starttime = clock.now();
    this.reportStart(text, value || 0);
  }

  logRestartGame(text?: string): void {
    this._starttime = clock.now();
    this.reportStart(text, 1);
  }

  /** Reports another attempt within the same game. */
  logTryAgain(text?: string): void {
    // `_starttime` stays as it is, so the duration covers all attempts. With a start at 1000,
    // another attempt at 5000 and the end at 9000, `logGameover` reports 8000.
    this.reportStart(text, 2);
  }

  /**
   * Creates a new id for each attempt and remembers it for the end of the game. `value` tells how
   * the attempt began: 1 for a restart, 2 for another attempt, and otherwise the caller's number
   * or 0.
   */
  private reportStart(text: string | undefined, value: number): void {
    this._tempuuid = this.generateUUID();
    this._report('startgame', {
      str1: this.fromid,
      str2: this._tempuuid,
      str3: text || '',
      str4: this.nickname,
      str5: this.localid,
      num1: value,
    });
  }

  /**
   * Needs an earlier start, which supplies the id in `str2` and the time from which `num2` is
   * counted. Neither is cleared here, so a second call refers to the same attempt.
   */
  logGameover(text: string | undefined, value: number, flag?: number): void {
    this._report('gameover', {
      str1: this.fromid,
      str2: this._tempuuid,
      str3: text || '',
      num1: value,
      str4: this.nickname,
      str5: this.localid,
      num2: clock.now() - this._starttime,
      num3: flag || 0,
    });
  }

  logProductItem(a: unknown, b: unknown, c: unknown, d: unknown): void {
    this._report('productitem', { str1: this.nickname, num1: a, num2: b, num3: c, num4: d });
  }

  logUseItem(a: unknown, b: unknown, c: unknown, d: unknown): void {
    this._report('useitem', { str1: this.nickname, num1: a, num2: b, num3: c, num4: d });
  }

  logStatisticUserInfo(info?: Record<string, unknown> | null): void {
    if (!info) return;
    // Picks five fields by name, so other data in `info` is not sent.
    const { role_lv, total_eq_lv, wing_fight, pet_fight, role_total_fight } = info;
    const body = { role_lv, total_eq_lv, wing_fight, pet_fight, role_total_fight };
    this._report('msgstatistical', body);
  }

  // Shares, invitations and adverts

  logShare(
    type: unknown,
    token?: string,
    param?: string,
    error?: string,
    imageIndex?: number,
    delta?: number,
  ): void {
    // Three values share `str2` as JSON text. `deltatime` is missing from it when no `delta` is
    // given, while the token and the error become empty texts.
    this._report('share', {
      str1: this.nickname,
      str2: JSON.stringify({ token: token || '', error: error || '', deltatime: delta }),
      num1: imageIndex || 0,
      str3: param || '',
      activity_id_str: String(type),
    });
  }

  /**
   * Sends the type twice, as a number and as text. For '12ab' the number is 12 and the text stays
   * complete; a type that doesn't begin with a number gives NaN.
   */
  logShareInvite(inviter: string, type: string | number, id: string, param?: unknown): void {
    this._report('inviter', {
      str1: this.nickname,
      str2: inviter,
      num1: Number.parseInt(String(type), 10),
      str3: id,
      str4: param || '',
      activity_id_str: String(type),
    });
  }

  /** Reports an advertisement. `adKind` is 1 for a banner, 2 for an interstitial, and undefined for a video. */
  logAdvInfo(adId: string, name: string, error?: unknown, adKind?: number, shown?: number): void {
    // Banners and interstitials have fixed codes, with or without an error, so their errors show
    // only in `str3`. For a video or another kind the code itself tells the result: 1 without an
    // error, 2 with one.
    const kindCode = { 1: 101, 2: 201 }[adKind ?? 0];
    this._report('advinfo', {
      str1: this.nickname,
      str2: adId,
      num1: kindCode ?? (error ? 2 : 1),
      str3: error ? JSON.stringify(error) : '',
      activity_id_str: String(name),
      adv_id_state: String(shown ?? 0),
    });
  }

  // Rooms for games with two players

  logVS_login(): void {
    this._report('vslogin', { str1: this.nickname });
  }

  logVS_reconnect(text: unknown): void {
    this._report('vsreconnect', { str1: this.nickname, str2: text });
  }

  logVS_createRoom(room: unknown, value: number): void {
    this._report('vsroomcreate', { str1: this.nickname, str2: room, num1: value });
  }

  logVS_joinRoom(room: unknown, text: unknown, flag: unknown): void {
    // Any truthy flag is sent as 1, and a missing room as an empty text.
    const body = { str1: this.nickname, str2: room || '', num1: flag ? 1 : 0, str3: text };
    this._report('vsroomjoin', body);
  }

  logVS_leaveRoom(room: unknown, text: unknown): void {
    this._report('vsroomleave', { str1: this.nickname, str2: room, str3: text });
  }

  logVS_gameReady(room: unknown, text: unknown, ready: unknown): void {
    this.reportRoomState(room, text, ready ? 1 : 0);
  }

  logVS_gameStart(room: unknown, text: unknown): void {
    this.reportRoomState(room, text, 2);
  }

  /**
   * The readiness of a player and the start of the game are states of one event: 0 is not ready, 1
   * is ready, and 2 is started.
   */
  private reportRoomState(room: unknown, text: unknown, state: number): void {
    const body = { str1: this.nickname, str2: room, num1: state, str3: text };
    this._report('vsroomsetstate', body);
  }

  // Actions of players

  logBusiness(a: unknown, b: unknown): void {
    this._report('business', { str1: this.nickname, str2: this.localid, num1: a, num2: b });
  }

  logButtonClick(name: string, param?: unknown, subname?: string): void {
    this._report('buttonclick', {
      nickname: this.nickname,
      button_name: name,
      button_param: param || '',
      button_subname: subname,
    });
  }

  logMsg(
    id: unknown,
    name: string,
    error: unknown,
    request: unknown,
    response: unknown,
    ms: number,
  ): void {
    this._report('msgevent', {
      msg_id: id,
      msg_name: name,
      msg_error: error,
      req_content: request,
      rsp_content: response,
      msg_cosumetime: ms,
    });
  }

  // Properties of the user

  userSet(values: object): void {
    this.reportUser({ set: values });
  }

  userSetOnce(values: object): void {
    this.reportUser({ set_once: values });
  }

  userAdd(values: object): void {
    this.reportUser({ add: values });
  }

  /**
   * Sends the three kinds of change in one request, where the methods above send one kind each.
   */
  userReport(set: object, setOnce: object, add: object): void {
    this.reportUser({ set, set_once: setOnce, add });
  }

  private reportUser(body: Body): void {
    this.post(this.address('GameLog', 'reportUser', this.source), body, -1);
  }

  /** Sends a report for another game. */
  externalLog(gameId: number, method: keyof GameLogService, ...args: unknown[]): void {
    // The report methods take the game from `gameid`, so it is exchanged while the method runs and
    // restored even if the method throws. Other state isn't restored: `logStartGame` called this
    // way also replaces the start time and the id of the own game.
    const own = this.gameid;
    this.gameid = gameId;
    try {
      Reflect.apply(this[method] as Function, this, args);
    } finally {
      this.gameid = own;
    }
  }

  // How the app was launched

  handlelaunch(launchInfo: LaunchInfo | null, callback: LaunchCallback): void {
    // Must come before the fields are read below, because it fills them from the launch info.
    this.logLaunch(launchInfo);
    const {
      activity_param = 0,
      localuuid = '',
      sharetype = 0,
      inviter_id = '',
    } = launchInfo?.query ?? {};
    const { fromid, scene, launchparam } = this;
    callback(sharetype, activity_param, localuuid, inviter_id, fromid, scene, launchparam);
  }

  logLaunch(launchInfo: LaunchInfo | null): void {
    // Set even without launch info, so that times since the launch have a starting point.
    this._launchtime = clock.now();
    if (launchInfo) this.readLaunch(launchInfo);
    this.logLauchDefault(launchInfo);
  }

  private readLaunch({ query, referrerInfo, scene }: LaunchInfo): void {
    // For 'a.b.c' the result is 'a'. If nothing precedes the first dot, the earlier value stays.
    this.fromadvid = query?.weixinadinfo?.split('.')[0] || this.fromadvid;
    if (query?.channel) this.adchannel = String(query.channel);
    this.launchparam = query;
    // The referring app takes precedence. The scene text of the query is read only when the launch
    // names no such app.
    if (referrerInfo?.appId) {
      this.fromid = referrerInfo.appId;
      this.launchparam = referrerInfo.extraData;
    } else if (query?.scene) {
      this.readScene(decodeURIComponent(query.scene));
    }
    // This is the number from the launch info, not the text of the same name in the query.
    this.scene = scene || 0;
    // Has to be last, because the steps above may set either field. An app id serves as the
    // channel only when no channel is known.
    this.adchannel ||= this.fromid;
  }

  /** Reads the text of a scanned code: a distribution channel, or the id of the app that has shown the code. */
  private readScene(scene: string): void {
    // 'channel=7' sets the channel to '7', replacing one given directly in the query. 'channel='
    // sets an empty channel, which `readLaunch` then fills with `fromid`. Text with another key,
    // or without an equals sign, becomes `fromid` as a whole.
    const [key, channel] = scene.split('=');
    if (key === 'channel' && channel !== undefined) this.adchannel = channel;
    else this.fromid = scene;
  }

  generateUUID(): string {
    return uuid(32);
  }
}
