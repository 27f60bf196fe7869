import { Core } from '#framework/core/Core';
import { recyclable } from '#framework/core/recyclable';
import { singleton } from '#framework/core/singleton';
import { DepthSprite } from '#framework/layers/DepthSprite';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { Domain } from '../Domain';
import type { GUnit } from '../GUnit';
import { HpBar, type HpBarKind } from './HpBar';
import { NameplateVisibility, NameRank } from './NameplateVisibility';
import { UnitTitlePanel } from './UnitTitlePanel';

/** Scale of pets' names, so that the hero's name stands out among them */
const PET_NAME_SCALE = 0.7;
/** Pixels between the hit-point bar and the name above it. */
const NAME_GAP = 10;

/** Everything above a unit's head: its hit-point bar, its name and its titles. Other displays may be added. */
export class UnitHead extends DepthSprite {
  /** Offset in pixels, and opacity, of the name and the hit-point bar while the unit's body jumps */
  readonly lift = { x: 0, y: 0, alpha: 1 };
  private hpBar: HpBar | undefined;
  private namePanel: UnitTitlePanel | undefined;

  /** Creates the displays of a unit that has left its pool. */
  initialize(unit: GUnit, hpBarKind: HpBarKind): void {
    this.depth = unit.body.depth;
    if (unit.unitSetting.hasHpBar) {
      this.hpBar = new HpBar(hpBarKind);
      this.addChild(this.hpBar.display);
    }
    const namePanel = recyclable(UnitTitlePanel);
    namePanel.scaleX = namePanel.scaleY = unit.isPet ? PET_NAME_SCALE : 1;
    namePanel.rank = nameRankOf(unit);
    this.addChild(namePanel);
    this.namePanel = namePanel;
  }

  /** Removes all displays when the unit returns to its pool. */
  clear(): void {
    this.hpBar?.release();
    this.hpBar = undefined;
    this.namePanel?.recycle();
    this.namePanel = undefined;
    this.removeChildren();
  }

  addToScene(): void {
    layerTree.getLayer(LayerId.HEADS)?.addChild(this);
    this.startNameLayout();
  }

  removeFromScene(): void {
    this.removedFromParent();
    this.stopNameLayout();
  }

  /** Registers the name, so that it is hidden where it overlaps more important names, and hides less important ones. */
  startNameLayout(): void {
    singleton(NameplateVisibility).add(this.namePanel!);
  }

  stopNameLayout(): void {
    singleton(NameplateVisibility).remove(this.namePanel!);
  }

  /** Moves the displays along with the unit's feet. */
  moveTo(x: number, y: number): void {
    this.x = x + this.lift.x;
    this.y = y + this.lift.y;
  }

  /** Places bar and name above a head at this height, in negative pixels from the feet. */
  setHeadY(y: number): void {
    if (this.hpBar) this.hpBar.y = y;
    if (this.namePanel) this.namePanel.y = y - NAME_GAP;
  }

  /** Upper edge of name and title, in negative pixels from the feet. */
  get nameTop(): number {
    return this.namePanel!.top - this.namePanel!.feet;
  }

  /** Upper edge of name and title on the map. Stays the same while the body jumps. */
  get restingTop(): number {
    return this.y - this.lift.y + this.nameTop;
  }

  setName(name: string, colour?: number): void {
    this.namePanel?.setName(name, colour);
  }

  setTitle(id: number): void {
    this.namePanel?.setTitle(id);
  }

  setSpecialTitle(endTime: number): void {
    this.namePanel?.setSpecialTitle(endTime);
  }

  /** Shows or hides the hit-point bar and the name. Titles stay as they are. */
  setTitleVisible(visible: boolean): void {
    if (this.hpBar) this.hpBar.visible = visible;
    this.namePanel?.setTextsVisible(visible);
  }

  updateHp(hp: number, maxHp: number): void {
    this.hpBar?.update(hp, maxHp);
  }
}

function nameRankOf(unit: GUnit): number {
  if (unit.guid === Core.hero?.id) return NameRank.HERO;
  if (unit.isBoss) return NameRank.BOSS;
  if (unit.isRole) return NameRank.PLAYER;
  return unit.type === Domain.MONSTER ? NameRank.MONSTER : NameRank.FOLLOWER;
}
