import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { appendPNG } from '#framework/util/resourceNames';
import { formatCNNumber } from '#framework/values/numberTexts';
import { characterWrap } from '#framework/values/texts';
import { getResUrl } from '#tables/getResUrl';
import { getShuxingStr } from '#tables/role/getShuxingStr';
import { RoleDB } from '#tables/role/RoleDB';
import type { MeridiansCfg } from '#tables/skill/MeridiansCfg';
import { SkillDB } from '#tables/skill/SkillDB';
import { acceptTap } from '#ui/acceptTap';
import { Badge } from '#ui/badges/badges';
import { Cost } from '#ui/raising/Cost';
import type { Page } from '#ui/tabbedScreen';
import { PartEffects } from '#world/render/PartEffects';
import { JingmaiProxy } from './JingmaiProxy';
import type { SkillSkin } from './SkillSkin';

/** Level of a meridian at which its first point lights up. Each further level lights the next point. */
const FIRST_NODE = 2;
/** Position in the table of meridians that corresponds to the upper left corner of the picture, in pixels */
const ORIGIN = { x: 156, y: 208 };
/** Centre of the icon of a meridian's point, relative to the icon's upper left corner */
const MIDDLE = { x: 14, y: 14 };

/** Tab of the meridians. Shows the points of the selected meridian on a picture of the body, and its next upgrade. */
export class MeridiansPage implements Page {
  readonly badges = [Badge.JINGMAI];
  private readonly lights = new PartEffects();
  private readonly cost: Cost;
  /** Number of the selected meridian. */
  private chosen = 1;

  constructor(private readonly skin: SkillSkin) {
    const { m_jiangmaiList, m_btnLevelUp2, m_txtCost, m_costIcon } = skin;
    this.cost = new Cost(m_txtCost, m_costIcon);
    m_jiangmaiList.itemRenderer = (index, cell) => {
      const { meridian, name, url } = singleton(SkillDB).jingmaiTypeList[index]!;
      const model = singleton(JingmaiProxy);
      cell.m_txtName.text = name;
      cell.icon = getResUrl(`p/meridians/${appendPNG(url)}`);
      cell.iconObject!.grayed = !model.isAwake(meridian);
      cell.m_steak.visible = model.getSteak(meridian);
    };
    m_jiangmaiList.onItemTap((index) => this.choose(index));
    m_btnLevelUp2.onClick(this.goOn, this);
  }

  show(): void {
    const { m_bg, m_jiangmaiList } = this.skin;
    m_bg.url = getResUrl('p/skill/jingmaiBg.jpg');
    m_jiangmaiList.count = singleton(SkillDB).jingmaiTypeList.length;
    getProxySync(ServiceId.JINGMAI)?.jingmaiInfo_C2S();
    this.choose(this.chosen - 1);
  }

  hide(): void {
    this.lights.stop();
    this.chosen = 1;
  }

  private choose(index: number): void {
    this.lights.stop();
    this.chosen = index + 1;
    this.meridiansChanged();
  }

  @d_interest(Events.JINGMAI_CHANGED)
  protected meridiansChanged(): void {
    const { m_jiangmaiList, m_zdl } = this.skin;
    m_jiangmaiList.selectedIndex = this.chosen - 1;
    m_jiangmaiList.refresh();
    m_zdl.m_txtZdl.text = formatCNNumber(singleton(JingmaiProxy).getPower());
    const row = singleton(JingmaiProxy).getRow(this.chosen);
    if (!row) return;
    this.showStep(row);
    this.showCourse(row);
  }

  // ---- next upgrade of the selected meridian

  private showStep(row: MeridiansCfg): void {
    const { skin } = this;
    const next = singleton(SkillDB).getNextJingmai(row);
    const isFree = !row.consume[0];
    skin.m_txtCur.text = getShuxingStr(attributesOf(row), undefined, '\n') || '无';
    skin.m_txtNext.text = next ? getShuxingStr(attributesOf(next), undefined, '\n') : '';
    skin.m_arrow2.visible = skin.m_nextStep.visible = next !== undefined;
    skin.m_btnLevelUp2.visible = next !== undefined;
    skin.m_txtMax.visible = next === undefined;
    skin.m_cost.visible = next !== undefined && !isFree;
    skin.m_btnLevelUp2.title = isFree ? '突 破' : row.level > 0 ? '提 升' : '激 活';
    this.showCost(row);
  }

