import { EventDispatcher } from '../EventDispatcher';
import type { ByPage } from './ByPage';
import type { Pages } from './Pages';
import type { Part } from './Part';

interface Binding {
  part: Part;
  prop: string;
  value: ByPage<unknown>;
}

/** Shows one page of a component, or none. Sends "change" with the parts that become visible. */
export class Controller<P extends string = string> extends EventDispatcher {
  private shown = 0;
  private readonly bindings: Binding[] = [];

  constructor(readonly pages: Pages<P>) {
    super();
  }

  /** Index of the open page; −1 if none is open. */
  get index(): number {
    return this.shown;
  }
  set index(value: number) {
    const index = value >= 0 && value < this.pageCount ? value : -1;
    if (index === this.shown) return;
    this.shown = index;
    const hidden = this.bindings.filter(({ part }) => part.hidden).map(({ part }) => part);
    for (const { part, prop, value: byPage } of this.bindings) {
      part.setProp(prop, byPage.at(this.page));
    }
    this.dispatch(
      'change',
      hidden.filter((part) => part.visible),
    );
  }

  get pageCount(): number {
    return this.pages.names.length;
  }

  get page(): P | undefined {
    return this.pages.names[this.shown] as P | undefined;
  }
  set page(name: P | undefined) {
    this.index = name === undefined ? -1 : this.pages.names.indexOf(name);
  }

  /** Gives a property of a part the value for the open page, now and whenever another page opens. */
  bind(part: Part, prop: string, value: ByPage<unknown>): void {
    this.bindings.push({ part, prop, value });
    part.setProp(prop, value.at(this.page));
  }
}
