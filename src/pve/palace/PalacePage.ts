import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showItemWay } from '#framework/modules/popups';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { FubenMaterialsDB } from '#tables/dungeon/FubenMaterialsDB';
import type { PalaceCfg } from '#tables/dungeon/PalaceCfg';
import { getMostChests } from '#tables/dungeon/palaceSettings';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { purse } from '#tables/purse';
import { Badge } from '#ui/badges/badges';
import { BagProxy } from '#ui/bag/BagProxy';
import { showPreview } from '#ui/instance/showPreview';
import type { Page } from '#ui/tabbedScreen';
import { FubenPalaceModel } from './FubenPalaceModel';

const RULES = 7101;
const MINUTES = 30;

/** Tab of the treasure palace, which requires a ticket. */
export class PalacePage implements Page {
  readonly badges = [Badge.PALACE_FUBEN];
  constructor(private readonly skin: Live<'fubenmaterials', 'FubenMaterials'>) {
    const { m_txt_tip, m_btn_way, m_btn_enterPalace } = skin;
    const chests = getMostChests();
    m_txt_tip.text = CodeUtil.getMsg(RULES, this.row?.time || MINUTES, chests, chests);
    m_btn_way.onClick(this.showWay, this);
    m_btn_enterPalace.onClick(() => getProxySync(ServiceId.MATERIALS)?.enterPalace_C2S());
  }

  /** Table row with the price and the rewards of the palace for the hero's number of breakthroughs. */
  private get row(): PalaceCfg | undefined {
    return singleton(FubenMaterialsDB).getCfg(Core.hero?.xiuxianTitle ?? 0);
  }

  @d_interest(Events.PALACE_CHANGED)
  @d_interest(Events.BAG_CHANGED)
  show(): void {
    const { row } = this;
    const { m_palace, m_list3, m_cost, m_txtCount, m_costIcon, m_txtRunning, m_btn_enterPalace } =
      this.skin;
    m_palace.visible = row !== undefined;
    if (!row) return;
    showPreview(m_list3, row.reward);
    const [id, count] = row.cost;
    singleton(BagProxy).updateItemCost(id, count, m_txtCount, m_costIcon);
    const isRunning = singleton(FubenPalaceModel).endTime !== 0;
    m_cost.visible = !isRunning;
    m_txtRunning.visible = isRunning;
    m_btn_enterPalace.title = isRunning ? '继续寻宝' : '进入地宫';
    m_btn_enterPalace.isShowRedPoint(isRunning || purse.canPay(row.cost));
    this.eachSecond();
  }

  /**
   * Shows that the hero can return to an open visit free of charge, and the time left. After a restart of the game only
   * the server knows this time.
   */
  eachSecond(): void {
    const left = singleton(FubenPalaceModel).endTime - DateUtils.serverTime;
    const time = left > 0 ? `剩余${formatCountDownTime(left)}` : '寻宝进行中';
    this.skin.m_txtRunning.text = `${time}，免费返回`;
  }

  private showWay(): void {
    const ticket = this.row && singleton(GoodsConfigParse).getDaojuConfigByID(this.row.cost[0]);
    if (ticket) showItemWay(ticket);
  }
}
