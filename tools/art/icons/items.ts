import { coin, ingot } from './money';
import {
  colour,
  crafted,
  dyed,
  type IconPainter,
  metal,
  type Rarity,
  rarityTones,
} from './painters';
import { runePieces } from './runePieces';
import { shard } from './shard';

/** One line an item: `i/NAME.png` for its slot, the same picture as `i/m/NAME.png` on the ground. */
export const items = {
  // Money and points
  coin,
  ingot,
  experience: colour('crystal-ball'),
  contribution: metal('wax-seal', 6),
  vitality: colour('high-voltage'),
  honour: metal('swords-emblem', 5),

  // Equipment, parts 1 to 8, each in five shapes: the later ones are for heroes of higher levels
  blade: crafted('broadsword', 'steel'),
  blade2: crafted('relic-blade', 'jade'),
  blade3: crafted('two-handed-sword', 'gold'),
  blade4: crafted('winged-sword', 'star'),
  blade5: crafted('zeus-sword', 'flame'),
  robe: crafted('robe', 'silk'),
  robe2: crafted('kimono', 'jade'),
  robe3: crafted('cape-armor', 'gold'),
  robe4: crafted('layered-armor', 'star'),
  robe5: crafted('wing-cloak', 'flame'),
  bracers: crafted('bracers', 'leather'),
  bracers2: crafted('gloves', 'jade'),
  bracers3: crafted('bracer', 'gold'),
  bracers4: crafted('mailed-fist', 'star'),
  bracers5: crafted('thor-fist', 'flame'),
  boots: crafted('boots', 'leather'),
  boots2: crafted('tabi-boot', 'jade'),
  boots3: crafted('leather-boot', 'gold'),
  boots4: crafted('fur-boot', 'star'),
  boots5: crafted('wingfoot', 'flame'),
  helmet: crafted('elf-helmet', 'steel'),
  helmet2: crafted('crested-helmet', 'jade'),
  helmet3: crafted('crown', 'gold'),
  helmet4: crafted('imperial-crown', 'star'),
  helmet5: crafted('queen-crown', 'flame'),
  necklace: crafted('gem-necklace', 'jade'),
  necklace2: crafted('pearl-necklace', 'steel'),
  necklace3: crafted('emerald-necklace', 'gold'),
  necklace4: crafted('intricate-necklace', 'star'),
  necklace5: crafted('heart-necklace', 'flame'),
  ring: crafted('diamond-ring', 'gold'),
  ring2: crafted('ring', 'jade'),
  ring3: crafted('big-diamond-ring', 'steel'),
  ring4: crafted('power-ring', 'star'),
  ring5: crafted('skull-ring', 'flame'),
  belt: crafted('belt', 'leather'),
  belt2: crafted('black-belt', 'jade'),
  belt3: crafted('belt-buckles', 'gold'),
  belt4: crafted('belt-armor', 'star'),
  belt5: crafted('winged-emblem', 'flame'),

  // God equipment, the same parts
  godblade: crafted('croc-sword', 'gold'),
  godrobe: crafted('chest-armor', 'gold'),
  godbracers: crafted('gauntlet', 'steel'),
  godboots: crafted('metal-boot', 'steel'),
  godhelmet: crafted('jewel-crown', 'gold'),
  godnecklace: crafted('gem-pendant', 'jade'),
  godring: crafted('big-diamond-ring', 'jade'),
  godbelt: crafted('belt-armor', 'gold'),

  // Pet equipment
  petcollar: crafted('spiked-collar', 'leather'),
  petclaws: crafted('paw', 'steel'),
  petbell: crafted('ringing-bell', 'gold'),
  petsaddle: crafted('saddle', 'silk'),

  // Gems
  ruby: colour('gem-stone', '#e0283a'),
  amber: colour('gem-stone', '#f0a020'),
  emerald: colour('gem-stone', '#2fb05a'),
  sapphire: colour('gem-stone'),
  amethyst: colour('gem-stone', '#9a3fe0'),
  turquoise: colour('gem-stone', '#20b8b0'),
  rosequartz: colour('gem-stone', '#f070b0'),
  onyx: colour('gem-stone', '#6a7088'),

  // Runes, orbs and books
  ...rune('rune', 'rune-stone'),
  ...rune('runeblade', 'rune-sword'),
  ...rune('runebolt', 'lightning-tree'),
  ...rune('runewind', 'tornado'),
  ...rune('runelife', 'pentagram-rose'),
  runepill1: colour('crystal-ball', '#6fc48a'),
  runepill2: colour('crystal-ball', '#58aef0'),
  runepill3: colour('crystal-ball', '#b974ea'),
  runepill4: colour('crystal-ball', '#f5a13c'),
  runeore: metal('crystal-cluster', 5),
  dragonorb: metal('dragon-orb', 6),
  firegem: metal('fire-gem', 6),
  yinyang: metal('yin-yang', 5),
  scroll: metal('tied-scroll', 4),
  skillbook: colour('green-book', '#3a78e0'),
  petbook: colour('green-book'),
  godbook: colour('green-book', '#e0a020'),
  godseal: crafted('scroll-unfurled', 'gold'),
  godstatue: crafted('meditation', 'jade'),
  divinepage: dyed('scroll-quill', ['#ffffff', '#c9a2f0', '#5a2f98']),

  // Materials
  ore: metal('ore', 2),
  crystal: metal('minerals', 3),
  refinestone: metal('crystal-shine', 5),
  starstone: metal('star-formation', 7),
  herb: colour('herb'),
  feather: colour('feather'),
  peach: colour('peach'),
  lotus: colour('lotus'),
  ginseng: colour('ginger-root'),
  mushroom: colour('mushroom'),
  honey: colour('honey-pot'),
  wine: colour('sake'),
  mooncake: colour('moon-cake'),
  egg: colour('egg'),
  beads: colour('prayer-beads'),
  amulet: colour('nazar-amulet'),
  dagger: colour('dagger'),
  amphora: colour('amphora'),
  cloth: colour('kimono'),
  wood: colour('wood'),
  spiritwood: dyed('wood-pile', ['#f0fff0', '#6fd0a0', '#1f5a4a']),
  rock: colour('rock'),

  brocade: dyed('rolled-cloth', ['#ffffff', '#f7a8c8', '#8a3f8f']),
  darkiron: dyed('metal-bar', ['#dfe8f6', '#6f7f9f', '#232c48']),
  spiritjade: colour('gem-stone', '#6fe0b0'),
  arrayflag: colour('triangular-flag', '#e0a020'),

  // What brings a look. Nobody sees the colours of one that the hero lacks, so each has a shape of its own
  fashion1: dyed('wing-cloak', ['#ffe0b8', '#e8484a', '#7a1430']),
  fashion2: dyed('kimono', ['#f4ffe0', '#6fc48a', '#28684f']),
  fashion3: dyed('cape-armor', ['#e8eefc', '#4a54a8', '#171b4a']),
  fashion4: dyed('pirate-coat', ['#ffffff', '#e6e0f0', '#8a80b0']),
  fashion5: dyed('ninja-armor', ['#fffbe0', '#ffc83d', '#a8640f']),
  fashion6: dyed('warlock-hood', ['#c8c0d8', '#4a4260', '#15101f']),
  fashion7: dyed('cape', ['#ffffff', '#a8e4ff', '#3f78b8']),
  fashion8: dyed('poncho', ['#e0fff8', '#20a8a0', '#c8641f']),
  fashion9: dyed('robe', ['#f4e8ff', '#8a5ae0', '#2a1a6a']),
  huanwu1: dyed('broadsword', ['#fff6e0', '#ff9a4a', '#8a2a10']),
  huanwu2: dyed('glaive', ['#f0fff6', '#5fe09a', '#1a6a48']),
  huanwu3: dyed('sparkling-sabre', ['#fbf0ff', '#b87aff', '#4a2090']),
  huanwu4: dyed('energy-sword', ['#ffffff', '#7fdcff', '#2060a8']),
  huanwu5: dyed('handheld-fan', ['#fffbe0', '#ffb83d', '#a84a10']),
  huanwu6: dyed('orb-wand', ['#fff4f8', '#ff7ab0', '#8a1f50']),
  huanwu7: dyed('flute', ['#f4fff0', '#7fe07a', '#1f6a3a']),
  huanwu8: dyed('trident', ['#fff0e8', '#ff5a4a', '#7a1020']),
  huanwu9: dyed('pointy-sword', ['#fffbe0', '#ffd23d', '#a8500f']),
  fabao1: colour('bell'),
  fabao2: colour('red-paper-lantern'),
  fabao3: colour('crystal-ball'),
  fabao4: colour('amphora'),
  fabao5: colour('nazar-amulet'),
  fabao6: colour('compass'),
  fabao7: colour('lotus'),
  fabao8: colour('hourglass-not-done'),
  fabao9: colour('prayer-beads'),

  // For mounts: what they eat, what lets them fly, and what brings each of them
  windgrass: colour('herb', '#5fd0c0'),
  cloudfeather: colour('feather', '#7fb8ff'),
  dragonsoul: dyed('potion-ball', ['#fff6d0', '#ff9a2a', '#8a2a08']),
  phoenixsoul: dyed('potion-ball', ['#fff0f6', '#ff5a7a', '#7a1040']),
  windstone: colour('gem-stone', '#8fe0b8'),
  firestone: colour('gem-stone', '#ff7a3a'),
  waterstone: colour('gem-stone', '#3a8fff'),
  thunderstone: colour('gem-stone', '#b070ff'),
  mount1: dyed('saddle', ['#ffffff', '#a8b4e8', '#3a3f88']),
  mount2: dyed('saddle', ['#ffffff', '#ffc8f0', '#8a5ac8']),
  mount3: dyed('saddle', ['#ffffff', '#c8f0e0', '#3a8a78']),
  mount4: dyed('saddle', ['#fff0c8', '#ffa83a', '#8a4008']),
  mount5: dyed('saddle', ['#ffe8d8', '#ff6a4a', '#8a1a20']),
  mount6: dyed('saddle', ['#fff8c8', '#ffd03a', '#a8401a']),
  mount7: dyed('lotus-flower', ['#ffffff', '#ffb0d0', '#c03a78']),
  mount8: dyed('wine-bottle', ['#fff0c0', '#f0a03a', '#9a4a10']),

  // For spirit pets; souls have the colour of their element
  spiritdew: dyed('droplets', ['#ffffff', '#8fe0ff', '#2a6ac0']),
  fatestar: dyed('star-swirl', ['#fffbe0', '#ffd03a', '#b8641f']),
  insightpill: dyed('potion-ball', ['#f4fff0', '#8fe07a', '#1f6a4a']),
  soul1: dyed('spark-spirit', ['#fff0c8', '#ff7a3a', '#a8201a']),
  soul2: dyed('spark-spirit', ['#ffffff', '#8fd0ff', '#3a5ac0']),
  soul3: dyed('spark-spirit', ['#fbffe0', '#8fe06a', '#1f7a4a']),

  // Medicine
  temperpill: metal('potion-ball', 6),
  elixir: colour('alembic'),
  potion: metal('potion-ball', 3),
  healthpotion: metal('health-potion', 6),

  // Boxes and gifts
  ...everyRarity('chest', 'locked-chest'),
  gift: colour('wrapped-gift'),
  redenvelope: colour('red-envelope'),
  moneybag: metal('swap-bag', 7),

  // Tickets, keys and tokens
  ticket: colour('admission-tickets'),
  oldkey: colour('old-key'),
  goldkey: colour('key'),
  bell: colour('bell'),
  compass: colour('compass'),
  lot: metal('chopsticks', 6),
  quill: metal('quill-ink', 5),
  scratchcard: metal('card-joker', 6),
  dice: colour('game-die'),
  forward: metal('fast-arrow', 5),
  back: metal('return-arrow', 6),
  leap: metal('jump-across', 4),
  gate: metal('gate', 7),
  medal: colour('military-medal'),
  crown: colour('crown'),
  trophy: colour('trophy'),
  weddingring: colour('ring'),
  loveletter: colour('love-letter'),
  fireworks: colour('party-popper'),
  lantern: colour('red-paper-lantern'),
} satisfies Record<string, IconPainter>;

export type ItemPicture = keyof typeof items;

/** `NAME1` to `NAME7`, one for each rarity. */
/** `rune5` and what it breaks into: `rune5_1` to `rune5_4`. */
function rune<Name extends string>(name: Name, icon: string) {
  const shards = Object.entries(runePieces).flatMap(([rarity, count]) =>
    Array.from({ length: count }, (_, index) => [
      `${name}${rarity}_${index + 1}`,
      shard(metal(icon, Number(rarity) as Rarity), index, count),
    ]),
  );
  return {
    ...everyRarity(name, icon),
    ...(Object.fromEntries(shards) as Record<
      `${Name}${keyof typeof runePieces}_${1 | 2 | 3 | 4 | 5}`,
      IconPainter
    >),
  };
}

function everyRarity<Name extends string>(name: Name, icon: string) {
  const rarities = Object.keys(rarityTones).map(Number) as Rarity[];
  const pictures = rarities.map((rarity) => [`${name}${rarity}`, metal(icon, rarity)]);
  return Object.fromEntries(pictures) as Record<`${Name}${Rarity}`, IconPainter>;
}
