import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from '../../common/canvas';
import { lanternPole, stoneLantern } from '../../maps/props/buildings';
import {
  anvil,
  crystals,
  furnace,
  hay,
  nest,
  scrollShelf,
  stall,
  teaTable,
  weaponRack,
} from '../../maps/props/furniture';
import {
  banner,
  brazier,
  campfire,
  groundedSword,
  incenseBurner,
  stele,
  wishingTree,
} from '../../maps/props/landmarks';
import { column, moonGate } from '../../maps/props/relics';
import { BLOSSOM, bamboo, broadTree, bush, JADE } from '../../maps/props/trees';
import { iceSpire, mushrooms } from '../../maps/props/wonders';
import { guest } from '../speakers';
import { hoard, moneyTree } from './heaps';
import { FEET, paintRoom, type Room } from './room';

/**
 * Rooms that are the backgrounds of screens. The place in the centre is free for a figure. `things` are the objects
 * around it: their distances from the figure, and their scale.
 */
const places = {
  /** Background of the screen for forging equipment. */
  smithy: () => ({
    wall: '#5c4252',
    wood: '#7a3a30',
    floor: '#6a5058',
    light: '#ff9a3a',
    things: [
      [0, -84, furnace(), 0.98],
      [-254, -78, weaponRack(), 0.94],
      [254, -78, weaponRack(), 0.94],
      [-206, 34, anvil(), 1],
      [214, 40, brazier(), 1.2],
    ],
  }),
  /** Background of the screen for skills. */
  library: () => ({
    mood: 'night',
    opening: 'moon',
    wall: '#2f4a5e',
    wood: '#7a3034',
    floor: '#7a4a3c',
    light: '#ffd88a',
    carpet: '#2f6f8a',
    things: [
      [-254, -86, scrollShelf(150, 410, 7, 2), 1],
      [254, -86, scrollShelf(150, 410, 7, 5), 1],
      [-236, 30, incenseBurner(), 0.55],
      [236, 30, incenseBurner(), 0.55],
    ],
  }),
  /** Background of the screen for companions. */
  den: () => ({
    mood: 'dawn',
    opening: 'cave',
    wall: '#5a5f8a',
    floor: '#6f9a6a',
    light: '#ffe6b0',
    things: [
      [0, 40, nest('#e888ab'), 1],
      [-250, -40, crystals('#5ad0e8', 2), 1.15],
      [250, -44, crystals('#c78af0', 5), 1.15],
      [-286, 34, bush(JADE, 3, '#ffd3e0'), 1],
      [290, 38, bush(JADE, 5, '#fff0b0'), 1],
    ],
  }),
  /** Background of the screen for mounts, while it shows a four-legged animal. */
  stable: () => ({
    mood: 'day',
    opening: 'gate',
    wall: '#c99a6a',
    wood: '#8f5a34',
    floor: '#d0a468',
    light: '#fff0c0',
    things: [
      [-236, -78, stall(190), 1],
      [236, -78, stall(190), 1],
      [-248, -8, hay(200, 2), 1],
      [252, -2, hay(180, 4), 1],
    ],
  }),
  /** Background of the screen for top-ups. */
  treasury: async () => ({
    wall: '#8a3230',
    wood: '#a8442c',
    floor: '#8a4a34',
    light: '#ffd24a',
    drapes: '#b8302e',
    things: [
      [0, -70, await hoard(400, { ingots: 40, coins: 60, gems: 14, chests: 3 }), 1],
      [-230, -20, await hoard(260, { ingots: 22, coins: 30, gems: 6, chests: 1 }), 1],
      [230, -20, await hoard(260, { ingots: 22, coins: 30, gems: 6, chests: 1 }), 1],
    ],
  }),
  /** Background of the screen for VIP levels. */
  hall: async () => ({
    mood: 'dusk',
    opening: 'moon',
    wall: '#33407a',
    wood: '#8a2a34',
    floor: '#5a3a58',
    light: '#ffd88a',
    carpet: '#b8302e',
    drapes: '#b8302e',
    things: [
      [-226, -30, await hoard(170, { ingots: 12, coins: 16, gems: 5 }), 1],
      [226, -30, await hoard(170, { ingots: 12, coins: 16, gems: 5 }), 1],
      [-236, 54, brazier(), 1.2],
      [236, 54, brazier(), 1.2],
    ],
  }),
  /** Background of the screen for privilege cards. */
  festival: () => ({
    mood: 'night',
    opening: 'gate',
    wall: '#4a3a8a',
    wood: '#7a2f5a',
    floor: '#5a4a9a',
    light: '#ffb8d8',
    carpet: '#6a3fa8',
    things: [
      [-262, -60, broadTree(BLOSSOM, 5), 1.2],
      [262, -60, broadTree(BLOSSOM, 15), 1.2],
      [-232, 40, stoneLantern(), 1.1],
      [232, 40, stoneLantern(), 1.1],
    ],
  }),
  /** Background of the screen for the money tree. */
  grotto: async () => ({
    mood: 'dusk',
    opening: 'cave',
    wall: '#54508c',
    floor: '#5f9a6a',
    light: '#ffe08a',
    things: [
      [0, 0, await moneyTree(), 0.98],
      [0, 44, await hoard(230, { ingots: 16, coins: 26, gems: 5 }), 1],
      [-196, 40, await hoard(190, { ingots: 14, coins: 20 }), 1],
      [200, 44, await hoard(190, { ingots: 14, coins: 20 }), 1],
      [-290, -40, crystals('#f0b85a', 2), 0.9],
      [290, -44, crystals('#f0b85a', 5), 0.9],
    ],
  }),
  /** Background of the screen for welfare gifts. */
  giftHall: async () => ({
    mood: 'day',
    opening: 'moon',
    wall: '#c98a52',
    wood: '#7a3a22',
    floor: '#b0764a',
    light: '#fff0c0',
    carpet: '#2f9a86',
    drapes: '#2f9a86',
    things: [
      [-262, -60, broadTree(BLOSSOM, 5), 0.8],
      [262, -60, broadTree(BLOSSOM, 15), 0.8],
      [-226, 44, await hoard(150, { ingots: 6, coins: 14, gems: 3, chests: 1 }), 1],
      [226, 44, await hoard(150, { ingots: 6, coins: 14, gems: 3, chests: 1 }), 1],
    ],
  }),
  /** Background of the screen for the lottery. */
  lottery: () => ({
    wall: '#a8241f',
    wood: '#8a1a1c',
    floor: '#8a2a1c',
    light: '#ffd24a',
    carpet: '#c22a24',
    word: '福',
    things: [
      [-236, 40, brazier(), 1.2],
      [236, 40, brazier(), 1.2],
    ],
  }),
  /** Background of the screen for spirit pets. */
  spiritGrove: () => ({
    mood: 'night',
    opening: 'cave',
    wall: '#4a3a78',
    floor: '#6a5aa0',
    light: '#d8b8ff',
    things: [
      [-250, -56, mushrooms('#e05ac0'), 1],
      [250, -56, mushrooms('#5a8af0', 3), 1],
      [-290, 40, mushrooms('#5ac8b0', 5), 0.6],
      [292, 44, mushrooms('#e05ac0', 7), 0.55],
    ],
  }),
  /** Background of the screen for holy bodies. */
  bathHall: () => ({
    mood: 'snow',
    opening: 'moon',
    wall: '#3a7a8a',
    wood: '#2f5a6a',
    floor: '#4f9aa0',
    light: '#c8fff0',
    carpet: '#2f8a98',
    things: [
      [-256, -70, iceSpire(), 0.8],
      [256, -70, iceSpire(), 0.8],
      [-232, 40, incenseBurner(), 0.6],
      [232, 40, incenseBurner(), 0.6],
    ],
  }),
  /** Background of the screen for divine arts. */
  shrine: () => ({
    mood: 'dusk',
    opening: 'gate',
    wall: '#8a6a3a',
    wood: '#a8702a',
    floor: '#a88450',
    light: '#fff0a8',
    carpet: '#c89a3a',
    word: '神',
    things: [
      [-256, -66, column(250, '#f0d8a0'), 1],
      [256, -66, column(250, '#f0d8a0'), 1],
      [-210, 44, stele('天书'), 0.9],
      [210, 44, stele('神谕'), 0.9],
    ],
  }),
  /** Background of the screen for god equipment. */
  armoury: () => ({
    wall: '#4a4668',
    wood: '#8a5a2a',
    floor: '#5f5a78',
    light: '#ffe08a',
    carpet: '#3a4a8a',
    drapes: '#3a4a8a',
    things: [
      [-250, -70, weaponRack(), 1.05],
      [250, -70, weaponRack(), 1.05],
      [-240, 46, crystals('#f0b85a', 2), 0.8],
      [240, 46, crystals('#f0b85a', 5), 0.8],
    ],
  }),
  /** Background of the screen for weapon skins. */
  swordTomb: () => ({
    mood: 'fire',
    opening: 'cave',
    wall: '#6a3a40',
    floor: '#8a5048',
    light: '#ffb07a',
    things: [
      [-256, -60, groundedSword(0.14, '#d8322f', 2.4), 1],
      [256, -60, groundedSword(-0.14, '#4aa0d8', 2.4), 1],
      [-170, -74, groundedSword(-0.1, '#f0c04a', 1.5), 1],
      [170, -74, groundedSword(0.1, '#f0c04a', 1.5), 1],
      [-270, 48, groundedSword(-0.2, '#4aa0d8', 1.4), 1],
      [270, 48, groundedSword(0.2, '#d8322f', 1.4), 1],
    ],
  }),
  /** Background of the screen for robes. */
  wardrobe: () => ({
    mood: 'dawn',
    opening: 'moon',
    wall: '#c87a94',
    wood: '#a04a68',
    floor: '#d89aa8',
    light: '#fff0e0',
    carpet: '#e888ab',
    drapes: '#e0708c',
    things: [
      [-256, -66, broadTree(BLOSSOM, 5), 1],
      [256, -66, broadTree(BLOSSOM, 15), 1],
      [-236, 40, lanternPole(), 0.8],
      [236, 40, lanternPole(), 0.8],
    ],
  }),
  /** Background of the screen for meridians. */
  veinCave: () => ({
    mood: 'night',
    opening: 'cave',
    wall: '#1f3a5a',
    floor: '#234a6a',
    light: '#6ad8ff',
    things: [
      [-276, -50, crystals('#5ad0e8', 2), 1],
      [276, -50, crystals('#5ad0e8', 5), 1],
      [-290, 50, crystals('#6a8af0', 3), 0.7],
      [290, 50, crystals('#6a8af0', 7), 0.7],
    ],
  }),
  /** Background of the screen for magic treasures. */
  treasureCave: async () => ({
    mood: 'dusk',
    opening: 'cave',
    wall: '#5a3f78',
    floor: '#7a5a88',
    light: '#ffe0a0',
    things: [
      [-250, -50, moonGate('#6a5ab0', '#8fd8ff'), 0.6],
      [250, -50, moonGate('#6a5ab0', '#ffb8e0'), 0.6],
      [-250, 50, await hoard(150, { ingots: 6, coins: 14, gems: 6 }), 1],
      [250, 50, await hoard(150, { ingots: 6, coins: 14, gems: 6 }), 1],
    ],
  }),
  /** Background of the screen for divine weapons. */
  weaponHall: () => ({
    mood: 'fire',
    opening: 'moon',
    wall: '#6a2a2e',
    wood: '#3f3048',
    floor: '#6a4040',
    light: '#ffb86a',
    word: '武',
    things: [
      [-258, -66, banner('武', '#b8302e'), 1.2],
      [258, -66, banner('武', '#b8302e'), 1.2],
      [-226, 50, groundedSword(0.16, '#f0c04a', 1.6), 1],
      [226, 50, groundedSword(-0.16, '#f0c04a', 1.6), 1],
    ],
  }),
  /** Background of the screen for runes. */
  runeHall: () => ({
    mood: 'night',
    opening: 'moon',
    wall: '#43307a',
    wood: '#6a3f8a',
    floor: '#52408a',
    light: '#d8c8ff',
    carpet: '#6a4ac0',
    word: '纹',
    things: [
      [-262, -66, column(230, '#b8a8e8'), 1],
      [262, -66, column(230, '#b8a8e8'), 1],
      [-236, 50, crystals('#c07af0', 2), 0.8],
      [236, 50, crystals('#6a9af0', 5), 0.8],
    ],
  }),
  /** Background of the screen for rankings. */
  fameHall: async () => ({
    mood: 'day',
    opening: 'gate',
    wall: '#b8802f',
    wood: '#a8322a',
    floor: '#c89a58',
    light: '#fff4b8',
    carpet: '#c8302e',
    word: '榜',
    things: [
      [-262, -66, banner('榜', '#b8302e'), 1.3],
      [262, -66, banner('榜', '#b8302e'), 1.3],
      [-226, 30, await hoard(150, { ingots: 10, coins: 14, gems: 4 }), 1],
      [226, 30, await hoard(150, { ingots: 10, coins: 14, gems: 4 }), 1],
    ],
  }),
  /** Background of the screen for mail. */
  postHouse: async () => ({
    mood: 'dawn',
    opening: 'moon',
    wall: '#4f7a98',
    wood: '#8a4a2c',
    floor: '#a87850',
    light: '#fff0c8',
    word: '信',
    things: [
      [-250, -84, scrollShelf(150, 330, 5, 2), 1],
      [250, -84, scrollShelf(150, 330, 5, 5), 1],
      [-110, -10, teaTable('#8a5a34'), 0.9],
      [20, 10, await guest('pet_05', 130), 1],
      [150, 0, await guest('robe_04_1', 170, true), 1],
    ],
  }),
  /** Background of the screen for the collection of gods. */
  pantheon: () => ({
    mood: 'night',
    opening: 'gate',
    wall: '#2c2f78',
    wood: '#b8862f',
    floor: '#3a3478',
    light: '#b8a8ff',
    drapes: '#5a2a98',
    things: [
      [-262, -66, column(250, '#f0d8a0'), 1],
      [262, -66, column(250, '#f0d8a0'), 1],
      [-236, 46, brazier(), 1.2],
      [236, 46, brazier(), 1.2],
    ],
  }),
  /** Background of the screen for friends. */
  campfire: async () => ({
    mood: 'night',
    opening: 'gate',
    wall: '#3a5a7a',
    wood: '#6a4a34',
    floor: '#5a8a6a',
    light: '#ffd08a',
    word: '友',
    things: [
      [-270, -50, bamboo(3), 0.9],
      [270, -50, bamboo(8), 0.9],
      [-200, -10, await guest('pet_02', 110), 1],
      [-100, 6, await guest('robe_03_0', 140), 1],
      [100, 6, await guest('robe_07_1', 140, true), 1],
      [200, -10, await guest('pet_05', 110, true), 1],
      [0, 30, campfire(), 1.2],
    ],
  }),
  /** Background of the second tower's screen, with a crystal for each of the tower's colours. */
  jewelCave: () => ({
    mood: 'night',
    opening: 'cave',
    wall: '#2f5a6a',
    floor: '#3f7a78',
    light: '#c8ffe8',
    things: [
      [-290, -70, crystals('#ff7a8a', 2), 1.3],
      [290, -70, crystals('#6a9af0', 5), 1.3],
      [-214, -84, crystals('#ffb05a', 5), 0.8],
      [214, -84, crystals('#c07af0', 2), 0.8],
      [-250, 40, crystals('#ffe06a', 3), 0.9],
      [252, 40, crystals('#6ae0a0', 7), 0.9],
    ],
  }),
  /** Background of the screen for the camp's bosses. */
  campHall: () => ({
    mood: 'day',
    opening: 'gate',
    wall: '#3f6a58',
    wood: '#6a4a2a',
    floor: '#8a7850',
    light: '#fff0b8',
    carpet: '#2f7a5a',
    word: '宗',
    things: [
      [-262, -66, banner('宗', '#2f7a9a'), 1.2],
      [262, -66, banner('宗', '#b83a2e'), 1.2],
      [-232, 50, brazier(), 1.2],
      [232, 50, brazier(), 1.2],
    ],
  }),
  /** Background of the screen for top-ups on several days. */
  orchard: () => ({
    mood: 'day',
    opening: 'gate',
    wall: '#5a9a5a',
    wood: '#8a5a34',
    floor: '#8fb870',
    light: '#fff4c8',
    carpet: '#e0a83a',
    word: '礼',
    things: [
      [-256, -60, wishingTree(), 0.72],
      [256, -60, wishingTree(), 0.72],
      [-236, 44, bush(JADE, 3, '#ffd3e0'), 1.1],
      [236, 44, bush(JADE, 5, '#fff0b0'), 1.1],
    ],
  }),
  /** Background of the screen for the chat. */
  teaHouse: async () => ({
    mood: 'dusk',
    opening: 'moon',
    wall: '#9a6248',
    wood: '#7a4436',
    floor: '#9a6048',
    light: '#ffd88a',
    word: '茶',
    things: [
      [-180, 0, await guest('NA10', 250), 1],
      [180, 0, await guest('NA11', 250, true), 1],
      [0, 30, teaTable('#7a4436'), 0.9],
    ],
  }),
  /** Background of the screen for married couples. */
  home: async () => ({
    mood: 'night',
    opening: 'moon',
    wall: '#8c3a40',
    wood: '#a8322f',
    floor: '#8a4a48',
    light: '#ffc8a0',
    carpet: '#b8302e',
    word: '喜',
    things: [
      [-262, -66, bamboo(3), 1],
      [262, -66, bamboo(8), 1],
      [0, -60, teaTable('#8c3a40'), 1],
      [-130, 16, await guest('groom', 330), 1],
      [130, 16, await guest('bride', 330, true), 1],
    ],
  }),
} satisfies Record<string, () => Room | Promise<Room>>;

export type PlaceName = keyof typeof places;

export const placeNames = Object.keys(places) as PlaceName[];

export const paintPlace = async (name: PlaceName): Promise<Canvas> =>
  paintRoom(await places[name]());

/** Paints the part of a room around the figure's position, for the top of a screen. */
export async function paintPlaceAt(name: PlaceName, height: number): Promise<Canvas> {
  const whole = await paintPlace(name);
  const top = FEET + 70 - height;
  return paintCanvas(whole.width, height, (context) => context.drawImage(whole, 0, -top));
}

/** Paints a room that is wide enough for tablets. Its additional sides mirror the edges of the usual picture. */
export async function paintWidePlace(name: PlaceName, width: number): Promise<Canvas> {
  const whole = await paintPlace(name);
  const side = (width - whole.width) / 2;
  return paintCanvas(width, whole.height, (context) => {
    context.drawImage(whole, side, 0);
    for (const edge of [side, width - side]) {
      context.save();
      context.beginPath();
      context.rect(edge === side ? 0 : edge, 0, side, whole.height);
      context.clip();
      context.translate(2 * edge, 0);
      context.scale(-1, 1);
      context.drawImage(whole, side, 0);
      context.restore();
    }
  });
}
