/*
 * Gathers tables of icon painters into named contact sheets. Importing it paints nothing: a
 * sheet's paint function runs the painters, pairs each picture with its key and passes the list to
 * contactSheet.
 */
import type { Canvas } from '@napi-rs/canvas';
import { contactSheet, type Specimen } from '../common/contactSheet';
import type { ContactSheet } from '../job';
import { divineArts } from './arts';
import { paintEmoticons } from './emoticons';
import { items } from './items';
import { menu } from './menu';
import type { IconPainter } from './painters';
import { skills } from './skills';
import { ways } from './ways';

export const sheets: ContactSheet[] = [
  { name: 'items', paint: async () => contactSheet(await paintAll(items, 68), 14) },
  { name: 'drops', paint: async () => contactSheet(await paintAll(items, 36), 22) },
  { name: 'skills', paint: async () => contactSheet(await paintAll(skills, 84), 8) },
  { name: 'menu', paint: async () => contactSheet(await paintAll(menu, 80), 12) },
  { name: 'arts', paint: async () => contactSheet(await paintAll(divineArts, 120), 6) },
  { name: 'ways', paint: async () => contactSheet(await paintAll(ways, 80), 3) },
  { name: 'emoticons', paint: async () => contactSheet(named(await paintEmoticons(48)), 10) },
];

/**
 * Emoticons arrive already painted in one record, so they only need the form that paintAll gives
 * the others.
 */
const named = (pictures: Record<string, Canvas>): Specimen[] =>
  Object.entries(pictures).map(([name, picture]) => ({ name, picture }));

/**
 * Starts the painters together. Promise.all keeps the order of the table, and one failing painter
 * fails the whole sheet.
 */
function paintAll(table: Record<string, IconPainter>, size: number): Promise<Specimen[]> {
  return Promise.all(
    Object.entries(table).map(async ([name, paint]) => ({ name, picture: await paint(size) })),
  );
}
