import schema from './message-schema.json';

export type Field = [
  number: number,
  name: string,
  type: string,
  label: 'required' | 'optional' | 'repeated',
];

/** The fields of every record that travels between client and server, by the name of its type. */
export const PBMsgDict = schema.messages as unknown as Readonly<Record<string, Field[]>>;

const commands = schema.commands as Readonly<Record<number, { send?: string; receive?: string }>>;

/** The type of what the client sends under a command. */
export const requestType = (cmd: number): string => commands[cmd]?.send ?? '';

/** The type of what the server sends under a command. */
export const replyType = (cmd: number): string => commands[cmd]?.receive ?? '';
