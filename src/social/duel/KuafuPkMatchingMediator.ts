import { Global } from '#framework/clock/Global';
import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { getRealName } from '#framework/text/getRealName';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { formatCNNumber } from '#framework/values/numberTexts';
import { ChallengeFubenProxy } from '#pve/challenge/ChallengeFubenProxy';
import { getResUrl } from '#tables/getResUrl';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';
import { DuelModel } from './DuelModel';

const SEARCH_SECONDS = 30;
const MEETING_MS = 1000;

interface Duellist {
  level?: number;
  gender?: number;
  name?: string;
  zhanli?: number;
}

/** Popup that searches for an opponent. Once one is found, one of the two clients starts the duel for both. */
export class KuafuPkMatchingMediator extends screen('kuafupkmatching', 'KuafuPkMatching', {
  hasMaskShape: true,
}) {
  private seconds = 0;
  /** Whether an opponent was found. From then on the server controls the start of the fight. */
  private hasMet = false;

  private get party(): ChallengeFubenProxy {
    return singleton(ChallengeFubenProxy);
  }

  override afterAllReady(): void {
    const { m_matchingRole, m_btnCancel } = this.skin;
    m_matchingRole.m_head1.url = getResUrl(getRoleHeadUrl(1, 0));
    m_matchingRole.m_head2.url = getResUrl(getRoleHeadUrl(1, 1));
    m_btnCancel.onClick(() => singleton(DuelModel).cancelMatching());
  }

  override awake(): void {
    const { level, gender, realname: name, power: zhanli } = Core.hero!;
    const { m_head1, m_txtName1, m_txtZdl1, m_meet } = this.skin;
    this.hasMet = false;
    this.showDuellist([m_head1, m_txtName1, m_txtZdl1], { level, gender, name, zhanli });
    // Rewinds the animation to its first frame, in which both halves of the picture are side by side.
    m_meet.play();
    m_meet.stop();
    this.seconds = SEARCH_SECONDS;
    timerUtil.remove(1000, this.tick, this);
    timerUtil.add(1000, this.tick, this);
    this.showTime();
    this.meet();
  }

  override sleep(): void {
    timerUtil.remove(1000, this.tick, this);
    Global.clearCallLater(this.playMeeting, this);
    this.skin.m_meet.stop();
    if (!this.hasMet) singleton(DuelModel).leaveTeam();
  }

  private tick(): void {
    this.seconds = Math.max(0, this.seconds - 1);
    this.showTime();
  }

  private showTime(): void {
    this.skin.m_txtTime.text = formatCountDownTime(1000 * this.seconds);
  }

  @d_interest(Events.TEAM_CHANGED)
  protected meet(): void {
    const { skin } = this;
    const rival = this.party.playList?.find(({ id }) => id !== Core.hero!.id);
    skin.m_matchingRole.visible = skin.m_btnCancel.visible = skin.m_txtDesc.visible = !rival;
    skin.m_clock.visible = !rival;
    skin.m_txtSuccess.visible = rival !== undefined;
    this.showDuellist([skin.m_head2, skin.m_txtName2, skin.m_txtZdl2], rival);
    if (!rival) return;
    timerUtil.remove(1000, this.tick, this);
    Global.clearCallLater(this.playMeeting, this);
    Global.callLater(this.playMeeting, MEETING_MS, this);
  }

  private playMeeting(): void {
    this.skin.m_meet.play(() => {
      this.hasMet = true;
      const isFirst = this.party.playList?.[0]?.id === Core.hero!.id;
      if (isFirst) getProxySync(ServiceId.KUAFU_PK)?.kuafuPkEnter_C2S();
      this.close();
    });
  }

  private showDuellist(
    [head, name, power]: readonly [{ url: string }, { text: string }, { text: string }],
    duellist: Duellist | undefined,
  ): void {
    const { level = 1, gender = 0, name: fullName = '', zhanli = 0 } = duellist ?? {};
    head.url = duellist ? getResUrl(getRoleHeadUrl(level, gender, fullName)) : '';
    name.text = duellist ? getRealName(fullName) : '';
    power.text = duellist ? `战力：${formatCNNumber(zhanli)}` : '';
  }
}
