import type { LiveOf } from '#engine/ui/layout';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { showItemWay } from '#framework/modules/popups';
import { getColorValueByIndex } from '#framework/text/colours';
import { UBB } from '#framework/text/UBB';
import { formatCNNumber } from '#framework/values/numberTexts';
import { getResUrl } from '#tables/getResUrl';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { MountChangeCfg } from '#tables/mount/MountChangeCfg';
import { MountDB } from '#tables/mount/MountDB';
import { purse } from '#tables/purse';
import { getShuxingStr } from '#tables/role/getShuxingStr';
import { RoleDB } from '#tables/role/RoleDB';
import { acceptTap } from '#ui/acceptTap';
import { Badge } from '#ui/badges/badges';
import { BagProxy } from '#ui/bag/BagProxy';
import { showCount } from '#ui/raising/Cost';
import { ListArrows } from '#ui/raising/ListArrows';
import type { Page } from '#ui/tabbedScreen';
import { MountProxy } from './MountProxy';
import type { MountScreen, MountSkin } from './MountScreen';
import type { MountService } from './MountService';
import type { MountSkinItem, MountStar } from './mount.layout';

const STARS = 10;
const PALE = 0.45;

/** Tab of all mounts, which are summoned with their own items and then raised star by star. */
export class SkinPage implements Page {
  readonly badges = [Badge.MOUNT_HUANHUA];
  private readonly skin: MountSkin;
  private readonly arrows: ListArrows;
  private selected!: MountChangeCfg;

  constructor(
    private readonly screen: MountScreen,
    private readonly service: MountService,
  ) {
    const { skin } = screen;
    const { m_huanhuaList, m_starList2, m_btnUp, m_btnDown } = skin;
    this.skin = skin;
    this.arrows = new ListArrows(m_huanhuaList, m_btnUp, m_btnDown, (index) =>
      this.mounts.checkHuanhuaSteakByID(this.looks[index]!),
    );
    m_huanhuaList.itemRenderer = (index, entry) => this.showEntry(this.looks[index]!, entry);
    m_huanhuaList.onItemTap((index) => this.select(index));
    m_starList2.itemRenderer = (index, star) => this.showStar(index + 1, star);
    skin.m_btnUpStar.onClick(this.raise, this);
    skin.m_btnHuanhua.onClick(() => {
      service.mountHuanhua_C2S({ mountId: this.selected.id });
    });
  }

  private get looks(): readonly MountChangeCfg[] {
    return singleton(MountDB).huanhuaList;
  }
  private get mounts(): MountProxy {
    return singleton(MountProxy);
  }
  /** Stars of the selected mount, or 0 if the hero lacks it. */
  private get star(): number {
    return this.mounts.huanhuaData[this.selected.id] ?? 0;
  }

  show(): void {
    const { m_huanhuaList } = this.skin;
    const ridden = this.looks.findIndex(({ id }) => id === Core.hero!.curMountID);
    m_huanhuaList.count = this.looks.length;
    this.select(Math.max(0, ridden));
    m_huanhuaList.scrollTo(m_huanhuaList.selectedIndex);
    this.arrows.refresh();
  }

  private select(index: number): void {
    this.skin.m_huanhuaList.selectedIndex = index;
    this.selected = this.looks[index]!;
    this.screen.showFigure(this.selected.id);
    this.refresh();
  }

  private showEntry(look: MountChangeCfg, entry: LiveOf<typeof MountSkinItem>): void {
    const isOwned = look.id in this.mounts.huanhuaData;
    const [call, needed] = look.activation;
    entry.icon = getResUrl(`i/${look.face}.png`);
    entry.m_txtName.text = look.name;
    entry.m_huanhua.visible = look.id === Core.hero!.curMountID;
    entry.m_notActive.visible = !isOwned;
    entry.m_txtCount.text = `${singleton(BagProxy).getItemCount(call)}/${needed}`;
    entry.m_picture.alpha = isOwned ? 1 : PALE;
    entry.m_badgeIcon.visible = this.mounts.checkHuanhuaSteakByID(look);
  }

  /** Shows one of the ten star icons. From the eleventh star on, the icons change to the next colour one by one. */
  private showStar(place: number, entry: LiveOf<typeof MountStar>): void {
    const lit = ((this.star - 1) % STARS) + 1;
    const colour = Math.floor((this.star - 1) / STARS) + 2;
    entry.m_icon.url = `ui://mount/star${place <= lit ? colour : Math.max(colour - 1, 1)}`;
  }

  @d_interest(Events.MOUNT_ACTIVATED)
  @d_interest(Events.MOUNT_SKIN_RIDDEN)
  @d_interest(Events.MOUNT_SKIN_STAR_UP)
  @d_interest(Events.BAG_CHANGED)
  protected refresh(): void {
    const { skin, star, selected, mounts } = this;
    const isOwned = star > 0;
    const hasNext = star < selected.limit;
    const gains = mounts.getMountHuanhuaProperty(selected.id, {}, star);
    const next = mounts.getMountHuanhuaProperty(selected.id, {}, star + 1);
    skin.m_zdl.m_txtZdl.text = formatCNNumber(singleton(RoleDB).caculateZDLObj(gains));
    skin.m_txtShuxing1.text = getShuxingStr(gains, undefined, '\n', true);
    skin.m_nextLevel.visible = skin.m_cost2.visible = hasNext;
    skin.m_txtMax.visible = !hasNext;
    skin.m_nextLevel.m_txtShuxing2.text = getShuxingStr(next, undefined, '\n');
    skin.m_stage.m_txtStage.text = String(star);
    skin.m_starList2.visible = isOwned;
    if (isOwned) skin.m_starList2.count = STARS;
    skin.m_btnUpStar.title = isOwned ? '升星' : '激活';
    skin.m_btnUpStar.enabled = hasNext;
    skin.m_btnUpStar.isShowRedPoint(mounts.checkHuanhuaSteakByID(selected));
    this.showCost();
    this.showRidden();
  }

  private showCost(): void {
    const [id, needed] = this.mounts.getStarCost(this.selected);
    const { name, rareLevel } = singleton(GoodsConfigParse).getDaojuConfigByID(id)!;
    const before = `${UBB.color(name, getColorValueByIndex(rareLevel))}  `;
    showCount(this.skin.m_txtCostName2, singleton(BagProxy).getItemCount(id), needed, { before });
  }

  private showRidden(): void {
    const { m_huanhuazhong, m_btnHuanhua, m_stage, m_stageIcon, m_huanhuaList } = this.skin;
    const { curMountID } = Core.hero!;
    const isRidden = this.selected.id === curMountID;
    m_huanhuazhong.visible = isRidden;
    m_btnHuanhua.visible = !isRidden;
    m_btnHuanhua.enabled = m_stage.visible = this.star > 0;
    m_stageIcon.url = `ui://mount/stage${this.mounts.huanhuaData[curMountID] ?? 1}`;
    m_huanhuaList.refresh();
    this.arrows.refresh();
  }

  /** Summons the mount, or raises its next star. */
  private raise(): void {
    if (!acceptTap()) return;
    const { mounts, service, star, selected } = this;
    const { id: mountId } = selected;
    const cost = mounts.getStarCost(selected);
    if (!purse.canPay(cost)) showItemWay(singleton(GoodsConfigParse).getDaojuConfigByID(cost[0])!);
    else if (star > 0) service.mountHuanHuaUp_C2S({ mountId });
    else service.activationMount_C2S({ mountId });
  }
}
