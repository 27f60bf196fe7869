import { ScreenId } from '#framework/core/ScreenId';
import { MapType } from '#tables/map/MapType';
import { MonsterType } from '#tables/map/MonsterCfg';
import { addMap } from '../maps';
import { OLD_JOINT_SKILL } from '../skills';
import type { World } from '../World';

/** Map of the battle. It uses the picture of the first field, which has to be loaded in any case. */
const MAP = 9001;
const GROUND = '1305';

/** Ids of the units in the battle at the start of the game. Those of the hero and its fox are fixed by the client. */
const Unit = { HERO: 10001, FOX: 10002, LORD: 10010, FIRST_IMP: 10020 };
const Cast = { HERO: 9001, FOX: 9002, LORD: 9003, IMP: 9004 };
/** Directions as numbered by `FaceToUtils`. */
const Facing = { DOWN: 0, UP: 4 };

/** Ids of rows in the table `Story`: the script, and the values to which it refers */
const Row = { SCRIPT: 1, ORIGIN: 3, JOINT_ATTACK: 4, IMPS: 5 };
const ORIGIN = '7,25';
const imps = ['-2,-2', '-1,-3', '0,-2', '1,-3', '2,-2'];
const horde = `${Unit.FIRST_IMP},${Unit.FIRST_IMP + imps.length - 1}`;

type Command = readonly (string | number)[];

/**
 * Steps of the script. Each step starts when the last command of the one before has ended, so a dialogue comes last in
 * its step.
 */
const steps: readonly (readonly Command[])[] = [
  [
    ['unit', Cast.HERO, '1,4', Unit.HERO, Facing.UP],
    ['unit', Cast.FOX, '-3,5', Unit.FOX, Facing.UP],
    ['unit', Cast.LORD, '0,-6', Unit.LORD, Facing.DOWN],
    ['unit', Cast.IMP, `cfg${Row.IMPS}`, Unit.FIRST_IMP, Facing.DOWN],
    ['talk', Unit.LORD, '天下第一剑？今日便折在此处！', 2500],
  ],
  [['move', horde, '0,2']],
  [['skill', '1003', Unit.HERO, horde, 0, 900, 3, 300]],
  [['talk', Unit.FOX, '小心，他要出手了！', 1800]],
  [['skill', '5004', Unit.LORD, Unit.HERO, 0, 3000, 4, 400]],
  [['skill', '1002', Unit.HERO, Unit.LORD, 0, 2500, 4, 300]],
  [['talk', Unit.HERO, '灵狐，与我合击！', 2000]],
];

/** Adds the battle at the start of the game, which the client plays alone. */
export function addPrologue(world: World): void {
  addMap(world, { id: MAP, resPath: GROUND, mapType: MapType.STAGE });
  const actor = (id: number, name: string, look: string, hp: number, others: object = {}) =>
    world.add('Monster', { id, name, pst: look, pak: look, type: 1, level: 1, hp, ...others });
  actor(Cast.HERO, '剑仙', 'hero_01', 50_000);
  actor(Cast.FOX, '灵狐', 'pet_01', 50_000);
  actor(Cast.LORD, '赤炎魔君', 'boss_06', 60_000, { type: MonsterType.BOSS, hpNum: 3 });
  actor(Cast.IMP, '魔渊妖兵', 'monster_13_fire', 2000);

  const script = steps.flatMap((commands, index) =>
    commands.map((command) => [index + 1, ...command].join('|')),
  );
  const row = (id: number, value: string, comment: string) =>
    world.add('Story', { id, value, comment });
  row(Row.SCRIPT, script.join('\r'), '序章剧本');
  row(Row.ORIGIN, ORIGIN, '序章原点');
  const strike = ['skill', OLD_JOINT_SKILL, Unit.HERO, Unit.LORD, 0, 16_000, 4, 400];
  row(Row.JOINT_ATTACK, [0, ...strike].join('|'), '序章合击');
  row(Row.IMPS, imps.join('|'), '序章小妖站位');

  const [id, direction] = [99999, 3];
  const target = `${ScreenId.CENTER}:heji`;
  world.add('Guide', { id, step: 1, message: '点击合击，击退魔君', target, direction, back: id });
}
