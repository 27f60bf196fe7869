import { Global } from '#framework/clock/Global';
import type { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { removeGainTips } from '#framework/tips/SystemTips';
import type { ItemVO } from '#tables/items/ItemVO';
import { flyHome } from '../items/flyingGains';
import { updateItemSlot } from '../items/itemSlots';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.GET_REWARDS]: GetRewardsMediator;
  }
}

const MOST = 4;
const WIPE_MS = 300;
const REST_MS = 500;
const FADE_MS = 300;

/** A strip with the items that the hero has just got, a few at a time. */
export class GetRewardsMediator extends screen('getrewards', 'GetRewards') {
  private readonly waiting: ItemVO[] = [];
  private batch: ItemVO[] = [];
  private isPlaying = false;
  /** The share of the strip that shows, and its opacity. */
  private readonly look = { share: 0, alpha: 1 };

  override afterAllReady(): void {
    this.skin.m_list.itemRenderer = (index, slot) => updateItemSlot(this.batch[index], slot);
  }

  /** Items that come while others show wait behind them. */
  setData(items: ItemVO | readonly ItemVO[]): void {
    this.waiting.push(...[items].flat());
    if (!this.isPlaying && this.view.stage) this.playNext();
  }

  /** What still waits shows with the next items. */
  override sleep(): void {
    Global.removeTweens(this.look);
    this.isPlaying = false;
  }

  private playNext(): void {
    this.isPlaying = this.waiting.length > 0;
    if (!this.isPlaying) {
      this.close();
      return;
    }
    removeGainTips();
    this.batch = this.waiting.splice(0, MOST);
    this.skin.m_list.count = this.batch.length;
    Object.assign(this.look, { share: 0, alpha: 1 });
    this.draw();
    Global.getTween(this.look, { onStep: () => this.draw() })
      .to({ share: 1 }, WIPE_MS)
      .wait(REST_MS)
      .call(this.sendOff, this)
      .to({ alpha: 0 }, FADE_MS)
      .call(this.playNext, this);
  }

  private sendOff(): void {
    for (const [index, item] of this.batch.entries()) {
      flyHome(item, this.skin.m_list.children[index]!);
    }
  }

  private draw(): void {
    const { skin, look } = this;
    skin.alpha = look.alpha;
    skin.display.mask = { x: 0, y: 0, width: skin.width * look.share, height: skin.height };
  }
}
