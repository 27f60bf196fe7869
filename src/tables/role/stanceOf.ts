import { Core } from '#framework/core/Core';
import { getRealName } from '#framework/text/getRealName';

const STANCES = 4;

/**
 * How somebody stands and looks on pages that show many: the ending of its pictures' names. It follows from the player's
 * name; the player's own hero is the one whom all other pages show.
 */
export function stanceOf(name = ''): string {
  const realName = getRealName(name);
  if (realName === Core.hero?.realname) return '';
  let sum = 0;
  for (let index = 0; index < realName.length; index++) sum += realName.charCodeAt(index);
  return sum % STANCES ? `_s${sum % STANCES}` : '';
}
