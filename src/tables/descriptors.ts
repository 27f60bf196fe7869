import type { MapInfo } from '#world/map/MapInfo';
import { decodeTable, type Parser } from './DataParser';

export interface MapClass {
  decodeFromArray(row: any): MapInfo;
}
export type DescriptorClass = new () => { init(key: string, entry: any): void };

/** Reads the maps with the world's own class. */
export const MapConfigParser =
  (type: MapClass): Parser =>
  (rows) =>
    decodeTable('maps', Object.values(rows), (row, table) => {
      const map = type.decodeFromArray(row);
      table[map.id] = map;
    });

/** Reads the frames of units. */
export const PstConfigParser = (type: DescriptorClass): Parser => descriptorParser('pst', type);
/** Reads the frames of effects. */
export const AniConfigParser = (type: DescriptorClass): Parser => descriptorParser('ani', type);

const descriptorParser =
  (key: string, type: DescriptorClass): Parser =>
  (entries) =>
    decodeTable(key, Object.entries(entries), ([id, entry], table) => {
      const descriptor = new type();
      descriptor.init(id, entry);
      table[id] = descriptor;
    });
