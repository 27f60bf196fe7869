import type { Live } from '#engine/ui/ui';
import { tickMgr } from '#framework/clock/tickMgr';
import { Core } from '#framework/core/Core';
import { toggle } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { getResUrl } from '#tables/getResUrl';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';
import { MarriageProxy } from './MarriageProxy';
import type { MarriageService } from './MarriageService';

const SECONDS = 3;
/** Seconds left on the countdown to the dungeon when the spouse appears in the popup. */
const SPOUSE_APPEARS_SECONDS = 1;
const TURN = 4;

/** Popup that calls the spouse and starts the couple's dungeon. */
export class MarriageMatchMediator extends screen('marriage', 'MarriageMatch', {
  hasMaskShape: true,
}) {
  @d_dependProxy(ServiceId.MARRIAGE) service!: MarriageService;
  private seconds = 0;

  override afterAllReady(): void {
    this.skin.m_btnCancel.onClick(this.close, this);
  }

  override awake(): void {
    const { level, gender, name, power, dto } = Core.hero!;
    const { m_left, m_right } = this.skin;
    Core.isMatching = true;
    showFighter(m_left, level, gender, name, power);
    showFighter(
      m_right.m_fighter,
      1,
      1 - gender,
      dto?.name ?? '',
      singleton(MarriageProxy).partnerZdl,
    );
    this.showSpouse(false);
    this.seconds = SECONDS;
    this.showTime();
    tickMgr.add(this.turn, this);
  }

  override sleep(): void {
    Core.isMatching = false;
    tickMgr.remove(this.turn, this);
  }

  private showSpouse(isThere: boolean): void {
    const { m_right, m_wait, m_guanghuan, m_txtSuccess } = this.skin;
    m_right.visible = m_txtSuccess.visible = isThere;
    m_wait.visible = m_guanghuan.visible = !isThere;
    if (isThere) m_right.m_pop.play();
  }

  private showTime(): void {
    this.skin.m_txtTime.text = formatCountDownTime(1000 * this.seconds);
  }

  override eachSecond(): void {
    this.seconds--;
    this.showTime();
    if (this.seconds === SPOUSE_APPEARS_SECONDS) this.showSpouse(true);
    if (this.seconds > 0) return;
    this.service.marriageChallenge_C2S({ fubenId: singleton(MarriageProxy).fubenID });
    toggle(ScreenId.MARRIAGE_FUBEN, -1);
    this.close();
  }

  private turn(): void {
    this.skin.m_guanghuan.rotation += TURN;
  }
}

function showFighter(
  { m_head, m_txtName, m_txtZdl }: Live<'marriage', 'MatchFighter'>,
  level: number,
  gender: number,
  name: string,
  power: number,
): void {
  m_head.url = getResUrl(getRoleHeadUrl(level, gender, name));
  m_txtName.text = name;
  m_txtZdl.text = `战力：${power}`;
}
