import type { Live } from '#engine/ui/ui';
import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { appendPNG, ResPrefix } from '#framework/util/resourceNames';
import type { ActivityTimeCfg } from '#tables/event/ActivityTimeCfg';
import { getResUrl } from '#tables/getResUrl';
import { AniRender } from '#world/render/AniRender';

const State = { RUNNING: 0, OVER: 1 } as const;
const SECOND = 1000;

/** Icon of the day's next activity, with the time until it starts. */
export class TimedActivityIcon {
  /** The day's next activity. The screen takes it from `NEXT_TIMED_ACTIVITY_CHANGED`. */
  activity: ActivityTimeCfg | undefined;
  private glow = 0;

  constructor(private readonly skin: Live<'mainui', 'ActivityPanel'>) {
    skin.visible = false;
  }

  /** Shows the icon on fields only. */
  refresh(isOnField: boolean): void {
    const { activity, skin } = this;
    const isMeant =
      activity !== undefined && activity.level <= Core.hero!.level && activity.state !== State.OVER;
    this.stop();
    skin.visible = isMeant && isOnField;
    if (!isMeant) return;
    skin.m_icon.url = getResUrl(`${ResPrefix.P}activitytime/${appendPNG(activity.icon)}`);
    timerUtil.add(SECOND, this.tick, this);
    this.tick();
  }

  stop(): void {
    timerUtil.remove(SECOND, this.tick, this);
  }

  private tick(): void {
    const { state, startTime } = this.activity!;
    const { m_txt_name } = this.skin;
    const left = startTime - DateUtils.serverTime;
    this.showGlow(state === State.RUNNING);
    if (state === State.RUNNING) m_txt_name.text = '正在进行中';
    else if (left > 0) m_txt_name.text = formatCountDownTime(left);
  }

  private showGlow(show: boolean): void {
    const { display, width, height } = this.skin;
    if (show === AniRender.runningAnis.has(this.glow)) return;
    if (!show) AniRender.recycleByGuid(this.glow);
    else {
      const place = { parent: display, x: width / 2, y: height / 2 - 12, scale: 1.2 };
      this.glow = AniRender.getAni('activeopening', { ...place, play: true, loop: -1 })?.guid ?? 0;
    }
  }
}
