import type { ItemCount } from '../columns';

/** What rows and settings ask for as a text: "10002:5" is five of an item, "" is nothing. */
export function readPrice(text: string): ItemCount {
  const [id = '', count = id ? '1' : '0'] = text.split(':');
  return [id, Number(count)];
}
