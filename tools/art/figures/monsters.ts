import { Cell } from '../common/Cell';
import { monsterActions } from './actions';
import { Boss } from './Boss';
import { Beast } from './beast/Beast';
import type { BeastLook } from './beast/BeastLook';
import { fox } from './beast/fox';
import { panda } from './beast/panda';
import { tiger } from './beast/tiger';
import { wolf } from './beast/wolf';
import { Creature, type CreatureLook } from './Creature';
import { phoenix } from './creatures';
import { Demon } from './demon/Demon';
import type { DemonLook } from './demon/DemonLook';
import { flameLord, imp } from './demon/demons';
import type { UnitPlan } from './unitJobs';

/** What a monster or pet is on the map; a new one is one more line. */
export const monsters: UnitPlan[] = [
  demon('monster_13', imp, 0.95),
  beast('monster_16', tiger, 1.3),
  beast('monster_24', wolf, 1.2),
  boss('boss_06', flameLord, '#ff6a2a'),
  beast('pet_01', fox, 1.05),
  beast('pet_02', panda, 1.05),
  creature('pet_03', phoenix, 1),
].map((plan) => ({ ...plan, actions: monsterActions }));

type MonsterPlan = Omit<UnitPlan, 'actions'>;

function beast(name: string, look: BeastLook, zoom: number): MonsterPlan {
  return {
    name,
    zoom,
    screenZoom: 2.8,
    front: 1,
    colour: look.fur[1],
    create: (size) => new Beast(new Cell({ side: 110, up: 110, down: 70 }, size), look),
    sources: ['figures/beast/Beast.ts'],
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

function boss(name: string, look: DemonLook, glow: string): MonsterPlan {
  const plan = demon(name, look, 1.6);
  return {
    ...plan,
    create: async (size) => new Boss(await plan.create(size), glow),
    sources: [...plan.sources, 'figures/Boss.ts'],
    definition: [look, glow],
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
