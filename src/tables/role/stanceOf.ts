import { Core } from '#framework/core/Core';
import { getRealName } from '#framework/text/getRealName';

const STANCES = 4;

/**
 * Returns the name suffix of a player's pictures in lists, which decides about pose and outfit. It is derived from the
 * player's name, so that everybody looks different.
 */
export function stanceOf(name = ''): string {
  const realName = getRealName(name);
  if (realName === Core.hero?.realname) return '';
  let sum = 0;
  for (let index = 0; index < realName.length; index++) sum += realName.charCodeAt(index);
  return sum % STANCES ? `_s${sum % STANCES}` : '';
}
