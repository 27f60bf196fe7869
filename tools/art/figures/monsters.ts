/*
 * Builds the list of plans for monsters, leaders, bosses, pets and a few armed figures. Each plan
 * comes from a helper that pairs a picture's name with scales, a colour, source files and a create
 * function, which builds the figure only when it is called with a size. Animals become leaders
 * through leaderOf and foes through crowned. The last step over the list adds the actions, chosen
 * by the start of the name. The constants natives and ranks must stay above the list, which reads
 * them while it is being built; the helpers are hoisted and may follow it.
 */
import { Cell } from '../common/Cell';
import { lordActions, monsterActions } from './actions';
import { Beast } from './beast/Beast';
import type { BeastLook } from './beast/BeastLook';
import { coats, silver } from './beast/coats';
import { cubs } from './beast/cubs';
import { fox } from './beast/fox';
import { panda } from './beast/panda';
import { panther, snowFox, whiteTiger } from './beast/pets';
import { tiger } from './beast/tiger';
import { wolf } from './beast/wolf';
import { yearBeasts } from './beast/yearBeast';
import { regaliaOf, regaliaOfElders, regaliaOfLords } from './chiefs';
import { Demon } from './demon/Demon';
import type { DemonLook } from './demon/DemonLook';
import {
  captain,
  chiefOf,
  fallenSpirit,
  fireImp,
  flameLord,
  imp,
  scout,
  swordDemon,
  veteran,
} from './demon/demons';
import { bamboo } from './foe/bamboo';
import { bat } from './foe/bat';
import { blade } from './foe/blade';
import { boneDragon } from './foe/boneDragon';
import { centipede } from './foe/centipede';
import { crab } from './foe/crab';
import { crystal } from './foe/crystal';
import { drum } from './foe/drum';
import { eyeball } from './foe/eyeball';
import { Foe, type Kind } from './foe/Foe';
import { foxlady } from './foe/foxlady';
import { ghostMother } from './foe/ghostMother';
import { iceGiant, lavaGiant, mountainGiant } from './foe/giant';
import { hourglass } from './foe/hourglass';
import { jelly } from './foe/jelly';
import { jiangshi } from './foe/jiangshi';
import { lantern } from './foe/lantern';
import { lion } from './foe/lion';
import type { Model } from './foe/Model';
import { magma } from './foe/magma';
import { mushroom } from './foe/mushroom';
import { phoenix } from './foe/phoenix';
import { pot } from './foe/pot';
import { scorpion } from './foe/scorpion';
import { skeleton } from './foe/skeleton';
import { spider } from './foe/spider';
import { thousandFaces } from './foe/thousandFaces';
import { toad } from './foe/toad';
import { turtle } from './foe/turtle';
import { umbrella } from './foe/umbrella';
import { wolfKing } from './foe/wolfKing';
import { yeti } from './foe/yeti';
import { ArmedHero } from './hero/ArmedHero';
import { moonlight, sunset } from './hero/companions';
import { azure, type Look, man, rose, woman } from './hero/Look';
import { inky } from './hero/robes';
import { rogues } from './hero/rogues';
import { addRegalia, type Regalia } from './regalia';
import { Serpent, type SerpentLook, seaDragon, thunderDragon } from './Serpent';
import type { UnitPlan } from './unitJobs';

/** Monsters that live in only one region, by the numbers in their pictures' names. */
const natives = {
  31: ['bamboo', bamboo],
  32: ['mushroom', mushroom],
  33: ['crab', crab],
  34: ['jelly', jelly],
  35: ['turtle', turtle],
  36: ['lantern', lantern],
  37: ['skeleton', skeleton],
  38: ['jiangshi', jiangshi],
  39: ['magma', magma],
  40: ['bat', bat],
  41: ['yeti', yeti],
  42: ['crystal', crystal],
  43: ['scorpion', scorpion],
  44: ['pot', pot],
  45: ['toad', toad],
  46: ['drum', drum],
  47: ['foxlady', foxlady],
  48: ['spider', spider],
  49: ['umbrella', umbrella],
  50: ['blade', blade],
  51: ['lion', lion],
  52: ['eyeball', eyeball],
  53: ['centipede', centipede],
} satisfies Record<number, [file: string, kind: Kind]>;