  private showCost(row: MeridiansCfg): void {
    const [item, count] = row.consume;
    if (item) this.cost.show(`${item}:${count}`);
    this.skin.m_btnLevelUp2.isShowRedPoint(singleton(JingmaiProxy).isAffordable(row));
  }

  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(): void {
    const row = singleton(JingmaiProxy).getRow(this.chosen);
    if (row) this.showCost(row);
    this.skin.m_jiangmaiList.refresh();
  }

  private goOn(): void {
    if (!acceptTap()) return;
    const model = singleton(JingmaiProxy);
    const row = model.getRow(this.chosen);
    if (!row) return;
    if (!model.isAffordable(row)) this.cost.showWay();
    else if (model.isAwake(this.chosen))
      getProxySync(ServiceId.JINGMAI)?.jingmaiLevelUp_C2S({ id: this.chosen });
    else getProxySync(ServiceId.JINGMAI)?.jingmaiActivation_C2S({ id: this.chosen });
  }

  // ---- picture with the points of the meridian

  private showCourse({ meridian, rate, level }: MeridiansCfg): void {
    const { m_txtName2, m_jingmaidian } = this.skin;
    const { jingmaiDic, jingmaiTypeList } = singleton(SkillDB);
    const { background, pianyiX, pianyiY } = jingmaiTypeList[meridian - 1]!;
    const { m_picture } = m_jingmaidian;
    const name = jingmaiDic[meridian]?.[1]?.[0]?.name ?? '';
    m_txtName2.text = `${characterWrap(name)}${rate}\n阶`;
    m_picture.url = getResUrl(`p/meridians/${appendPNG(background)}`);
    m_picture.x = pianyiX - ORIGIN.x;
    m_picture.y = pianyiY - ORIGIN.y;
    const tier = jingmaiDic[meridian]![rate]!;
    nodesOf(m_jingmaidian).forEach((node, index) => {
      const row = tier[index + FIRST_NODE];
      node.visible = row !== undefined;
      if (!row) return;
      node.x = row.zuobiaoX - ORIGIN.x;
      node.y = row.zuobiaoY - ORIGIN.y;
      const isLit = level >= row.level;
      const isNext = level === row.level - 1;
      node.m_state.page = isLit ? 'lit' : 'dark';
      this.lights.show(node, isLit ? 'yijing2' : isNext ? 'yijing1' : undefined, MIDDLE);
    });
    drawLines(m_jingmaidian);
  }
}

const attributesOf = (row: MeridiansCfg) => singleton(RoleDB).getBasePropertyObj(row);

type Picture = SkillSkin['m_jingmaidian'];

const nodesOf = (picture: Picture) => [
  ...[picture.m_node0, picture.m_node1, picture.m_node2, picture.m_node3],
  ...[picture.m_node4, picture.m_node5, picture.m_node6],
];

/** Draws a line between neighbouring points. Lines that lead to a reached point are lit. */
function drawLines(picture: Picture): void {
  const { m_line1, m_line2, m_line3, m_line4, m_line5, m_line6 } = picture;
  const nodes = nodesOf(picture);
  [m_line1, m_line2, m_line3, m_line4, m_line5, m_line6].forEach((line, index) => {
    const [from, to] = [nodes[index]!, nodes[index + 1]!];
    const [across, down] = [to.x - from.x, to.y - from.y];
    line.visible = to.visible;
    line.width = Math.hypot(across, down);
    line.x = from.x + MIDDLE.x;
    line.y = from.y + MIDDLE.y - line.height / 2;
    line.rotation = (Math.atan2(down, across) * 180) / Math.PI;
    line.m_state.page = to.m_state.page;
  });
}
