import { Events } from '#framework/core/Events';
import { mediatorExec } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showClientTips } from '#framework/tips/SystemTips';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { updateItemSlot } from '#ui/items/itemSlots';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { TaskProxy } from '../tasks/TaskProxy';

const PROMISE = 1157;
const REWARDS = 5;
const RANKS = 3;
/** Index of the tab for stages on the screen with all rankings */
const STAGE_RANKS = 6;
const tabs = ['关卡', '精英'];

/** Popup with the next stage: its rewards, the ranking by stages, and the button to enter. */
export class CustomsMediator extends screen('customs', 'Customs', { hasMaskShape: true }) {
  private rewards: readonly (ItemVO | undefined)[] = [];

  private get road(): TaskProxy {
    return singleton(TaskProxy);
  }

  override afterAllReady(): void {
    const { m_bg, m_rewardlist, m_ranklist, m_TabList, m_btn_start, m_btn_rank } = this.skin;
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('btn_start', m_btn_start);
    m_bg.url = getResUrl('p/customs/bg.jpg');
    m_rewardlist.itemRenderer = (index, slot) => updateItemSlot(this.rewards[index], slot);
    m_ranklist.itemRenderer = (index, row) => {
      const { rank, name } = this.road.ranklist[index]!;
      row.m_txtName.text = `${rank}.${name}`;
    };
    m_TabList.itemRenderer = (index, tab) => {
      tab.title = tabs[index]!;
    };
    m_TabList.count = tabs.length;
    m_TabList.onItemTap((index) => {
      if (index === 0) return;
      m_TabList.selectedIndex = 0;
      showClientTips('功能未开启');
    });
    m_btn_start.onClick(this.start, this);
    m_btn_rank.onClick(() =>
      mediatorExec(ScreenId.RANK, true, 'selectTabIndex', true, STAGE_RANKS, ScreenId.CUSTOMS),
    );
  }

  override awake(): void {
    this.skin.m_TabList.selectedIndex = 0;
    this.showStage();
  }

  @d_interest(Events.NEXT_STAGE_UPDATED)
  protected showStage(): void {
    this.road.requireRank();
    const { nextGuanka: stage } = this.road;
    if (!stage) return;
    const { m_txt_guanka, m_txt_code, m_btn_start, m_rewardlist, m_foe } = this.skin;
    const waves = stage.preMonster.length - stage.count;
    m_txt_guanka.text = `第${stage.id}关`;
    m_txt_code.text = waves > 0 ? `还需要打${waves}波怪物才能挑战关卡` : CodeUtil.getMsg(PROMISE);
    m_btn_start.enabled = waves <= 0;
    stage.rewards_1 ??= singleton(GoodsConfigParse).getItemsByArr(stage.itemOrder);
    this.rewards = stage.rewards_1;
    m_rewardlist.count = Math.min(REWARDS, this.rewards.length);
    const [boss] = stage.completeEventConfig;
    const foe = $DD.Monster[boss!];
    m_foe.url = foe ? getResUrl(`p/dialogue/${foe.pak}.png`) : '';
  }

  @d_interest(Events.STAGE_RANKS_UPDATED)
  protected showRanks(): void {
    this.skin.m_ranklist.count = Math.min(RANKS, this.road.ranklist.length);
  }

  private start(): void {
    const { nextGuanka } = this.road;
    if (nextGuanka?.state === 0) this.road.startGuanka(nextGuanka.id);
  }
}
