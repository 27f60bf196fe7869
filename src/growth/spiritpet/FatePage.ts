import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { showItemWay } from '#framework/modules/popups';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { getResUrl } from '#tables/getResUrl';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { LingChongGroup } from '#tables/pet/LingChongGroup';
import { SpiritPetDB } from '#tables/pet/SpiritPetDB';
import { getShuxingStr } from '#tables/role/getShuxingStr';
import { RoleDB } from '#tables/role/RoleDB';
import { Badge } from '#ui/badges/badges';
import { Cost } from '#ui/raising/Cost';
import type { Page } from '#ui/tabbedScreen';
import type { LingchongScreen, LingchongSkin } from './LingchongScreen';
import { SpiritPetProxy } from './SpiritPetProxy';
import type { SpiritPetService } from './SpiritPetService';

const ACTIVATES_WITH = 7502;
const RISES_WITH = 7503;
const READY = '#3ae911';
const NOT_READY = '#ee2a09';
const GREEN = 0x029506;
const INK = 0x1a1a1f;

/** Tab of the groups: three spirit pets that give a bonus together. */
export class FatePage implements Page {
  readonly badges = [Badge.LINGCHONG_SHENXING];
  private readonly skin: LingchongSkin;
  private readonly cost: Cost;

  constructor(
    private readonly screen: LingchongScreen,
    service: SpiritPetService,
  ) {
    const { skin } = screen;
    const { m_tablist } = skin;
    this.skin = skin;
    this.cost = new Cost(skin.m_txt_CostName, skin.m_feishengIcon);
    const { groups } = singleton(SpiritPetDB);
    m_tablist.itemRenderer = (index, tab) => {
      tab.title = groups[index]!.name;
    };
    m_tablist.count = groups.length;
    m_tablist.selectedIndex = 0;
    m_tablist.onItemTap(() => this.refresh());
    skin.m_txt_Shuxing1.color = GREEN;
    skin.m_txt_Shuxing3.color = INK;
    skin.m_btn_xing.onClick(() => service.spiritPetUpgrade_C2S({ group: this.group.group }));
    skin.m_btn_way2.onClick(() => showWay(this.group.getNextLevelInfo()?.item[0]));
    this.members.forEach(({ add }, index) => {
      add.onClick(() => showWay(this.kindAt(index)?.activation[0]));
    });
  }

  private get members() {
    const { skin } = this;
    return [
      { member: skin.m_pet0, add: skin.m_add0 },
      { member: skin.m_pet1, add: skin.m_add1 },
      { member: skin.m_pet2, add: skin.m_add2 },
    ];
  }

  private get stars() {
    const { m_l0, m_l1, m_l2, m_l3, m_l4, m_l5, m_l6, m_l7, m_l8 } = this.skin;
    return [m_l0, m_l1, m_l2, m_l3, m_l4, m_l5, m_l6, m_l7, m_l8];
  }

  private get group(): LingChongGroup {
    return singleton(SpiritPetDB).groups[this.skin.m_tablist.selectedIndex]!;
  }

  private kindAt(index: number) {
    return singleton(SpiritPetProxy).getStageCfg(this.group.fabao[index]!, 1);
  }

  show(): void {
    this.screen.showFigure();
    this.refresh();
  }

  @d_interest(Events.SPIRIT_PET_FATE_UPGRADED)
  protected refresh(): void {
    const { skin, group } = this;
    const { level } = group;
    const now = group.getLevelInfo();
    const next = group.getNextLevelInfo();
    const isOpen = level > 0;
    this.showMembers();
    this.stars.forEach((star, index) => {
      star.m_light.visible = index < level;
    });
    skin.m_txtStep.text = isOpen ? '神星属性' : '激活后属性';
    skin.m_txt_Shuxing1.visible = !isOpen;
    skin.m_txt_Shuxing3.visible = isOpen;
    skin.m_txt_Shuxing1.text = textOf(next);
    skin.m_txt_Shuxing3.text = textOf(now);
    skin.m_petNextLevel.visible = isOpen && next !== undefined;
    skin.m_petNextLevel.m_txt_Shuxing2.text = textOf(next);
    skin.m_btn_xing.title = isOpen ? '升星' : '激活';
    skin.m_txt_jinjie.visible = next !== undefined;
    skin.m_txtMax.visible = next === undefined;
    skin.m_txt_jinjie.text = this.getCondition();
    skin.m_cost.visible = isOpen && next !== undefined;
    this.bagChanged();
  }

  private showMembers(): void {
    const { huanhuaInfo } = singleton(SpiritPetProxy);
    this.members.forEach(({ member, add }, index) => {
      const kind = this.kindAt(index);
      const stage = kind && huanhuaInfo[kind.type];
      member.m_face.url = kind ? getResUrl(`p/lingchong/${kind.face}.png`) : '';
      member.m_face.grayed = !stage;
      member.m_levels.visible = stage !== undefined;
      member.m_txt_level.text = `${stage}阶`;
      add.visible = !stage;
    });
  }

  /** Returns as text what the group of spirit pets needs for its next level, and how many members fulfil that. */
  private getCondition(): string {
    const { group } = this;
    const { name, fabao } = group;
    const next = group.getNextLevelInfo();
    if (!next) return '';
    const isFirst = group.level === 0;
    const ready = isFirst ? group.getActiviteFabao() : group.checkCanLevelUpLenght();
    const colour = ready === fabao.length ? READY : NOT_READY;
    return isFirst
      ? CodeUtil.getMsg(ACTIVATES_WITH, name, ready, fabao.length, colour)
      : CodeUtil.getMsg(RISES_WITH, name, next.level, ready, fabao.length, colour);
  }

  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(): void {
    const { skin, group } = this;
    const next = group.getNextLevelInfo();
    if (next) this.cost.show(next.item.join(':'));
    skin.m_btn_xing.enabled = group.canRaise;
    skin.m_btn_xing.isShowRedPoint(group.canRaise);
    skin.m_tablist.children.forEach((tab, index) => {
      tab.isShowRedPoint(singleton(SpiritPetDB).groups[index]!.canRaise);
    });
  }
}

const textOf = (row: object = {}): string =>
  getShuxingStr(singleton(RoleDB).getBasePropertyObj(row), undefined, '\n', false, '：');

function showWay(id: string | undefined): void {
  const item = id && singleton(GoodsConfigParse).getDaojuConfigByID(id);
  if (item) showItemWay(item);
}
