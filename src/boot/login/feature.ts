import type { Feature } from '../Feature';
import { LOGIN } from '../ids';
import { LoginService } from './LoginService';

export const login: Feature = { services: { [LOGIN]: LoginService } };
