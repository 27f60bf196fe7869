import { attributes, int, item, ref, text } from '../columns';
import { record } from '../record';

export class SpiritPetChangeCfg extends record({
  id: int,
  type: int,
  nameRes: text,
  face: text,
  pst: ref('pst', text),
  pak: ref('pst', text),
  level: int,
  activation: item,
  ...attributes,
  name: text,
  deviant: int,
}) {}
