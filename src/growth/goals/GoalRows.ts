import type { ItemCount } from '#tables/columns';
import { getResUrl } from '#tables/getResUrl';
import type { Goal } from '#tables/task/Goal';
import { GoalState } from '#tables/task/Goal';
import { acceptTap } from '#ui/acceptTap';
import { ignoreLateTap } from '#ui/ignoreLateTap';
import { showPreview } from '#ui/instance/showPreview';
import { goalAction } from './goalAction';
import type { VitalitySkin } from './RoadPage';

interface ShownGoal extends Goal {
  id: number;
  name: string;
  linkPanel: string;
  iconResource: string;
}

type GoalList = VitalitySkin['m_goalList'];

const REWARDS = 2;

/** A list of goals, each with its progress, its first rewards and a button. */
export class GoalRows<G extends ShownGoal> {
  private goals: readonly G[] = [];
  /** Goal whose rewards are currently shown, by row of the list. */
  private readonly shown = new Map<object, G>();

  constructor(
    private readonly list: GoalList,
    rewardsOf: (goal: G) => readonly ItemCount[],
    handIn: (goal: G) => void,
  ) {
    list.itemRenderer = (index, item) => {
      const goal = this.goals[index]!;
      const { state, jindu, maxjindu } = goal;
      const isDone = state === GoalState.DONE && jindu >= maxjindu;
      item.m_state.page = state === GoalState.HANDED_IN ? 'done' : isDone ? 'ready' : 'open';
      item.m_txtName.text = goal.name;
      item.m_txtProgress.text = `进度：${jindu}/${maxjindu}`;
      item.m_icon.url = getResUrl(`p/vitality/${goal.iconResource}.png`);
      item.m_btnGet.isShowRedPoint(isDone);
      // Shows the rewards only when the row gets another goal. Progress arrives every second and would restart their
      // effects.
      if (this.shown.get(item) === goal) return;
      this.shown.set(item, goal);
      showPreview(item.m_list, rewardsOf(goal).slice(0, REWARDS));
    };
    // The next goal takes the place of this one at once. The second tap of a double tap must not open its screen.
    const handInOnce = (goal: G) => {
      handIn(goal);
      ignoreLateTap();
    };
    for (const button of ['m_btnGo', 'm_btnGet'] as const) {
      list.onPartTap(button, (index) => {
        const goal = this.goals[index]!;
        if (acceptTap()) goalAction(goal, () => handInOnce(goal));
      });
    }
  }

  show(goals: readonly G[]): void {
    this.goals = goals;
    this.list.count = goals.length;
  }
}
