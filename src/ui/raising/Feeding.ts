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

/** The parts of a page that take part, under whatever names the page gives them. */
interface Parts {
  bar: UIObject;
  crit: UIComponent & { m_txtBaoji: UITextField };
  count: UITextField;
  icon: Loader;
  /** Begins and ends the automatic run. */
  auto: Button;
  /** Has what is missing bought. */
  buy: Button;
}

/** What pages on which a companion eats have in common: the bar of its experience, the price, and meal after meal. */
export class Feeding {
  readonly cost: Cost;
  readonly run: AutoRun;
  private readonly bar: ExpBar;
  private readonly crit: CritLabel;

  /** `feed` asks the server for a meal. It gives false when there is none to be had. */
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

  /** The share of the present level that is full, from 0 to 1. */
  open(share: number): void {
    this.bar.open();
    this.bar.show(share);
  }

  close(): void {
    this.run.stop();
    this.bar.close();
    this.crit.hide();
  }

  /** How often the bar still has to run full. */
  get sweeps(): number {
    return this.bar.sweeps;
  }

  /** The companion has eaten: the bar runs to its new share, for each new level once from the beginning. */
  fed(share: number, sweeps: number, crit: number, isHungry: boolean): void {
    this.bar.run(share, sweeps);
    this.crit.add(crit);
    if (isHungry) this.run.goOn(PAUSE_MS);
    else this.run.stop();
  }
}
