import type { Feature } from '../Feature';
import { CHANGE_GENDER, CHANGE_NAME, CREATE_ROLE } from '../ids';
import { ChangeNameMediator } from './ChangeNameMediator';
import { ChangeSexMediator } from './ChangeSexMediator';
import { CreateRoleMediator } from './CreateRoleMediator';

export const role: Feature = {
  screens: {
    [CREATE_ROLE]: CreateRoleMediator,
    [CHANGE_GENDER]: ChangeSexMediator,
    [CHANGE_NAME]: ChangeNameMediator,
  },
};
