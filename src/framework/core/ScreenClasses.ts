import type { ArgsOf, MethodOf } from './methods';

/**
 * Screens whose methods others call with `mediatorExec`: the compiler checks those calls. Each adds itself, beside its class,
 * as services do in `ServiceClasses`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the screens fill it
export interface ScreenClasses {}

/** Which screen a computed id means is known only when the game runs. */
export type ScreenMethod<Id> = Id extends keyof ScreenClasses
  ? MethodOf<ScreenClasses[Id]>
  : number extends Id
    ? string
    : never;
export type ScreenArgs<Id, Method> = Id extends keyof ScreenClasses
  ? ArgsOf<ScreenClasses[Id], Method>
  : unknown[];
