import { Events } from '#framework/core/Events';
import { getProxySync, off, on } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showItemWay } from '#framework/modules/popups';
import { showClientTips } from '#framework/tips/SystemTips';
import { NumberToChinese } from '#framework/values/numberTexts';
import { $DD } from '#tables/DD';
import type { SevenTreasuresTowerCfg } from '#tables/dungeon/SevenTreasuresTowerCfg';
import { DOUBLED_PRIZES, getResetPrice, TOP_FLOOR } from '#tables/dungeon/sevenTower';
import { TowerDB } from '#tables/dungeon/TowerDB';
import { getResUrl } from '#tables/getResUrl';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { confirm } from '#ui/alert/confirm';
import { Badge } from '#ui/badges/badges';
import { BagProxy } from '#ui/bag/BagProxy';
import { showPreview } from '#ui/instance/showPreview';
import { iconOf } from '#ui/items/itemSlots';
import type { Page } from '#ui/tabbedScreen';
import type { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { checkMapType } from '#world/map/checkMapType';
import type { ChallengeSkin } from '../challenge/ChallengePage';
import { SevenTowerProxy } from './SevenTowerProxy';

const PASSED_SHOWN = 2;

/** Tab of the tower of seven treasures, whose cleared floors are lit. */
export class SevenTowerPage implements Page {
  readonly badges = [Badge.SEVEN_TOWER];
  constructor(
    private readonly skin: ChallengeSkin,
    parts: ModuleStateHelp,
  ) {
    const { m_btnSevenStart, m_btnChongzhi, m_btn_sevenReward } = skin;
    parts.vavezReg('btn_sevenStart', m_btnSevenStart);
    m_btnSevenStart.onClick(this.start, this);
    m_btnChongzhi.onClick(this.askToReset, this);
    m_btn_sevenReward.onClick(() => getProxySync(ServiceId.TOWER)?.sevenTowerReward_C2S());
  }

  private get tower(): SevenTowerProxy {
    return singleton(SevenTowerProxy);
  }

  /** Table row of the next floor, or of the highest one if all are cleared */
  private get row(): SevenTreasuresTowerCfg | undefined {
    const { floorsCleared, sevenTowerID, nextFloor = 0 } = this.tower;
    const rows = $DD.SevenTreasuresTower;
    return rows[floorsCleared < TOP_FLOOR ? nextFloor : sevenTowerID] ?? rows[sevenTowerID];
  }

  show(): void {
    this.skin.m_panelBg.m_loaderBg.url = getResUrl('p/challengefuben/challengefubenBg1.jpg');
    on(Events.SEVEN_TOWER_CHANGED, this.refresh, this);
    this.refresh();
    getProxySync(ServiceId.TOWER)?.sevenTowerGetInfo_C2S();
  }

  hide(): void {
    this.skin.m_panelBg.m_loaderBg.url = '';
    off(Events.SEVEN_TOWER_CHANGED, this.refresh, this);
  }

  private refresh(): void {
    const { row } = this;
    if (!row) return;
    const { m_txt_curTower, m_txt_curTowerTitle, m_btnSevenStart } = this.skin;
    const level = NumberToChinese(row.level);
    m_txt_curTowerTitle.text = `${level}阶通关大奖`;
    m_txt_curTower.text = `${level}阶${NumberToChinese(row.cardnumbe)}层`;
    const top = singleton(TowerDB).sevenTowrTopRewardList[row.rebirth];
    showPreview(this.skin.m_sevenItemList, top?.drop.slice(0, 1) ?? []);
    showPreview(this.skin.m_sevenPassList, row.preview.slice(0, PASSED_SHOWN));
    const mayStart = this.tower.floorsCleared < TOP_FLOOR;
    m_btnSevenStart.grayed = !mayStart;
    m_btnSevenStart.isShowRedPoint(mayStart);
    this.showStoreys();
    this.showReset();
    this.showPrize();
  }

  private showStoreys(): void {
    const { skin } = this;
    const { floorsCleared: cleared } = this.tower;
    const storeys = [
      skin.m_tower7,
      skin.m_tower6,
      skin.m_tower5,
      skin.m_tower4,
      skin.m_tower3,
      skin.m_tower2,
      skin.m_tower1,
    ];
    storeys.forEach((storey, index) => {
      const floor = index + 1;
      const colour = floor > cleared ? 'White' : floor === cleared ? 'Yellow' : 'Blue';
      storey.m_towerNum.url = `ui://challengefuben/tower${colour}${floor}`;
      storey.m_towerIcon.url = `ui://challengefuben/towerZhong${floor > cleared ? 1 : 2}`;
      storey.m_select.visible = floor === Math.min(cleared + 1, TOP_FLOOR);
    });
    skin.m_towerDingbu.url = `ui://challengefuben/towerDingbu${cleared >= TOP_FLOOR ? 2 : 1}`;
    skin.m_towerDizuo.url = `ui://challengefuben/towerDizuo${cleared > 0 ? 2 : 1}`;
  }

  private showReset(): void {
    const { tower } = this;
    const { m_txt_sevenTowerTip, m_costIcon, m_btnChongzhi } = this.skin;
    const [itemId, count] = getResetPrice();
    const isFree = tower.reset === 0;
    m_txt_sevenTowerTip.text = isFree
      ? `免费次数:1/${count}`
      : `重置次数:${singleton(BagProxy).getItemCount(itemId)}/${count}`;
    m_costIcon.visible = !isFree;
    if (!isFree) m_costIcon.url = iconOf(singleton(GoodsConfigParse).getDaojuConfigByID(itemId)!);
    m_btnChongzhi.isShowRedPoint(tower.canReset);
  }

  private showPrize(): void {
    const { floorsCleared, hasPrize, rewardNum } = this.tower;
    const { m_btn_sevenReward, m_getted, m_sevenTip, m_txt_sevenPass } = this.skin;
    const isDone = floorsCleared >= TOP_FLOOR;
    m_sevenTip.visible = m_txt_sevenPass.visible = !isDone;
    m_txt_sevenPass.text = `已通过:${rewardNum}`;
    m_btn_sevenReward.visible = hasPrize;
    m_btn_sevenReward.title = rewardNum < DOUBLED_PRIZES ? '双倍领取' : '领取';
    m_btn_sevenReward.isShowRedPoint(hasPrize);
    m_getted.visible = isDone && !hasPrize;
  }

  private start(): void {
    if (!checkMapType(true)) return;
    const { floorsCleared, nextFloor } = this.tower;
    if (floorsCleared >= TOP_FLOOR) showClientTips('已通关，无法进行挑战');
    else if (nextFloor) getProxySync(ServiceId.TOWER)?.sevenTowerChallenge_C2S(nextFloor);
  }

  // ---- reset of the tower

  private askToReset(): void {
    const { row } = this;
    const { hasResetsLeft, floorsCleared, state } = this.tower;
    const next = $DD.SevenTreasuresTower[this.tower.getFubenID() ?? 0];
    if (!hasResetsLeft) showClientTips('重置次数已满');
    else if (floorsCleared === 0) showClientTips('无需重置');
    else if (state === 0 && next && row && next.rebirth !== row.rebirth) {
      const towers = `重置进入${next.level}阶塔，将无法获取${row.level}阶通关大奖`;
      confirm(`${towers}，是否确定重置？`, () => this.checkResetItem());
    } else this.checkResetItem();
  }

  private checkResetItem(): void {
    const { reset, canPayReset } = this.tower;
    const item = singleton(GoodsConfigParse).getItemVOByArr([getResetPrice()[0], 1])!;
    const send = () => getProxySync(ServiceId.TOWER)?.sevenTowerReset_C2S();
    if (reset === 0) send();
    else if (canPayReset) confirm(`是否花费${item.getColorName()}重置挑战次数？`, send);
    else showItemWay(item.cfg);
  }
}
