import { coin, ingot, moneyTree } from './money';
import { colour, type IconPainter, metal } from './painters';

/** One line an icon of the main screen's menus: `p/main/NAME.png`. */
export const menu = {
  // The hero
  bag: colour('backpack'),
  equip: colour('martial-arts-uniform'),
  skill: colour('scroll'),
  pet: colour('panda'),
  mount: colour('unicorn'),
  lingchong: colour('fox'),
  fabao: colour('amphora'),
  fashion: colour('kimono'),
  huanwu: colour('dagger'),
  shengti: colour('person-in-lotus-position'),
  godrune: colour('nazar-amulet'),
  godbook: colour('green-book'),
  shenshu: colour('yin-yang'),
  title: colour('military-medal'),
  master: colour('shield'),
  godequips: metal('elf-helmet', 7),
  fazhen: metal('dragon-spiral', 7),

  // Fights
  boss: colour('dragon-face'),
  customs: colour('triangular-flag'),
  tower: colour('japanese-castle'),
  challengefuben: colour('crossed-swords'),
  fubenmaterials: colour('pick'),
  wanshazhen: colour('skull-and-crossbones'),
  arena: metal('swords-emblem', 7),
  adventure: metal('treasure-map', 7),
  camp: colour('castle'),
  campboss: colour('ogre'),
  campfuben: metal('temple-gate', 7),
  campbattle: metal('vertical-banner', 7),

  // Company
  rank: colour('trophy'),
  mail: colour('envelope'),
  chat: colour('speech-balloon'),
  redenvelope: colour('red-envelope'),
  marriage: colour('ring'),
  invite: colour('love-letter'),
  follow: colour('red-heart'),
  authenticate: metal('id-card', 3),

  // Shops
  shop: colour('shopping-bags'),
  recharge: ingot,
  firstcharge: colour('wrapped-gift'),
  everycharge: coin,
  morecharge: metal('coins', 7),
  vip: colour('crown'),
  vipcard: metal('crown-coin', 7),
  grouppurchase: colour('handshake'),
  zerogift: colour('label'),
  timelimitbag: colour('hourglass-not-done'),

  // Events
  welfare: colour('spiral-calendar'),
  sevenlogin: colour('sun-with-face'),
  sevendaytarget: colour('bullseye'),
  sevenactivity: colour('party-popper'),
  vitality: colour('high-voltage'),
  allactivity: colour('fireworks'),
  vqfestival: colour('red-paper-lantern'),
  treasurehunt: colour('compass'),
  tianjige: colour('crystal-ball'),
  moneytree: moneyTree,
  checkerboard: colour('game-die'),
  lotteryticket: colour('admission-tickets'),
  growfund: colour('seedling'),
  uprank: colour('1st-place-medal'),
  lunxun: colour('stopwatch'),
  bianqiang: colour('rocket'),
  setting: colour('gear'),
} satisfies Record<string, IconPainter>;

export type MenuPicture = keyof typeof menu;
