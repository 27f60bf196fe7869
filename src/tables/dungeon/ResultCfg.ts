import { int, pair, text } from '../columns';
import { record } from '../record';

export class ResultCfg extends record({
  id: int,
  name: text,
  icon: text,
  lvl: pair,
  link: int,
}) {}
