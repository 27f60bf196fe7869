import { NameUtils } from './NameUtils';
import { WordFilter } from './WordFilter';

const MOST_DRAWS = 1000;

/** Returns a random name without banned words, if possible. */
export function drawName(gender: number): string {
  const names = new NameUtils();
  let name = '';
  for (let draw = 0; draw < MOST_DRAWS; draw++) {
    name = names.getName(gender) ?? '';
    if (!WordFilter.checkWord(name)) break;
  }
  return name;
}
