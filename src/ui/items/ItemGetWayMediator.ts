import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { type GetWay, openWay, readWays } from './getWays';

/** Lists the screens where something is to be had. */
export class ItemGetWayMediator extends screen('itemgetway', 'ItemGetWay', { hasMaskShape: true }) {
  private ways: GetWay[] = [];

  override afterAllReady(): void {
    const { m_wayList } = this.skin;
    m_wayList.itemRenderer = (index, line) => {
      const { icon, title } = this.ways[index]!;
      line.m_icon.url = icon;
      line.m_title.text = title;
    };
    m_wayList.onItemTap((index) => {
      this.close();
      openWay(this.ways[index]!);
    });
  }

  showGetWay(itemId: string): void {
    this.showGetWayByString(singleton(GoodsConfigParse).getDaojuConfigByID(itemId)?.getUrl ?? '');
  }

  showGetWayByString(text: string): void {
    this.ways = readWays(text);
    this.skin.m_wayList.count = this.ways.length;
  }
}
