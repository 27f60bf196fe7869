import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { openPanel } from '#framework/modules/openPanel';
import type { RankDTO } from '#framework/net/messages.generated';
import { getRealName } from '#framework/text/getRealName';
import { UBB } from '#framework/text/UBB';
import { DateUtils } from '#framework/time/DateUtils';
import { showClientTips } from '#framework/tips/SystemTips';
import { clamp } from '#framework/values/numbers';
import { formatCNNumber } from '#framework/values/numberTexts';
import { getResUrl } from '#tables/getResUrl';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';
import { Badge } from '#ui/badges/badges';
import type { Page } from '#ui/tabbedScreen';
import type { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { checkMapType } from '#world/map/checkMapType';
import { heroFigure } from '#world/units/figures';
import type { ImageUnit } from '#world/units/ImageUnit';
import { ArenaProxy } from './ArenaProxy';
import { buyChallenge } from './buyChallenge';
import { recoveryText } from './recoveryText';

type Rival = Live<'arena', 'ArenaRankerItem'>;

const NO_CHALLENGES = 8001;
const BLUE = 0x78bbff;
/** Index of the arena on the screen with all rankings, and number of its tab in the shop. */
const RANKS = 7;
const GOODS = 2;
const REFRESH_MS = 9000;
/** Free space above the farthest rival, in pixels. */
const TOP_SPACE = 470;
/** Horizontal offset of every second rival: they stand on alternate sides of the stairs. */
const SIDE_OFFSET = 200;
/** Scale of a rival at the top of the screen, and how much it increases for rivals 1000 pixels further down. */
const TOP_SCALE = 0.82;
const NEARER = 0.85;
/** Horizontal distance from a rival's feet to the card with its name and rank, in pixels. */
const BESIDE = 92;
/** Distance between a rival's card and the edge of the screen, in pixels. */
const MARGIN = 8;
const CHEST = 104;
const FEET = { x: 140, y: 275, scale: 0.5 };
/** Distance in pixels that the background moves while the list scrolls from end to end. */
const BACKGROUND_TRAVEL = 440;
/** Position of the palace's gate on the background, where the stairs begin. Rivals behind it are hidden. */
const GATE = { top: 780, height: 60 };

/** Tab with the rank ladder of all heroes. The nearest higher rivals stand on the stairs to the palace. */
export class ArenaPage implements Page {
  readonly badges = [Badge.ARENA, Badge.ARENA_REWARD];
  private readonly figures = new Map<Rival, ImageUnit>();
  private refreshTime = 0;

  constructor(
    private readonly skin: Live<'arena', 'Arena'>,
    private readonly parts: ModuleStateHelp,
  ) {
    const { m_rankerList: list, m_upBtn, m_downBtn } = skin;
    list.itemRenderer = (index, row) => this.render(index, row);
    list.onPartTap('m_btnTiaozhan', (index) => this.challenge(this.rivals[index - 1]!));
    list.pane.on('scroll', this.placeRivals, this);
    skin.on('resize', this.placeRivals, this);
    m_upBtn.onClick(() => list.pane.step(0, 1));
    m_downBtn.onClick(() => list.pane.step(0, -1));
    skin.m_btnAddCount.onClick(this.addChallenge, this);
    skin.m_btnRefreshRanker.onClick(this.refreshRivals, this);
    skin.m_btnReward.onClick(() => toggle(ScreenId.ARENA_REWARD, 1));
    skin.m_btnRank2.onClick(() =>
      openPanel(`${ScreenId.RANK}:selectTabIndex:${RANKS}`, ScreenId.ARENA),
    );
    skin.m_btn_shop.onClick(() => openPanel(`${ScreenId.SHOP}:setTab:${GOODS}`, ScreenId.ARENA));
  }

  private get arena(): ArenaProxy {
    return singleton(ArenaProxy);
  }

  private get rivals(): readonly RankDTO[] {
    return this.arena.rankDTOs;
  }

  show(): void {
    const { level, gender, clothesIllusion, realname, power } = Core.hero!;
    this.skin.m_scrollBg.m_bg.url = getResUrl('p/arena/bg.jpg');
    this.skin.m_head.url = getResUrl(getRoleHeadUrl(level, gender, realname, clothesIllusion));
    this.skin.m_txtName.text = realname;
    this.skin.m_txtZdl.text = formatCNNumber(power);
    this.showChallenges();
    this.showRivals();
    getProxySync(ServiceId.ARENA)?.getArenaInfo_C2S();
  }

  hide(): void {
    for (const figure of this.figures.values()) figure.recycle();
    this.figures.clear();
    this.skin.m_scrollBg.m_bg.url = '';
  }

  // ---- the hero's own rank and challenges

  @d_interest(Events.ARENA_INFO_CHANGED)
  protected showChallenges(): void {
    const { challengeCount, mostChallenges, myRank } = this.arena;
    const count = UBB.color(`${challengeCount}/${mostChallenges}`, BLUE);
    this.skin.m_txtCount.text = `挑战次数：${count}`;
    this.skin.m_txtRank.text = myRank > 0 ? String(myRank) : '未上榜';
    this.eachSecond();
  }

  eachSecond(): void {
    this.skin.m_txtTimer.text = recoveryText(this.arena);
  }

  private addChallenge(): void {
    const { challengeCount, mostChallenges } = this.arena;
    if (challengeCount >= mostChallenges) showClientTips('挑战次数已达上限');
    else buyChallenge();
  }

  // ---- rivals

  @d_interest(Events.ARENA_RANKERS_CHANGED)
  protected showRivals(): void {
    const { m_rankerList: list } = this.skin;
    const { length } = this.rivals;
    list.count = length + 1;
    list.scrollTo(length);
    this.placeRivals();
    const nearest = list.itemAt(length);
    if (nearest && length > 0) this.parts.vavezReg('btn_tiaozhan', nearest.m_btnTiaozhan);
    dispatch(Events.GUIDE_TARGETS_READY, ScreenId.ARENA);
  }

  private render(index: number, row: Rival): void {
    const rival = this.rivals[index - 1];
    this.figures.get(row)?.recycle();
    this.figures.delete(row);
    row.m_ranker.visible = rival !== undefined;
    row.height = rival ? row.m_ranker.height : TOP_SPACE;
    if (!rival) return;
    row.m_ranker.x = index % 2 ? 0 : SIDE_OFFSET;
    row.m_txtRank.text = `第${rival.rank}名`;
    row.m_txtName.text = getRealName(rival.name);
    row.m_txtZdl.text = `战力 ${formatCNNumber(rival.zhanli ?? 0)}`;
    const figure = heroFigure({ ...rival, gender: rival.sex }, rival.name);
    figure.scale = FEET.scale;
    figure.addToContainer(row.m_role.m_roleCon.display, FEET.x, FEET.y);
    this.figures.set(row, figure);
  }

  /** Places rivals on the stairs: the higher the rank, the farther away. */
  private placeRivals(): void {
    const { m_rankerList: list, m_scrollBg, m_upBtn, m_downBtn } = this.skin;
    const { contentY, contentHeight } = list.pane;
    const way = Math.max(1, contentHeight - list.height);
    m_scrollBg.m_bg.y = BACKGROUND_TRAVEL * clamp(contentY / way, -1, 0);
    const gate = m_scrollBg.m_bg.y + GATE.top;
    for (const row of list.children) {
      const { m_role, m_ranker, m_card, y, width, height } = row;
      const scale = TOP_SCALE + (NEARER * (y + contentY)) / 1000;
      m_role.scale = scale;
      m_card.x = Math.min(m_ranker.x + FEET.x + BESIDE * scale, width - m_card.width - MARGIN);
      // The card must not extend below its row of the list, because the next row would take the taps on its button.
      m_card.y = height - Math.max(CHEST * scale + m_card.height / 2, m_card.height);
      const feet = list.y + y + contentY + height;
      m_ranker.alpha = clamp((feet - gate) / GATE.height, 0, 1);
      m_ranker.visible = this.figures.has(row) && m_ranker.alpha > 0;
    }
    m_upBtn.visible = contentY < -20;
    m_downBtn.visible = contentY > 20 - way;
  }

  private refreshRivals(): void {
    const left = Math.ceil((this.refreshTime - DateUtils.serverTime) / 1000);
    if (left > 0) {
      showClientTips(`请在${left}秒后刷新`);
      return;
    }
    this.refreshTime = DateUtils.serverTime + REFRESH_MS;
    getProxySync(ServiceId.ARENA)?.refreshRanker_C2S();
  }

  private challenge({ guid }: RankDTO): void {
    if (!checkMapType(true)) return;
    const { challengeCount, purchasesLeft } = this.arena;
    if (challengeCount > 0) getProxySync(ServiceId.ARENA)?.arenaToFight_C2S(guid);
    else if (purchasesLeft > 0) buyChallenge();
    else showClientTips(NO_CHALLENGES);
  }
}
