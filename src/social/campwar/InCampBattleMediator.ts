import { timerUtil } from '#framework/clock/timerUtil';
import { Events } from '#framework/core/Events';
import { getProxySync, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { UBB } from '#framework/text/UBB';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { CampBattleDB } from '#tables/camp/CampBattleDB';
import { CampDB } from '#tables/camp/CampDB';
import { warSettings } from '#tables/camp/warSettings';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import { fold, letFold } from '#ui/instance/folding';
import { CampModel } from '../camp/CampModel';
import { callCamp } from '../chat/callCamp';
import { CampBattleProxy } from './CampBattleProxy';

const CAMPS = ['1', '2', '3'];
const ASK_MS = 3000;
const YELLOW = 0xfdef76;
const CALL_TO_WAR = 1;

/** Panel with the scores of the camps during the war. */
export class InCampBattleMediator extends screen('incampbattle', 'InCampBattle', {
  includeIn: [MapType.CAMP_BATTLE],
}) {
  private get war(): CampBattleProxy {
    return singleton(CampBattleProxy);
  }

  override afterAllReady(): void {
    const { m_btnChoose, m_btnZhaohuan } = this.skin;
    letFold(this.skin);
    m_btnChoose.onClick(() => toggle(ScreenId.CAMP_BATTLE_CHOOSE, 1));
    m_btnZhaohuan.onClick(() => {
      const request = { type: CALL_TO_WAR, fubenId: 0 };
      callCamp(request, warSettings.callPrice, () => this.war.zhaohuanTimer);
    });
  }

  override awake(): void {
    const { isHead } = singleton(CampModel);
    this.skin.m_btnZhaohuan.visible = this.skin.m_txtZhaohuan.visible = isHead;
    fold(this.skin, false);
    this.showOwn();
    this.showCamps();
    this.ask();
    this.eachSecond();
    timerUtil.add(ASK_MS, this.ask, this);
  }

  override sleep(): void {
    timerUtil.remove(ASK_MS, this.ask, this);
  }

  private ask(): void {
    getProxySync(ServiceId.CAMP_BATTLE)?.tribeBattleCampScore_C2S();
  }

  override eachSecond(): void {
    const { m_txtTime, m_txtZhaohuan, m_btnZhaohuan } = this.skin;
    const { overTime, zhaohuanTimer } = this.war;
    const now = DateUtils.serverTime;
    m_txtTime.text = formatCountDownTime(overTime - now);
    m_txtZhaohuan.text = now < zhaohuanTimer ? formatCountDownTime(zhaohuanTimer - now) : '';
    m_btnZhaohuan.enabled = now >= zhaohuanTimer;
  }

  @d_interest(Events.CAMP_WAR_SELF_SCORE_CHANGED)
  protected showOwn(): void {
    this.skin.m_txtSelf.text = `我的积分：${this.war.selfSocre}`;
  }

  @d_interest(Events.CAMP_WAR_CAMP_SCORES_CHANGED)
  protected showCamps(): void {
    this.skin.m_txtScore.text = CAMPS.map((camp) => this.describe(camp)).join('');
  }

  private describe(camp: string): string {
    const { scoreInfo, buffInfo } = this.war;
    const { name = '' } = singleton(CampDB).getCamp(camp) ?? {};
    const bonus = UBB.color(String(bonusOf(buffInfo[camp] ?? 0)), YELLOW);
    return `${name}伤害：+${bonus}%\r积分：${scoreInfo[camp] ?? 0}\r`;
  }
}

/** Returns the strength bonus in percent, with at most one decimal. */
function bonusOf(stacks: number): number {
  const buff = $DD.Buff[singleton(CampBattleDB).tribeBattleCfg?.buffId ?? 0];
  if (!buff) return 0;
  // Rounded to thousandths before the cut to one decimal, because computers store 0.29 as slightly less.
  const thousandths = Math.round(1e6 * buff.effectvalue1 * Math.min(buff.maxNumber, stacks)) / 1000;
  return Math.trunc(thousandths) / 10;
}
