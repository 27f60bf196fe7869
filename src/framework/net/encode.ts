import { PBMsgDict } from './PBMsgDict';

type Members = Record<string, unknown>;

interface RecordWriter {
  fields: FieldWriter[];
  /** Names of the fields. Empty if two fields have the same name. */
  names: string[];
}

interface FieldWriter {
  name: string;
  tag: number;
  kind: number;
  repeated: boolean;
  /** Fields of the nested record, if the field contains one. */
  nested?: RecordWriter;
}

const INT32 = 0;
const INT64 = 1;
const BOOL = 2;
const FLOAT = 3;
const DOUBLE = 4;
const STRING = 5;
const BYTES = 6;
const RECORD = 7;
const kinds: Record<string, number> = {
  int32: INT32,
  int64: INT64,
  bool: BOOL,
  float: FLOAT,
  double: DOUBLE,
  string: STRING,
  bytes: BYTES,
};
const wireTypes = [0, 0, 0, 5, 1, 2, 2, 2];

const writers = new Map<string, RecordWriter>();

/**
 * Size in bytes of the buffer into which records are written one after the other. Each encoded record is a view of its
 * section.
 */
const BUFFER_SIZE = 1 << 16;
let buffer = new Uint8Array(BUFFER_SIZE);
let position = 0;

const float = new Float32Array(1);
const floatBytes = new Uint8Array(float.buffer);
const double = new Float64Array(1);
const doubleBytes = new Uint8Array(double.buffer);
const utf8 = new TextEncoder();

/** Encodes a record. Returns an empty array if there is no record, and undefined if the type is unknown. */
export function writeTo(record: object | null | undefined, type: string): Uint8Array | undefined {
  if (!record) return new Uint8Array();
  const writer = writerOf(type);
  if (!writer) return undefined;
  if (position > BUFFER_SIZE / 2) startBuffer(BUFFER_SIZE);
  let end = writeRecord(record as Members, writer, position);
  // Writing beyond the end has no effect and throws no error, so the size is only checked afterwards.
  while (end > buffer.length) {
    startBuffer(2 * end);
    end = writeRecord(record as Members, writer, position);
  }
  const bytes = buffer.subarray(position, end);
  position = end;
  return bytes;
}

function startBuffer(size: number): void {
  buffer = new Uint8Array(size);
  position = 0;
}

function writerOf(type: string): RecordWriter | undefined {
  let writer = writers.get(type);
  if (!writer && PBMsgDict[type]) {
    writer = createWriter(type);
    writers.set(type, writer);
  }
  return writer;
}

function createWriter(type: string): RecordWriter {
  const fields = PBMsgDict[type]!.map(([number, name, fieldType, label]) => {
    const kind = kinds[fieldType] ?? RECORD;
    const tag = (number << 3) | wireTypes[kind]!;
    return { name, tag, kind, repeated: label === 'repeated', nested: writerOf(fieldType) };
  });
  const names = fields.map(({ name }) => name);
  return { fields, names: new Set(names).size === names.length ? names : [] };
}

/**
 * Writes a record. Iterates over properties and fields together, because they are mostly in the same order. Looking up
 * each field would take nearly twice as long.
 */
function writeRecord(record: Members, { names, fields }: RecordWriter, start: number): number {
  let next = 0;
  let at = start;
  for (const name in record) {
    while (next < names.length && names[next] !== name) next++;
    if (next === names.length) return writeByLookup(record, fields, start);
    at = writeField(fields[next++]!, record[name], at);
  }
  return at;
}

function writeByLookup(record: Members, fields: FieldWriter[], at: number): number {
  for (const field of fields) at = writeField(field, record[field.name], at);
  return at;
}

function writeField(field: FieldWriter, value: unknown, at: number): number {
  if (value === undefined || value === null) return at;
  if (!field.repeated) return writeValue(field, value, at);
  const values = value as unknown[];
  for (let i = 0; i < values.length; i++) at = writeValue(field, values[i], at);
  return at;
}

function writeValue(field: FieldWriter, value: any, at: number): number {
  at = writeVarint(field.tag, at);
  switch (field.kind) {
    case INT32:
      return value < 0 ? writeInt64(value, at) : writeVarint(value >>> 0, at);
    case INT64:
      return value >= 0 && value < 2 ** 32 ? writeVarint(value >>> 0, at) : writeInt64(value, at);
    case BOOL:
      buffer[at] = value ? 1 : 0;
      return at + 1;
    case FLOAT:
      float[0] = value;
      return writeBytes(floatBytes, at);
    case DOUBLE:
      double[0] = value;
      return writeBytes(doubleBytes, at);
    case STRING:
      // A number has no letters, and would be encoded as an empty text.
      if (typeof value !== 'string') throw new TypeError(`${field.name} is a text, not ${value}`);
      return writeLength(at, writeText(value, at + 1));
    case BYTES:
      return writeBytes(value, writeVarint(value.length, at));
    default:
      return writeLength(at, value ? writeRecord(value, field.nested!, at + 1) : at + 1);
  }
}

/** Writes the length of the bytes between `start` and `end`, for which one byte is reserved. */
function writeLength(start: number, end: number): number {
  const length = end - start - 1;
  if (length < 128) {
    buffer[start] = length;
    return end;
  }
  const furtherBytes = Math.floor((31 - Math.clz32(length)) / 7);
  buffer.copyWithin(start + 1 + furtherBytes, start + 1, end);
  writeVarint(length, start);
  return end + furtherBytes;
}

function writeVarint(value: number, at: number): number {
  const bytes = buffer;
  while (value > 127) {
    bytes[at++] = (value & 127) | 128;
    value >>>= 7;
  }
  bytes[at++] = value;
  return at;
}

function writeInt64(value: number, at: number): number {
  const whole = Math.trunc(value);
  let low = whole >>> 0;
  let high = Math.floor(whole / 2 ** 32) >>> 0;
  if (Math.abs(whole) >= 2 ** 63 && Number.isFinite(whole)) {
    // Numbers that are too large become the maximum instead of overflowing.
    low = whole > 0 ? 0xffffffff : 0;
    high = whole > 0 ? 0x7fffffff : 0x80000000;
  }
  const bytes = buffer;
  while (high > 0) {
    bytes[at++] = (low & 127) | 128;
    low = (low >>> 7) | (high << 25);
    high >>>= 7;
  }
  return writeVarint(low >>> 0, at);
}

function writeText(text: string, at: number): number {
  const bytes = buffer;
  const length = text.length;
  for (let i = 0; i < length; i++) {
    const code = text.charCodeAt(i);
    if (code < 0x80) {
      bytes[at++] = code;
    } else if (code < 0x800) {
      bytes[at++] = 0xc0 | (code >> 6);
      bytes[at++] = 0x80 | (code & 63);
    } else if (code < 0xd800 || code > 0xdfff) {
      bytes[at++] = 0xe0 | (code >> 12);
      bytes[at++] = 0x80 | ((code >> 6) & 63);
      bytes[at++] = 0x80 | (code & 63);
    } else {
      // Leave the rest of the text to the browser's encoder, because this character consists of two code units (an
      // emoji or a rare letter), or is half of one.
      return writeBytes(utf8.encode(text.slice(i)), at);
    }
  }
  return at;
}

function writeBytes(source: Uint8Array, at: number): number {
  const end = at + source.length;
  if (end <= buffer.length) buffer.set(source, at);
  return end;
}