/** Ornaments of further leaders in the first region, so that neighbouring stages have different bosses */
const ranks = { captain: regaliaOf['34'], elder: regaliaOf['35'], veteran: regaliaOf['48'] };

/** Monsters and pets on the map, one a line. */
export const monsters: UnitPlan[] = [
  demon('monster_13', imp, 0.95),
  beast('monster_16', tiger, 1.3),
  beast('monster_24', wolf, 1.2),

  // Robbers, tigers and wolves in the colours of other regions
  demon('monster_13_fire', fireImp, 0.95),
  beast('monster_24_sea', { ...wolf, ...silver }, 1.2),
  ...Object.entries(coats).flatMap(([land, coat]) => [
    beast(`monster_16_${land}`, { ...tiger, ...coat }, 1.3),
    beast(`monster_24_${land}`, { ...wolf, ...coat }, 1.2),
  ]),

  // Monsters that live in only one region
  ...Object.entries(natives).map(([number, [file, kind]]) =>
    foe(`monster_${number}`, file, kind, 1),
  ),

  // Leaders of each kind of monster
  demon('chief_13', scout, 1.5),
  demon('captain_13', captain, 1.5),
  demon('elder_13', chiefOf(imp), 1.5),
  demon('veteran_13', veteran, 1.5),
  ...Object.entries(ranks).flatMap(([rank, regalia]) => [
    crowned(`${rank}_31`, 'bamboo', bamboo, regalia),
    crowned(`${rank}_32`, 'mushroom', mushroom, regalia),
    beast(`${rank}_16`, leaderOf(tiger, regalia), 1.7),
    beast(`${rank}_24`, leaderOf(wolf, regalia), 1.7),
  ]),
  demon('chief_13_fire', chiefOf(fireImp), 1.5),
  beastChief('24_sea', { ...wolf, ...silver }),
  ...Object.entries(natives).map(([number, [file, kind]]) =>
    crowned(`chief_${number}`, file, kind, regaliaOf[number as unknown as keyof typeof natives]),
  ),
  ...Object.entries({ '': {}, ...coats }).flatMap(([land, coat]) => {
    // The land goes into both the picture's name and the key of the ornaments: frost gives
    // chief_16_frost and regaliaOf['16_frost']. The casts below switch off the check of these
    // keys, so a land added to coats needs its own entries for 16 and 24, or leaderOf fails when
    // it reads the cloth of an undefined regalia.
    const ending = land && `_${land}`;
    return [
      beastChief(`16${ending}` as keyof typeof regaliaOf, { ...tiger, ...coat }),
      beastChief(`24${ending}` as keyof typeof regaliaOf, { ...wolf, ...coat }),
    ];
  }),

  ...rogues.map(([look, build], index) => ({
    ...armed(`rogue_${index + 1}`, look, build),
    zoom: 1.35,
  })),

  // Bosses
  foe('boss_01', 'wolfKing', wolfKing, 1.4),
  beast('boss_02', { ...tiger, ...coats.frost, stance: 'rampant', adornment: 'wings' }, 2),
  foe('boss_03', 'ghostMother', ghostMother, 1.4),
  foe('boss_04', 'giant', lavaGiant, 1.5),
  beast('boss_05', { ...wolf, ...coats.frost, stance: 'rampant', adornment: 'crystals' }, 2),
  demon('boss_06', flameLord, 1.6),
  serpent('boss_07', thunderDragon, 1.8),
  foe('boss_08', 'boneDragon', boneDragon, 1.4),
  demon('boss_09', fallenSpirit, 1.5),
  foe('boss_10', 'hourglass', hourglass, 1.4),
  foe('boss_11', 'giant', mountainGiant, 1.5),
  foe('boss_12', 'giant', iceGiant, 1.5),
  foe('boss_17', 'thousandFaces', thousandFaces, 1.4),
  ...yearBeasts.map((look, index) => beast(`boss_${13 + index}`, look, 2)),

  // Lords at the end of the first regions
  crowned('lord_01', 'wolfKing', wolfKing, regaliaOfLords.wolfKing),
  beast('lord_02', leaderOf({ ...tiger, ...coats.frost }, regaliaOfLords.tiger), 2),
  crowned('lord_03', 'ghostMother', ghostMother, regaliaOfLords.ghostMother),
  crowned('lord_04', 'giant', lavaGiant, regaliaOfLords.lava),
  beast('lord_05', leaderOf({ ...wolf, ...coats.frost }, regaliaOfLords.wolf), 2),
  crowned('lord_06', 'hourglass', hourglass, regaliaOfLords.hourglass),

  // Bosses for several players: elders of the same families
  crowned('elder_01', 'wolfKing', wolfKing, regaliaOfElders.wolfKing),
  beast('elder_02', leaderOf({ ...tiger, ...coats.frost }, regaliaOfElders.tiger), 2),
  crowned('elder_03', 'giant', mountainGiant, regaliaOfElders.mountain),
  crowned('elder_04', 'ghostMother', ghostMother, regaliaOfElders.ghostMother),
  crowned('elder_05', 'giant', lavaGiant, regaliaOfElders.lava),
  beast('elder_06', leaderOf({ ...wolf, ...coats.frost }, regaliaOfElders.wolf), 2),
  crowned('elder_07', 'hourglass', hourglass, regaliaOfElders.hourglass),
  serpent('elder_08', seaDragon, 1.8),
  crowned('elder_09', 'boneDragon', boneDragon, regaliaOfElders.boneDragon),
  demon('elder_10', swordDemon, 1.6),

  beast('pet_01', fox, 1.05),
  beast('pet_02', panda, 1.05),
  foe('pet_03', 'phoenix', phoenix, 1),
  beast('pet_04', whiteTiger, 1.05),
  beast('pet_05', snowFox, 1.05),
  beast('pet_06', panther, 1.05),
  armed('pet_07', moonlight, woman),
  armed('pet_08', sunset, woman),

  ...cubs.map((look, index) => beast(`spirit_0${index + 1}`, look, 0.65)),

  // The heroes of the opening story, a man and a woman
  armed('hero_01', azure),
  armed('hero_02', rose, woman),
  // Enemies in the hero's trials, a man and a woman
  armed('shadow_01', { ...azure, ...inky }),
  armed('shadow_02', { ...rose, ...inky }, woman),
].map((plan) => ({
  ...plan,
  actions: /^(boss|chief|captain|veteran|rogue|elder|lord)/.test(plan.name)
    ? lordActions
    : monsterActions,
}));

