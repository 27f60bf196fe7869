import { rideable } from '../../icons/badge';
import { items } from '../../icons/items';
import { type MenuPicture, menu } from '../../icons/menu';
import { lookWeapons } from '../../icons/things/looks';
import type { ArtJob } from '../../job';
import { drawing, drawings, place, scene, withCast } from '../pictureJobs';
import { paintArch } from '../places/arch';
import { heaps, paintHeap } from '../places/heaps';
import { paintHeaven } from '../places/heaven';
import { type Banner, banner, paintBanner } from '../ui/banner';
import { paintBadge } from '../ui/emblems';
import { counters, paintCounter } from './counters';
import { paintDie } from './dice';
import { fairs, paintFair } from './fair';
import { festivalHelp, paintHelp } from './festivalHelp';
import { paintHeavens, paintResultSky, starRings } from './heavens';
import { lotusFlower, lotusLeaf, paintLake } from './lake';
import { loginGifts } from './loginGifts';
import { paintGuest, paintPodium } from './podium';
import { type Poster, paintPoster } from './poster';
import { paintCard, privilegeCards } from './privilegeCards';
import { paintSunrise, sunrises } from './sunrise';
import { paintTabPicture } from './tabPictures';
import { paintCoinRing, paintTreasureBowl, paintWheel, paintWheelLight } from './wheel';

const dice = Object.fromEntries([
  ...[1, 2, 3, 4, 5, 6].map((face) => [`static${face}`, () => paintDie(300, face)]),
  ...[1, 2, 3, 4, 5].map((step) => [
    `shaking${step}`,
    () => paintDie(300, step, step * 1.3, -0.3 - step * 0.5, step * 0.9),
  ]),
]);

/**
 * Posters of the races. The keys are the upgrades in which players compete, such as pets. `races` are those of the
 * opening week, `laterRaces` those after it.
 */
