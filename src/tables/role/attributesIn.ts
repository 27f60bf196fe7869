import { $DD } from '../DD';
import type { AttributeCfg } from './AttributeCfg';
import type { Property } from './Property';

/** Returns how much of an attribute a table row gives; 0 without a row. */
export const attributeValue = (row: object | undefined, name: string): number =>
  (row as Property | undefined)?.[name] ?? 0;

/** Returns the attributes of a record or a row, in the order of the table `Attribute`. */
export function attributesIn(bag: object | undefined, withZeros = false): AttributeCfg[] {
  const values = (bag ?? {}) as Property;
  return (Object.values($DD.Attribute) as AttributeCfg[]).filter(({ name }) => {
    const value = values[name];
    return value !== undefined && (withZeros || value > 0);
  });
}
