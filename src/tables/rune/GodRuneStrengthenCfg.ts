import { attributes, int, ref, text } from '../columns';
import { record } from '../record';

export class GodRuneStrengthenCfg extends record({
  id: int,
  runeId: ref('GodRune', text),
  strengthenLevel: int,
  ...attributes,
  exp: int,
  totalExp: int,
}) {}
