import { int, num, text } from '../columns';
import { record } from '../record';

export class TreasureSnatchCfg extends record({
  id: int,
  rareLevel: int,
  playerLabel: text,
  robotLabel: text,
  playerProbability: num,
  robotProbability: num,
  extrProbability: num,
}) {}
