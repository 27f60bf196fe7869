import type { Host } from './Facade';
import type { ArgsOf, MethodOf } from './methods';

/**
 * Which class stands behind the id of a service: the compiler checks whoever registers one, asks for one or calls one. Each
 * service adds itself, beside its class:
 *
 *     declare module '#framework/core/ServiceClasses' {
 *       interface ServiceClasses {
 *         [ServiceId.MAIL]: MailService;
 *       }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: the services fill it
export interface ServiceClasses {}

/** Of a service that is still to come only the id is known. */
export type ServiceOf<Id> = Id extends keyof ServiceClasses ? ServiceClasses[Id] : Host;
export type ServiceMethod<Id> = Id extends keyof ServiceClasses
  ? MethodOf<ServiceClasses[Id]>
  : string;
export type ServiceArgs<Id, Method> = Id extends keyof ServiceClasses
  ? ArgsOf<ServiceClasses[Id], Method>
  : unknown[];
