import { coin, ingot, moneyTree } from './money';
import type { IconPainter } from './painters';
import { plate, sign } from './plate';
import { brocadePouch, jadeTablet, risingSword, sectGate } from './signs';

/** One line an icon of the main screen's menus: `p/main/NAME.png`. */
export const menu = {
  // The hero
  hero: plate(sign('swordman', 7)),
  bag: plate(brocadePouch),
  equip: plate(sign('sword-smithing', 1)),
  skill: plate(sign('scroll-unfurled', 5)),
  pet: plate(sign('fox', 5)),
  mount: plate(sign('horse-head', 1)),
  lingchong: plate(sign('tiger-head', 5)),
  fabao: plate(sign('porcelain-vase', 3)),
  fashion: plate(sign('kimono', 6)),
  huanwu: plate(sign('energy-sword', 4)),
  shengti: plate(sign('meditation', 7)),
  godrune: plate(sign('rune-stone', 4)),
  godbook: plate(sign('spell-book', 7)),
  shenshu: plate(sign('yin-yang', 1)),
  title: plate(sign('ribbon-medal', 7)),
  master: plate(sign('bordered-shield', 3)),
  godequips: plate(sign('samurai-helmet', 7)),
  fazhen: plate(sign('dragon-spiral', 2)),

  // Fights
  boss: plate(sign('dragon-head', 6)),
  customs: plate(sign('flying-flag', 6)),
  tower: plate(sign('pagoda', 6)),
  challengefuben: plate(sign('crossed-swords', 1)),
  fubenmaterials: plate(sign('war-pick', 5)),
  wanshazhen: plate(sign('daemon-skull', 6)),
  arena: plate(sign('swords-emblem', 7)),
  adventure: plate(sign('treasure-map', 5)),
  camp: plate(sectGate),
  campboss: plate(sign('oni', 6)),
  campfuben: plate(sign('pagoda', 2)),
  campbattle: plate(sign('vertical-banner', 6)),

  // Company
  rank: plate(sign('trophy-cup', 7)),
  mail: plate(sign('envelope', 5)),
  chat: plate(sign('talk', 1)),
  friend: plate(sign('three-friends', 1)),
  redenvelope: plate(sign('envelope', 6)),
  marriage: plate(sign('linked-rings', 7)),
  invite: plate(sign('love-letter', 6)),
  follow: plate(sign('hearts', 6)),
  authenticate: plate(jadeTablet),

  // Shops
  shop: plate(sign('hanging-sign', 5)),
  recharge: plate(ingot),
  firstcharge: plate(sign('present', 6)),
  everycharge: plate(coin),
  morecharge: plate(sign('two-coins', 7)),
  vip: plate(sign('queen-crown', 7)),
  vipcard: plate(sign('imperial-crown', 4)),
  grouppurchase: plate(sign('shaking-hands', 5)),
  giftactivity: plate(sign('basket', 6)),
  zerogift: plate(sign('price-tag', 6)),
  timelimitbag: plate(sign('hourglass', 5)),
  chaozhigift: plate(sign('open-treasure-chest', 7)),
  vitalitygift: plate(sign('sprint', 2)),
  vqchargebag: plate(sign('swap-bag', 6)),
  vqsinglecharge: plate(sign('cash', 2)),

  // Events
  welfare: plate(sign('calendar', 6)),
  sevenlogin: plate(sign('sunrise', 5)),
  sevendaytarget: plate(sign('archery-target', 6)),
  sevenactivity: plate(sign('double-dragon', 7)),
  vitality: plate(sign('power-lightning', 7)),
  allactivity: plate(sign('drum', 6)),
  vqfestival: plate(sign('asian-lantern', 6)),
  treasurehunt: plate(sign('compass', 7)),
  tianjige: plate(sign('crystal-ball', 4)),
  moneytree: plate(moneyTree),
  checkerboard: plate(sign('rolling-dices', 1)),
  lotteryticket: plate(sign('ticket', 5)),
  growfund: plate(sign('sprout', 2)),
  uprank: plate(sign('laurels-trophy', 7)),
  lunxun: plate(sign('stopwatch', 3)),
  bianqiang: plate(risingSword),
  setting: plate(sign('cog', 1)),
} satisfies Record<string, IconPainter>;

export type MenuPicture = keyof typeof menu;
