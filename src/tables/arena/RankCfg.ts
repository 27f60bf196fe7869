import { bool, int, raw, text } from '../columns';
import { record } from '../record';

export class RankCfg extends record({
  id: int,
  sorting: int,
  name: text,
  reward: raw,
  myRank: text,
  contrast: bool,
  icon: text,
}) {}
