/** Writes the TypeScript types of all network messages from the message schema. */
import { readFileSync, writeFileSync } from 'node:fs';

type Field = [number: number, name: string, type: string, label: string];
type Command = { send?: string; receive?: string };

const net = new URL('../src/framework/net/', import.meta.url);
const plainTypes: Record<string, string> = {
  int32: 'number',
  int64: 'number',
  float: 'number',
  double: 'number',
  bool: 'boolean',
  string: 'string',
  bytes: 'Uint8Array',
};

export function generateMessages(): void {
  const schema: { messages: Record<string, Field[]>; commands: Record<string, Command> } =
    JSON.parse(readFileSync(new URL('message-schema.json', net), 'utf8'));
  const names = Object.keys(schema.messages);
  const commands = Object.entries(schema.commands);

  const source = [
    '// Written by tools/messages.ts from message-schema.json.\n',
    ...names.map((name) =>
      writeInterface(name, schema.messages[name]!.map(writeFieldOf(schema.messages))),
    ),
    '/** Every record by the name of its type. */',
    writeInterface(
      'Messages',
      names.map((name) => `${name}: ${name}`),
    ),
    '/** The type that the client sends under each command. */',
    writeInterface('Requests', commands.flatMap(writeCommand('send'))),
    '/** The type that the server sends under each command. */',
    writeInterface('Replies', commands.flatMap(writeCommand('receive'))),
  ];
  writeFileSync(new URL('messages.generated.ts', net), source.join('\n'));
}

/** Returns the TypeScript interface of a message. A field that the schema lists twice appears only once. */
const writeInterface = (name: string, members: string[]): string =>
  `export interface ${name} {\n${[...new Set(members)].map((member) => `  ${member};\n`).join('')}}\n`;

/**
 * Returns the declaration of a message's field. Empty records are not transmitted, so even a required record may be
 * missing, and a list of records may have gaps.
 */
const writeFieldOf =
  (messages: Record<string, Field[]>) =>
  ([, name, type, label]: Field): string => {
    const plain = plainTypes[type];
    const optional = label !== 'required' || !plain;
    const canBeEmpty = !plain && messages[type]!.every(([, , , each]) => each !== 'required');
    const list = canBeEmpty ? `(${type} | null)[]` : `${plain ?? type}[]`;
    return `${name}${optional ? '?' : ''}: ${label === 'repeated' ? list : (plain ?? type)}`;
  };

const writeCommand =
  (direction: keyof Command) =>
  ([id, command]: [string, Command]): string[] =>
    command[direction] ? [`${id}: '${command[direction]}'`] : [];
