/*
 * Measures how fast the game's coder writes and reads the sample traffic, compared with
 * protobufjs. Each sample is encoded once beforehand, so that all decoders get the same bytes, and
 * is repeated by its count to weigh common messages more. A result below 1 means that the game's
 * coder beats both rivals.
 */
import protobuf from 'protobufjs';
import { readFrom, writeTo } from '#framework/net/PB';
import { referenceTypes } from '../protobuf';
import { traffic } from './coder/traffic';
import { medianTimes } from './medianTimes';

const ROUNDS = 400;

interface Coder {
  encode(record: object): { finish(): Uint8Array };
  decode(bytes: Uint8Array): object;
}

interface Message {
  type: string;
  record: object;
  bytes: Uint8Array;
  reflected: Coder;
  compiled: Coder;
}

/**
 * Returns the time of the game's message coder divided by that of protobufjs, whose reflection and static code are both
 * measured. The faster one counts.
 */
export function coder(): Record<string, number> {
  const messages = traffic.flatMap(({ type, record, count }): Message[] => {
    const reflected: Coder = referenceTypes.lookupType(type);
    // The copy gives decoders a plain Uint8Array, even where protobufjs returns a Node Buffer.
    const bytes = new Uint8Array(reflected.encode(record).finish());
    return new Array(count).fill({ type, record, bytes, reflected, compiled: compile(type) });
  });
  return {
    encode: compare(messages, [
      ({ type, record }) => writeTo(record, type),
      ({ reflected, record }) => reflected.encode(record).finish(),
      ({ compiled, record }) => compiled.encode(record).finish(),
    ]),
    decode: compare(messages, [
      ({ type, bytes }) => readFrom(type, bytes),
      ({ reflected, bytes }) => reflected.decode(bytes),
      ({ compiled, bytes }) => compiled.decode(bytes),
    ]),
  };
}

function compare(messages: Message[], coders: ((message: Message) => unknown)[]): number {
  const actions = coders.map((code) => () => {
    for (const message of messages) code(message);
  });
  // The game's coder must be the first action. Times of 30, 40 and 50 give 30 / 40 = 0.75.
  const [ours, ...theirs] = medianTimes(actions, ROUNDS);
  return ours! / Math.min(...theirs);
}

const compiledTypes = new Map<string, Coder>();

/** Compiles a message type to static code, as protobufjs does it. */
function compile(name: string): Coder {
  // A type is stored only after its nested types are compiled, so types must not contain
  // themselves.
  const known = compiledTypes.get(name);
  if (known) return known;
  const type = referenceTypes.lookupType(name);
  const nested = type.fieldsArray.map(({ resolvedType }, i) => [
    `type${i}`,
    resolvedType && compile(resolvedType.name),
  ]);
  const { Reader, Writer, util } = protobuf;
  const scope = { Reader, Writer, util, C: class {}, ...Object.fromEntries(nested) };
  // The generated code refers to nested types as types[2]; this becomes the parameter type2, whose
  // number is the field's index in fieldsArray.
  const create = (code: object) =>
    new Function(
      ...Object.keys(scope),
      `return ${String(code).replace(/types\[(\d+)\]/g, 'type$1')}`,
    )(...Object.values(scope));
  const coder = { encode: create(protobuf.encoder(type)), decode: create(protobuf.decoder(type)) };
  compiledTypes.set(name, coder);
  return coder;
}
