import { bool, int, raw } from '../columns';
import { record } from '../record';

export class ArenaSectionCfg extends record({
  id: int,
  apart: raw,
  interval: raw,
  special: bool,
}) {}
