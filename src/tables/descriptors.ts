import type { MapInfo } from '#world/map/MapInfo';
import { decodeTable, type Parser } from './DataParser';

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

const descriptorParser =
  (key: string, type: DescriptorClass): Parser =>
  (entries) =>
    decodeTable(key, Object.entries(entries), ([id, entry], table) => {
      const descriptor = new type();
      descriptor.init(id, entry);
      table[id] = descriptor;
    });
