import type { GameEvent } from '#engine/EventDispatcher';
import { Events } from '#framework/core/Events';
import { mediatorExec } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { mapsWhere } from '#world/map/mapRules';
import type { Fight } from './Fight';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.IN_FUBEN_REWARD]: InFubenRewardMediator;
  }
}

const LEAST_WIDTH = 134;
const MARGINS = 58;

/**
 * Button beside the fight that opens a list of its rewards, and beside it a text with the wave, the floor or the best
 * fighter.
 */
export class InFubenRewardMediator extends screen('infubenreward', 'InFubenReward', {
  includeIn: mapsWhere(({ listsRewards }) => listsRewards),
}) {
  private fight: Fight | undefined;
  private description = '';

  override afterAllReady(): void {
    this.skin.m_btnReward.onClick(() => this.showRewards(true));
  }

  showData(fight: Fight, description: string, picture: string, stage = '', hasButton = true): void {
    this.fight = fight;
    this.description = description;
    const { m_btnReward } = this.skin;
    m_btnReward.visible = hasButton;
    m_btnReward.icon = picture && `ui://infubenreward/${picture}`;
    this.setDesc(stage);
  }

  private setDesc(text: string): void {
    const { m_txtStage, m_rewardBg } = this.skin;
    m_txtStage.text = text;
    m_rewardBg.visible = text !== '';
    m_rewardBg.width = text ? Math.max(LEAST_WIDTH, m_txtStage.width + MARGINS) : LEAST_WIDTH;
  }

  @d_interest(Events.INSTANCE_STAGE_TEXT)
  protected stageChanged({ data = '' }: GameEvent<string | undefined>): void {
    this.setDesc(data);
  }

  /** Updates the popup with the rewards if it is open. */
  @d_interest(Events.INSTANCE_REWARDS_CHANGED)
  protected rewardsChanged(): void {
    this.showRewards(false);
  }

  private showRewards(opens: boolean): void {
    const rewards = this.fight?.fubenRewards ?? [];
    mediatorExec(ScreenId.FUBEN_REWARD, false, 'setData', opens, rewards, this.description);
  }
}
