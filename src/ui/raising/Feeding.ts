import type { Button } from '#engine/ui/Button';
import type { Loader } from '#engine/ui/Loader';
import type { UIComponent } from '#engine/ui/UIComponent';
import type { UIObject } from '#engine/ui/UIObject';
import type { UITextField } from '#engine/ui/UITextField';
import { MISSING_PRICE } from '#tables/items/missingPrice';
import { AutoRun } from './AutoRun';
import { Cost } from './Cost';
import { CritLabel } from './CritLabel';
import { ExpBar } from './ExpBar';

const PAUSE_MS = 300;

/** Parts of a page that feeds a companion, independent of their names on the page. */
interface Parts {
  bar: UIObject;
  crit: UIComponent & { m_txtBaoji: UITextField };
  count: UITextField;
  icon: Loader;
  /** Starts and stops automatic feeding. */
  auto: Button;
  /** Offers to buy missing food. */
  buy: Button;
}

/** Common part of pages that feed a companion: bar of experience, price and automatic feeding. */
export class Feeding {
  readonly cost: Cost;
  readonly run: AutoRun;
  private readonly bar: ExpBar;
  private readonly crit: CritLabel;

  /** `feed` requests one feeding from the server. It returns false if none is possible. */
  constructor({ bar, crit, count, icon, auto, buy }: Parts, feed: () => boolean) {
    this.bar = new ExpBar(bar);
    this.crit = new CritLabel(crit);
    this.cost = new Cost(count, icon);
    buy.title = `不足时购买(${MISSING_PRICE}元宝/份)`;
    const showRun = (isRunning: boolean) => {
      auto.title = isRunning ? '停止自动' : '自动提升';
    };
    this.run = new AutoRun(feed, showRun, PAUSE_MS);
  }

  /** Shows the share of the present level that is filled, from 0 to 1. */
  open(share: number): void {
    this.bar.open();
    this.bar.show(share);
  }

  close(): void {
    this.run.stop();
    this.bar.close();
    this.crit.hide();
  }

  /** Number of times that the bar will still run full. */
  get sweeps(): number {
    return this.bar.sweeps;
  }

  /** Shows the result of a feeding: the bar moves to its new share, and fills once for each new level. */
  fed(share: number, sweeps: number, crit: number, isHungry: boolean): void {
    this.bar.run(share, sweeps);
    this.crit.add(crit);
    if (isHungry) this.run.goOn(PAUSE_MS);
    else this.run.stop();
  }
}
