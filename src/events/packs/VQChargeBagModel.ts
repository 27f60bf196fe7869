import { ChaozhiGiftModel } from './ChaozhiGiftModel';

/** Only the first of these is sold. */
export class VQChargeBagModel extends ChaozhiGiftModel {}
