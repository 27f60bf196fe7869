import type { Messages } from './messages.generated';
import { type Field, PBMsgDict } from './PBMsgDict';
import * as values from './readValues';

type Decoder = (bytes: Uint8Array, at: number, end: number) => object;

const decoders = new Map<string, Decoder>();

/**
 * Decodes a record, with a property for each received field. Returns undefined for an unknown type. Throws a
 * `DecodeError` if the bytes don't contain such a record.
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
 * Generates the code that decodes one type, with a case for each field and properties by name. Twice as fast as looking
 * up each field in a table.
 */
function generateDecoder(type: string, fields: Field[]): Decoder {
  const nested = fields.map(([, , fieldType]) => [fieldType, decoderOf(fieldType)]);
  const scope = { ...values, ...Object.fromEntries(nested) };
  const source = `
    // With a constructor of its own, a record gets memory for all its properties at once.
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
/** Code that skips a text, bytes or a record of the length `value`. */
const LENGTH = `${VARINT}
  if (value < 0 || value > end - at) fail('a length beyond the end');
  at += value;`;

/** Generated code that reads a value of each type: statements to run first, and the expression for the value. */
const plainTypes: Record<string, [prepare: string, value: string]> = {
  int32: [VARINT, 'value'],
  int64: [INT64, 'value'],
  bool: [VARINT, 'value > 0'],
  float: ['at += 4;', 'readFloat(bytes, at - 4)'],
  double: ['at += 8;', 'readDouble(bytes, at - 8)'],
  string: [LENGTH, 'readText(bytes, at - value, at)'],
  bytes: [LENGTH, 'bytes.slice(at - value, at)'],
};

function generateCase([number, name, type, label]: Field): string {
  const [prepare, value] = plainTypes[type] ?? [LENGTH, generateRecord(type)];
  const member = `record.${name}`;
  let store = `${member} = ${value};`;
  if (label === 'repeated') {
    store = `if (${member}) ${member}.push(${value}); else ${member} = [${value}];`;
  } else if (!plainTypes[type]) {
    store = `if (value === 0) delete ${member}; else ${store}`;
  }
  return `case ${number}: ${prepare} ${store} break;`;
}

/** Returns the code for a nested record. An empty one counts as missing. */
const generateRecord = (type: string): string =>
  `value === 0 ? null : ${type}(bytes, at - value, at)`;
