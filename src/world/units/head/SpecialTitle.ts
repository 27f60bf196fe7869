import { type Live, ui } from '#engine/ui/ui';
import { timerUtil } from '#framework/clock/timerUtil';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { ConfigDB } from '#tables/texts/ConfigDB';

const SECOND = 1000;
/** Id of the settings row that contains the duration of the title */
const DURATION = 139;

/** A title that the hero wears for a limited time, with the time that is left */
export class SpecialTitle {
  readonly skin: Live<'mainui', 'SpecialTitle'> = ui.create('mainui', 'SpecialTitle');

  /** `endTime` is a server time. */
  constructor(
    private readonly endTime: number,
    private readonly onEnd: () => void,
  ) {
    this.skin.m_txt_alltime.text = ConfigDB.getValue(DURATION) ?? '';
    this.tick();
    timerUtil.add(SECOND, this.tick, this);
  }

  dispose(): void {
    timerUtil.remove(SECOND, this.tick, this);
    this.skin.dispose();
  }

  private tick(): void {
    const left = this.endTime - DateUtils.serverTime;
    this.skin.m_txt_time.text = formatCountDownTime(left);
    if (left < 0) this.onEnd();
  }
}
