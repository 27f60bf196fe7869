import schema from './message-schema.json';

export type Field = [
  number: number,
  name: string,
  type: string,
  label: 'required' | 'optional' | 'repeated',
];

/** The fields of every record that travels between client and server, by the name of its type. */
export const PBMsgDict = schema.messages as unknown as Readonly<Record<string, Field[]>>;
