/*
 * Assigns ornaments to bosses and monster leaders in three lookup tables, whose entries are built
 * by one helper from a crest, a crown and two palettes. Four crests and three crowns are combined
 * so that no pair repeats within a group of leaders between blank lines. Where elders and lords
 * share a key, both crest and crown differ. The tables use `satisfies`, which checks the values
 * but keeps the exact keys known to the compiler.
 */
import type { Shades } from './foe/Model';
import type { Regalia } from './regalia';

/**
 * Entries hold references to these palettes, not copies, so changing a colour here changes each
 * ornament that uses it: red serves elders, lords and leaders alike.
 */
const red: Shades = ['#ff8a6a', '#d8283a', '#6a1030'];
const blue: Shades = ['#9adcff', '#2f78e0', '#1a2f80'];
const violet: Shades = ['#e0a8ff', '#8a3ad8', '#3a1470'];
const green: Shades = ['#b8f0a0', '#2f9a6a', '#104a4a'];
/**
 * Last of the five palettes used as cloth; the four below are used as bone.
 */
const fire: Shades = ['#fff08a', '#ff8a1f', '#c8281a'];
const ivory: Shades = ['#fffaf0', '#f0d8a8', '#a07a58'];
const black: Shades = ['#8a78a8', '#40305c', '#1a1230'];
/**
 * As bone, this appears on the two wolf entries and on three leaders of the frost group.
 */
const ice: Shades = ['#ffffff', '#a8e4ff', '#4a90e0'];
const brass: Shades = ['#fff4b0', '#f0b03a', '#8a4820'];

/**
 * Cloth and bone have the same type, so the compiler does not notice when they are swapped; keep
 * the order crest, crown, cloth, bone. Example: '40' and '24_fire' share wheel, fire and black,
 * and only antlers or horns tell them apart.
 */
const dressed = (
  crest: Regalia['crest'],
  crown: Regalia['crown'],
  cloth: Shades,
  bone: Shades,
): Regalia => ({ crest, crown, cloth, bone });

/** Ornaments of the bosses for several players, in their order. They set them apart from the personal bosses. */
export const regaliaOfElders = {
  wolfKing: dressed('banners', 'antlers', blue, ivory),
  tiger: dressed('wheel', 'horns', violet, brass),
  mountain: dressed('spines', 'antlers', green, ivory),
  ghostMother: dressed('wheel', 'plumes', green, black),
  lava: dressed('wings', 'horns', fire, black),
  wolf: dressed('banners', 'plumes', red, ice),
  hourglass: dressed('wings', 'antlers', violet, brass),
  boneDragon: dressed('spines', 'plumes', violet, black),
} satisfies Record<string, Regalia>;

/** Ornaments of the lords of the first six regions. */
export const regaliaOfLords = {
  wolfKing: dressed('wings', 'horns', red, black),
  tiger: dressed('banners', 'antlers', blue, ivory),
  ghostMother: dressed('banners', 'horns', violet, ivory),
  lava: dressed('wheel', 'plumes', fire, black),
  wolf: dressed('wings', 'antlers', blue, ice),
  hourglass: dressed('spines', 'horns', red, brass),
} satisfies Record<string, Regalia>;

/**
 * Ornaments of each monster leader, by the number in the name of its pictures. Leaders of the same region look
 * different.
 */
export const regaliaOf = {
  '24': dressed('banners', 'horns', red, ivory),
  '16': dressed('wheel', 'plumes', red, ivory),
  '31': dressed('banners', 'antlers', green, ivory),
  '32': dressed('spines', 'plumes', red, ivory),

  '33': dressed('banners', 'horns', blue, ivory),
  '34': dressed('wheel', 'plumes', violet, ivory),
  '35': dressed('spines', 'antlers', blue, brass),
  '24_sea': dressed('wings', 'plumes', blue, ivory),

  '36': dressed('wings', 'horns', violet, black),
  '24_ghost': dressed('spines', 'antlers', violet, ivory),
  '37': dressed('banners', 'plumes', violet, ivory),
  '38': dressed('wheel', 'horns', green, black),
  '16_ghost': dressed('wings', 'plumes', green, black),

  '40': dressed('wheel', 'antlers', fire, black),
  '24_fire': dressed('wheel', 'horns', fire, black),
  '39': dressed('spines', 'horns', fire, black),
  '16_fire': dressed('wings', 'plumes', red, black),

  '41': dressed('banners', 'horns', blue, ivory),
  '24_frost': dressed('spines', 'antlers', blue, ice),
  '42': dressed('wheel', 'plumes', blue, ice),
  '16_frost': dressed('wings', 'horns', blue, ice),

  '43': dressed('banners', 'horns', red, brass),
  '24_sand': dressed('wings', 'antlers', red, ivory),
  '44': dressed('wheel', 'antlers', fire, ivory),
  '16_sand': dressed('spines', 'plumes', red, brass),

  '45': dressed('spines', 'antlers', violet, brass),
  '24_thunder': dressed('wheel', 'antlers', violet, brass),
  '46': dressed('banners', 'horns', blue, brass),
  '16_thunder': dressed('wings', 'plumes', violet, brass),

  '47': dressed('wheel', 'antlers', violet, brass),
  '48': dressed('wings', 'horns', violet, ivory),
  '49': dressed('banners', 'plumes', violet, ivory),

  '50': dressed('wheel', 'horns', blue, brass),
  '51': dressed('banners', 'plumes', blue, brass),

  '52': dressed('wings', 'horns', red, black),
  '53': dressed('spines', 'antlers', fire, black),
} satisfies Record<string, Regalia>;
