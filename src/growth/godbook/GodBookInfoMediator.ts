import type { LiveOf } from '#engine/ui/layout';
import { Events } from '#framework/core/Events';
import { dispatch, facade } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { openPanel2 } from '#framework/modules/openPanel';
import { showItemWay } from '#framework/modules/popups';
import { screen } from '#framework/modules/screen';
import { formatCNNumber } from '#framework/values/numberTexts';
import { $DD } from '#tables/DD';
import { GodBookDB } from '#tables/godbook/GodBookDB';
import type { GodBookFateCfg } from '#tables/godbook/GodBookFateCfg';
import type { GodBookUpgradeCfg } from '#tables/godbook/GodBookUpgradeCfg';
import type { GodbookCfg } from '#tables/godbook/GodbookCfg';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemCfg } from '#tables/items/ItemCfg';
import { getShuxingStr } from '#tables/role/getShuxingStr';
import { RoleDB } from '#tables/role/RoleDB';
import { acceptTap } from '#ui/acceptTap';
import { BagProxy } from '#ui/bag/BagProxy';
import { showCount } from '#ui/raising/Cost';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import type { GodBookService } from './GodBookService';
import type { GodBookFateItem } from './godbookinfo.layout';
import { powerOf } from './powerOf';
import { showCard } from './showCard';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.GOD_BOOK_INFO]: GodBookInfoMediator;
  }
}

const GREEN = 0x017d01;
const RED = 0xc01e04;

/** Details of a god: the attributes that it adds, the price of its next level, and its bonds with other gods. */
export class GodBookInfoMediator extends screen('godbookinfo', 'GodBookInfo', {
  hasMaskShape: true,
}) {
  @d_dependProxy(ServiceId.GOD_BOOK) godBookService!: GodBookService;
  private god: GodbookCfg | undefined;
  private index = 0;
  /** Item that the god's next level costs. */
  private cost: ItemCfg | undefined;

  private get gods(): readonly GodbookCfg[] {
    return singleton(GodBookDB).godsArr;
  }

  override afterAllReady(): void {
    const { skin, godBookService } = this;
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('btn_close', skin.m_btnClose);
    skin.m_leftBtn.onClick(() => this.setData(this.gods[this.index - 1]!));
    skin.m_rightBtn.onClick(() => this.setData(this.gods[this.index + 1]!));
    skin.m_btn_jihuo.onClick(() => {
      if (acceptTap()) godBookService.activateGod_C2S({ godId: this.god!.id });
    });
    skin.m_btn_jinjie.onClick(() => {
      if (acceptTap()) godBookService.upgradeGod_C2S({ godId: this.god!.id });
    });
    skin.m_btnWay.onClick(() => {
      if (this.cost) showItemWay(this.cost);
    });
    skin.m_fateList.itemRenderer = (index, row) => showFate(this.god!.fate[index]!, row);
    skin.m_fateList.onPartTap('m_btn_btn', () => openPanel2(ScreenId.TIANJI_GE));
  }

  /** Shows the first god if the screen was opened by a link. */
  override awake(): void {
    if (!this.god) this.setData(this.gods[0]!);
  }

  /** Empties the list of bonds. Rows drawn after the screen has closed would find no god. */
  override sleep(): void {
    this.god = undefined;
    this.skin.m_fateList.count = 0;
  }

  setData(god: GodbookCfg): void {
    this.god = god;
    this.index = this.gods.indexOf(god);
    this.refresh();
  }

  @d_interest(Events.GOD_ACTIVATED)
  @d_interest(Events.GOD_BOOK_CHANGED)
  @d_interest(Events.BAG_CHANGED)
  protected refresh(): void {
    const { god, skin } = this;
    if (!god) return;
    showCard(god, skin.m_item, true);
    skin.m_item.m_levels.visible = false;
    skin.m_txt_name.text = god.name;
    skin.m_txt_level.text = `等级: ${god.level}`;
    skin.m_txtGains.text = god.isActivite ? '当前属性' : '激活后属性';
    skin.m_txtShuxing1.text = linesOf(god.levelinfo);
    skin.m_txtZdl.text = formatCNNumber(powerOf(god));
    skin.m_fateList.count = god.fate.length;
    this.showPaging();
    this.showNextStep(god);
  }

  private showPaging(): void {
    const { m_leftBtn, m_rightBtn } = this.skin;
    const { gods, index } = this;
    const isDue = ({ canLevelUp }: GodbookCfg) => canLevelUp;
    m_leftBtn.enabled = index > 0;
    m_rightBtn.enabled = index < gods.length - 1;
    m_leftBtn.isShowRedPoint(gods.slice(0, index).some(isDue));
    m_rightBtn.isShowRedPoint(gods.slice(index + 1).some(isDue));
  }

  private showNextStep({ isActivite, levelinfo, nextLevelInfo, canLevelUp }: GodbookCfg): void {
    const { m_nextlevel, m_txt_limit, m_btnWay, m_btn_jihuo, m_btn_jinjie } = this.skin;
    const step = isActivite ? nextLevelInfo : levelinfo;
    m_nextlevel.visible = isActivite && step !== undefined;
    m_nextlevel.m_txtShuxing2.text = linesOf(nextLevelInfo);
    m_btn_jihuo.visible = !isActivite;
    m_btn_jinjie.visible = isActivite && step !== undefined;
    if (!step) {
      m_btnWay.visible = false;
      m_txt_limit.text = '已达到最大等级';
      m_txt_limit.color = GREEN;
      return;
    }
    this.showCost(step);
    const button = isActivite ? m_btn_jinjie : m_btn_jihuo;
    button.isShowRedPoint(canLevelUp);
    this.moduleHelp?.vavezReg(isActivite ? 'btn_jinjie' : 'btn_jihuo', button);
    dispatch(Events.GUIDE_TARGETS_READY, ScreenId.GOD_BOOK_INFO);
  }

  private showCost({ expend: [id, needed] }: GodBookUpgradeCfg): void {
    const { m_txt_limit, m_btnWay } = this.skin;
    const owned = singleton(BagProxy).getItemCount(id);
    this.cost = singleton(GoodsConfigParse).getDaojuConfigByID(id);
    const before = `消耗:${this.cost?.name ?? ''} `;
    const style = { before, enough: GREEN, short: RED };
    m_btnWay.visible = !showCount(m_txt_limit, owned, needed, style);
  }
}

const attributesOf = (row: object) => singleton(RoleDB).getBasePropertyObj(row);
const linesOf = (row: object | undefined): string =>
  row ? getShuxingStr(attributesOf(row), undefined, '\r') : '';

function showFate(fate: GodBookFateCfg, row: LiveOf<typeof GodBookFateItem>): void {
  const isMet = $DD.Godbook[fate.conditions]?.isActivite ?? false;
  row.m_txtShuxing1.text = getShuxingStr(attributesOf(fate), undefined, ' ');
  row.m_txt_limit.text = `${isMet ? '已激活' : '激活'}:${fate.describe}`;
  row.m_txt_limit.color = isMet ? GREEN : RED;
  row.m_btn_btn.visible = !isMet && facade.hasMediator(ScreenId.TIANJI_GE);
}
