import type { UIComponent } from '#engine/ui/UIComponent';
import { ui } from '#engine/ui/ui';
import { singleton } from '#framework/core/singleton';
import { formatBriefly } from '#framework/values/numberTexts';
import { Currency } from '#tables/items/Currency';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { MainTaskCfg } from '#tables/task/MainTaskCfg';
import { updateItemSlot30 } from '#ui/items/itemSlots';
import { MoneyBar } from '#ui/money/MoneyBar';

const STEP = 130;
const MOST = 2;

/** Rewards of a task in a short row: coins and experience before items. */
export class TaskRewards {
  private readonly coins: MoneyBar;
  private readonly experience: MoneyBar;
  private slots: UIComponent[] = [];

  constructor(private readonly row: UIComponent) {
    const counter = (currency: string, skin: MoneyBar['skin']) =>
      new MoneyBar(Number(currency), row.display, skin);
    this.coins = counter(Currency.COIN, ui.create('mainui', 'taskCoins'));
    this.experience = counter(Currency.EXPERIENCE, ui.create('mainui', 'taskExperience'));
    // Hidden until the first task arrives from the server.
    for (const { skin } of [this.coins, this.experience]) skin.visible = false;
    // A tap on a reward counts as a tap on the task.
    row.touchable = false;
  }

  show({ coin, exp, itemOrder }: MainTaskCfg): void {
    for (const slot of this.slots) slot.dispose();
    showAmount(this.coins, coin);
    showAmount(this.experience, exp);
    this.slots = singleton(GoodsConfigParse)
      .getItemsByArr(itemOrder)
      .flatMap((item) => {
        if (!item) return [];
        const slot = ui.create('libbasic', 'Itemslot30');
        this.row.display.addChild(slot.display);
        updateItemSlot30(item, slot);
        return slot;
      });
    this.layOut();
  }

  private layOut(): void {
    const counters = [this.coins, this.experience].map(({ skin }) => skin);
    const shown = [...counters.filter(({ visible }) => visible), ...this.slots];
    for (const [place, entry] of shown.entries()) {
      entry.x = STEP * place;
      entry.visible = place < MOST;
    }
  }
}

function showAmount(counter: MoneyBar, amount: number): void {
  counter.skin.visible = amount > 0;
  counter.update(`x${formatBriefly(amount)}`);
}
