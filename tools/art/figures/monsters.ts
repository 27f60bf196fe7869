import { Cell } from '../common/Cell';
import { lordActions, monsterActions } from './actions';
import { Beast } from './beast/Beast';
import type { BeastLook } from './beast/BeastLook';
import { coats } from './beast/coats';
import { cubs } from './beast/cubs';
import { fox } from './beast/fox';
import { panda } from './beast/panda';
import { panther, snowFox, whiteTiger } from './beast/pets';
import { tiger } from './beast/tiger';
import { wolf } from './beast/wolf';
import { yearBeasts } from './beast/yearBeast';
import { Creature, type CreatureLook } from './Creature';
import { phoenix } from './creatures';
import { Demon } from './demon/Demon';
import type { DemonLook } from './demon/DemonLook';
import {
  fallenSpirit,
  fireImp,
  flameLord,
  frostImp,
  ghostImp,
  ghostMother,
  imp,
  sandEmperor,
  sandImp,
  thunderImp,
} from './demon/demons';
import { Golem, type GolemLook, iceGiant, lavaGiant, mountainGiant } from './Golem';
import { ArmedHero } from './hero/ArmedHero';
import { moonlight, sunset } from './hero/companions';
import { azure, type Look, man, rose, woman } from './hero/Look';
import { inky } from './hero/robes';
import { boneSerpent, Serpent, type SerpentLook, thunderDragon } from './Serpent';
import type { UnitPlan } from './unitJobs';

/** What a monster or pet is on the map; a new one is one more line. */
export const monsters: UnitPlan[] = [
  demon('monster_13', imp, 0.95),
  beast('monster_16', tiger, 1.3),
  beast('monster_24', wolf, 1.2),

  // The same kinds in other lands
  demon('monster_13_ghost', ghostImp, 0.95),
  demon('monster_13_fire', fireImp, 0.95),
  demon('monster_13_frost', frostImp, 0.95),
  demon('monster_13_sand', sandImp, 0.95),
  demon('monster_13_thunder', thunderImp, 0.95),
  ...Object.entries(coats).flatMap(([land, coat]) => [
    beast(`monster_16_${land}`, { ...tiger, ...coat }, 1.3),
    beast(`monster_24_${land}`, { ...wolf, ...coat }, 1.2),
  ]),

  // Lords
  beast('boss_01', { ...wolf, ...coats.ghost, stance: 'crouching' }, 2),
  beast('boss_02', { ...tiger, ...coats.frost, stance: 'rampant' }, 2),
  demon('boss_03', ghostMother, 1.5),
  golem('boss_04', lavaGiant, 1.5),
  beast('boss_05', { ...wolf, ...coats.frost, stance: 'rampant' }, 2),
  demon('boss_06', flameLord, 1.6),
  serpent('boss_07', thunderDragon, 1.5),
  serpent('boss_08', boneSerpent, 1.5),
  demon('boss_09', fallenSpirit, 1.5),
  demon('boss_10', sandEmperor, 1.5),
  golem('boss_11', mountainGiant, 1.5),
  golem('boss_12', iceGiant, 1.5),
  ...yearBeasts.map((look, index) => beast(`boss_${13 + index}`, look, 2)),

  beast('pet_01', fox, 1.05),
  beast('pet_02', panda, 1.05),
  creature('pet_03', phoenix, 1),
  beast('pet_04', whiteTiger, 1.05),
  beast('pet_05', snowFox, 1.05),
  beast('pet_06', panther, 1.05),
  armed('pet_07', moonlight, woman),
  armed('pet_08', sunset, woman),

  ...cubs.map((look, index) => beast(`spirit_0${index + 1}`, look, 0.65)),

  // The hero of old
  armed('hero_01', azure),
  armed('hero_02', rose, woman),
  // What a hero fights in its trials
  armed('shadow_01', { ...azure, ...inky }),
].map((plan) => ({
  ...plan,
  actions: plan.name.startsWith('boss') ? lordActions : monsterActions,
}));

type MonsterPlan = Omit<UnitPlan, 'actions'>;

function beast(name: string, look: BeastLook, zoom: number): MonsterPlan {
  // A mane stands out on all sides, and a lord leaps far.
  const room =
    look.mane || look.stance ? { side: 135, up: 135, down: 80 } : { side: 110, up: 110, down: 70 };
  return {
    name,
    zoom,
    screenZoom: 2.8,
    front: 1,
    colour: look.fur[1],
    create: (size) => new Beast(new Cell(room, size), look),
    sources: ['figures/beast/Beast.ts'],
    definition: look,
  };
}

function golem(name: string, look: GolemLook, zoom: number): MonsterPlan {
  return {
    name,
    zoom,
    screenZoom: 1.9,
    front: 0,
    colour: look.rock[1],
    create: (size) => new Golem(new Cell({ side: 110, up: 150, down: 70 }, size), look),
    sources: ['figures/Golem.ts'],
    definition: look,
  };
}

function serpent(name: string, look: SerpentLook, zoom: number): MonsterPlan {
  return {
    name,
    zoom,
    screenZoom: 1.9,
    front: 1,
    colour: look.fur[1],
    create: (size) => new Serpent(new Cell({ side: 110, up: 160, down: 70 }, size), look),
    sources: ['figures/Serpent.ts'],
    definition: look,
  };
}

function demon(name: string, look: DemonLook, zoom: number): MonsterPlan {
  return {
    name,
    zoom,
    screenZoom: 1.8,
    front: 0,
    colour: look.robe[1],
    create: (size) => new Demon(new Cell({ side: 135, up: 190, down: 60 }, size), look),
    sources: ['figures/demon/Demon.ts'],
    definition: look,
  };
}

function armed(name: string, look: Look, build = man): MonsterPlan {
  return {
    name,
    zoom: 1,
    screenZoom: 2,
    front: 0,
    colour: look.robe[1],
    create: (size) => new ArmedHero(new Cell({ side: 130, up: 175, down: 75 }, size), build, look),
    sources: ['figures/hero/ArmedHero.ts'],
    definition: look,
  };
}

function creature(name: string, look: CreatureLook, zoom: number): MonsterPlan {
  return {
    name,
    zoom,
    screenZoom: 2.4,
    front: 0,
    colour: look.back[1],
    create: (size) => Creature.create(new Cell({ side: 90, up: 140, down: 40 }, size), look),
    sources: ['figures/Creature.ts'],
    definition: look,
  };
}
