export { bag } from './bag';
export { itemUse } from './itemUse';
export { settings } from './settings';
export { smelting } from './smelting';
