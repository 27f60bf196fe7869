import type { Feature } from '../Feature';
import { CREATE_ROLE } from '../ids';
import { CreateRoleMediator } from './CreateRoleMediator';

export const role: Feature = { screens: { [CREATE_ROLE]: CreateRoleMediator } };
