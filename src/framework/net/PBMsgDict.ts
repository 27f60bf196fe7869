import schema from './message-schema.json';

export type Field = [
  number: number,
  name: string,
  type: string,
  label: 'required' | 'optional' | 'repeated',
];

/** Fields of all records that messages contain, by the type of the record. */
export const PBMsgDict = schema.messages as unknown as Readonly<Record<string, Field[]>>;

const commands = schema.commands as Readonly<Record<number, { send?: string; receive?: string }>>;

/** Returns the type of the client's message for a command. */
export const requestType = (cmd: number): string => commands[cmd]?.send ?? '';

/** Returns the type of the server's message for a command. */
export const replyType = (cmd: number): string => commands[cmd]?.receive ?? '';
