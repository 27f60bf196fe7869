import { int, pair, picture, text } from '../columns';
import { record } from '../record';

export class ResultCfg extends record({
  id: int,
  name: text,
  icon: picture('p/result'),
  lvl: pair,
  link: int,
}) {}
