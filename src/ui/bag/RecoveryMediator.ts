import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { getLimitDes } from '#framework/tips/getLimitDes';
import { showClientTips } from '#framework/tips/SystemTips';
import { EquipmentCfg } from '#tables/equipment/EquipmentCfg';
import type { EquVO } from '#tables/equipment/EquVO';
import { AniRender } from '#world/render/AniRender';
import { upperFeatures } from '#world/upperFeatures';
import { Badge } from '../badges/badges';
import { updateItemSlot } from '../items/itemSlots';
import { ModuleStateHelp } from '../unlocking/ModuleStateHelp';
import { BagProxy } from './BagProxy';
import type { BagService } from './BagService';
import { compareInBag } from './bagOrder';
import { isWorthless } from './isWorthless';

const CELLS = 12;
const EXPLANATION = 4151;

/** Popup that smelts all equipment in the bag that the hero does not need. */
export class RecoveryMediator extends screen('bag', 'Recovery', { hasMaskShape: true }) {
  @d_dependProxy(ServiceId.BAG) bag!: BagService;
  private pieces: EquVO[] = [];
  /** Number of pieces that were smelted last. */
  private smelted = 0;

  override afterAllReady(): void {
    const { m_list, m_txtDesc, m_btnHuishou } = this.skin;
    m_list.itemRenderer = (index, cell) => {
      const piece = this.pieces[index];
      updateItemSlot(piece, cell);
      cell.m_txtName.text = piece ? levelOf(piece) : '';
    };
    m_txtDesc.text = CodeUtil.getMsg(EXPLANATION);
    m_btnHuishou.onClick(this.smelt, this);
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('btn_allhuishou', m_btnHuishou);
    this.registBadgeIcon(m_btnHuishou, [Badge.BAG_RECYCLE]);
  }

  override awake(): void {
    this.refresh();
  }

  @d_interest(Events.BAG_CHANGED)
  protected refresh(): void {
    const gear = singleton(BagProxy).gear.sort(compareInBag).filter(isWorthless());
    this.pieces = [...gear, ...(upperFeatures.godEquips?.getHuishouList() ?? [])];
    this.skin.m_list.count = CELLS;
    const { length } = this.pieces;
    this.skin.m_btnHuishou.title = length > 0 ? `全部熔炼(${length})` : '全部熔炼';
  }

  private smelt(): void {
    this.refresh();
    if (this.pieces.length === 0) {
      showClientTips('无可熔炼的装备');
      return;
    }
    this.smelted = this.pieces.length;
    this.bag.equipRecycle_C2S({ guidList: this.pieces.map(({ guid }) => guid!) });
  }

  @d_interest(Events.EQUIPS_SMELTED)
  protected flash(): void {
    for (const cell of this.skin.m_list.children.slice(0, this.smelted)) {
      const { x, y, width, height } = cell.m_itemBg;
      const pos = { x: x + width / 2, y: y + height / 2 };
      AniRender.getAni('recovery', { parent: cell.display, pos, play: true });
    }
    this.smelted = 0;
    this.refresh();
  }
}

const levelOf = ({ cfg }: EquVO): string =>
  cfg instanceof EquipmentCfg ? getLimitDes(cfg.level, cfg.transmigration) : `${cfg.level}阶`;
