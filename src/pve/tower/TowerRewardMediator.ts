import type { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { CodeUtil } from '#framework/tips/CodeUtil';
import type { TowerCfg } from '#tables/dungeon/TowerCfg';
import { showPreview } from '#ui/instance/showPreview';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.TOWER_REWARD]: TowerRewardMediator;
  }
}

const FLOOR_BRINGS = 2553;

/** Popup with the contents of the chest on a floor of the tower. */
export class TowerRewardMediator extends screen('towerreward', 'TowerReward') {
  override afterAllReady(): void {
    this.skin.m_btnOk.onClick(this.close, this);
  }

  updateReward({ name, specialdrop }: TowerCfg): void {
    this.skin.m_txtDesc.text = CodeUtil.getMsg(FLOOR_BRINGS, name);
    showPreview(this.skin.m_list, specialdrop);
  }
}
