type Call = (...args: never[]) => unknown;

/** Names of the public methods of a class. */
export type MethodOf<Host> = {
  [Name in keyof Host]: Host[Name] extends Call ? Name : never;
}[keyof Host] &
  string;

export type ArgsOf<Host, Method> = Method extends keyof Host
  ? Parameters<Extract<Host[Method], Call>>
  : never;
