import type { Host } from './Facade';
import type { ArgsOf, MethodOf } from './methods';

/**
 * Classes of the services, so that the compiler can check registrations and calls. Each service adds itself beside its
 * class:
 *
 *     declare module '#framework/core/ServiceClasses' {
 *       interface ServiceClasses {
 *         [ServiceId.MAIL]: MailService;
 *       }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: the services fill it
export interface ServiceClasses {}

/** Class of a service. For services without an entry, the compiler only knows that they are a `Host`. */
export type ServiceOf<Id> = Id extends keyof ServiceClasses ? ServiceClasses[Id] : Host;
export type ServiceMethod<Id> = Id extends keyof ServiceClasses
  ? MethodOf<ServiceClasses[Id]>
  : string;
export type ServiceArgs<Id, Method> = Id extends keyof ServiceClasses
  ? ArgsOf<ServiceClasses[Id], Method>
  : unknown[];
