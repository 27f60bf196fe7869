import { PartVO } from '../items/PartVO';
import type { GemCfg } from './GemCfg';

export class GemVO extends PartVO<GemCfg> {}
