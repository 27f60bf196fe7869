import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { showItemWay } from '#framework/modules/popups';
import type { ItemCount } from '#tables/columns';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { MountDB } from '#tables/mount/MountDB';
import { purse } from '#tables/purse';
import { getShuxingStr } from '#tables/role/getShuxingStr';
import { RoleDB } from '#tables/role/RoleDB';
import { Badge } from '#ui/badges/badges';
import { BagProxy } from '#ui/bag/BagProxy';
import { updateItemSlot2 } from '#ui/items/itemSlots';
import { showCount } from '#ui/raising/Cost';
import type { Page } from '#ui/tabbedScreen';
import { MountProxy } from './MountProxy';
import type { MountScreen, MountSkin } from './MountScreen';
import type { MountService } from './MountService';

const colours = { enough: 0x3ae911, short: 0xee2a09 };

/** Tab of the flight tiers, which add attributes. Each tier costs four kinds of stones. */
export class FlyPage implements Page {
  readonly badges = [Badge.MOUNT_FLY];
  private readonly skin: MountSkin;

  constructor(
    private readonly screen: MountScreen,
    service: MountService,
  ) {
    const { skin } = screen;
    this.skin = skin;
    skin.m_btn_jinjie.onClick(() => service.mountFazhenUp_C2S());
    this.stones.forEach(({ add }, index) => {
      add.onClick(() => showItemWay(rowOf(this.price[index]![0])));
    });
  }

  private get stones() {
    const { skin } = this;
    return [
      { slot: skin.m_slot0, count: skin.m_txt_count0, thread: skin.m_l0, add: skin.m_add0 },
      { slot: skin.m_slot1, count: skin.m_txt_count1, thread: skin.m_l1, add: skin.m_add1 },
      { slot: skin.m_slot2, count: skin.m_txt_count2, thread: skin.m_l2, add: skin.m_add2 },
      { slot: skin.m_slot3, count: skin.m_txt_count3, thread: skin.m_l3, add: skin.m_add3 },
    ];
  }

  private get tier(): number {
    return singleton(MountProxy).flyLevel;
  }
  private get row() {
    const { fateList } = singleton(MountDB);
    return fateList[this.tier] ?? fateList[1]!;
  }
  private get next() {
    return singleton(MountDB).fateList[this.tier + 1];
  }
  private get price(): readonly ItemCount[] {
    return (this.next ?? this.row).activation;
  }

  show(): void {
    this.screen.showFigure();
    this.refresh();
  }

  hide(): void {
    this.skin.m_light.visible = true;
  }

  @d_interest(Events.MOUNT_FLY_CHANGED)
  protected refresh(): void {
    const { skin, tier, row, next } = this;
    const isOpen = tier > 0;
    skin.m_txtStep.text = isOpen ? `当前属性（${tier}阶）` : '激活后属性';
    skin.m_txt_Shuxing1.visible = isOpen;
    skin.m_txt_Shuxing3.visible = !isOpen;
    skin.m_txt_Shuxing1.text = skin.m_txt_Shuxing3.text = textOf(row);
    skin.m_petNextLevel.visible = isOpen && next !== undefined;
    skin.m_petNextLevel.m_txt_Shuxing2.text = next ? textOf(next) : '';
    skin.m_btn_jinjie.title = isOpen ? '升阶' : '激活';
    skin.m_btn_jinjie.enabled = next !== undefined;
    skin.m_txtFlyMax.visible = next === undefined;
    updateItemSlot2(rowOf(row.target), skin.m_center);
    this.bagChanged();
  }

  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(): void {
    this.stones.forEach(({ slot, count, thread, add }, index) => {
      const [id, needed] = this.price[index]!;
      const isEnough = showCount(count, singleton(BagProxy).getItemCount(id), needed, colours);
      updateItemSlot2(rowOf(id), slot);
      slot.grayed = !isEnough;
      thread.visible = isEnough;
      add.visible = !isEnough;
    });
    this.skin.m_light.visible = this.price.every((cost) => purse.canPay(cost));
    this.skin.m_btn_jinjie.isShowRedPoint(singleton(MountProxy).checkMountFlySteak());
  }
}

const rowOf = (id: string) => singleton(GoodsConfigParse).getDaojuConfigByID(id)!;

const textOf = (row: object): string =>
  getShuxingStr(singleton(RoleDB).getBasePropertyObj(row), undefined, '\n', false, '：');
