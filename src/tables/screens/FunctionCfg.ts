import { int, text } from '../columns';
import { record } from '../record';

/** A screen, with its layer and whether it can open. */
export class FunctionCfg extends record({
  id: int,
  close: int,
  des: text,
  type: int,
  containerID: int,
}) {
  /** Pages of the screen's help. */
  descArr: string[] = [];
  /** State kept by the module manager: 0 hidden, 1 opening, 2 shown, 3 closing. */
  showState?: number;
  /** Time of the last request to open the screen, by the frame clock. */
  askedAt?: number;

  override decode(row: readonly unknown[]): void {
    super.decode(row);
    this.descArr = this.des.split('|');
  }
}