const races: Readonly<Record<string, Poster>> = {
  strengthen: { mood: 'dawn', actor: 'robe_03_0', word: '强化', place: 'forge' },
  pet: { mood: 'snow', actor: 'pet_02', word: '红颜', place: 'grove' },
  gem: { mood: 'day', actor: 'robe_07_1', word: '宝石', place: 'gems' },
  mount: { mood: 'day', actor: 'pet_04', word: '坐骑', place: 'stable' },
  star: { mood: 'night', actor: 'robe_05_0', word: '升星', place: 'stars' },
  body: { mood: 'fire', actor: 'robe_01_0', word: '圣体', place: 'duel' },
  meridian: { mood: 'dawn', actor: 'robe_08_1', word: '经脉', place: 'bamboo' },
};
const laterRaces: Readonly<Record<string, Poster>> = {
  spirit: { mood: 'snow', actor: 'pet_01', word: '灵宠', place: 'mushrooms' },
  rune: { mood: 'night', actor: 'robe_09_0', word: '神纹', place: 'stars' },
  god: { mood: 'fire', actor: 'boss_06', word: '神装', place: 'lair' },
  godBook: { mood: 'dawn', actor: 'robe_04_1', word: '天书', place: 'library' },
  mountSkin: { mood: 'day', actor: 'pet_03', word: '神骑', place: 'harbour' },
  petLook: { mood: 'snow', actor: 'pet_05', word: '幻化', place: 'ice' },
};
/** Banners of screens that sell something or reward top-ups. */
const offers: Readonly<Record<string, Banner>> = {
  'p/allactivity/chaozhilibao.jpg': banner('day', ['pet_04'], '特卖', 'market'),
  'p/allactivity/vq_single_charge.jpg': banner('dusk', ['robe_05_1'], '', 'vault'),
  'p/allactivity/sale1.png': banner('dawn', ['pet_01'], '', 'grove'),
  'p/allactivity/sale2.png': banner('day', ['robe_04_1'], '', 'harbour'),
  'p/allactivity/sale3.png': banner('fire', ['robe_01_0'], '', 'forge'),
  'p/grouppurchase/crowd.jpg': banner('dusk', ['robe_03_0', 'robe_07_1'], '', 'market'),
  'p/timelimitbag/bg.png': banner('night', ['pet_02'], '', 'stars'),
  'p/fund/bg1.jpg': banner('dawn', ['robe_03_0'], '', 'palace'),
  'p/fund/bg2.jpg': banner('day', ['robe_07_1'], '', 'harbour'),
  'p/fund/bg3.jpg': banner('night', ['robe_09_0'], '', 'swords'),
  'p/dailycharge/bg.png': banner('fire', [], '', 'vault'),
  'p/welfare/bg.png': banner('day', []),
  'p/vitalitygift/bg.png': banner('snow', ['robe_08_1'], '好礼', 'ice'),
};
const offerNames: Readonly<Record<string, [MenuPicture, string]>> = {
  'p/allactivity/tab1.png': ['recharge', '累充'],
  'p/allactivity/tab2.png': ['morecharge', '累充'],
  'p/allactivity/tab3.png': ['challengefuben', '斩妖'],
  'p/allactivity/tab4.png': ['boss', '首领'],
  'p/allactivity/tab5.png': ['allactivity', '转盘'],
  'p/allactivity/tab46.png': ['fubenmaterials', '秘境'],
  'p/allactivity/tab47.png': ['treasurehunt', '寻宝'],
  'p/allactivity/tab48.png': ['everycharge', '消费'],
  'p/allactivity/tab49.png': ['shop', '兑换'],
  'p/allactivity/gift1.png': ['chaozhigift', '宝箱'],
  'p/allactivity/gift2.png': ['equip', '材料'],
  'p/allactivity/gift3.png': ['giftactivity', '限量'],
  'p/fund/icon1.png': ['hero', '等级'],
  'p/fund/icon2.png': ['sevenlogin', '登录'],
  'p/fund/icon3.png': ['customs', '关卡'],
  'p/morecharge/title6.png': ['everycharge', '日充6元'],
  'p/morecharge/title30.png': ['morecharge', '日充30元'],
  'p/morecharge/title98.png': ['recharge', '日充98元'],
};
const bagPictures = { bag1: items.gift, bag2: items.chest7 };
const giftChests = { gift1_big: items.chest3, gift2_big: items.chest5, gift3_big: items.chest7 };
/** The mount and the weapon among the rewards for large first top-ups. */
const firstGifts = { mount: rideable('mount_06', 4), weapon: lookWeapons[3]! };
/** Pictures in the centre of the screens where players draw lots. */
const drawSigns = {
  treasurehunt: menu.treasurehunt,
  tianjige: menu.tianjige,
  moneytree: menu.moneytree,
  checkerboard: menu.checkerboard,
};
/** Posters of the daily races. */
const dailyRaces: Readonly<Record<string, Poster>> = {
  hunt: { mood: 'day', actor: 'robe_05_0', word: '猎妖', place: 'camp' },
  bosses: { mood: 'fire', actor: 'boss_06', word: '伏魔', place: 'lair' },
  smelting: { mood: 'dawn', actor: 'robe_03_0', word: '熔炼', place: 'forge' },
  dungeons: { mood: 'night', actor: 'robe_08_1', word: '探秘', place: 'ruins' },
  duels: { mood: 'dawn', actor: 'robe_01_0', word: '论剑', place: 'duel' },
  feeding: { mood: 'snow', actor: 'pet_05', word: '驭灵', place: 'library' },
  spending: { mood: 'day', actor: 'pet_04', word: '豪掷', place: 'vault' },
};
/** Banners at the top of event screens: a festival and the figure in front of it. */
const guests = {
  'a/20201022/title_gift.jpg': ['blood', 'pet_02'],
  'a/20201022/title_target.jpg': ['blood', 'boss_06'],
  'p/allactivity/hunt.jpg': ['blood', 'boss_09'],
  'p/allactivity/tiers.jpg': ['newYear', 'robe_05_1'],
  'p/allactivity/exchange.jpg': ['newYear', 'pet_01'],
} as const;
const heapPictures = (prefix: string, from = 0, to = heaps.length) =>
  Object.fromEntries(
    heaps
      .slice(from, to)
      .map((heap, index) => [`${prefix}${index}`, (size: number) => paintHeap(heap, size)]),
  );
/** Size in pixels of the pictures with heaps of gold, twice as large as on the screen */
const HEAP = 300;
const victors = ['robe_05_1', 'robe_03_0', 'robe_07_1'] as const;

function title(path: string, race: Poster): ArtJob {
  const { mood, actor, word, place } = race;
  const paint = () => paintBanner(banner(mood, [actor], word, place));
  return withCast(scene(path, 'ui/banner', paint), race, [actor]);
}

