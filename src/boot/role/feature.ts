import { ScreenId } from '#framework/core/ScreenId';
import type { Feature } from '#ui/Feature';
import { ChangeNameMediator } from './ChangeNameMediator';
import { ChangeSexMediator } from './ChangeSexMediator';
import { CreateRoleMediator } from './CreateRoleMediator';

export const role: Feature = {
  screens: {
    [ScreenId.CREATE_ROLE]: CreateRoleMediator,
    [ScreenId.CHANGE_SEX]: ChangeSexMediator,
    [ScreenId.CHANGE_NAME]: ChangeNameMediator,
  },
};
