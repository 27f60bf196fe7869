import { Global } from '#framework/clock/Global';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { ItemVO } from '#tables/items/ItemVO';
import { Fights } from '#ui/instance/Fights';
import { updateItemSlot } from '#ui/items/itemSlots';
import { CaptureFight } from './CaptureFight';
import { CaptureResult } from './captureResults';
import { TreasureModel } from './TreasureModel';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.TREASURE_RESULT]: TreasureResultMediator;
  }
}

const SHOWN_MS = 15_000;
/** Names of the popup's variants, by result. */
const pages = ['lost', 'consoled', 'won', 'list', 'both'] as const;

/** Popup with the result of one or five fights for a fragment. */
export class TreasureResultMediator extends screen('treasureresult', 'TreasureResult', {
  hasMaskShape: true,
  hideByClieckOutSelf: true,
}) {
  private result: number = CaptureResult.LOST;
  private fight: CaptureFight | undefined;

  setData(result: number, rewards: readonly ItemVO[], fight?: CaptureFight): void {
    const { m_c1, m_txt_title, m_slot, m_txt_name, m_list } = this.skin;
    this.result = result;
    this.fight = fight;
    m_c1.page = pages[result];
    m_txt_title.text = titleOf(result, rewards.length);
    const prey = singleton(TreasureModel).item?.id;
    const isSwept = result === CaptureResult.SWEPT;
    const best = isSwept ? rewards.find(({ cfg }) => cfg.id === prey) : rewards.at(-1);
    updateItemSlot(best, m_slot);
    m_txt_name.text = best?.getName() ?? '';
    const listed = isSwept ? rewards.slice(0, -1) : rewards;
    m_list.itemRenderer = (index, slot) => updateItemSlot(listed[index], slot);
    m_list.count = listed.length;
    Global.clearCallLater(this.close, this);
    Global.callLater(this.close, SHOWN_MS, this);
  }

  override sleep(): void {
    Global.clearCallLater(this.close, this);
    if (this.result === CaptureResult.SWEPT) toggle(ScreenId.TREASURE_TARGET, -1);
    // The fight no longer exists if the connection was lost in the meantime.
    if (this.fight && singleton(Fights).find(CaptureFight) === this.fight) this.fight.exit();
    this.fight = undefined;
  }
}

function titleOf(result: number, tries: number): string {
  const titles = [
    '很遗憾,没有获得奖励',
    '夺宝失败,额外获得',
    '夺宝成功,成功获得目标碎片',
    '5次夺宝失败，未获得碎片',
    `${tries}次夺宝成功获得目标碎片`,
  ];
  return titles[result]!;
}
