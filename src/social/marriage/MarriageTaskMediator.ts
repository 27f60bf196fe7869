import type { ProgressBar } from '#engine/ui/ProgressBar';
import type { UITextField } from '#engine/ui/UITextField';
import { Events } from '#framework/core/Events';
import { mediatorExec } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { openPanel2 } from '#framework/modules/openPanel';
import { screen } from '#framework/modules/screen';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { MarriageDB } from '#tables/marriage/MarriageDB';
import type { MarryTaskCfg } from '#tables/marriage/MarryTaskCfg';
import { CoupleTaskState } from '#tables/marriage/MarryTaskCfg';
import { updateItemSlot } from '#ui/items/itemSlots';
import { MarriageProxy } from './MarriageProxy';
import type { MarriageService } from './MarriageService';

/** Screen with the couple's daily tasks and shared rewards. */
export class MarriageTaskMediator extends screen('marriage', 'MarriageTask') {
  @d_dependProxy(ServiceId.MARRIAGE) service!: MarriageService;

  private get marriage(): MarriageProxy {
    return singleton(MarriageProxy);
  }

  private get tasks(): readonly MarryTaskCfg[] {
    return singleton(MarriageDB).marryTaskList;
  }

  /** Number of the first unclaimed reward, or of the last reward if all are claimed. Rewards are counted from 1. */
  private get rewardIndex(): number {
    const { reward } = $DD.Marry[1]!;
    const { taskProgressRewardIds } = this.marriage;
    const open = reward.findIndex((_, index) => !taskProgressRewardIds.includes(index + 1));
    return open < 0 ? reward.length : open + 1;
  }

  override afterAllReady(): void {
    const { m_list, m_btnReward } = this.skin;
    m_list.itemRenderer = (index, row) => {
      const { id, name, completeEventConfig } = this.tasks[index]!;
      const { state, value = 0 } = this.marriage.taskData[id] ?? {};
      const isDone = state === CoupleTaskState.DONE;
      row.m_hangs.index = index % 2;
      row.m_txtName.text = name;
      showProgress(row.m_bar, row.m_txtBar, value, completeEventConfig[0]!);
      row.m_btnGo.visible = state !== CoupleTaskState.CLAIMED;
      row.m_yilingqu.visible = state === CoupleTaskState.CLAIMED;
      row.m_btnGo.title = isDone ? '领取' : '前往';
      row.m_btnGo.isShowRedPoint(isDone);
    };
    m_list.onPartTap('m_btnGo', (index) => this.go(this.tasks[index]!));
    m_list.onPartTap('m_btnReward', (index) => {
      const items = singleton(GoodsConfigParse).getItemsByArr(this.tasks[index]!.reward);
      const known = items.filter((item) => item !== undefined);
      mediatorExec(ScreenId.REWARD_ITEM, true, 'updateReward', true, known);
    });
    m_btnReward.onClick(() => {
      this.service.giveMarriageTaskProgressReward_C2S({ rewardIndex: this.rewardIndex });
    });
  }

  override awake(): void {
    this.refresh();
    this.service.marriageTaskInfo_C2S();
  }

  @d_interest(Events.MARRIAGE_TASKS_CHANGED)
  protected refresh(): void {
    const { m_list, m_bar1, m_txtBar1, m_bar2, m_txtBar2, m_item, m_btnReward } = this.skin;
    const { myActivity, activity } = this.marriage;
    const index = this.rewardIndex;
    const [needed, id, count] = $DD.Marry[1]!.reward[index - 1]!;
    const canClaim = this.marriage.canClaimProgress(index);
    m_list.count = this.tasks.length;
    showProgress(m_bar1, m_txtBar1, myActivity, needed);
    showProgress(m_bar2, m_txtBar2, activity, needed);
    updateItemSlot(singleton(GoodsConfigParse).getItemVOByStr(`${id}:${count}`), m_item);
    m_btnReward.enabled = canClaim;
    m_btnReward.isShowRedPoint(canClaim, true, -25, 25);
  }

  private go({ id, linkPanel }: MarryTaskCfg): void {
    if (this.marriage.taskData[id]?.state === CoupleTaskState.DONE) {
      this.service.giveBackMarriageTask_C2S({ taskId: id });
      return;
    }
    const [panel, tab] = linkPanel.split(':').map(Number);
    openPanel2(panel!, tab === undefined ? undefined : 'setTab', tab, ScreenId.MARRIAGE);
  }
}

function showProgress(bar: ProgressBar, label: UITextField, value: number, max: number): void {
  bar.max = max;
  bar.value = value;
  label.text = `${value}/${max}`;
}
