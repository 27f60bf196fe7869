import { attributes, int, items, ref, text } from '../columns';
import { record } from '../record';

export class GodRuneRefineCfg extends record({
  id: int,
  runeId: ref('GodRune', text),
  rareLevel: int,
  refineLevel: int,
  ...attributes,
  item: items,
}) {}
