import type { LiveOf } from '#engine/ui/layout';
import { Events } from '#framework/core/Events';
import { mediatorExec } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { UBB } from '#framework/text/UBB';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { formatCNNumber } from '#framework/values/numberTexts';
import type { ShenjueCfg } from '#tables/body/ShenjueCfg';
import { ShenShuDB } from '#tables/body/ShenShuDB';
import type { ShenShuGroup } from '#tables/body/ShenShuGroup';
import type { ShenshuCfg } from '#tables/body/ShenshuCfg';
import { getResUrl } from '#tables/getResUrl';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { getShuxingStr } from '#tables/role/getShuxingStr';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import { showItemWayByPanel } from '#tables/screens/showItemWayByPanel';
import { BagProxy } from '#ui/bag/BagProxy';
import { BOOKS, ShenShuModel } from './ShenShuModel';
import type { ShenShuService } from './ShenShuService';
import type { ShenShuBook, ShenShuItem } from './shenshu.layout';

const INK = 0x1a1a1f;
const GREEN = 0x178103;
const RED = 0xb1160a;
const BROWN = 0xc85407;
const REQUIREMENT = 5301;
/**
 * Horizontal and vertical offset of a book's red dot in pixels, from the corner of the button to the edge of the round
 * picture
 */
const DOT_OF_BOOK = [-8, 8] as const;

/**
 * Screen of the divine arts. Each art has four books, which are upgraded one by one. The lowest book decides the art's
 * level.
 */
export class ShenShuMediator extends screen('shenshu', 'ShenShu') {
  @d_dependProxy(ServiceId.SHEN_SHU) service!: ShenShuService;
  /** Selected book. If undefined, the screen shows the current and the next level of the whole art. */
  private book: number | undefined;

  private get arts(): ShenShuGroup[] {
    const { groupCount, shenShuGroup } = singleton(ShenShuDB);
    return Array.from({ length: groupCount }, (_, index) => shenShuGroup[index + 1]!);
  }

  private get art(): ShenShuGroup {
    return this.arts[Math.max(0, this.skin.m_collectlist.selectedIndex)]!;
  }

  private get slots() {
    const { m_slot_0, m_slot_1, m_slot_2, m_slot_3 } = this.skin;
    return [m_slot_0, m_slot_1, m_slot_2, m_slot_3];
  }

  override afterAllReady(): void {
    const { m_bg, m_collectlist, m_center, m_btn_way, m_btnShuxing, m_sigleInfo } = this.skin;
    m_bg.url = getResUrl('p/shenshu/bg.jpg');
    m_collectlist.itemRenderer = (index, cell) => showArt(this.arts[index]!, cell);
    m_collectlist.onItemTap(() => this.choose(undefined));
    m_center.onClick(() => this.choose(undefined));
    this.slots.forEach((slot, index) => {
      slot.onClick(() => this.choose(BOOKS[index]));
    });
    m_btn_way.onClick(() => showItemWayByPanel(this.name as number));
    m_btnShuxing.onClick(this.showAttributes, this);
    m_sigleInfo.m_btn_level.onClick(this.readOn, this);
  }

  override awake(): void {
    const { m_collectlist } = this.skin;
    m_collectlist.count = this.arts.length;
    if (m_collectlist.selectedIndex < 0) m_collectlist.selectedIndex = 0;
    this.refresh();
  }

  override sleep(): void {
    this.skin.m_collectlist.selectedIndex = -1;
    this.book = undefined;
  }

  private choose(book: number | undefined): void {
    this.book = book;
    this.refresh();
  }

  @d_interest(Events.SHENSHU_CHANGED)
  @d_interest(Events.BAG_CHANGED)
  protected refresh(): void {
    const { book, skin } = this;
    skin.m_collectlist.refresh();
    this.showCenter();
    this.slots.forEach((slot, index) => {
      this.showSlot(BOOKS[index]!, slot);
    });
    skin.m_centerInfo.visible = book === undefined;
    skin.m_sigleInfo.visible = book !== undefined;
    if (book === undefined) this.showLevels();
    else this.showBook(book);
    skin.m_zdl.m_txtZdl.text = formatCNNumber(this.sumPower());
  }

  // ---- the selected divine art and its books

  private showCenter(): void {
    const { m_center, m_txtName } = this.skin;
    const { level, levelInfo, nextLevelInfo, levels } = this.art;
    m_txtName.text = `《${(levelInfo ?? levels[1]!).equipPart}》`;
    m_center.icon = pictureOf((levelInfo ?? nextLevelInfo)!.icon);
    m_center.m_lock.visible = level === 0;
    m_center.m_frame.visible = this.book === undefined;
    m_center.title = `Lv.${level}`;
  }

