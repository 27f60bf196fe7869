import { singleton } from '#framework/core/singleton';
import { ConfigUtils } from './ConfigUtils';

/** Returns the address of a resource such as "i/coin.png". */
export const getResUrl = (path: string): string => singleton(ConfigUtils).getResUrl(path);
