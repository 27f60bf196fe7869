import type { ArgsOf, MethodOf } from './methods';

/**
 * Classes of the screens whose methods are called with `mediatorExec`, so that the compiler can check the calls. Each
 * screen adds itself beside its class, like services in `ServiceClasses`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the screens fill it
export interface ScreenClasses {}

/** Names of the methods that can be called on a screen. Unknown to the compiler if the id is computed. */
export type ScreenMethod<Id> = Id extends keyof ScreenClasses
  ? MethodOf<ScreenClasses[Id]>
  : number extends Id
    ? string
    : never;
export type ScreenArgs<Id, Method> = Id extends keyof ScreenClasses
  ? ArgsOf<ScreenClasses[Id], Method>
  : unknown[];
