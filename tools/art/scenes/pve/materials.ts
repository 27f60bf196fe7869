import type { Canvas } from '@napi-rs/canvas';
import { items } from '../../icons/items';
import { type BackdropName, paintBackdrop } from '../places/backdrops';
import { type Mood, moods, paintLandscape } from '../places/landscape';

interface Ground {
  mood: Mood;
  height: number;
  place?: BackdropName;
}

/** Where material dungeons lie, one for each group, and the palace. */
export const materialGrounds: Readonly<Record<string, Ground>> = {
  gear: { mood: 'fire', height: 148 },
  body: { mood: 'dawn', height: 148 },
  looks: { mood: 'day', height: 148 },
  companions: { mood: 'snow', height: 148 },
  runes: { mood: 'night', height: 148 },
  books: { mood: 'dusk', height: 148 },
  palace: { mood: 'night', height: 460, place: 'vault' },
};

export async function paintMaterialGround({ mood, height, place }: Ground): Promise<Canvas> {
  const picture = paintLandscape({
    width: 600,
    height,
    sky: moods[mood],
    sun: [0.72, 0.4],
    horizon: 0.55,
    seed: height + mood.length,
  });
  if (place) await paintBackdrop(picture.getContext('2d'), place);
  return picture;
}

/** What each group brings, and the palace's chest. */
export const materialIcons = {
  gear_icon: items.godblade,
  body_icon: items.elixir,
  looks_icon: items.cloth,
  companions_icon: items.egg,
  runes_icon: items.rune6,
  books_icon: items.godbook,
  chest: items.chest7,
};
