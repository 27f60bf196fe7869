/*
 * Derives the record type of each command and direction from the message schema, and builds
 * replies to refused requests from the field descriptions.
 */
import { PBMsgDict } from '#framework/net/PBMsgDict';
import schema from '../../src/framework/net/message-schema.json';

const commands = Object.entries(
  schema.commands as Record<string, { send?: string; receive?: string }>,
);
/**
 * Commands without a type in this direction are left out, so that `get` returns undefined for
 * them.
 */
const typesOf = (direction: 'send' | 'receive'): ReadonlyMap<number, string> =>
  new Map(
    commands.flatMap(([id, types]) => (types[direction] ? [[Number(id), types[direction]!]] : [])),
  );

export const requestTypes = typesOf('send');
export const replyTypes = typesOf('receive');

/** Returns the reply to a refused request. Besides the code, it contains only the required fields. */
export function refusalReply(
  type: string,
  code?: number,
  details: object = {},
): object | undefined {
  const fields = PBMsgDict[type] ?? [];
  const codeField = fields.find(([, , fieldType]) => fieldType === 'Code');
  if (!codeField) return undefined;
  const reply: Record<string, unknown> = {};
  for (const [, name, fieldType, label] of fields) {
    // Required fields that are messages themselves get no empty value; they have to come from
    // `details`.
    if (label === 'required' && !PBMsgDict[fieldType]) reply[name] = emptyValue(fieldType);
  }
  // Details replace empty values, but the code comes last, so they can't turn a refusal into a
  // success.
  return { ...reply, ...details, [codeField[1]]: { ok: false, code } };
}

function emptyValue(type: string): unknown {
  if (type === 'string') return '';
  if (type === 'bool') return false;
  return type === 'bytes' ? new Uint8Array() : 0;
}
