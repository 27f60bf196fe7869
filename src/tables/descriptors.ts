import type { MapInfo } from '#world/map/MapInfo';
import { decodeTable, type Parser } from './DataParser';
import type { Table } from './DD';
import { defineLazy } from './defineLazy';

export interface MapClass {
  decodeFromArray(row: any): MapInfo;
}
export type DescriptorClass = new () => { init(key: string, entry: any): void };

/** Parses maps with the class of the world. */
export const MapConfigParser =
  (type: MapClass): Parser =>
  (rows) =>
    decodeTable('maps', Object.values(rows), (row, table) => {
      const map = type.decodeFromArray(row);
      table[map.id] = map;
    });

/** Parses the frames of units. */
export const PstConfigParser = (type: DescriptorClass): Parser => descriptorParser('pst', type);
/** Parses the frames of effects. */
export const AniConfigParser = (type: DescriptorClass): Parser => descriptorParser('ani', type);

/** Decodes each descriptor when it is first used: a player meets only a few of them. */
const descriptorParser =
  (key: string, type: DescriptorClass): Parser =>
  (entries) => {
    const descriptors: Table<unknown> = Object.create(null);
    for (const [id, entry] of Object.entries(entries)) {
      const add = (row: unknown, table: Table<unknown>) => {
        const descriptor = new type();
        descriptor.init(id, row);
        table[id] = descriptor;
      };
      defineLazy(descriptors, id, () => decodeTable(key, [entry], add)[id]);
    }
    return descriptors;
  };
