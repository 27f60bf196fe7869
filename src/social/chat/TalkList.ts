import type { List } from '#engine/ui/List';
import type { UIComponent } from '#engine/ui/UIComponent';

/** List of chat messages with the newest at the bottom. It keeps its position while the player reads older messages. */
export class TalkList<Entry, Row extends UIComponent> {
  private entries: readonly Entry[] = [];

  constructor(
    private readonly list: List<Row>,
    render: (row: Row, entry: Entry) => void,
    private readonly isOwn: (entry: Entry) => boolean = () => false,
  ) {
    list.scrollItemToViewOnClick = false;
    list.itemRenderer = (index, row) => render(row, this.entries[index]!);
  }

  at(index: number): Entry {
    return this.entries[index]!;
  }

  /** Shows another conversation, scrolled to its newest message. */
  open(entries: readonly Entry[]): void {
    this.entries = [...entries];
    this.list.count = entries.length;
    this.showNewest();
  }

  /** Updates the same conversation. New messages may have pushed out old ones. */
  update(entries: readonly Entry[]): void {
    const gone = this.entries.indexOf(entries[0]!);
    if (gone < 0) {
      this.open(entries);
      return;
    }
    const added = entries.slice(this.entries.length - gone);
    const follows = this.list.isAtEnd || added.some(this.isOwn);
    this.entries = [...entries];
    this.list.replaceFirst(gone, entries.length);
    if (follows) this.showNewest();
  }

  private showNewest(): void {
    if (this.entries.length > 0) this.list.scrollTo(this.entries.length - 1);
  }
}
