import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { formatCNNumber } from '#framework/values/numberTexts';
import { getShuxingStr } from '#tables/role/getShuxingStr';
import { RoleDB } from '#tables/role/RoleDB';
import { BagProxy } from '#ui/bag/BagProxy';
import { Feeding } from '#ui/raising/Feeding';
import type { LingchongScreen, LingchongSkin, LingchongTab } from './LingchongTab';
import { SpiritPetProxy } from './SpiritPetProxy';
import type { SpiritPetService } from './SpiritPetService';

/** The level that all spirit pets share, fed meal by meal. */
export class LevelTab implements LingchongTab {
  private readonly skin: LingchongSkin;
  private readonly meals: Feeding;
  /** What is missing of a meal is bought. */
  private isBuying = false;

  constructor(
    private readonly screen: LingchongScreen,
    private readonly service: SpiritPetService,
  ) {
    const { skin } = screen;
    const { m_btnSelect, m_btnLevelUp, m_btnAllLevelUp } = skin;
    this.skin = skin;
    const price = { count: skin.m_txtCost, icon: skin.m_costIcon };
    const parts = { bar: skin.m_effSp, crit: skin.m_baoji, ...price, auto: m_btnAllLevelUp };
    this.meals = new Feeding(parts, () => this.feed(this.spirits.levelCfg?.consume[1]));
    m_btnSelect.onClick(() => {
      this.isBuying = !this.isBuying;
      m_btnSelect.selected = this.isBuying;
    });
    m_btnLevelUp.onClick(() => {
      if (this.meals.run.isRunning) showClientTips('当前正在自动提升');
      else this.feed(1);
    });
    m_btnAllLevelUp.onClick(this.meals.run.toggle, this.meals.run);
  }

  private get spirits(): SpiritPetProxy {
    return singleton(SpiritPetProxy);
  }

  open(): void {
    this.skin.m_btnSelect.selected = this.isBuying;
    this.refresh();
    this.meals.open(this.share);
  }

  close(): void {
    this.meals.close();
  }

  /** Of the present level; a full bar at the top, and an empty one without a spirit pet. */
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
    this.screen.showFigure(spirits.getStageCfg(kind, 1));
    skin.m_price.visible = levelCfg !== undefined;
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

  bagChanged(): void {
    if (this.spirits.levelCfg) this.meals.cost.refresh();
    this.showButtons();
  }

  /** A tap asks for one piece of food and lets the server count, a run for the whole meal. False when there is less. */
  private feed(needed = 1): boolean {
    const { levelCfg } = this.spirits;
    if (!levelCfg) return false;
    if (this.isBuying || singleton(BagProxy).canPay([levelCfg.consume[0], needed])) {
      this.service.spiritPetLevelUp_C2S({ count: 1, isAuto: this.isBuying });
      return true;
    }
    this.meals.cost.showWay();
    return false;
  }

  // ---- what the server answers

  fed(levels: number): void {
    const { spirits } = this;
    this.refresh();
    const { baoji, nextLevelCfg } = spirits;
    spirits.baoji = 0;
    this.meals.fed(this.share, levels, baoji, nextLevelCfg !== undefined);
  }

  stopRun(): void {
    this.meals.run.stop();
  }
}
