import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { Mediator } from '#framework/modules/Mediator';
import { showItemWay } from '#framework/modules/popups';
import { formatCNNumber } from '#framework/values/numberTexts';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemCfg } from '#tables/items/ItemCfg';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import { BagProxy } from '../bag/BagProxy';
import { type SlotOptions, updateItemSlot2 } from '../items/itemSlots';

/** Parts of all layouts made from `pillDialog`. */
type Skin = Omit<Live<'mounttunshi', 'MountTunshi'>, 'm_txtTitle' | 'm_txtShuxing'>;

/**
 * Base of popups in which the player uses one pill, or all that are allowed, to strengthen a companion or a look. `Row`
 * is a table row with the attributes that each pill adds.
 */
export abstract class PillMediator<Row extends object, Page extends Skin> extends Mediator<Page> {
  protected pills: Row | undefined;

  // ---- properties that subclasses define; read only while `pills` is set

  protected abstract readonly itemId: string;
  protected abstract readonly eaten: number;
  /** Number of pills that are allowed at present. */
  protected abstract readonly most: number;
  protected abstract readonly hasDot: boolean;
  /** Text about the condition for more pills. */
  protected abstract readonly hint: string | undefined;
  protected abstract showGains(gains: Property): void;
  /** Requests the use of pills from the server. */
  protected abstract eat(count: number): void;

  /** Attributes that all pills used so far have added. */
  protected get gains(): Property {
    const gains: Property = {};
    singleton(RoleDB).addProperties(gains, this.pills!, this.eaten);
    return gains;
  }

  protected get item(): ItemCfg {
    return singleton(GoodsConfigParse).getDaojuConfigByID(this.itemId)!;
  }

  private get owned(): number {
    return singleton(BagProxy).getItemCount(this.itemId);
  }

  override afterAllReady(): void {
    this.skin.m_btnTunshi1.onClick(() => this.feed(1));
    this.skin.m_btnTunshi2.onClick(() => this.feed(Math.min(this.owned, this.most - this.eaten)));
  }

  override sleep(): void {
    this.pills = undefined;
  }

  protected showPills(pills: Row, options?: SlotOptions): void {
    const { m_item, m_txtName, m_txtDesc } = this.skin;
    this.pills = pills;
    const { item } = this;
    updateItemSlot2(item, m_item, 0, options);
    m_txtName.text = item.name;
    m_txtDesc.text = item.describe;
    this.refresh();
  }

  @d_interest(Events.MOUNT_DAN_USED)
  @d_interest(Events.SPIRIT_PET_DAN_USED)
  @d_interest(Events.FASHION_DAN_USED)
  @d_interest(Events.FABAO_DAN_USED)
  @d_interest(Events.BAG_CHANGED)
  protected refresh(): void {
    if (!this.pills) return;
    this.showCounts();
    const { gains, hint } = this;
    this.showGains(gains);
    this.skin.m_zdl.m_txtZdl.text = formatCNNumber(singleton(RoleDB).caculateZDLObj(gains));
    this.skin.m_txtDesc2.visible = hint !== undefined;
    this.skin.m_txtDesc2.text = hint ?? '';
  }

  private showCounts(): void {
    const { skin, eaten, most, hasDot } = this;
    skin.m_txtCount.text = `拥有数量：${this.owned}`;
    skin.m_txtNum.text = `${eaten}/${most}`;
    skin.m_bar.max = most;
    skin.m_bar.value = eaten;
    for (const button of [skin.m_btnTunshi1, skin.m_btnTunshi2]) {
      button.enabled = eaten < most;
      button.isShowRedPoint(hasDot);
    }
  }

  private feed(count: number): void {
    if (count < 1 || this.owned < count) showItemWay(this.item);
    else this.eat(count);
  }
}
