import { int, link, picture, text } from '../columns';
import { record } from '../record';

export class StrengthCfg extends record({
  id: int,
  group: int,
  icon: picture('p/result'),
  linkPanel: link,
  title: text,
}) {}
