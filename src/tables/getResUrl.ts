import { singleton } from '#framework/core/singleton';
import { ConfigUtils } from './ConfigUtils';

/** From where a resource such as "i/coin.png" is loaded. */
export const getResUrl = (path: string): string => singleton(ConfigUtils).getResUrl(path);
