import type { ItemCount } from '../columns';

/** Parses a price from a table row or a setting: "10002:5" is five pieces of an item, "" is nothing. */
export function readPrice(text: string): ItemCount {
  const [id = '', count = id ? '1' : '0'] = text.split(':');
  return [id, Number(count)];
}
