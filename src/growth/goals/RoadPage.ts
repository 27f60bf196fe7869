import type { ColorMatrix } from '#engine/display/filters';
import type { Live } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { UBB } from '#framework/text/UBB';
import { showClientTips } from '#framework/tips/SystemTips';
import { formatCNNumber } from '#framework/values/numberTexts';
import { getResUrl } from '#tables/getResUrl';
import { getShuxingStr } from '#tables/role/getShuxingStr';
import { RoleDB } from '#tables/role/RoleDB';
import { AchieveGoalsDB } from '#tables/task/AchieveGoalsDB';
import { GoalState } from '#tables/task/Goal';
import type { TransmigrateGoalsCfg } from '#tables/task/TransmigrateGoalsCfg';
import type { Page } from '#ui/tabbedScreen';
import type { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { heroFigure } from '#world/units/figures';
import type { ImageUnit } from '#world/units/ImageUnit';
import { AchieveGoalsModel } from './AchieveGoalsModel';
import { goalAction } from './goalAction';

export type VitalitySkin = Live<'vitality', 'Vitality'>;

const Colour = { OPEN: 0xbc1f0f, MET: 0x1a1a1f, ENOUGH: 0xfbde79, WEAK: 0xf52e25 } as const;
const GUIDE_MS = 2000;
/** Scales of the silhouette behind the hero, and of the hero itself. */
const SCALES = [1.75, 1.2];
const silhouette: ColorMatrix = {
  matrix: [0, 0, 0, 0, 62, 0, 0, 0, 0, 46, 0, 0, 0, 0, 128, 0, 0, 0, 1, 0],
};

/** Values of a hero before its first breakthrough. */
export const BEGINNER = { name2: '0转', hp: 0, atk: 0, def: 0 } as const;

/**
 * Tab of the breakthroughs, which raise the hero's rank. Shows the attributes of the current and the next rank, and the
 * conditions for the next breakthrough.
 */
export class RoadPage implements Page {
  private conditions: readonly TransmigrateGoalsCfg[] = [];
  private figures: ImageUnit[] = [];

  constructor(
    private readonly skin: VitalitySkin,
    private readonly parts: ModuleStateHelp,
  ) {
    const { m_conditionList, m_btnTupo } = skin;
    parts.vavezReg('btn_tupo', m_btnTupo);
    m_conditionList.itemRenderer = (index, item) => {
      const { name, state, jindu, maxjindu } = this.conditions[index]!;
      const isMet = state !== GoalState.RUNNING;
      item.m_state.page = isMet ? 'met' : 'open';
      item.m_txtName.text = name;
      item.m_txtName.color = isMet ? Colour.MET : Colour.OPEN;
      item.m_txtProgress.text = `${jindu}/${maxjindu}`;
      item.m_bar.max = maxjindu;
      item.m_bar.value = jindu;
      this.parts.vavezReg(`btn_${index}`, item.m_btnGo);
    };
    m_conditionList.onPartTap('m_btnGo', (index) => goalAction(this.conditions[index]!));
    m_btnTupo.onClick(this.enterTrial, this);
  }

  private get goals(): AchieveGoalsModel {
    return singleton(AchieveGoalsModel);
  }

  show(): void {
    this.skin.m_bg.url = getResUrl('p/vitality/bg_03.jpg');
    this.showHero();
    this.refresh();
    Global.callLater(tellGuide, GUIDE_MS);
  }

  /** Shows the hero, and behind it a larger silhouette that stands for the hero after the next breakthrough. */
  private showHero(): void {
    const { m_hero, m_future } = this.skin;
    if (this.figures.length > 0) return;
    this.figures = [m_future, m_hero].map((place, index) => {
      const figure = heroFigure(Core.hero!);
      figure.scale = SCALES[index]!;
      figure.addToContainer(place.display);
      return figure;
    });
    m_future.display.filters = [silhouette];
  }

  hide(): void {
    for (const figure of this.figures) figure.recycle();
    this.figures = [];
    Global.clearCallLater(tellGuide);
  }

  @d_interest(Events.BREAKTHROUGH_CHANGED)
  protected refresh(): void {
    const { skin, goals } = this;
    const { breakLevel, nextRows } = goals;
    const reached = singleton(AchieveGoalsDB).mainGoals[breakLevel]?.children ?? [];
    const [next] = nextRows;
    this.showStage(skin.m_current, reached[0] ?? BEGINNER, '');
    // After the last breakthrough there is no next rank, so that both cards show the current one.
    this.showStage(skin.m_next, next ?? reached[0], next ? '+' : '');
    skin.m_next.m_txtLabel.text = next ? '突破后' : '已达最高境界';
    this.conditions = next ? nextRows : reached;
    skin.m_conditionList.count = this.conditions.length;
    skin.m_btnTupo.isShowRedPoint(goals.updateJuyuanSteak());
    skin.m_btnTupo.visible = skin.m_need.visible = next !== undefined;
    if (!next) return;
    const { power } = Core.hero!;
    const colour = power < next.need ? Colour.WEAK : Colour.ENOUGH;
    const own = UBB.color(formatCNNumber(power), colour);
    skin.m_txtNeed.text = `推荐战力：${own}${UBB.color(`/${formatCNNumber(next.need)}`, Colour.ENOUGH)}`;
  }

  private showStage(
    stage: VitalitySkin['m_next'] | VitalitySkin['m_current'],
    row: TransmigrateGoalsCfg | typeof BEGINNER | undefined,
    sign: string,
  ): void {
    const { hp, atk, def, name2 } = row ?? { ...BEGINNER, name2: '暂未获取数据' };
    const gains = { hp, atk, def };
    stage.m_txtName.text = name2;
    stage.m_txtShuxing.text = row ? getShuxingStr(gains, undefined, '\r', true, `:  ${sign}`) : '';
    stage.m_txtZdl.text = formatCNNumber(singleton(RoleDB).caculateZDLObj(gains));
  }

  private enterTrial(): void {
    const { goals } = this;
    if (goals.nextRows.length === 0) return;
    if (goals.updateJuyuanSteak()) getProxySync(ServiceId.ACHIEVE_GOALS)?.transmigrateEnter_C2S();
    else showClientTips('请先完成突破条件');
  }
}

const tellGuide = (): void => dispatch(Events.GUIDE_TARGETS_READY, ScreenId.VITALITY);
