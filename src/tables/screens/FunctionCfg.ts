import { int, text } from '../columns';
import { record } from '../record';

/** A screen: whether it may open, and on which layer it lies. */
export class FunctionCfg extends record({
  id: int,
  close: int,
  des: text,
  type: int,
  containerID: int,
}) {
  /** The pages of the screen's help. */
  descArr: string[] = [];
  /** 0 hidden, 1 opening, 2 shown, 3 closing; kept by the module manager. */
  showState?: number;
  /** When it was last asked to open, by the frame clock. */
  askedAt?: number;

  override decode(row: readonly unknown[]): void {
    super.decode(row);
    this.descArr = this.des.split('|');
  }
}
