import { DecodeError } from './DecodeError';
import type { Messages } from './messages.generated';
import { type Field, PBMsgDict } from './PBMsgDict';

type Decoder = (bytes: Uint8Array, at: number, end: number) => object;

const decoders = new Map<string, Decoder>();

/**
 * The record that the bytes hold, with a member for each field that arrived; undefined for an
 * unknown type. Throws a `DecodeError` when the bytes are no such record.
 */
export function readFrom<T extends keyof Messages>(type: T, bytes: Uint8Array): Messages[T];
export function readFrom(type: string, bytes: Uint8Array): object | undefined;
export function readFrom(type: string, bytes: Uint8Array): object | undefined {
  return decoderOf(type)?.(bytes, 0, bytes.length);
}

function decoderOf(type: string): Decoder | undefined {
  let decoder = decoders.get(type);
  if (!decoder && PBMsgDict[type]) {
    decoder = generateDecoder(type, PBMsgDict[type]);
    decoders.set(type, decoder);
  }
  return decoder;
}

/**
 * Writes the code that reads one type: a case for each field, with the members by name. That takes
 * half the time of looking up each field in a table.
 */
function generateDecoder(type: string, fields: Field[]): Decoder {
  const nested = [...new Set(fields.map(([, , fieldType]) => fieldType))].filter(decoderOf);
  const scope = {
    ...helpers,
    ...Object.fromEntries(nested.map((name) => [name, decoderOf(name)])),
  };
  const source = `
    // With a constructor of its own a record gets room for its members at once.
    function Shape() {}
    Shape.prototype = Object.prototype;
    return function (bytes, at, end) {
      const record = new Shape();
      let value = 0;
      while (at < end) {
        ${VARINT}
        switch (value >>> 3) {
          ${fields.map(generateCase).join('\n')}
          default: if (value !== 0) at = skip(bytes, at, value & 7);
        }
      }
      if (at !== end) fail('${type} ends inside a value');
      return record;
    };`;
  return new Function(...Object.keys(scope), source)(...Object.values(scope));
}

const VARINT = `
  value = bytes[at++];
  if (value > 127) { value = readVarint(bytes, at - 1); at = cursor.at; }`;
const INT64 = VARINT.replace('readVarint', 'readInt64');
/** Moves behind a text, bytes or record of the length `value`. */
const LENGTH = `${VARINT}
  if (value < 0 || value > end - at) fail('a length beyond the end');
  at += value;`;

/** For each type what to do first, and then the value. */
const plainTypes: Record<string, [prepare: string, value: string]> = {
  int32: [VARINT, 'value'],
  int64: [INT64, 'value'],
  bool: [VARINT, 'value > 0'],
  float: ['at += 4;', 'readFloat(bytes, at - 4)'],
  double: ['at += 8;', 'readDouble(bytes, at - 8)'],
  string: [LENGTH, 'readText(bytes, at - value, at)'],
  bytes: [LENGTH, 'bytes.slice(at - value, at)'],
};

/** An empty nested record counts as none. */
function generateCase([number, name, type, label]: Field): string {
  const member = `record.${name}`;
  const [prepare, value] = plainTypes[type] ?? [
    LENGTH,
    `value === 0 ? null : ${type}(bytes, at - value, at)`,
  ];
  const store =
    label === 'repeated'
      ? `if (${member}) ${member}.push(${value}); else ${member} = [${value}];`
      : plainTypes[type]
        ? `${member} = ${value};`
        : `if (value === 0) delete ${member}; else ${member} = ${type}(bytes, at - value, at);`;
  return `case ${number}: ${prepare} ${store} break;`;
}

/** Where the last value of more than one byte ended. */
const cursor = { at: 0 };

const helpers = { cursor, readVarint, readInt64, readFloat, readDouble, readText, skip, fail };

/** The lower 32 bits of a varint, with their sign. */
function readVarint(bytes: Uint8Array, at: number): number {
  let value = 0;
  for (let shift = 0; shift < 70; shift += 7) {
    const byte = bytes[at++]!;
    if (shift < 32) value |= (byte & 127) << shift;
    if (!(byte > 127)) {
      cursor.at = at;
      return value;
    }
  }
  return fail('a number without end');
}

function readInt64(bytes: Uint8Array, at: number): number {
  let low = 0;
  let high = 0;
  for (let shift = 0; shift < 70; shift += 7) {
    const byte = bytes[at++]!;
    const bits = byte & 127;
    if (shift < 32) low |= bits << shift;
    if (shift > 32) high |= bits << (shift - 32);
    else if (shift === 28) high = bits >> 4;
    if (!(byte > 127)) {
      cursor.at = at;
      return high * 2 ** 32 + (low >>> 0);
    }
  }
  return fail('a number without end');
}

const fixed = new DataView(new ArrayBuffer(8));

/** Four digits, since that is what the server's own floats are good for. */
function readFloat(bytes: Uint8Array, at: number): number {
  for (let i = 0; i < 4; i++) fixed.setUint8(i, bytes[at + i]!);
  return Number(fixed.getFloat32(0, true).toPrecision(4));
}

function readDouble(bytes: Uint8Array, at: number): number {
  for (let i = 0; i < 8; i++) fixed.setUint8(i, bytes[at + i]!);
  return fixed.getFloat64(0, true);
}

const utf8 = new TextDecoder('utf-8', { ignoreBOM: true });

/** Make a text of plain letters, by its length. For short ones the decoder takes twice as long. */
const shortTexts = Array.from({ length: 20 }, (_, length) => {
  const letters = Array.from({ length }, (_, i) => `bytes[at + ${i}]`);
  return new Function('bytes', 'at', `return String.fromCharCode(${letters})`);
});

function readText(bytes: Uint8Array, start: number, end: number): string {
  if (end - start < shortTexts.length) {
    let bits = 0;
    for (let at = start; at < end; at++) bits |= bytes[at]!;
    if (bits < 128) return shortTexts[end - start]!(bytes, start);
  }
  return utf8.decode(bytes.subarray(start, end));
}

/** The end of a value that the schema does not know. */
function skip(bytes: Uint8Array, at: number, wireType: number): number {
  switch (wireType) {
    case 0:
      readVarint(bytes, at);
      return cursor.at;
    case 1:
      return at + 8;
    case 2: {
      const length = readVarint(bytes, at) >>> 0;
      return cursor.at + length;
    }
    case 5:
      return at + 4;
    default:
      return fail(`a value of the unknown kind ${wireType}`);
  }
}

function fail(reason: string): never {
  throw new DecodeError(reason);
}
