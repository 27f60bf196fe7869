import { coin, ingot } from './money';
import { colour, type IconPainter, type Rarity, rarityTones } from './painters';
import { runePieces } from './runePieces';
import { shard } from './shard';
import { brocadePouch } from './signs';
import { belt } from './things/belts';
import { blade } from './things/blades';
import { boots } from './things/boots';
import { bracers } from './things/bracers';
import { chest } from './things/chests';
import { crown } from './things/crowns';
import {
  BLUE,
  GOLD,
  GREEN,
  INKY,
  JADE,
  ORANGE,
  PEARL,
  PINK,
  RED,
  TEAL,
  VIOLET,
} from './things/dyes';
import { redPacket, shield } from './things/emblems';
import { coinHeap, crownCard, giftBox } from './things/festive';
import { type GemLevel, gem, gemLevels } from './things/gems';
import { gearGrades, type NumberedGrade } from './things/grades';
import { lookRobes, lookWeapons } from './things/looks';
import {
  beads,
  brocade,
  claws,
  collar,
  crystals,
  dew,
  dragonOrb,
  experienceOrb,
  flag,
  ironBars,
  ore,
  pebble,
  petBell,
  spirit,
  spiritWood,
  star,
  yinyang,
} from './things/materials';
import { dishOfPills, firePill, gourd, leafPill, wingPill } from './things/medicine';
import { cloudJade, featherFlute, redLotus, saddles, swordBox, wineGourd } from './things/mounts';
import {
  book,
  brush,
  edict,
  honour,
  lots,
  luckyCard,
  runePage,
  scroll,
  sectToken,
  statue,
} from './things/papers';
import { pendant } from './things/pendants';
import { ring } from './things/rings';
import { robe } from './things/robes';
import { type RuneSign, rune } from './things/runes';
import type { Tones } from './things/solid';
import type { Tier, TierName } from './things/tiers';
import { bambooFlute, swordTassel, token } from './things/tokens';
import { treasure } from './things/treasures';

/** Icons of items, one a line: `i/NAME.png` for slots, and `i/m/NAME.png` for items on the ground. */
export const items = {
  // Currencies and points
  coin,
  ingot,
  experience: experienceOrb,
  contribution: sectToken,
  vitality: colour('high-voltage'),
  honour,

  // Equipment for the slots 1 to 8
  ...gear('blade', blade),
  ...gear('robe', robe),
  ...gear('bracers', bracers),
  ...gear('boots', boots),
  ...gear('helmet', crown),
  ...gear('necklace', pendant),
  ...gear('ring', ring),
  ...gear('belt', belt),

  // Equipment of pets
  petcollar: collar,
  petclaws: claws,
  petbell: petBell,
  petsaddle: saddles.pet,

  // Gems
  ...gems('ruby', 'kite', RED),
  ...gems('amber', 'square', ORANGE),
  ...gems('emerald', 'tall', GREEN),
  ...gems('sapphire', 'round', BLUE),
  ...gems('amethyst', 'triangle', VIOLET),
  ...gems('turquoise', 'wide', TEAL),
  ...gems('rosequartz', 'star', PINK),
  ...gems('onyx', 'oblong', INKY),

  // Runes, orbs and books
  ...runes('rune', 'guard'),
  ...runes('runeblade', 'attack'),
  ...runes('runebolt', 'bolt'),
  ...runes('runewind', 'wind'),
  ...runes('runelife', 'life'),
  runepill1: beads(GREEN, 1),
  runepill2: beads(BLUE, 2),
  runepill3: beads(VIOLET, 3),
  runepill4: beads(ORANGE, 4),
  runeore: crystals(ORANGE, '#ffb04a'),
  dragonorb: dragonOrb,
  moontoken: token(BLUE, 'moon'),
  flowertoken: token(PINK, 'flower'),
  dragontoken: token(GREEN, 'dragon'),
  swordtoken: token(VIOLET, 'sword'),
  tigertoken: token(JADE, 'tiger'),
  shieldtoken: token(TEAL, 'shield'),
  dueltoken: token(INKY, 'duel'),
  demontoken: token(RED, 'demon'),
  turntoken: token(ORANGE, 'turn'),
  greatshield: shield(RED),
  doublecard: crownCard,
  bambooflute: bambooFlute,
  swordtassel: swordTassel,
  yinyang,
  scroll,
  weaponbook: book(INKY, VIOLET),
  godbook: book(RED, GOLD),
  godseal: edict,
  godstatue: statue,
  divinepage: runePage,

  // Materials
  ore: ore(GOLD),
  crystal: crystals(VIOLET),
  refinestone: star(ORANGE, RED, 8),
  starstone: star(BLUE, PEARL),
  herb: colour('herb'),
  feather: colour('feather'),
  peach: colour('peach'),
  lotus: colour('lotus'),
  mooncake: colour('moon-cake'),
  egg: colour('egg'),
  beads: colour('prayer-beads'),
  amulet: colour('nazar-amulet'),
  spiritwood: spiritWood,

  brocade,
  darkiron: ironBars,
  spiritjade: gem('wide', JADE),
  arrayflag: flag,

  // Items that unlock a robe, a weapon's skin or a magic treasure. Each has a shape of its own, because the colours of
  // locked ones are not visible
  fashion1: lookRobes[0]!,
  fashion2: lookRobes[1]!,
  fashion3: lookRobes[2]!,
  fashion4: lookRobes[3]!,
  fashion5: lookRobes[4]!,
  fashion6: lookRobes[5]!,
  fashion7: lookRobes[6]!,
  fashion8: lookRobes[7]!,
  fashion9: lookRobes[8]!,
  huanwu1: lookWeapons[0]!,
  huanwu2: lookWeapons[1]!,
  huanwu3: lookWeapons[2]!,
  huanwu4: lookWeapons[3]!,
  huanwu5: lookWeapons[4]!,
  huanwu6: lookWeapons[5]!,
  huanwu7: lookWeapons[6]!,
  huanwu8: lookWeapons[7]!,
  huanwu9: lookWeapons[8]!,
  fabao1: treasure('bell'),
  fabao2: treasure('red-paper-lantern'),
  fabao3: treasure('crystal-ball'),
  fabao4: treasure('amphora'),
  fabao5: treasure('nazar-amulet'),
  fabao6: treasure('compass'),
  fabao7: treasure('lotus'),
  fabao8: treasure('hourglass-not-done'),
  fabao9: treasure('prayer-beads'),

  // Items for mounts: their food, upgrades of their flight, and the items that unlock each mount
  windgrass: colour('herb', '#5fd0c0'),
  cloudfeather: colour('feather', '#7fb8ff'),
  dragonsoul: firePill(GOLD, ORANGE),
  phoenixsoul: wingPill(PINK, RED),
  windstone: pebble(JADE, 'wind'),
  firestone: pebble(RED, 'fire'),
  waterstone: pebble(BLUE, 'water'),
  thunderstone: pebble(VIOLET, 'thunder'),
  mount1: swordBox,
  mount2: cloudJade,
  mount3: featherFlute,
  mount4: saddles.tiger,
  mount5: saddles.fox,
  mount6: saddles.dragon,
  mount7: redLotus,
  mount8: wineGourd,

  // Items for spirit pets. The souls, which unlock them, have the colour of the pet's element
  spiritdew: dew,
  fatestar: star(GOLD, VIOLET),
  insightpill: leafPill(JADE, GREEN),
  soul1: spirit(ORANGE, 'fox'),
  soul2: spirit(RED, 'tiger'),
  soul3: spirit(GOLD, 'wolf'),
  soul4: spirit(BLUE, 'fox'),
  soul5: spirit(TEAL, 'tiger'),
  soul6: spirit(PEARL, 'wolf'),
  soul7: spirit(GREEN, 'fox'),
  soul8: spirit(JADE, 'tiger'),
  soul9: spirit(VIOLET, 'wolf'),

  // Medicine
  temperpill: dishOfPills(RED, JADE),
  elixir: colour('alembic'),
  potion: gourd(BLUE),
  spiritpill: dishOfPills(BLUE, GOLD),

  // Boxes and gifts
  ...everyRarity('chest', chest),
  gift: colour('wrapped-gift'),
  redbox: giftBox(RED, GOLD),
  greenbox: giftBox(GREEN, ORANGE),
  treasurebowl: coinHeap,
  redenvelope: redPacket,
  moneybag: brocadePouch,

  // Tickets, keys and tokens
  ticket: colour('admission-tickets'),
  oldkey: colour('old-key'),
  compass: colour('compass'),
  lot: lots,
  quill: brush,
  scratchcard: luckyCard,
  dice: colour('game-die'),
  forward: pebble(GREEN, 'forward'),
  back: pebble(RED, 'back'),
  leap: pebble(ORANGE, 'leap'),
  gate: pebble(VIOLET, 'gate'),
  medal: colour('military-medal'),
  crown: colour('crown'),
  weddingring: colour('ring'),
  loveletter: colour('love-letter'),
  lantern: colour('red-paper-lantern'),
} satisfies Record<string, IconPainter>;

