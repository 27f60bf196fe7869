import type { Live } from '#engine/ui/ui';
import { ScreenId } from '#framework/core/ScreenId';
import { MapType } from '#tables/map/MapType';
import { isOnField } from '#world/map/isOnField';
import { MapManager } from '#world/map/MapManager';
import { upperFeatures } from '#world/upperFeatures';
import type { ModuleStateHelp } from '../unlocking/ModuleStateHelp';
import { openScreen } from './openScreen';

/** Button of the next stage, with the hero's progress towards it and a switch that starts stages automatically. */
export class StageButton {
  constructor(
    private readonly skin: Live<'mainui', 'CustomInfo'>,
    private readonly help: ModuleStateHelp,
    private readonly switched: () => void,
  ) {
    const { m_click, m_btn_auto, m_autoTip } = skin;
    help.vavezReg('btn_autoCustom', m_btn_auto, this.showSwitch, this);
    m_click.onClick(() => openScreen(ScreenId.CUSTOMS));
    for (const part of [m_btn_auto, m_autoTip]) part.onClick(this.switchAuto, this);
  }

  refresh(): void {
    const { nextGuanka } = upperFeatures.taskProxy ?? {};
    const { m_title, m_bar } = this.skin;
    if (!nextGuanka) return;
    m_title.text = `第${nextGuanka.id}关`;
    this.showSwitch();
    m_bar.max = nextGuanka.preMonster.length;
    m_bar.value = nextGuanka.count;
  }

  /** Adapts the button to the map: in the fight for a stage only the switch is visible, in other fights nothing. */
  mapChanged(): void {
    const isStage = MapManager.mapType === MapType.STAGE;
    this.skin.m_place.page = isOnField() ? 'field' : isStage ? 'stage' : 'elsewhere';
  }

  hideSwitch(): void {
    this.skin.m_btn_auto.visible = this.skin.m_autoTip.visible = false;
  }

  /** Shows the switch once the hero has unlocked it. */
  private showSwitch(): void {
    const isOn = upperFeatures.taskProxy?.isAutoGuanKa === true;
    this.skin.m_btn_auto.visible = this.help.isUnlocked('btn_autoCustom') && !isOn;
    this.skin.m_autoTip.visible = isOn;
  }

  private switchAuto(): void {
    const { taskProxy } = upperFeatures;
    if (!taskProxy) return;
    taskProxy.isAutoGuanKa = !taskProxy.isAutoGuanKa;
    this.switched();
  }
}
