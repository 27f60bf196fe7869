import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { MapType } from '#tables/map/MapType';
import { floorLabel } from './floors';
import { TowerProxy } from './TowerProxy';

/** Shows the name of the tower's floor on which the hero is fighting. */
export class TowerTitleMediator extends screen('towertitle', 'TowerTitle', {
  includeIn: [MapType.TOWER],
}) {
  override awake(): void {
    const { nextFloor } = singleton(TowerProxy);
    if (nextFloor) this.skin.m_txtName.text = floorLabel(nextFloor);
  }
}
