import { $DD } from '../DD';
import type { AttributeCfg } from './AttributeCfg';
import type { Property } from './Property';

/** The attributes that a bag or a row gives, in the order of their table. */
export function attributesIn(bag: object | undefined, withZeros = false): AttributeCfg[] {
  const values = (bag ?? {}) as Property;
  return (Object.values($DD.Attribute) as AttributeCfg[]).filter(({ name }) => {
    const value = values[name];
    return value !== undefined && (withZeros || value > 0);
  });
}
