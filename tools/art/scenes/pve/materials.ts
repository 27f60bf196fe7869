import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from '../../common/canvas';
import { items } from '../../icons/items';
import { type BackdropName, paintBackdrop } from '../places/backdrops';
import { type Mood, paintLandscape, viewOf } from '../places/landscape';

interface Ground {
  mood: Mood;
  place: BackdropName;
}

/** Backgrounds of the material dungeons, one for each group of materials. */
export const materialGrounds: Readonly<Record<string, Ground>> = {
  gear: { mood: 'fire', place: 'forge' },
  body: { mood: 'snow', place: 'ice' },
  looks: { mood: 'day', place: 'market' },
  companions: { mood: 'dawn', place: 'stable' },
  runes: { mood: 'night', place: 'gems' },
  books: { mood: 'dusk', place: 'library' },

  // Backgrounds of the errands, one for each quality
  errand2: { mood: 'day', place: 'grove' },
  errand3: { mood: 'dawn', place: 'camp' },
  errand4: { mood: 'night', place: 'ruins' },
  errand5: { mood: 'fire', place: 'lair' },
  errand6: { mood: 'dusk', place: 'stars' },
};

/**
 * Paints the background of a row in the list of dungeons or errands: the lower part of a landscape with its objects.
 */
export async function paintMaterialGround(ground: Ground): Promise<Canvas> {
  const picture = await paintView(ground, 330);
  return paintCanvas(600, 166, (context) => context.drawImage(picture, 0, -138));
}

export const paintPalace = (): Promise<Canvas> => paintView({ mood: 'night', place: 'vault' }, 460);

async function paintView({ mood, place }: Ground, height: number): Promise<Canvas> {
  const picture = paintLandscape({
    width: 600,
    height,
    ...viewOf(mood),
    sun: [0.72, 0.4],
    horizon: 0.55,
    seed: height + mood.length,
  });
  await paintBackdrop(picture.getContext('2d'), place);
  return picture;
}

/** Icons of the material dungeons, one for each group of materials, and the chest of the treasure palace. */
export const materialIcons = {
  gear_icon: items.godblade,
  body_icon: items.insightpill,
  looks_icon: items.fashion1,
  companions_icon: items.egg,
  runes_icon: items.rune6,
  books_icon: items.godbook,
  chest: items.chest7,
};