export const eventPictures: ArtJob[] = [
  place('p/recharge/bg.jpg', 'treasury'),
  ...drawings('p/recharge', 'places/heaps', heapPictures('heap'), HEAP),
  scene('p/firstcharge/bg.png', 'places/arch', () => paintArch('dusk')),
  ...drawings('p/firstcharge', 'places/heaps', heapPictures('btn_', 2, 6), HEAP),
  ...drawings('p/firstcharge', '../icons/menu', firstGifts, 520),
  place('p/vip/bg.jpg', 'hall'),
  drawing('p/vip/badge.png', 'ui/emblems', () => paintBadge('#7d2418')),
  place('p/vipcard/bg.jpg', 'festival'),
  ...privilegeCards.flatMap((card, index) =>
    Object.entries({ card: 1, minicard: 0.3 }).map(([name, size]) => ({
      ...drawing(`p/vipcard/${name}${index}.png`, 'events/privilegeCards', () =>
        paintCard(card, size),
      ),
      definition: [card, size],
    })),
  ),
  place('p/moneytree/moenytreeBg.jpg', 'grotto'),
  place('p/welfare/hall.jpg', 'giftHall'),
  place('p/allactivity/letou.jpg', 'lottery'),
  scene('p/vitality/heaven.jpg', 'places/heaven', () => paintHeaven('天门')),
  ...Object.entries({ bg_02: sunrises.evening, bg_03: sunrises.moonrise }).map(
    ([name, sunrise]) => ({
      ...scene(`p/vitality/${name}.jpg`, 'events/sunrise', () => paintSunrise(sunrise)),
      definition: sunrise,
    }),
  ),
  ...Object.entries(counters).map(([name, counter]) =>
    withCast(
      scene(`p/shop/${name}.jpg`, 'events/counters', () => paintCounter(counter)),
      counter,
      [counter.keeper],
    ),
  ),
  ...Object.entries(offers).map(([path, offer]) =>
    withCast(
      scene(path, 'ui/banner', () => paintBanner(offer)),
      offer,
      offer.actors.map(({ name }) => name),
    ),
  ),
  ...Object.entries(offerNames).map(([path, [icon, name]]) =>
    drawing(path, 'events/tabPictures', () => paintTabPicture(icon, name)),
  ),
  place('p/morecharge/bg.jpg', 'orchard'),
  drawing('p/dailycharge/chest.png', 'places/heaps', () => paintHeap(heaps[4]!, 460)),
  ...drawings('p/zerogift', '../icons/items', giftChests, 580),
  ...drawings('p/timelimitbag', '../icons/items', bagPictures, 400),

  ...drawings('p/draw', '../icons/menu', drawSigns, 260),
  scene('p/sevenlogin/bg.jpg', 'events/sunrise', () => paintSunrise(sunrises.morning)),
  ...drawings('p/sevenlogin', '../icons/items', loginGifts, 640),
  scene('p/tianjige/bg.jpg', 'events/heavens', paintHeavens),
  scene('p/tianjige/bg_1.png', 'events/heavens', paintResultSky),
  ...drawings('p/tianjige', 'events/heavens', starRings, 720),
  scene('p/checkerboard/checkerboardBg.png', 'events/lake', paintLake),
  ...drawings('p/checkerboard', 'events/lake', { leaf: lotusLeaf, flower: lotusFlower }, 176),
  ...drawings('p/checkerboard', 'events/dice', dice),
  scene('p/allactivity/coin.png', 'events/wheel', () => paintCoinRing(1000)),
  drawing('p/allactivity/bowl.png', 'events/wheel', () => paintTreasureBowl(480)),
  scene('p/allactivity/wheelBg.jpg', 'events/fair', () => paintFair(fairs.newYear)),
  scene('p/allactivity/wheel.png', 'events/wheel', () => paintWheel(1000, 10)),
  drawing('p/allactivity/light.png', 'events/wheel', () => paintWheelLight(1000, 10)),
  withCast(
    scene('p/brevload/opening.png', 'events/podium', () => paintPodium(fairs.newYear, victors)),
    victors,
    victors,
  ),
  ...Object.entries(festivalHelp).map(([name, lines]) => ({
    ...drawing(`a/20201022/${name}.png`, 'events/festivalHelp', () => paintHelp(lines)),
    definition: lines,
  })),
  scene('a/20201022/bg_boss.png', 'events/fair', () => paintFair(fairs.blood)),
  ...Object.entries(guests).map(([path, [fair, guest]]) =>
    withCast(
      scene(path, 'events/podium', () => paintGuest(fairs[fair], guest)),
      guest,
      [guest],
    ),
  ),
  ...Object.entries(races).map(([name, race]) =>
    withCast(
      scene(`p/brevload/${name}.png`, 'events/poster', () => paintPoster(race)),
      race,
      [race.actor],
    ),
  ),
  ...Object.entries({ ...races, ...laterRaces }).map(([name, race]) =>
    title(`p/brevload/title_${name}.png`, race),
  ),
  ...Object.entries(dailyRaces).map(([name, race]) => title(`p/dailyadvanced/${name}.png`, race)),
];
