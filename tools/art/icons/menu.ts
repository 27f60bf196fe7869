import { badge, bust, rideable } from './badge';
import { coin, ingot, moneyTree } from './money';
import { colour, type IconPainter } from './painters';
import { brocadePouch, jadeTablet, risingSword, sectGate } from './signs';
import { chest, openChest } from './things/chests';
import { crown } from './things/crowns';
import { BLUE, GOLD, GREEN, JADE, ORANGE, PAPER, PEARL, PINK, RED, VIOLET } from './things/dyes';
import {
  anvil,
  bubbles,
  cog,
  crossedSwords,
  cup,
  heart,
  heartOfTwo,
  letter,
  pagoda,
  redPacket,
  ribbon,
  shield,
  smallHeart,
  swordAndBolt,
  treasureMap,
  wax,
} from './things/emblems';
import {
  basket,
  bolt,
  calendar,
  coinHeap,
  crownCard,
  drum,
  freeTag,
  giftBox,
  hourglass,
  luckyBag,
  paperLantern,
  podium,
  sprout,
  stall,
  sunrise,
  target,
} from './things/festive';
import { lookRobes, lookWeapons } from './things/looks';
import { crystals, flag, star, yinyang } from './things/materials';
import { gourd } from './things/medicine';
import { book, edict, honour, lots, luckyCard, scroll, statue } from './things/papers';
import { rune } from './things/runes';

/** Icons of the main screen's menus, one a line: `p/main/NAME.png`. */
export const menu = {
  // Menus for the hero's growth and equipment
  hero: bust('growth', 'hero_01'),
  heroine: bust('growth', 'hero_02'),
  bag: badge('growth', brocadePouch),
  equip: badge('growth', anvil),
  skill: badge('growth', book(BLUE, GOLD)),
  pet: bust('growth', 'pet_01'),
  mount: badge('growth', rideable('mount_06')),
  lingchong: bust('growth', 'spirit_05'),
  fabao: badge('growth', gourd(VIOLET)),
  fashion: badge('growth', lookRobes[0]!),
  huanwu: badge('growth', lookWeapons[3]!),
  shengti: badge('growth', statue),
  godrune: badge('growth', rune('bolt', 5)),
  godbook: badge('growth', edict),
  shenshu: badge('growth', yinyang),
  title: badge('growth', ribbon),
  master: badge('growth', shield(BLUE)),
  godequips: badge('growth', crown('divine')),
  fazhen: badge('growth', star(JADE, GOLD, 8)),
  attributes: badge('growth', scroll),
  joint: swordAndBolt,

  // Menus for fights
  boss: bust('fight', 'boss_06'),
  customs: badge('fight', flag),
  tower: badge('fight', pagoda(JADE, PEARL)),
  challengefuben: badge('fight', crossedSwords),
  fubenmaterials: badge('fight', crystals(BLUE)),
  wanshazhen: bust('fight', 'boss_03'),
  arena: badge('fight', honour),
  adventure: badge('fight', treasureMap),
  campboss: bust('fight', 'boss_07'),
  campfuben: badge('fight', pagoda(VIOLET, BLUE)),
  campbattle: bust('fight', 'robe_03_0', 'robe_01_1'),

  // Menus for contact with other players
  camp: badge('company', sectGate),
  rank: badge('company', cup),
  mail: badge('company', letter(PAPER, wax)),
  chat: badge('company', bubbles),
  friend: bust('company', 'hero_01', 'hero_02'),
  redenvelope: badge('company', redPacket),
  marriage: badge('company', heartOfTwo),
  invite: badge('company', letter(PINK, smallHeart)),
  follow: badge('company', heart),
  authenticate: badge('company', jadeTablet),

  // Menus for shops
  shop: badge('shop', stall),
  recharge: badge('shop', ingot),
  firstcharge: badge('shop', giftBox(RED, GOLD)),
  everycharge: badge('shop', coin),
  morecharge: badge('shop', coinHeap),
  vip: badge('shop', crown('gold')),
  vipcard: badge('shop', crownCard),
  grouppurchase: badge('shop', basket),
  giftactivity: badge('shop', giftBox(VIOLET, ORANGE)),
  zerogift: badge('shop', freeTag),
  timelimitbag: badge('shop', hourglass),
  chaozhigift: badge('shop', chest(6)),
  vitalitygift: badge('shop', giftBox(GREEN, PEARL)),
  vqchargebag: badge('shop', luckyBag(GOLD)),
  vqsinglecharge: badge('shop', luckyBag(BLUE)),

  // Menus for events
  welfare: badge('event', calendar),
  sevenlogin: badge('event', sunrise),
  sevendaytarget: badge('event', target),
  sevenactivity: badge('event', colour('party-popper')),
  vitality: badge('event', bolt),
  allactivity: badge('event', drum),
  vqfestival: badge('event', paperLantern),
  treasurehunt: badge('event', colour('compass')),
  tianjige: badge('event', lots),
  moneytree: badge('event', moneyTree),
  checkerboard: badge('event', colour('game-die')),
  lotteryticket: badge('event', luckyCard),
  growfund: badge('event', sprout),
  uprank: badge('event', podium),
  lunxun: badge('event', colour('stopwatch')),
  bianqiang: badge('event', risingSword),
  events: badge('event', giftBox(ORANGE, PEARL)),
  more: badge('growth', openChest),
  setting: badge('company', cog),
} satisfies Record<string, IconPainter>;

export type MenuPicture = keyof typeof menu;