export type ItemPicture = keyof typeof items;

/**
 * Returns the icons of the equipment for one slot: `NAME` and `NAME2` to `NAME20` for the grades, and `godNAME` for
 * divine equipment.
 */
function gear<Name extends string>(
  name: Name,
  paint: (shape: TierName, dye?: Tier) => IconPainter,
) {
  const icons = gearGrades.map(([shape, dye], grade) => [
    grade === 0 ? name : `${name}${grade + 1}`,
    paint(shape, dye),
  ]);
  return { ...Object.fromEntries(icons), [`god${name}`]: paint('divine') } as Record<
    Name | `${Name}${NumberedGrade}` | `god${Name}`,
    IconPainter
  >;
}

/** Returns the icons of one kind of gem: `NAME1` to `NAME8`, for its levels. */
function gems<Name extends string>(name: Name, ...look: [Parameters<typeof gem>[0], Tones]) {
  const pictures = gemLevels.map((level) => [`${name}${level}`, gem(...look, level)]);
  return Object.fromEntries(pictures) as Record<`${Name}${GemLevel}`, IconPainter>;
}

/** Returns the icons of a rune and its fragments, such as `rune5` and `rune5_1` to `rune5_4`. */
function runes<Name extends string>(name: Name, sign: RuneSign) {
  const shards = Object.entries(runePieces).flatMap(([rarity, count]) =>
    Array.from({ length: count }, (_, index) => [
      `${name}${rarity}_${index + 1}`,
      shard(rune(sign, Number(rarity) as Rarity), index, count),
    ]),
  );
  return {
    ...everyRarity(name, (rarity) => rune(sign, rarity)),
    ...(Object.fromEntries(shards) as Record<
      `${Name}${keyof typeof runePieces}_${1 | 2 | 3 | 4 | 5}`,
      IconPainter
    >),
  };
}

/** Returns seven icons of the same object, `NAME1` to `NAME7`, in the colours of the rarities. */
function everyRarity<Name extends string>(name: Name, paint: (rarity: Rarity) => IconPainter) {
  const rarities = Object.keys(rarityTones).map(Number) as Rarity[];
  const pictures = rarities.map((rarity) => [`${name}${rarity}`, paint(rarity)]);
  return Object.fromEntries(pictures) as Record<`${Name}${Rarity}`, IconPainter>;
}
