import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showItemWay } from '#framework/modules/popups';
import { screen } from '#framework/modules/screen';
import { showClientTips } from '#framework/tips/SystemTips';
import { formatCNNumber } from '#framework/values/numberTexts';
import { BOARD_SQUARES, isBoardMove } from '#tables/event/boardMoves';
import { getResUrl } from '#tables/getResUrl';
import { Currency } from '#tables/items/Currency';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemCfg } from '#tables/items/ItemCfg';
import { purse } from '#tables/purse';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';
import { confirm } from '#ui/alert/confirm';
import { Badge } from '#ui/badges/badges';
import { iconOf } from '#ui/items/itemSlots';
import { EventClock } from '../frame/EventClock';
import { showClaimed } from '../frame/rewards';
import { CheckerBoardProxy } from './CheckerBoardProxy';
import type { CheckerBoardService } from './CheckerBoardService';
import { DiceThrow } from './DiceThrow';

const GLIDE_MS = 200;
const NO_DIAMONDS = 1002;

/** Screen of the board game, with its die and the hero's token. */
export class CheckerBoardMediator extends screen('checkerboard', 'CheckerBoard') {
  @d_dependProxy(ServiceId.CHECKER_BOARD) service!: CheckerBoardService;
  private clock!: EventClock;
  private dice!: DiceThrow;
  /** Number of the square on which the token stands. */
  private realPos = 0;
  /** Whether the server has put the token on another square while its walk was being animated. */
  private isPlaced = false;

  private get model(): CheckerBoardProxy {
    return singleton(CheckerBoardProxy);
  }

  private get cost(): ItemCfg | undefined {
    return singleton(GoodsConfigParse).getDaojuConfigByID(this.model.cost?.key ?? '');
  }

  private squareAt(number: number) {
    const name = `m_square${number}` as 'm_square1';
    return number >= 1 && number <= BOARD_SQUARES ? this.skin[name] : undefined;
  }

  override afterAllReady(): void {
    const { m_btnPlay, m_btnReset, m_dice, m_txtTime } = this.skin;
    this.dice = new DiceThrow(m_dice, this);
    this.clock = new EventClock(m_txtTime, () => this.model.endTime, undefined, '活动倒计时：');
    this.registBadgeIcon(m_btnPlay, [Badge.CHECKER_BOARD]);
    m_btnPlay.onClick(this.play, this);
    m_btnReset.onClick(this.reset, this);
  }

  override awake(): void {
    const { level, gender } = Core.hero!;
    this.skin.m_marker.m_head.url = getResUrl(getRoleHeadUrl(level, gender));
    this.dice.rest();
    this.service.checkerBoardInfo_C2S();
    this.clock.start();
  }

  override sleep(): void {
    this.dice.stop();
    this.isPlaced = false;
    Global.removeTweens(this.skin.m_marker);
    this.clock.stop();
  }

  // ---- actions of the player

  private play(): void {
    const { cost } = this;
    if (this.dice.isRunning || !cost) return;
    if (this.model.canPlay) this.service.checkerBoard_Play_C2S();
    else showItemWay(cost);
  }

  private reset(): void {
    if (this.dice.isRunning) return;
    const { resetCost } = this.model;
    const act = () => {
      if (purse.canPay([Currency.DIAMOND, resetCost])) this.service.checkerBoard_Reset_C2S();
      else showClientTips(NO_DIAMONDS);
    };
    confirm(`是否花费${resetCost}元宝重置棋盘？`, act, { okLabel: '确定' });
  }

  // ---- updates from the server

  @d_interest(Events.CHECKERBOARD_LOADED)
  protected updateCheckerBoard(): void {
    this.skin.m_txtReset.text = String(this.model.resetCost);
    this.showCost();
    this.model.rewards.slice(0, BOARD_SQUARES).forEach((entry, index) => {
      const row = singleton(GoodsConfigParse).getDaojuConfigByID(entry.key ?? '');
      const square = this.squareAt(index + 1)!;
      square.m_kind.page = isBoardMove(entry) ? 'move' : 'item';
      square.m_icon.url = row && iconOf(row);
      square.m_txtCount.text = formatCNNumber(entry.value ?? 0);
    });
    this.resetCheckerBoard();
  }

  /** Puts the token on the square that the server has sent. A walking token finishes its walk first. */
  @d_interest(Events.CHECKERBOARD_RESET)
  protected resetCheckerBoard(): void {
    this.isPlaced = this.dice.isRunning;
    if (!this.isPlaced) this.place(this.model.position);
  }

  @d_interest(Events.CHECKERBOARD_ROLLED)
  protected checkerBoardPlay(): void {
    const { position, reward } = this.model;
    this.showCost();
    this.dice.start(this.realPos, position, reward);
  }

  @d_interest(Events.BAG_CHANGED)
  protected showCost(): void {
    const { key = '', value } = this.model.cost ?? {};
    this.skin.m_txtCost.text = `${this.cost?.name ?? ''}:${purse.count(key)}/${value}`;
  }

  // ---- the hero's token

  private place(square: number): void {
    this.skin.m_marker.visible = false;
    this.moveTo(square);
  }

  moveTo(number: number): void {
    const { m_marker } = this.skin;
    const square = this.squareAt(number);
    this.realPos = number;
    Global.removeTweens(m_marker);
    if (square) {
      const place = { x: square.x, y: square.y + square.height - m_marker.height };
      if (m_marker.visible) Global.getTween(m_marker).to(place, GLIDE_MS);
      else Object.assign(m_marker, place);
    }
    m_marker.visible = square !== undefined;
  }

  won(): void {
    const { rewardsGeted } = this.model;
    if (rewardsGeted.length > 0) showClaimed(rewardsGeted);
  }

  landed(): void {
    if (this.isPlaced) this.resetCheckerBoard();
  }
}
