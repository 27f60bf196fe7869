import { type Banner, banner } from './banner';

/** Banners, one a line: `p/banner/NAME.jpg`. */
export const banners: Readonly<Record<string, Banner>> = {
  heroes: banner('night', ['NA11', 'NA10'], '', 'swords'),
  demons: banner('fire', ['boss_06'], '', 'lair'),
  pets: banner('day', ['pet_02', 'pet_01'], '', 'grove'),
  // Backgrounds without a figure, for the top of screens
  travels: banner('dusk', [], '', 'grove'),
  lair: banner('fire', [], '', 'lair'),
  ruins: banner('dawn', [], '', 'ruins'),
  trials: banner('night', [], '', 'stars'),
};
