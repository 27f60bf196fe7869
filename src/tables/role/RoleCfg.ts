import { attributes, int, num, ref, textId, texts } from '../columns';
import { record } from '../record';

export class RoleCfg extends record({
  id: textId,
  headPortrait: { ...texts, folders: ['f'] },
  exp: int,
  ...attributes,
  critAdd: num,
  critReduce: num,
  energy: num,
  skill: ref('Skill', texts),
}) {
  job = '1';
  level = 1;

  /** Reads job and level from the id: "125" is job 1 at level 25. */
  override decode(row: readonly unknown[]): void {
    super.decode(row);
    this.job = this.id.charAt(0);
    this.level = Number(this.id.slice(1));
  }

  get isZhanshi(): boolean {
    return this.job === '1';
  }

  get isFashi(): boolean {
    return this.job === '2';
  }
}
