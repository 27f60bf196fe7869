import { attributes, int, item, text } from '../columns';
import { record } from '../record';

export class MeridiansCfg extends record({
  id: int,
  url: text,
  background: text,
  name: text,
  meridian: int,
  rate: int,
  level: int,
  ...attributes,
  consume: item,
  zuobiaoX: int,
  zuobiaoY: int,
  pianyiX: int,
  pianyiY: int,
}) {}
