import type { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemCfg } from '#tables/items/ItemCfg';
import { type GetWay, isUnlocked, openWay, readWays } from './getWays';
import { updateItemSlot2 } from './itemSlots';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.ITEM_GET_WAY]: ItemGetWayMediator;
  }
}

/** Popup that lists where to get an item, or any other thing that a screen requires. Each entry opens a screen. */
export class ItemGetWayMediator extends screen('itemgetway', 'ItemGetWay', { hasMaskShape: true }) {
  private ways: GetWay[] = [];

  override afterAllReady(): void {
    const { m_wayList } = this.skin;
    m_wayList.itemRenderer = (index, line) => {
      const way = this.ways[index]!;
      line.m_icon.url = way.icon;
      line.m_title.text = way.title;
      line.m_arrow.visible = isUnlocked(way);
      line.m_lock.visible = !isUnlocked(way);
    };
    m_wayList.onItemTap((index) => {
      if (openWay(this.ways[index]!)) this.close();
    });
  }

  showGetWay(itemId: string): void {
    const item = singleton(GoodsConfigParse).getDaojuConfigByID(itemId);
    this.show(item?.getUrl, item);
  }

  showGetWayByString(text: string): void {
    this.show(text);
  }

  private show(ways = '', item?: ItemCfg): void {
    const { m_wanted, m_item, m_txtName, m_wayList } = this.skin;
    m_wanted.visible = item !== undefined;
    m_txtName.text = item?.name ?? '';
    updateItemSlot2(item, m_item, 0, { tips: false });
    this.ways = readWays(ways);
    m_wayList.count = this.ways.length;
  }
}
