import { timerUtil } from '#framework/clock/timerUtil';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { getMostChests } from '#tables/dungeon/palaceSettings';
import { MapType } from '#tables/map/MapType';
import { Fights } from '#ui/instance/Fights';
import type { MaterialsService } from '../materials/MaterialsService';
import { FubenPalaceModel } from './FubenPalaceModel';

/** Panel in the treasure palace: remaining time, killed bosses and exit. */
export class InPalaceMediator extends screen('inpalace', 'InPalace', {
  includeIn: [MapType.ROUND_INSTANCE],
}) {
  @d_dependProxy(ServiceId.MATERIALS) materials!: MaterialsService;

  override afterAllReady(): void {
    this.skin.m_btn_out.onClick(this.leave, this);
    this.skin.m_btn_way.onClick(() => this.materials.palaceReward_C2S());
  }

  override awake(): void {
    this.showBosses();
    timerUtil.add(1000, this.tick, this);
    this.tick();
  }

  override sleep(): void {
    timerUtil.remove(1000, this.tick, this);
  }

  @d_interest(Events.PALACE_CHANGED)
  protected showBosses(): void {
    this.skin.m_txt_count.text = `${singleton(FubenPalaceModel).bossNum}/${getMostChests()}`;
  }

  private tick(): void {
    const left = singleton(FubenPalaceModel).endTime - DateUtils.serverTime;
    this.skin.m_txt_time.text = formatCountDownTime(left);
    if (left > 0) return;
    timerUtil.remove(1000, this.tick, this);
    this.materials.resultPalace_C2S();
  }

  private leave(): void {
    const leaveNow = () => this.materials.resultPalace_C2S();
    singleton(Fights).askInFight('寻宝时间还未结束，是否退出副本？', leaveNow, { okLabel: '确认' });
  }
}