  private showSlot(book: number, slot: LiveOf<typeof ShenShuBook>): void {
    const current = this.art.getCurPartInfo(book);
    const { icon, name } = current ?? this.art.parts[book]![0]!;
    slot.icon = pictureOf(icon);
    slot.title = `${name} Lv.${current?.level ?? 0}`;
    slot.m_lock.visible = !current;
    slot.m_frame.visible = this.book === book;
    slot.isShowRedPoint(singleton(ShenShuModel).isDue(this.art, book), true, ...DOT_OF_BOOK);
  }

  // ---- current and next level of the divine art

  private showLevels(): void {
    const { m_txtNow, m_txtNext } = this.skin.m_centerInfo;
    const { levelInfo, nextLevelInfo } = this.art;
    m_txtNow.text = levelInfo ? this.describe('当前等级：', levelInfo) : '';
    m_txtNow.visible = levelInfo !== undefined;
    m_txtNext.text = nextLevelInfo
      ? this.describe('下一等级：', nextLevelInfo)
      : UBB.color('已达到最大等级', GREEN);
  }

  private describe(prefix: string, row: ShenshuCfg): string {
    const { max } = this.art;
    const count = this.art.getLimitLevelCount(row.level);
    const requirement = CodeUtil.getMsg(REQUIREMENT, row.masterLevel);
    const state = count >= max ? UBB.color('(已激活)', GREEN) : UBB.color(`(${count}/${max})`, RED);
    const gains = getShuxingStr(attributesOf(row), undefined, '\n', false, '增加');
    return `${prefix}${UBB.color(requirement, INK)}${state}\n属性：${UBB.color(gains, GREEN)}`;
  }

  // ---- the selected book

  private showBook(book: number): void {
    const { m_next, m_arrow, m_cost, m_btn_level, m_txtMax, m_txtShuxing1, m_txtShuxing2 } =
      this.skin.m_sigleInfo;
    const current = this.art.getCurPartInfo(book);
    const next = this.art.getNextPartInfo(book);
    for (const part of [m_next, m_arrow, m_cost, m_btn_level]) part.visible = next !== undefined;
    m_txtMax.visible = !next;
    m_txtShuxing1.text = current ? linesOf(attributesOf(current)) : linesOf(zeros(next!));
    if (!next) return;
    m_txtShuxing2.text = linesOf(attributesOf(next));
    this.showCost(next);
    m_btn_level.isShowRedPoint(singleton(ShenShuModel).isDue(this.art, book));
  }

  private showCost({ cost: [id, count] }: ShenjueCfg): void {
    const name = singleton(GoodsConfigParse).getDaojuConfigByID(id)?.name ?? '';
    const owned = singleton(BagProxy).getItemCountByItemID(id);
    const price = UBB.color(`${owned}/${count}`, owned < count ? RED : INK);
    this.skin.m_sigleInfo.m_txtCount.text = `${UBB.color(name, BROWN)} ${price}`;
  }

  private readOn(): void {
    const { art, book } = this;
    if (book === undefined) return;
    const { id } = art.getCurPartInfo(book) ?? art.parts[book]![0]!;
    this.service.abilityUpgrade_C2S({ shenjueId: id });
  }

  // ---- attributes of all arts

  private get reached(): object[] {
    return this.arts.flatMap((art) => [
      ...BOOKS.flatMap((book) => art.getCurPartInfo(book) ?? []),
      ...(art.levelInfo ? [art.levelInfo] : []),
    ]);
  }

  private sumPower(): number {
    return this.reached.reduce<number>(
      (sum, row) => sum + singleton(RoleDB).caculateZDLObj(row),
      0,
    );
  }

  private showAttributes(): void {
    const bag: Property = {};
    for (const row of this.reached) singleton(RoleDB).addProperties(bag, row);
    mediatorExec(ScreenId.SHUXING_INFO, true, 'updateShuxing', true, bag, '神术属性');
  }
}

function showArt(art: ShenShuGroup, cell: LiveOf<typeof ShenShuItem>): void {
  const { icon, equipPart } = art.levels[1]!;
  cell.icon = pictureOf(`${icon}_big`);
  cell.m_txt_name.text = equipPart;
  cell.iconObject!.grayed = art.level === 0;
  cell.isShowRedPoint(singleton(ShenShuModel).getGroupSteak(art.type), true, 0, 0);
}

const pictureOf = (name: string): string => getResUrl(`p/shenshu/${name}.png`);
const attributesOf = (row: object): Property => singleton(RoleDB).getBasePropertyObj(row);
const linesOf = (bag: Property): string => getShuxingStr(bag, undefined, '\n', true, ': ');
const zeros = (row: object): Property =>
  Object.fromEntries(Object.keys(attributesOf(row)).map((name) => [name, 0]));
