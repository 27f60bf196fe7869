import { fadedFilter } from '#engine/display/filters';
import type { Button } from '#engine/ui/Button';
import type { LiveOf } from '#engine/ui/layout';
import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { mediatorExec, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { Mediator } from '#framework/modules/Mediator';
import { showItemWay } from '#framework/modules/popups';
import { showClientTips } from '#framework/tips/SystemTips';
import { formatCNNumber } from '#framework/values/numberTexts';
import type { LookItem } from '#layouts/parts/lookPage';
import { getResUrl } from '#tables/getResUrl';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemCfg } from '#tables/items/ItemCfg';
import { attributesIn } from '#tables/role/attributesIn';
import { RoleDB } from '#tables/role/RoleDB';
import { acceptTap } from '#ui/acceptTap';
import { BagProxy } from '#ui/bag/BagProxy';
import { updateItemSlot2 } from '#ui/items/itemSlots';
import type { LookLevels, LookRow } from '#ui/looks/LookLevels';
import { lineOf } from '#ui/looks/lookLines';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import type { ImageUnit } from '#world/units/ImageUnit';

/** Elements that the screens of outfits, weapon skins and treasures have in common. */
type Skin = Omit<Live<'fashion', 'Fashion'>, 'm_btnJingjie' | 'm_btnCuiti'>;

/** Base class of the screens for looks: a list of all looks, and the hero with the selected one. */
export abstract class LookMediator<Page extends Skin = Skin> extends Mediator<Page> {
  protected look: LookRow | undefined;
  private figure: ImageUnit | undefined;
  /** Look and level that the figure shows. */
  private shown = '';

  // ---- differences between outfits, weapon skins and treasures

  protected abstract readonly levels: LookLevels;
  protected abstract readonly looks: readonly LookRow[];
  /** Id of the worn look, or 0. */
  protected abstract readonly worn: number;
  /** Name of the background picture, relative to "p/". */
  protected abstract readonly background: string;
  /** Scale of the figure. */
  protected readonly zoom: number = 1;
  /** Look that is selected at first. */
  protected get first(): LookRow {
    return this.looks.find(({ id }) => id === this.worn) ?? this.looks[0]!;
  }
  protected abstract readonly advanceButton: Button;
  protected abstract readonly pillButton: Button;
  /** Wears a look. The id 0 takes it off. */
  protected abstract wear(id: number): void;
  protected abstract activate(id: number): void;

  protected hasDot(look: LookRow): boolean {
    const { levels } = this;
    return levels.checkJinjieSteakById(look) || levels.checkTunshiSteakById(look);
  }

  // ---- opening and closing

  override afterAllReady(): void {
    const { m_btnUse, m_itemList } = this.skin;
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('btn_use', m_btnUse);
    m_itemList.itemRenderer = (index, item) => this.showItem(this.looks[index]!, item);
    m_itemList.onItemTap((index) => this.choose(this.looks[index]!));
    m_btnUse.onClick(this.use, this);
    this.advanceButton.onClick(() => this.openFor(ScreenId.FASHION_JINJIE));
    this.pillButton.onClick(() => this.openFor(ScreenId.FASHION_TUNSHI));
  }

  override awake(): void {
    this.skin.m_panelBg.m_loaderBg.url = getResUrl(`p/${this.background}`);
    this.refresh();
  }

  override sleep(): void {
    this.figure?.recycle();
    this.figure = this.look = undefined;
    this.shown = '';
    this.skin.m_panelBg.m_loaderBg.url = '';
    for (const popup of [ScreenId.FASHION_JINJIE, ScreenId.FASHION_TUNSHI]) toggle(popup, -1);
  }

  private choose(look: LookRow): void {
    this.look = look;
    this.showLook(look);
  }

