export { bag } from './bag/bag';
export { itemUse } from './bag/itemUse';
export { smelting } from './bag/smelting';
export { settings } from './settings/settings';
