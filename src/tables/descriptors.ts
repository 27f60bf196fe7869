import type { MapInfo } from '#world/map/MapInfo';
import { decodeTable, type Parser } from './DataParser';
import type { Table } from './DD';
import { defineLazy } from './defineLazy';

export interface MapClass {
  decodeFromArray(row: any): MapInfo;
}
export type DescriptorClass = new () => { init(key: string, entry: any): void };

/** Creates the parser for the table of maps. `type` is the class that decodes a map. */
export const MapConfigParser =
  (type: MapClass): Parser =>
  (rows) =>
    decodeTable('maps', Object.values(rows), (row, table) => {
      const map = type.decodeFromArray(row);
      table[map.id] = map;
    });

/** Creates the parser for the animation frames of units. */
export const PstConfigParser = (type: DescriptorClass): Parser => descriptorParser('pst', type);
/** Creates the parser for the animation frames of effects. */
export const AniConfigParser = (type: DescriptorClass): Parser => descriptorParser('ani', type);

/**
 * Creates a parser that decodes the frames of each figure or effect on first use, because a player meets only a few of
 * them.
 */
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