  @d_interest(Events.FASHION_LOADED)
  @d_interest(Events.FASHION_WORN)
  @d_interest(Events.FASHION_ACTIVATED)
  @d_interest(Events.FASHION_ADVANCED)
  @d_interest(Events.FASHION_DAN_USED)
  @d_interest(Events.FABAO_LOADED)
  @d_interest(Events.FABAO_USED)
  @d_interest(Events.FABAO_ACTIVATED)
  @d_interest(Events.FABAO_ADVANCED)
  @d_interest(Events.FABAO_DAN_USED)
  @d_interest(Events.FAZHEN_UPGRADED)
  @d_interest(Events.BAG_CHANGED)
  protected refresh(): void {
    const { m_itemList } = this.skin;
    this.look ??= this.first;
    m_itemList.count = this.looks.length;
    m_itemList.selectedIndex = this.looks.indexOf(this.look);
    this.showLook(this.look);
  }

  // ---- list of looks

  private showItem(look: LookRow, item: LiveOf<typeof LookItem>): void {
    const isOwned = this.levels.isOwned(look);
    const isWorn = isOwned && look.id === this.worn;
    updateItemSlot2(itemOf(look), item.m_itemSlot, 0, { tips: false, effect: false });
    item.m_itemSlot.filters = isOwned ? null : [fadedFilter];
    item.m_huanhuazhong.visible = item.m_state.visible = isWorn;
    item.m_badgeIcon.visible = isOwned ? this.hasDot(look) : this.levels.canActivate(look);
  }

  // ---- the selected look

  protected showLook(look: LookRow): void {
    const { skin, levels, worn } = this;
    const isOwned = levels.isOwned(look);
    const isWorn = isOwned && look.id === worn;
    const level = levels.fashionInfo[look.id] ?? 1;
    skin.m_txtName.text = look.name;
    skin.m_stage.visible = isOwned;
    skin.m_stage.m_txtStage.text = String(level);
    skin.m_huanhuazhong.visible = isWorn;
    skin.m_btnUse.title = isWorn ? '卸下' : isOwned ? '幻化' : '激活';
    skin.m_btnUse.isShowRedPoint(!isOwned && countOf(look) > 0);
    this.advanceButton.grayed = levels.isAtTop(look);
    this.advanceButton.isShowRedPoint(levels.checkJinjieSteakById(look));
    this.pillButton.isShowRedPoint(levels.checkTunshiSteakById(look));
    this.showFigure(look, level);
    this.showGains(look);
  }

  private showFigure(look: LookRow, level: number): void {
    const key = `${look.id}:${level}`;
    if (key === this.shown) return;
    const { createFigure, scale = 1 } = lineOf(look);
    const before = this.figure;
    this.figure = createFigure(look, level);
    this.figure.scale = scale * this.zoom;
    this.figure.addToContainer(this.skin.m_figure.display);
    // Only now, so that the pictures which both figures use remain loaded.
    before?.recycle();
    this.shown = key;
  }

  private showGains(look: LookRow): void {
    const { m_shuxingList, m_txtZdl } = this.skin;
    const gains = this.levels.getAttributes(look);
    const rows = attributesIn(gains);
    m_shuxingList.itemRenderer = (index, row) => {
      const { name, describe } = rows[index]!;
      row.m_txtShuxing.text = `${describe}:${gains[name]}`;
    };
    m_shuxingList.count = rows.length;
    m_txtZdl.text = this.writePower(singleton(RoleDB).caculateZDLObj(gains));
  }

  protected writePower(power: number): string {
    return formatCNNumber(power);
  }

  // ---- actions of the player

  private use(): void {
    if (!acceptTap()) return;
    const look = this.look!;
    if (this.levels.isOwned(look)) this.wear(look.id === this.worn ? 0 : look.id);
    else if (countOf(look) > 0) this.activate(look.id);
    else showItemWay(itemOf(look));
  }

  /** Opens a dialogue for the selected look if the hero owns it. */
  protected openFor(dialog: number): void {
    const { look } = this;
    if (this.levels.isOwned(look!)) mediatorExec(dialog, false, 'updateFashion', true, look);
    else showClientTips('没有激活该幻化');
  }
}

/** Returns the item that activates a look. Its picture also stands for the look in the list. */
const itemOf = (look: LookRow): ItemCfg =>
  singleton(GoodsConfigParse).getDaojuConfigByID(look.getUpgradeItems(0)[0])!;

const countOf = (look: LookRow): number =>
  singleton(BagProxy).getItemCount(look.getUpgradeItems(0)[0]);
