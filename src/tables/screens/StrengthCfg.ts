import { int, link, text } from '../columns';
import { record } from '../record';

export class StrengthCfg extends record({
  id: int,
  group: int,
  icon: text,
  linkPanel: link,
  title: text,
}) {}
