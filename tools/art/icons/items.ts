import { coin, ingot } from './money';
import { colour, crafted, type IconPainter, metal, type Rarity, rarityTones } from './painters';

/** One line an item: `i/NAME.png` for its slot, the same picture as `i/m/NAME.png` on the ground. */
export const items = {
  // Money and points
  coin,
  ingot,
  experience: colour('crystal-ball'),
  contribution: metal('wax-seal', 6),
  vitality: colour('high-voltage'),
  honour: metal('swords-emblem', 5),

  // Equipment, parts 1 to 8
  blade: crafted('broadsword', 'steel'),
  robe: crafted('robe', 'silk'),
  bracers: crafted('bracers', 'leather'),
  boots: crafted('boots', 'leather'),
  helmet: crafted('elf-helmet', 'steel'),
  necklace: crafted('gem-necklace', 'jade'),
  ring: crafted('diamond-ring', 'gold'),
  belt: crafted('belt', 'leather'),

  // God equipment, the same parts
  godblade: crafted('winged-sword', 'gold'),
  godrobe: crafted('chest-armor', 'gold'),
  godbracers: crafted('gauntlet', 'steel'),
  godboots: crafted('metal-boot', 'steel'),
  godhelmet: crafted('samurai-helmet', 'gold'),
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
  ...everyRarity('rune', 'rune-stone'),
  dragonorb: metal('dragon-orb', 6),
  firegem: metal('fire-gem', 6),
  yinyang: metal('yin-yang', 5),
  scroll: metal('tied-scroll', 4),
  skillbook: colour('green-book', '#3a78e0'),
  petbook: colour('green-book'),
  godbook: colour('green-book', '#e0a020'),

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
  rock: colour('rock'),

  // Medicine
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
  dice: colour('game-die'),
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
function everyRarity<Name extends string>(name: Name, icon: string) {
  const rarities = Object.keys(rarityTones).map(Number) as Rarity[];
  const pictures = rarities.map((rarity) => [`${name}${rarity}`, metal(icon, rarity)]);
  return Object.fromEntries(pictures) as Record<`${Name}${Rarity}`, IconPainter>;
}
