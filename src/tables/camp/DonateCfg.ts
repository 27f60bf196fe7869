import { int, text } from '../columns';
import { record } from '../record';

export class DonateCfg extends record({
  id: int,
  price: text,
  fame: int,
  contribution: int,
  limit: int,
}) {}
