import { int, item } from '../columns';
import { record } from '../record';

export class ArtifactAdvancedCfg extends record({
  id: int,
  part: int,
  level: int,
  expend: item,
}) {}
