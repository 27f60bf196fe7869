import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { openPanel } from '#framework/modules/openPanel';
import { screen } from '#framework/modules/screen';
import type { ActSevTargetDTO } from '#framework/net/messages.generated';
import { showClientTips } from '#framework/tips/SystemTips';
import { clamp } from '#framework/values/numbers';
import { NumberToChinese } from '#framework/values/numberTexts';
import { RewardState } from '#tables/event/RewardState';
import type { PetChangeCfg } from '#tables/pet/PetChangeCfg';
import { PetDB } from '#tables/pet/PetDB';
import { acceptTap } from '#ui/acceptTap';
import { clearUIAvatar, createUIAvatar, type Showcase } from '#ui/showcase/createUIAvatar';
import { goalPages, showRewards, stateRank } from '../frame/rewards';
import { SevenDayTargetModel } from './SevenDayTargetModel';
import type { SevenDayTargetService } from './SevenDayTargetService';
import { TargetBoxes } from './TargetBoxes';

/** Type with which `createUIAvatar` shows a companion as a figure, and the figure's position and scale. */
const FIGURE = 3;
const PLACE = [0, 0, 0.85];

/** Screen with the targets of a hero's first days, with a tab for each day. */
export class SevenDayTargetMediator extends screen('sevendaytarget', 'SevenDayTarget') {
  @d_dependProxy(ServiceId.SEVEN_DAY_TARGET) service!: SevenDayTargetService;
  private boxes!: TargetBoxes;
  /** Index of the chosen day; 0 is the first. */
  private preSelect = 0;
  private readonly showcase: Showcase = {};
  /** The companion that is visible on the screen. */
  private companion: PetChangeCfg | undefined;

  private get model(): SevenDayTargetModel {
    return singleton(SevenDayTargetModel);
  }

  private get targets(): ActSevTargetDTO[] {
    const targets = this.model.targets[this.preSelect + 1] ?? [];
    return targets.toSorted((one, other) => stateRank(one) - stateRank(other));
  }

  override afterAllReady(): void {
    const { m_tab, m_list, m_btnLeft, m_btnRight, m_box0, m_box1, m_box2, m_box3 } = this.skin;
    this.boxes = new TargetBoxes([m_box0, m_box1, m_box2, m_box3]);
    m_tab.itemRenderer = (index, tab) => {
      tab.title = `第${NumberToChinese(index + 1)}天`;
      tab.grayed = !this.model.targets[index + 1];
      // The red dot is inside the tab, because the list cuts off everything beyond the edges of its tabs.
      tab.isShowRedPoint(this.model.isShowRPByDay(index + 1), true, 0, 0);
    };
    m_tab.onItemTap(() => this.clickTab());
    m_btnLeft.onClick(() => this.turn(-1));
    m_btnRight.onClick(() => this.turn(1));
    m_list.itemRenderer = (index, row) => {
      const { name = '', score, item, state = RewardState.OPEN } = this.targets[index]!;
      row.m_state.page = goalPages[state] ?? 'open';
      row.m_txtName.text = name;
      row.m_txtProgress.text = `积分:${score}`;
      row.m_btnGet.isShowRedPoint(state === RewardState.READY);
      showRewards(row.m_list, item?.slice(0, 1));
    };
    m_list.onPartTap('m_btnGo', (index) => acceptTap() && this.goFor(this.targets[index]!));
    m_list.onPartTap('m_btnGet', (index) => {
      if (acceptTap()) this.service.sevTarget_Reward_C2S({ id: this.targets[index]!.id });
    });
  }

  override awake(): void {
    this.preSelect = 0;
    this.skin.m_tab.count = this.model.day;
    this.skin.m_tab.selectedIndex = 0;
    this.clickTab();
  }

  override sleep(): void {
    this.boxes.stop();
    clearUIAvatar(this.showcase);
    this.companion = undefined;
  }

  /** Shows the best reward in the boxes: the figure of a companion, or in the first week a text about a sword. */
  private showPromise(): void {
    const { m_figure, m_txtPromise } = this.skin;
    const prizes = this.model.box.map(({ item }) => item?.[0]?.key);
    const pet = singleton(PetDB).pets.find(({ activation }) => prizes.includes(activation[0]));
    m_txtPromise.text = pet ? `集齐十件信物，唤来${pet.name}` : '完成目标，领取绝世神兵';
    if (pet === this.companion) return;
    this.companion = pet;
    clearUIAvatar(this.showcase);
    if (!pet) return;
    createUIAvatar(FIGURE, pet.pst, PLACE, m_figure.display, 'sevendaytarget', this.showcase);
  }

  private turn(step: number): void {
    const { m_tab } = this.skin;
    m_tab.selectedIndex = clamp(this.preSelect + step, 0, this.model.day - 1);
    m_tab.scrollTo(m_tab.selectedIndex, true);
    this.clickTab();
  }

  @d_interest(Events.SEVEN_DAY_TARGET_CHANGED)
  protected clickTab(): void {
    const { m_tab } = this.skin;
    const selected = m_tab.selectedIndex;
    if (this.model.targets[selected + 1]) {
      if (selected !== this.preSelect) this.skin.m_list.scrollTo(0);
      this.preSelect = selected;
      this.showDay();
    } else if (selected !== this.preSelect) {
      m_tab.selectedIndex = this.preSelect;
      showClientTips('活动未开启');
    }
    m_tab.count = this.model.day;
  }

  private showDay(): void {
    const { m_list, m_bar, m_txtScore } = this.skin;
    const { allScore, score } = this.model;
    m_list.count = this.targets.length;
    m_bar.max = allScore;
    m_bar.value = score;
    m_txtScore.text = String(score);
    this.showPromise();
    this.boxes.show();
  }

  private goFor({ linkPanel }: ActSevTargetDTO): void {
    openPanel(linkPanel, ScreenId.SEVEN_DAY_TARGET);
  }
}
