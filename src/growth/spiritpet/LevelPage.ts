import type { GameEvent } from '#engine/EventDispatcher';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { formatCNNumber } from '#framework/values/numberTexts';
import { purse } from '#tables/purse';
import { getShuxingStr } from '#tables/role/getShuxingStr';
import { RoleDB } from '#tables/role/RoleDB';
import { Badge } from '#ui/badges/badges';
import { PageFeeding } from '#ui/raising/PageFeeding';
import type { Page } from '#ui/tabbedScreen';
import type { LingchongScreen, LingchongSkin } from './LingchongScreen';
import { SpiritPetProxy } from './SpiritPetProxy';
import type { SpiritPetService } from './SpiritPetService';

/** Tab of the level that all spirit pets share. */
export class LevelPage implements Page {
  readonly badges = [Badge.LINGCHONG_LEVEL];
  private readonly skin: LingchongSkin;
  private readonly meals: PageFeeding;
  /** Whether to buy missing food automatically. */
  private isBuying = false;

  constructor(
    private readonly screen: LingchongScreen,
    private readonly service: SpiritPetService,
  ) {
    const { skin } = screen;
    const { m_btnSelect, m_btnLevelUp, m_btnAllLevelUp } = skin;
    this.skin = skin;
    const feed = (isRun: boolean) => this.feed(isRun);
    this.meals = new PageFeeding(skin, m_btnLevelUp, m_btnAllLevelUp, feed);
    m_btnSelect.onClick(() => {
      this.isBuying = m_btnSelect.selected;
    });
  }

  private get spirits(): SpiritPetProxy {
    return singleton(SpiritPetProxy);
  }

  /** Updates the tab when the first spirit pet has arrived. */
  @d_interest(Events.SPIRIT_PET_LOADED)
  show(): void {
    this.skin.m_btnSelect.selected = this.isBuying;
    this.refresh();
    this.meals.open(this.share);
  }

  hide(): void {
    this.meals.close();
  }

  /** Progress within the current level: 1 at the highest, and 0 without a spirit pet. */
  private get share(): number {
    const { exp, levelCfg, nextLevelCfg } = this.spirits;
    if (!levelCfg) return 0;
    return nextLevelCfg ? exp / levelCfg.exp : 1;
  }

  refresh(): void {
    const { skin, spirits } = this;
    const { levelCfg, nextLevelCfg, curLevel, exp } = spirits;
    const kind = Core.hero!.spiritPetId;
    const now = singleton(RoleDB).getBasePropertyObj(levelCfg ?? {});
    const next = singleton(RoleDB).getBasePropertyObj(nextLevelCfg ?? {});
    for (const name in next) now[name] ??= 0;
    const progress = nextLevelCfg ? `${exp}/${levelCfg!.exp}` : 'max';
    skin.m_txtlevel.text = levelCfg ? `Lv.${curLevel}` : '';
    skin.m_txtProgress.text = levelCfg ? progress : '';
    skin.m_txtShuxing1.text = getShuxingStr(now, undefined, '\n', true);
    skin.m_nextLevel.m_txtShuxing2.text = getShuxingStr(next, undefined, '\n');
    skin.m_nextLevel.visible = nextLevelCfg !== undefined;
    const power = singleton(RoleDB).caculateZDLObj(spirits.getLingchongAllProperty());
    skin.m_zdl.m_txtZdl.text = formatCNNumber(power);
    skin.m_stageIcon.url = `ui://lingchong/stage${spirits.huanhuaInfo[kind] ?? 1}`;
    skin.m_stageIcon.visible = kind > 0;
    this.screen.showFigure(spirits.getShownCfg(kind));
    skin.m_price.visible = skin.m_btnSelect.visible = nextLevelCfg !== undefined;
    if (levelCfg) this.meals.cost.show(levelCfg.consume.join(':'));
    this.showButtons();
  }

  private showButtons(): void {
    const { m_btnLevelUp, m_btnAllLevelUp } = this.skin;
    const hasDot = this.spirits.getLingchongLevelSteak();
    for (const button of [m_btnLevelUp, m_btnAllLevelUp]) {
      button.enabled = this.spirits.nextLevelCfg !== undefined;
      button.isShowRedPoint(hasDot);
    }
  }

  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(): void {
    if (this.spirits.levelCfg) this.meals.cost.refresh();
    this.showButtons();
  }

  /**
   * Feeds the spirit pet. A tap requires one piece of food, an automatic run a whole meal. Returns false if the bag
   * contains less.
   */
  private feed(isRun: boolean): boolean {
    const { levelCfg } = this.spirits;
    if (!levelCfg) return false;
    const [food, meal] = levelCfg.consume;
    if (this.isBuying || purse.canPay([food, isRun ? meal : 1])) {
      return this.service.spiritPetLevelUp_C2S({ count: 1, isAuto: this.isBuying });
    }
    this.meals.cost.showWay();
    return false;
  }

  // ---- replies of the server

  @d_interest(Events.SPIRIT_PET_LEVEL_CHANGED)
  protected fed({ data: levels }: GameEvent<number>): void {
    const { spirits } = this;
    this.refresh();
    const { baoji, nextLevelCfg } = spirits;
    spirits.baoji = 0;
    this.meals.fed(this.share, levels, baoji, nextLevelCfg !== undefined);
  }

  @d_interest(Events.SPIRIT_PET_LEVEL_FAILED)
  @d_interest(Events.SOCKET_CLOSED)
  protected stopRun(): void {
    this.meals.run.stop();
  }
}
