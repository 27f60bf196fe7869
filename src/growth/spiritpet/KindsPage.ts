import type { LiveOf } from '#engine/ui/layout';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { mediatorExec } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { formatCNNumber } from '#framework/values/numberTexts';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { SpiritPetChangeCfg } from '#tables/pet/SpiritPetChangeCfg';
import { SpiritPetDB } from '#tables/pet/SpiritPetDB';
import type { SpiritPetDevelopCfg } from '#tables/pet/SpiritPetDevelopCfg';
import { getShuxingStr } from '#tables/role/getShuxingStr';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import { acceptTap } from '#ui/acceptTap';
import { Badge } from '#ui/badges/badges';
import { iconOf } from '#ui/items/itemSlots';
import { Cost } from '#ui/raising/Cost';
import { ListArrows } from '#ui/raising/ListArrows';
import type { Page } from '#ui/tabbedScreen';
import type { LingchongScreen, LingchongSkin } from './LingchongScreen';
import type { LingchongItem } from './lingchong.layout';
import { SpiritPetProxy } from './SpiritPetProxy';
import type { SpiritPetService } from './SpiritPetService';

/**
 * Tab of all kinds of spirit pets. The player summons them with their souls, raises their stages, and feeds them pills.
 */
export class KindsPage implements Page {
  readonly badges = [Badge.LINGCHONG_HUANHUA];
  private readonly skin: LingchongSkin;
  private readonly cost: Cost;
  private readonly arrows: ListArrows;
  private selected!: SpiritPetChangeCfg;

  constructor(
    private readonly screen: LingchongScreen,
    private readonly service: SpiritPetService,
  ) {
    const { skin } = screen;
    const { m_list, m_btnLeft, m_btnRight } = skin;
    this.skin = skin;
    this.cost = new Cost(skin.m_txtCount2, skin.m_costIcon2);
    m_list.itemRenderer = (index, entry) => this.showEntry(this.kinds[index]!, entry);
    m_list.onItemTap((index) => this.select(index));
    this.arrows = new ListArrows(m_list, m_btnLeft, m_btnRight, (index) =>
      this.spirits.getHuanhuaSteakByCfg(this.kinds[index]!),
    );
    skin.m_btnActivation.onClick(this.raise, this);
    skin.m_btnhuanhua.onClick(() => service.spiritPetHuanhua_C2S({ id: this.selected.type }));
    skin.m_btnXiuwu.onClick(() => {
      mediatorExec(ScreenId.LINGCHONG_TUNSHI, true, 'updateTunshi', true, this.pill);
    });
  }

  private get kinds(): readonly SpiritPetChangeCfg[] {
    return singleton(SpiritPetDB).huanhuaList;
  }
  private get spirits(): SpiritPetProxy {
    return singleton(SpiritPetProxy);
  }
  private get pill(): SpiritPetDevelopCfg {
    return $DD.SpiritPetDevelop[this.selected.type]!;
  }

  show(): void {
    const { m_list } = this.skin;
    const shown = this.kinds.findIndex(({ type }) => type === Core.hero!.spiritPetId);
    m_list.count = this.kinds.length;
    this.select(Math.max(0, shown));
    m_list.scrollTo(m_list.selectedIndex);
    this.arrows.refresh();
  }

  private select(index: number): void {
    this.skin.m_list.selectedIndex = index;
    this.selected = this.kinds[index]!;
    this.refresh();
  }

  private showEntry(kind: SpiritPetChangeCfg, entry: LiveOf<typeof LingchongItem>): void {
    entry.m_huanhuaIcon.url = getResUrl(`p/lingchong/${kind.face}.png`);
    entry.m_huanhuaIcon.grayed = !(kind.type in this.spirits.huanhuaInfo);
    entry.m_txtName.text = kind.name;
    entry.m_huanhua.visible = kind.type === Core.hero!.spiritPetId;
    entry.m_badgeIcon.visible = this.spirits.getHuanhuaSteakByCfg(kind);
  }

  @d_interest(Events.SPIRIT_PET_SKIN_ACTIVATED)
  @d_interest(Events.SPIRIT_PET_DAN_USED)
  @d_interest(Events.SPIRIT_PET_SKIN_ADVANCED)
  protected refresh(): void {
    const { skin, spirits, selected, pill } = this;
    const { type } = selected;
    const stage = spirits.huanhuaInfo[type] ?? 0;
    const isOwned = stage > 0;
    this.screen.showFigure(spirits.getShownCfg(type));
    const next = spirits.getNextStageCfg(type);
    const now = singleton(RoleDB).getBasePropertyObj(spirits.getStageCfg(type) ?? selected);
    if (!isOwned) for (const name in now) now[name] = 0;
    const power = singleton(RoleDB).caculateZDLObj(spirits.getHuanhuaProperty(selected));
    skin.m_zdl.m_txtZdl.text = formatCNNumber(power);
    skin.m_stageIcon.url = `ui://lingchong/stage${stage || 1}`;
    skin.m_stageIcon.visible = true;
    skin.m_txtShuxing1.text = textOf(now);
    skin.m_nextLevel.visible = skin.m_cost2.visible = next !== undefined;
    skin.m_txtMax.visible = next === undefined;
    if (next) {
      this.cost.show(next.activation.join(':'));
      skin.m_nextLevel.m_txtShuxing2.text = textOf(singleton(RoleDB).getBasePropertyObj(next));
    }
    skin.m_btnActivation.title = isOwned ? '进阶' : '激活';
    skin.m_btnActivation.enabled = next !== undefined;
    skin.m_btnXiuwu.icon = iconOf(singleton(GoodsConfigParse).getDaojuConfigByID(pill.item[0])!);
    skin.m_btnXiuwu.enabled = isOwned;
    this.bagChanged();
    this.showFollower();
  }

  @d_interest(Events.SPIRIT_PET_SKIN_SHOWN)
  protected showFollower(): void {
    const { m_huanhuazhong, m_btnhuanhua, m_list } = this.skin;
    const { type } = this.selected;
    const isShown = type === Core.hero!.spiritPetId;
    m_huanhuazhong.visible = isShown;
    m_btnhuanhua.visible = !isShown;
    m_btnhuanhua.enabled = type in this.spirits.huanhuaInfo;
    m_list.refresh();
  }

  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(): void {
    const { skin, spirits, selected, pill } = this;
    const hasNext = spirits.getNextStageCfg(selected.type) !== undefined;
    const isOwned = selected.type in spirits.huanhuaInfo;
    if (hasNext) this.cost.refresh();
    skin.m_btnActivation.isShowRedPoint(hasNext && this.cost.isCovered);
    skin.m_btnXiuwu.isShowRedPoint(isOwned && spirits.getLingchongDanSteak(pill), true, -6, 3);
    skin.m_list.refresh();
    this.arrows.refresh();
  }

  private raise(): void {
    if (!acceptTap()) return;
    const { type: id } = this.selected;
    if (id in this.spirits.huanhuaInfo) this.service.spiritPetHuanhuaJinjie_C2S({ id });
    else this.service.spiritPetActivation_C2S({ id });
  }
}

const textOf = (gains: Property): string => getShuxingStr(gains, undefined, '\n', true);