/**
 * The helpers leave out the actions, because the end of the list picks them by name. Names that
 * start with boss, chief, captain, veteran, rogue, elder or lord get lordActions; the rest, such
 * as monster_16 or pet_01, get monsterActions. A new prefix for leaders has to be added to that
 * pattern too.
 */
type MonsterPlan = Omit<UnitPlan, 'actions'>;

function beast(name: string, look: BeastLook, zoom: number): MonsterPlan {
  const room = roomOf(look);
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

function roomOf({ mane, stance, regalia }: BeastLook) {
  // This test has to come first: leaderOf sets a mane and a stance together with the regalia, so a
  // leader would otherwise get the smaller room below, with 145 units to the sides and above
  // instead of 190 and 205.
  if (regalia) return { side: 190, up: 205, down: 90 };
  // Manes extend to all sides, and bosses jump far, so they need a larger canvas.
  return mane || stance ? { side: 145, up: 145, down: 80 } : { side: 110, up: 110, down: 70 };
}

/**
 * Uses the kind for both the picture's name and the ornaments, so that 24_sea becomes chief_24_sea
 * with regaliaOf['24_sea'].
 */
function beastChief(kind: keyof typeof regaliaOf, look: BeastLook): MonsterPlan {
  return beast(`chief_${kind}`, leaderOf(look, regaliaOf[kind]), 1.7);
}

/** Returns the leader of a kind of animal, with a mane and a raised paw. */
function leaderOf(look: BeastLook, regalia: Regalia): BeastLook {
  // The mane takes the second and third shades of the regalia's cloth, so it matches the ornaments
  // and not the fur.
  const mane = [regalia.cloth[1], regalia.cloth[2]] as const;
  // The new fields come after the spread, so they replace a mane or stance that the look already
  // has. The look itself stays unchanged, which matters because tiger and wolf serve several
  // monsters.
  return { ...look, mane, stance: 'rampant', regalia };
}

/** Returns a monster with ornaments. */
function crowned(name: string, file: string, kind: Kind, regalia: Regalia): MonsterPlan {
  const { x, y, radius } = kind.head;
  // Wraps the kind's own build instead of changing the kind, since the same kind also serves plain
  // monsters: bamboo is used for monster_31, chief_31 and three further leaders.
  const build = (model: Model) => {
    kind.build(model);
    // The head's y is negated for the model, and the back ornaments sit at three quarters of that
    // height. A head at x 0 and y -80 gives head [0, 2, 80] and back [0, -16, 60].
    addRegalia(model, regalia, { back: [0, -16, -y * 0.75], head: [x, 2, -y], radius });
  };
  const plan = foe(name, file, { ...kind, build }, 1.4);
  // Ornaments get more space than foe leaves: a kind of height 100 has 300 units above instead of
  // 265, and 220 instead of 190 to each side.
  const room = { side: 220, up: kind.height + 200, down: 95 };
  return {
    ...plan,
    // Has to follow the spread of plan, or foe's create with its smaller room would win.
    create: (size) => new Foe(new Cell(room, size), { ...kind, build }),
    sources: [...plan.sources, 'figures/regalia.ts'],
    definition: regalia,
  };
}

/**
 * Plans a foe from a model kind. The file is given apart from the kind, because one file can hold
 * several kinds: the lava, mountain and ice giants all name giant. It is used only for the path
 * under sources, so the type checker does not catch a misspelt name.
 */
function foe(name: string, file: string, kind: Kind, zoom: number): MonsterPlan {
  return {
    name,
    zoom,
    screenZoom: 1.9,
    front: 1,
    colour: kind.colour,
    create: (size) => new Foe(new Cell({ side: 190, up: kind.height + 165, down: 85 }, size), kind),
    sources: ['figures/foe/Foe.ts', `figures/foe/${file}.ts`],
    definition: null,
  };
}

function serpent(name: string, look: SerpentLook, zoom: number): MonsterPlan {
  return {
    name,
    zoom,
    screenZoom: 1.9,
    front: 1,
    colour: look.fur[1],
    // The room is the same for each serpent and leaves 110 units below, more than the other
    // helpers here do.
    create: (size) => new Serpent(new Cell({ side: 150, up: 175, down: 110 }, size), look),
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
    // The room does not depend on the look, so a demon with taller ornaments still has to fit into
    // 210 units above.
    create: (size) => new Demon(new Cell({ side: 175, up: 210, down: 95 }, size), look),
    sources: ['figures/demon/Demon.ts'],
    definition: look,
  };
}

/**
 * Uses the build man unless another is passed, so women have to name woman, as hero_02 does. The
 * scale is 1 here; the rogues in the list spread this plan and then set 1.35 over it.
 */
function armed(name: string, look: Look, build = man): MonsterPlan {
  return {
    name,
    zoom: 1,
    screenZoom: 2,
    front: 0,
    colour: look.robe[1],
    create: (size) => new ArmedHero(new Cell({ side: 160, up: 195, down: 95 }, size), build, look),
    sources: ['figures/hero/ArmedHero.ts'],
    definition: look,
  };
}
