import { ScreenId } from '#framework/core/ScreenId';
import { TaskEvent } from '#tables/task/TaskEvent';
import type { Place } from '../linkTo';

/** A kind of goal with the screen where it is reached. */
export interface GoalKind extends Place {
  /** Name, in which `#` stands for the count. */
  name: string;
  event: number;
}

/** Goals of achievements and events. */
export const goalKinds = {
  level: { name: '等级达到#级', event: TaskEvent.LEVEL, screen: ScreenId.CUSTOMS },
  climb: { name: '通关#个关卡', event: TaskEvent.CLIMB, screen: ScreenId.CUSTOMS },
  kill: { name: '击败#只怪物', event: TaskEvent.KILL_ANY, screen: ScreenId.CUSTOMS },
  smelt: { name: '熔炼#件装备', event: TaskEvent.SMELT, screen: ScreenId.BAG },
  skills: { name: '技能总等级达到#级', event: TaskEvent.SKILL_LEVELS, screen: ScreenId.SKILL },
  strengthen: { name: '装备强化#次', event: TaskEvent.STRENGTHEN, screen: ScreenId.EQUIP },
  gem: { name: '镶嵌宝石#次', event: TaskEvent.GEM, screen: ScreenId.EQUIP, tab: 1 },
  star: { name: '装备升星#次', event: TaskEvent.STAR, screen: ScreenId.EQUIP, tab: 2 },
  mount: { name: '坐骑达到#级', event: TaskEvent.MOUNT, screen: ScreenId.MOUNT },
  personalBoss: {
    name: '击败个人首领#次',
    event: TaskEvent.PERSONAL_BOSS,
    screen: ScreenId.BOSS,
    tab: 0,
  },
  multiBoss: {
    name: '击败多人首领#次',
    event: TaskEvent.MULTI_BOSS,
    screen: ScreenId.BOSS,
    tab: 1,
  },
  tower: { name: '登上通天塔第#层', event: TaskEvent.TOWER, screen: ScreenId.TOWER },
  dungeon: {
    name: '通关#次秘境',
    event: TaskEvent.MATERIAL_DUNGEON,
    screen: ScreenId.FUBEN_MATERIALS,
  },
  arena: { name: '竞技场获胜#次', event: TaskEvent.ARENA, screen: ScreenId.ARENA },
  draw: { name: '寻宝#次', event: TaskEvent.DRAW, screen: ScreenId.TREASURE_HUNT },
  donation: {
    name: '宗门捐献#次',
    event: TaskEvent.DONATION,
    screen: ScreenId.CAMP_LOBBY,
    tab: 1,
  },
  formation: {
    name: '闯万杀阵#次',
    event: TaskEvent.FORMATION,
    screen: ScreenId.CHALLENGE_FUBEN,
    tab: 2,
  },
} satisfies Record<string, GoalKind>;
