import { badges } from '#ui/badges/feature';
import { money } from '#ui/money/feature';
import { popups } from '#ui/popups/feature';
import { unlocking } from '#ui/unlocking/feature';
import { account } from './account/feature';
import type { Feature } from './Feature';
import { login } from './login/feature';
import { role } from './role/feature';
import { welcome } from './welcome/feature';
import { world } from './world/feature';

/** All parts of the game. Their steps run in this order. */
export const features: readonly Feature[] = [
  login,
  account,
  role,
  badges,
  unlocking,
  money,
  popups,
  world,
  welcome,
];

/** Has each part do what it does at this moment. */
export function runSteps(
  moment: 'firstConnection' | 'reconnected' | 'firstLogin' | 'leftServer',
): void {
  for (const feature of features) feature[moment]?.();
}
