import { describe, expect, it } from 'vitest';
import { seededRandom } from '#tools/art/random';
import { referenceTypes } from '../../../test/protobuf';
import { DecodeError } from './DecodeError';
import { readFrom, writeTo } from './PB';
import { PBMsgDict } from './PBMsgDict';

const toHex = (bytes: Uint8Array): string => Buffer.from(bytes).toString('hex');
const fromHex = (hex: string): Uint8Array => new Uint8Array(Buffer.from(hex, 'hex'));
const NINE_FF = 'ff'.repeat(9);

/** Creates a record with different values in all fields. */
function createRecord(type: string, salt = 1): Record<string, unknown> {
  const members = PBMsgDict[type]!.map(([number, name, fieldType, label]) => {
    const create = (n: number) => createValue(fieldType, number * 10 + salt + n);
    return [name, label === 'repeated' ? [create(1), create(2)] : create(0)];
  });
  return Object.fromEntries(members);
}

function createValue(type: string, n: number): unknown {
  const sign = n % 2 ? -1 : 1;
  switch (type) {
    case 'int32':
      return sign * n ** 3;
    case 'int64':
      return sign * n ** 5;
    case 'bool':
      return n % 2 > 0;
    case 'float':
      return (n % 100) / 4;
    case 'double':
      return Math.PI * n;
    case 'string':
      return ['', 'boss', '云中鹤', 'é🐉', '长'.repeat(n)][n % 5];
    case 'bytes':
      return new Uint8Array(n);
    default:
      return createRecord(type, n);
  }
}

it('encodes and decodes all types of messages exactly like a reference library for the same format', () => {
  for (const type of Object.keys(PBMsgDict)) {
    const record = createRecord(type);
    // One type has two fields called `val`, which are both written from the same property.
    const reference = { ...record, val6: record.val };
    const theirs = new Uint8Array(referenceTypes.lookupType(type).encode(reference).finish());
    expect(toHex(writeTo(record, type)!), type).toBe(toHex(theirs));
    expect(readFrom(type, theirs), type).toEqual(record);
  }
});

describe('writing', () => {
  it.each([
    ['a number of two bytes', 'AcceptMainTask_C2S_Msg', { taskId: 300 }, '08ac02'],
    ['a negative int32', 'AcceptMainTask_C2S_Msg', { taskId: -1 }, `08${NINE_FF}01`],
    ['a negative int64', 'HpDTO', { guid: -1 }, `08${NINE_FF}01`],
    ['an int64 below 2^32', 'HpDTO', { guid: 3_000_000_000 }, '0880bcc1960b'],
    ['an int64 of 2^32', 'HpDTO', { guid: 2 ** 32 }, '088080808010'],
    ['a too large int64 as the highest one', 'HpDTO', { guid: 1e20 }, `08${'ff'.repeat(8)}7f`],
    ['fields in a fixed order', 'PointDTO', { y: 2, x: 1 }, '08011002'],
    ['an object without its unknown fields', 'PointDTO', { x: 1, z: 3, y: 2 }, '08011002'],
    ['zeros, but not missing values', 'HpDTO', { guid: 0, curHp: null, maxHp: undefined }, '0800'],
    ['an empty list as nothing', 'AoiMonstersLeave_S2C_Msg', { monsterIds: [] }, ''],
    ['half an emoji as the replacement character', 'EntryDTO2', { key: 'a\ud83d' }, '0a0461efbfbd'],
    ['a missing record as nothing', 'no such type', null, ''],
  ])('encodes a message for the server: %s', (_, type, record, hex) => {
    expect(toHex(writeTo(record, type)!)).toBe(hex);
  });

  it('refuses to encode a number as a text field', () => {
    expect(() => writeTo({ key: 5 }, 'EntryDTO2')).toThrow('key is a text, not 5');
  });

  it('returns undefined for an unknown message type', () => {
    expect(writeTo({}, 'no such type')).toBeUndefined();
  });

  it('does not overwrite an encoded message when further ones are encoded', () => {
    const bag = { itemDTO: Array.from({ length: 9000 }, (_, i) => ({ count: i })), bagType: 1 };
    const early = writeTo({ x: 1, y: 2 }, 'PointDTO')!;
    const large = writeTo(bag, 'BagDTO')!;
    for (let i = 0; i < 20_000; i++) writeTo({ x: i, y: i }, 'PointDTO');
    expect(toHex(early)).toBe('08011002');
    expect(readFrom('BagDTO', large)).toEqual(bag);
  });
});

describe('reading', () => {
  const float = (value: number) => `15${toHex(new Uint8Array(new Float32Array([value]).buffer))}`;

  it.each([
    ['2^31 as a negative int32', 'PointDTO', '088080808008', { x: -(2 ** 31) }],
    [
      'a message without its unknown fields',
      'PointDTO',
      `080100480149${'00'.repeat(8)}4a01ff4d000000001002`,
      { x: 1, y: 2 },
    ],
    ['the last value of a field that occurs twice', 'PointDTO', '08010805', { x: 5 }],
    ['an empty record as a missing one', 'HpChange_S2C_Msg', '0a00', {}],
    ['an empty list entry as null', 'BagDTO', '0a000a021801', { itemDTO: [null, { count: 1 }] }],
    ['four digits of a float', 'ReChargeResult_S2C_Msg', float(2.34567), { rmb: 2.346 }],
    ['four digits of a small float', 'ReChargeResult_S2C_Msg', float(0.0123456), { rmb: 0.01235 }],
    ['four digits of a large float', 'ReChargeResult_S2C_Msg', float(98_761.5), { rmb: 98_760 }],
  ])('decodes a message from the server: %s', (_, type, hex, record) => {
    expect(readFrom(type, fromHex(hex))).toEqual(record);
    expect(Object.keys(readFrom(type, fromHex(hex))!)).toEqual(Object.keys(record));
  });

  it.each([
    ['ends inside a value', '0880'],
    ['ends inside a text', '0a0561'],
    ['announces a text longer than the message', '0a7f'],
    ['announces a text of nearly 2^32 bytes', '0affffffff0f'],
    ['contains a number that never ends', `10${'ff'.repeat(20)}`],
    ['contains a field of the unsupported type "group"', '4b4c'],
  ])('refuses to decode a message that %s', (_, hex) => {
    expect(() => readFrom('EntryDTO2', fromHex(hex))).toThrow(DecodeError);
  });

  it('decodes a message or throws a `DecodeError`, whatever the bytes are', () => {
    const random = seededRandom(1);
    const below = (limit: number) => Math.floor(limit * random());
    const read = (type: string, bytes: Uint8Array) => {
      try {
        readFrom(type, bytes);
      } catch (error) {
        if (!(error instanceof DecodeError)) throw error;
      }
    };
    for (const type of Object.keys(PBMsgDict)) {
      const bytes = writeTo(createRecord(type), type)!;
      for (let end = 0; end < Math.min(bytes.length, 200); end++) read(type, bytes.slice(0, end));
      for (let i = 0; i < 20; i++) {
        const noise = Uint8Array.from({ length: below(40) }, () => below(256));
        read(type, noise);
      }
    }
  });
});
