import { ticker } from '#engine/time/ticker';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import type { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { showItemWay } from '#framework/modules/popups';
import { screen } from '#framework/modules/screen';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { getColorValueByIndex } from '#framework/text/colours';
import { UBB } from '#framework/text/UBB';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { formatCNNumber } from '#framework/values/numberTexts';
import { getResUrl } from '#tables/getResUrl';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { attributesIn } from '#tables/role/attributesIn';
import { RoleDB } from '#tables/role/RoleDB';
import { BagProxy } from '#ui/bag/BagProxy';
import type { LookRow } from '#ui/looks/LookLevels';
import { type LookLine, lineOf } from '#ui/looks/lookLines';
import { showCount } from '#ui/raising/Cost';
import type { ImageUnit } from '#world/units/ImageUnit';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.FASHION_JINJIE]: FashionJinjieMediator;
  }
}

const GREEN = 0x029506;
const FIGURE_SCALE = 0.85;

/** Dialogue that raises the advance level of any kind of look, such as an outfit or a magic treasure. */
export class FashionJinjieMediator extends screen('fashionjinjie', 'FashionJinjie', {
  hasMaskShape: true,
}) {
  private look: LookRow | undefined;
  private line!: LookLine;
  private figure: ImageUnit | undefined;

  override afterAllReady(): void {
    this.skin.m_btnshengjie.onClick(this.advance, this);
    this.skin.m_btnHelp2.onClick(this.toggleHelp, this);
  }

  override sleep(): void {
    this.hideHelp();
    this.figure?.recycle();
    this.figure = this.look = undefined;
    this.skin.m_bg.url = '';
  }

  private get level(): number {
    return this.line.levels().fashionInfo[this.look!.id] ?? 1;
  }

  updateFashion(look: LookRow): void {
    const { m_btnHelp2, m_bg, m_txtName } = this.skin;
    this.look = look;
    this.line = lineOf(look);
    m_btnHelp2.visible = this.line.help !== undefined;
    m_bg.url = getResUrl(`p/fashion/${this.line.background ?? 'jinjieBg.jpg'}`);
    m_txtName.text = look.name;
    this.refresh();
  }

  @d_interest(Events.FASHION_ADVANCED)
  @d_interest(Events.FABAO_ADVANCED)
  @d_interest(Events.PET_SKIN_ADVANCED)
  protected refresh(): void {
    if (!this.look) return;
    this.showFigure(this.look);
    this.showGains(this.look);
    this.showCost();
  }

  private showFigure(look: LookRow): void {
    const before = this.figure;
    this.figure = this.line.createFigure(look, this.level);
    this.figure.scale = FIGURE_SCALE * (this.line.scale ?? 1);
    this.figure.addToContainer(this.skin.m_figure.display);
    // Only now, so that the pictures which both figures use remain loaded.
    before?.recycle();
  }

  /** Lists the attributes that grow with the advance level. */
  private showGains(look: LookRow): void {
    const { m_shuxingList, m_txtZdl } = this.skin;
    const gains = singleton(RoleDB).getBasePropertyObj(look);
    const rows = attributesIn(gains).filter(({ jinjie }) => jinjie);
    const texts = rows.map(({ name, describe }) => {
      const step = gains[name]!;
      gains[name] = step * this.level;
      const more = this.level < look.limit ? ` ${UBB.color(`+${step}`, GREEN)}` : '';
      return `${describe}:${gains[name]}${more}`;
    });
    m_shuxingList.itemRenderer = (index, row) => {
      row.m_txtShuxing.text = texts[index]!;
    };
    m_shuxingList.count = texts.length;
    m_txtZdl.text = formatCNNumber(singleton(RoleDB).caculateZDLObj(gains));
  }

  private get cost() {
    const [id, count] = this.look!.getUpgradeItems(this.level + 1);
    const item = singleton(GoodsConfigParse).getDaojuConfigByID(id)!;
    return { item, count, owned: singleton(BagProxy).getItemCount(id) };
  }

  @d_interest(Events.BAG_CHANGED)
  protected showCost(): void {
    if (!this.look) return;
    const { m_cost, m_txtMax, m_txtCostName, m_btnshengjie } = this.skin;
    const isAtTop = this.level === this.look.limit;
    const { item, count, owned } = this.cost;
    const before = `${UBB.color(item.name, getColorValueByIndex(item.rareLevel))}  `;
    showCount(m_txtCostName, owned, count, { before });
    m_txtMax.visible = isAtTop;
    m_btnshengjie.enabled = m_cost.visible = !isAtTop;
    m_btnshengjie.isShowRedPoint(this.line.levels().checkJinjieSteakById(this.look));
  }

  private advance(): void {
    const { item, owned } = this.cost;
    if (owned > 0) this.line.advance(this.look!.id);
    else showItemWay(item);
  }

  // ---- help

  private toggleHelp(): void {
    const { m_desc } = this.skin;
    if (m_desc.visible) {
      this.hideHelp();
      return;
    }
    m_desc.m_txtDesc.text = CodeUtil.getMsg(this.line.help!);
    m_desc.visible = true;
    // Waits until the end of the frame. The tap that has opened the help text would close it at once.
    ticker.callAtFrameEnd(this.closeWithNextTap, this);
  }

  private closeWithNextTap(): void {
    this.view.stage?.on('tap', this.hideHelp, this);
  }

  private hideHelp(): void {
    resizeMgr.stage.off('tap', this.hideHelp, this);
    this.skin.m_desc.visible = false;
  }
}
