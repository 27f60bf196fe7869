import { ChaozhiGiftModel } from './ChaozhiGiftModel';

/** Bags for real money, of which only the first is on sale. */
export class VQChargeBagModel extends ChaozhiGiftModel {}
