import { attributes, bool, int, list, text, textOrInt } from '../columns';
import { record } from '../record';

export class TitleCfg extends record({
  id: int,
  sort: int,
  limit: int,
  value: list,
  timeLimit: int,
  url: text,
  effect: text,
  titleActivate: textOrInt,
  ...attributes,
  special: bool,
}) {}
