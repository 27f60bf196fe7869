import { ServiceId } from '#framework/core/ServiceId';
import type { Feature } from '#ui/Feature';
import { LoginService } from './LoginService';

export const login: Feature = { services: { [ServiceId.LOGIN]: LoginService } };
