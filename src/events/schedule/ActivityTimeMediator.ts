import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { openPanel } from '#framework/modules/openPanel';
import { screen } from '#framework/modules/screen';
import { upperLayers } from '#framework/upperLayers';
import { appendPNG, ResPrefix } from '#framework/util/resourceNames';
import type { ActivityTimeCfg } from '#tables/event/ActivityTimeCfg';
import { getResUrl } from '#tables/getResUrl';
import { ActivityTimeModel } from './ActivityTimeModel';
import { describeNextRun, isOpenNow, nextStart } from './nextRun';

const isUnlocked = ({ functionOpen: [screen = 0, tab] }: ActivityTimeCfg): boolean =>
  upperLayers.checkModuleOpenByPanelID(screen, tab);

/** Popup with the times of all activities: unlocked ones first, then open ones, then the next to start. */
export class ActivityTimeMediator extends screen('activitytime', 'ActivityTime', {
  hasMaskShape: true,
}) {
  private get activities(): ActivityTimeCfg[] {
    return singleton(ActivityTimeModel).allActivity;
  }

  override afterAllReady(): void {
    const { m_list } = this.skin;
    m_list.itemRenderer = (index, row) => {
      const activity = this.activities[index]!;
      const { icon, name, functionOpen } = activity;
      const isOpen = isUnlocked(activity);
      row.m_icon.url = getResUrl(`${ResPrefix.P}activitytime/${appendPNG(icon)}`);
      row.m_txtName.text = name;
      row.m_state.page = isOpenNow(activity) ? 'open' : 'waiting';
      row.m_lock.page = isOpen ? 'open' : 'locked';
      row.m_txtTime.text = isOpen
        ? describeNextRun(activity)
        : upperLayers.getUnlockText(functionOpen[0]!, functionOpen[1]);
    };
    m_list.onPartTap('m_btnGo', (index) => {
      openPanel(this.activities[index]!.linkPanel, ScreenId.ACTIVITY_TIME);
    });
  }

  override awake(): void {
    this.activities.sort(
      (one, other) =>
        Number(isUnlocked(other)) - Number(isUnlocked(one)) ||
        Number(isOpenNow(other)) - Number(isOpenNow(one)) ||
        nextStart(one).getTime() - nextStart(other).getTime(),
    );
    this.skin.m_list.count = this.activities.length;
  }
}
