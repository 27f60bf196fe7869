import { int, text } from '../columns';
import { record } from '../record';

export class DonateRewardsCfg extends record({
  id: int,
  price: int,
  rewards: text,
}) {}
