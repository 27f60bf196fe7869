import { ChaozhiGiftModel } from './ChaozhiGiftModel';

/** Bags of items for real money. Only the first one in the list is on sale. */
export class VQChargeBagModel extends ChaozhiGiftModel {}
