/** The game's second script: all that begins with the first connection. */
import { badges } from '#ui/badges/feature';
import { bag } from '#ui/bag/feature';
import { equip } from '#ui/equip/feature';
import { money } from '#ui/money/feature';
import { popups } from '#ui/popups/feature';
import { unlocking } from '#ui/unlocking/feature';
import { account } from './account/feature';
import { login } from './login/feature';
import { role } from './role/feature';
import { addFeatures } from './steps';
import { welcome } from './welcome/feature';
import { world } from './world/feature';

addFeatures(login, account, role, badges, unlocking, money, popups, equip, bag, world, welcome);
