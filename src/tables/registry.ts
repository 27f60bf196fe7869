import { singleton } from '#framework/core/singleton';
import { DataParser } from './DataParser';
import {
  AniConfigParser,
  type DescriptorClass,
  type MapClass,
  MapConfigParser,
  PstConfigParser,
} from './descriptors';
import { recordClasses } from './recordClasses';

/**
 * Tells the loader how to read each table. The classes for the world's own tables come from the start-up code. Tables
 * without a class are ignored.
 */
export function initData(
  world: { maps?: MapClass; pst?: DescriptorClass; ani?: DescriptorClass } = {},
): void {
  const parser = singleton(DataParser);
  if (world.maps) parser.regParser('maps', MapConfigParser(world.maps));
  if (world.pst) parser.regParser('pst', PstConfigParser(world.pst));
  if (world.ani) parser.regParser('ani', AniConfigParser(world.ani));
  for (const [key, type] of Object.entries(recordClasses)) parser.regCommonParser(key, type);
}
