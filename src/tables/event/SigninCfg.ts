import { int, item, raw } from '../columns';
import { record } from '../record';

export class SigninCfg extends record({
  id: int,
  reward: item,
  advanced: raw,
}) {}
