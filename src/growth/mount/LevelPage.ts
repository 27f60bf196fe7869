import type { GameEvent } from '#engine/EventDispatcher';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { mediatorExec } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { formatCNNumber } from '#framework/values/numberTexts';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { purse } from '#tables/purse';
import { getShuxingStr } from '#tables/role/getShuxingStr';
import { RoleDB } from '#tables/role/RoleDB';
import { Badge } from '#ui/badges/badges';
import { iconOf } from '#ui/items/itemSlots';
import { PageFeeding } from '#ui/raising/PageFeeding';
import type { Page } from '#ui/tabbedScreen';
import { FENGHUN, LONGHUN, MountProxy } from './MountProxy';
import type { MountScreen, MountSkin } from './MountScreen';
import type { MountService } from './MountService';

/** Tab of the level that all mounts share. Food raises the level, and pills add attributes. */
export class LevelPage implements Page {
  readonly badges = [Badge.MOUNT_JINJIE];
  private readonly skin: MountSkin;
  private readonly meals: PageFeeding;

  constructor(
    private readonly screen: MountScreen,
    private readonly service: MountService,
  ) {
    const { skin } = screen;
    const { m_btnSelect, m_btnLevelup, m_btnAuto, m_btnLonghun, m_btnFenghun } = skin;
    this.skin = skin;
    this.meals = new PageFeeding(skin, m_btnLevelup, m_btnAuto, () => this.feed());
    m_btnSelect.onClick(() => {
      this.mounts.isAutoBuy = m_btnSelect.selected;
    });
    m_btnLonghun.onClick(() => this.showPills(LONGHUN));
    m_btnFenghun.onClick(() => this.showPills(FENGHUN));
  }

  private get mounts(): MountProxy {
    return singleton(MountProxy);
  }

  @d_interest(Events.MOUNT_LOADED)
  show(): void {
    const { curMountID } = Core.hero!;
    const { m_nameIcon, m_stageIcon, m_btnSelect, m_btnLonghun, m_btnFenghun } = this.skin;
    this.screen.showFigure(curMountID);
    m_nameIcon.visible = m_stageIcon.visible = curMountID > 0;
    m_stageIcon.url = `ui://mount/stage${this.mounts.huanhuaData[curMountID] ?? 1}`;
    m_btnSelect.selected = this.mounts.isAutoBuy;
    m_btnLonghun.icon = pictureOf(LONGHUN);
    m_btnFenghun.icon = pictureOf(FENGHUN);
    this.refresh();
    this.meals.open(this.share);
  }

  hide(): void {
    this.meals.close();
  }

  /** Progress within the current level, from 0 to 1. */
  private get share(): number {
    const { exp, levelCfg } = this.mounts;
    return levelCfg?.maxExp ? exp / levelCfg.maxExp : 1;
  }

  refresh(): void {
    const { skin, mounts } = this;
    const { levelCfg, nextLevelCfg } = mounts;
    if (!levelCfg) return;
    skin.m_txtlevel.text = `Lv.${mounts.level}`;
    skin.m_txtProgress.text = levelCfg.maxExp ? `${mounts.exp}/${levelCfg.maxExp}` : 'max';
    skin.m_txtShuxing1.text = textOf(levelCfg);
    skin.m_nextLevel.visible = nextLevelCfg !== undefined;
    if (nextLevelCfg) skin.m_nextLevel.m_txtShuxing2.text = textOf(nextLevelCfg);
    skin.m_cost.visible = levelCfg.consume.length > 0;
    skin.m_btnSelect.visible = skin.m_cost.visible;
    if (skin.m_cost.visible) this.meals.cost.show(levelCfg.consume.join(':'));
    this.showPower();
    this.showButtons();
  }

  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(): void {
    if (this.skin.m_cost.visible) this.meals.cost.refresh();
    this.showButtons();
  }

  /** Updates combat power and buttons after the mount has taken pills. */
  @d_interest(Events.MOUNT_DAN_USED)
  protected ate(): void {
    this.showPower();
    this.showButtons();
  }

  private showPower(): void {
    const power = singleton(RoleDB).caculateZDLObj(this.mounts.getMountAllProperty());
    this.skin.m_zdl.m_txtZdl.text = formatCNNumber(power);
  }

  private showButtons(): void {
    const { skin, mounts } = this;
    const hasDot = mounts.updateNextMountSteak();
    for (const button of [skin.m_btnLevelup, skin.m_btnAuto]) {
      button.enabled = mounts.nextLevelCfg !== undefined;
      button.isShowRedPoint(hasDot);
    }
    skin.m_btnLonghun.isShowRedPoint(mounts.updateLonghunSteak(), true, -6, 3);
    skin.m_btnFenghun.isShowRedPoint(mounts.updateFenghunSteak(), true, -6, 3);
  }

  // ---- actions of the player

  /** Feeds the mount once. Returns false without food or connection. */
  private feed(): boolean {
    const { levelCfg, isAutoBuy: isAuto } = this.mounts;
    if (!levelCfg) return false;
    if (isAuto || purse.canPay(levelCfg.consume)) {
      return this.service.mountLevelUp_C2S({ isAuto });
    }
    this.meals.cost.showWay();
    return false;
  }

  private showPills(kind: number): void {
    this.meals.run.stop();
    const pills = $DD.MountDevelop[kind]!;
    mediatorExec(ScreenId.MOUNT_TUNSHI, true, 'updateTunshi', true, pills);
  }

  // ---- replies of the server

  @d_interest(Events.MOUNT_LEVEL_RESULT)
  protected fed({ data: [, , levels] }: GameEvent<[boolean, boolean, number]>): void {
    const { mounts } = this;
    this.refresh();
    const { baoji, levelCfg, nextLevelCfg } = mounts;
    mounts.baoji = 0;
    const isHungry = nextLevelCfg !== undefined && levelCfg!.consume.length > 0;
    this.meals.fed(this.share, this.meals.sweeps + levels, baoji, isHungry);
  }

  @d_interest(Events.MOUNT_LEVEL_FAILED)
  @d_interest(Events.SOCKET_CLOSED)
  protected stopRun(): void {
    this.meals.run.stop();
  }
}

const textOf = (row: object): string =>
  getShuxingStr(singleton(RoleDB).getBasePropertyObj(row), undefined, '\n');

const pictureOf = (kind: number): string =>
  iconOf(singleton(GoodsConfigParse).getDaojuConfigByID($DD.MountDevelop[kind]!.consume[0])!);
