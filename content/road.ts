import { ScreenId } from '#framework/core/ScreenId';
import { coinsOf, experienceOf } from '#tables/balance/curve';
import { gemId } from '#tables/balance/gems';
import { growthLines, starPrice } from '#tables/balance/growth';
import { LAST_STAGE, levelOfStage } from '#tables/balance/levels';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest, Gift } from '#tables/items/gifts';
import { TaskEvent } from '#tables/task/TaskEvent';
import { firstLooks } from './growth/lookNames';
import { linkTo, type Place } from './linkTo';
import type { NewRow } from './Rows';
import { fieldMap, fieldMonster, fields, STAGES_OF_FIELD } from './regions';
import { tales } from './tales';
import type { World } from './World';

/** Position of a hint relative to the button to which its arrow points. */
const Arrow = { BELOW: 1, LEFT: 2, ABOVE: 3, RIGHT: 4 };
type Direction = (typeof Arrow)[keyof typeof Arrow];

/**
 * A hint: screen and key of the button, text, and position of the arrow. Without a text it is only the arrow: many
 * buttons say what they do, and a text would cover the prices, rewards or buttons beside them.
 */
type Hint = readonly [target: string, message: string, direction: Direction];

/**
 * A main task with its hints and rewards. A tap on the task opens its screen, unless the task is about a stage or about
 * monsters on a field.
 */
interface Step extends Partial<Place> {
  id: number;
  /**
   * Name of the task, which says where to go, because the arrow is missing if the player has closed a screen too early.
   */
  name: string;
  /** Stage that the hero has reached when the task starts. It determines chapter and reward. */
  stage: number;
  event: number;
  values: readonly number[];
  /** Field to which the task sends the hero. */
  field?: number;
  /** Whether the task also starts without a tap. */
  startsAlone?: boolean;
  items?: readonly ItemCount[];
  arrows?: readonly Hint[];
}

const toStage: Hint = [`${ScreenId.QUIT_BTN_VIEW}:btn_custom`, '点击关卡，挑战下一关', Arrow.RIGHT];
const startStage: Hint = [`${ScreenId.CUSTOMS}:btn_start`, '', Arrow.BELOW];

/**
 * Main tasks of the first hour. Their ids increase along the path, because features are unlocked by task. The gaps are
 * for tasks of future features.
 */
const firstHour: readonly Step[] = [
  {
    id: 10,
    name: '击败5只游荡小鬼',
    stage: 1,
    event: TaskEvent.KILL,
    values: [fieldMonster(1, 0), 5],
    field: 1,
    startsAlone: true,
    arrows: [[`${ScreenId.MAIN_TASK}:autoTaskBtn`, '点击任务，追踪目标', Arrow.ABOVE]],
  },
  {
    id: 20,
    name: '通关第1关',
    stage: 1,
    event: TaskEvent.STAGE,
    values: [1, 1],
    startsAlone: true,
  },
  {
    id: 30,
    name: '在「角色」穿上新得的宝剑',
    stage: 1,
    event: TaskEvent.WEAR,
    values: [4, 1],
    screen: ScreenId.ROLE,
    arrows: [
      [`${ScreenId.CENTER}:m_hero`, '', Arrow.ABOVE],
      [`${ScreenId.ROLE}:btn_equip`, '', Arrow.ABOVE],
    ],
  },
  {
    id: 40,
    name: '通关第2关',
    stage: 2,
    event: TaskEvent.STAGE,
    values: [2, 1],
    arrows: [toStage, startStage],
  },
  {
    id: 50,
    name: '通关第3关',
    stage: 3,
    event: TaskEvent.STAGE,
    values: [3, 1],
    // Food for the fox, which the player wants to feed next.
    items: [[growthLines.pet.material, growthLines.pet.price(1) + growthLines.pet.price(2)]],
    arrows: [toStage, startStage],
  },
  {
    id: 60,
    name: '在「技能」升级，总等级达到8级',
    stage: 4,
    event: TaskEvent.SKILL_LEVELS,
    values: [8],
    screen: ScreenId.SKILL,
    arrows: [
      [`${ScreenId.CENTER}:m_skill`, '', Arrow.ABOVE],
      [`${ScreenId.SKILL}:btn_levelup`, '', Arrow.BELOW],
    ],
  },
  {
    id: 70,
    name: '在青云山麓击败8只青鬃狼',
    stage: 5,
    event: TaskEvent.KILL,
    values: [fieldMonster(1, 1), 8],
    field: 1,
    startsAlone: true,
    items: [[Gift.PILL, 1]],
  },
  {
    id: 80,
    name: '通关第6关',
    stage: 6,
    event: TaskEvent.STAGE,
    values: [6, 1],
    items: [[firstLooks.robe.item, 1]],
    arrows: [[`${ScreenId.QUIT_BTN_VIEW}:btn_autoCustom`, '开启自动闯关', Arrow.RIGHT]],
  },
  {
    id: 85,
    name: '在「时装」换上新得的青衣',
    stage: 6,
    event: TaskEvent.LOOK,
    values: [firstLooks.robe.id, 1],
    screen: ScreenId.FASHION,
    arrows: [
      [`${ScreenId.MAIN_TASK}:autoTaskBtn`, '新得一件青衣，去换上它', Arrow.ABOVE],
      [`${ScreenId.FASHION}:btn_use`, '', Arrow.ABOVE],
    ],
  },
  {
    id: 90,
    name: '在背包熔炼5件装备',
    stage: 7,
    event: TaskEvent.SMELT,
    values: [5],
    screen: ScreenId.BAG,
    // Material to strengthen a single equipment slot by eight levels, which the next task requires.
    items: [[growthLines.strengthen.material, 8 * growthLines.strengthen.price(5)]],
    arrows: [
      [`${ScreenId.CENTER}:m_bag`, '', Arrow.ABOVE],
      [`${ScreenId.BAG}:btn_huishou`, '', Arrow.LEFT],
      [`${ScreenId.RECOVERY}:btn_allhuishou`, '', Arrow.BELOW],
    ],
  },
  {
    id: 100,
    name: '在「锻造」强化装备，共提升8级',
    stage: 7,
    event: TaskEvent.STRENGTHEN,
    values: [8],
    screen: ScreenId.EQUIP,
    arrows: [
      [`${ScreenId.CENTER}:m_equip`, '', Arrow.ABOVE],
      [`${ScreenId.EQUIP}:btn_allqianghua`, '', Arrow.BELOW],
    ],
  },
  stageTask(110, 10),
  {
    id: 120,
    name: '挑战1次个人首领',
    stage: 10,
    event: TaskEvent.PERSONAL_BOSS,
    values: [1],
    screen: ScreenId.BOSS,
    tab: 0,
    items: [[firstLooks.weapon.item, 1]],
    arrows: [
      [`${ScreenId.QUIT_BTN_VIEW}:m_boss`, '首领现身了，去会会它', Arrow.LEFT],
      [`${ScreenId.BOSS}:btn_start`, '', Arrow.BELOW],
    ],
  },
  {
    id: 125,
    name: '在「幻武」换上首领的巨剑',
    stage: 10,
    event: TaskEvent.LOOK,
    values: [firstLooks.weapon.id, 1],
    screen: ScreenId.HUANWU,
    arrows: [
      [`${ScreenId.MAIN_TASK}:autoTaskBtn`, '首领留下一把巨剑，去换上它', Arrow.ABOVE],
      [`${ScreenId.HUANWU}:btn_use`, '', Arrow.ABOVE],
    ],
  },
  {
    id: 130,
    name: '在「目标」领取1份每日奖励',
    stage: 11,
    event: TaskEvent.DAILY_GOAL,
    values: [1],
    screen: ScreenId.VITALITY,
    tab: 1,
    arrows: [
      [`${ScreenId.QUIT_BTN_VIEW}:m_target`, '每天都有目标和奖励', Arrow.RIGHT],
      [`${ScreenId.VITALITY}:btn_daily`, '', Arrow.BELOW],
    ],
  },
  {
    id: 135,
    name: '在竞技场战胜1名对手',
    stage: 12,
    event: TaskEvent.ARENA,
    values: [1],
    screen: ScreenId.ARENA,
    arrows: [
      [`${ScreenId.MAIN_TASK}:autoTaskBtn`, '竞技场开启了，去会会对手', Arrow.ABOVE],
      [`${ScreenId.ARENA}:btn_tiaozhan`, '', Arrow.LEFT],
    ],
  },
  stageTask(140, 15),
  {
    id: 150,
    name: '通关1次秘境',
    stage: 16,
    event: TaskEvent.MATERIAL_DUNGEON,
    values: [1],
    screen: ScreenId.FUBEN_MATERIALS,
    // Food for the mount, which the next task requires.
    items: [[growthLines.mount.material, 15]],
    arrows: [
      [`${ScreenId.MAIN_TASK}:autoTaskBtn`, '秘境里有修炼所需的材料', Arrow.ABOVE],
      [`${ScreenId.FUBEN_MATERIALS}:btn_tiaozhan_0`, '', Arrow.ABOVE],
    ],
  },
  {
    id: 160,
    name: '将坐骑提升至3级',
    stage: 17,
    event: TaskEvent.MOUNT,
    values: [3],
    screen: ScreenId.MOUNT,
    items: [[growthLines.mountSkin.material, 5]],
    arrows: [
      [`${ScreenId.MAIN_TASK}:autoTaskBtn`, '你有坐骑了，去看看它', Arrow.ABOVE],
      [`${ScreenId.MOUNT}:btn_auto`, '', Arrow.BELOW],
    ],
  },
  stageTask(170, 20),
  {
    id: 175,
    name: '加入一个宗门',
    stage: 20,
    event: TaskEvent.CAMP,
    values: [1],
    screen: ScreenId.CAMP_CREATE,
    // Coins for the first gift that a camp gives to donors.
    items: [[Currency.COIN, 42000]],
    // There is no hint at the button for joining a camp: the choice is final, and a hint would cover the descriptions.
    arrows: [[`${ScreenId.MAIN_TASK}:autoTaskBtn`, '三大宗门正在广收弟子', Arrow.ABOVE]],
  },
  {
    id: 180,
    name: '登上通天塔第1层',
    stage: 20,
    event: TaskEvent.TOWER,
    values: [1],
    screen: ScreenId.TOWER,
    // Gems for the next task.
    items: [
      [gemId(1, 1), 1],
      [gemId(2, 1), 1],
    ],
    arrows: [
      [`${ScreenId.MAIN_TASK}:autoTaskBtn`, '通天塔开启了，去闯一闯', Arrow.ABOVE],
      [`${ScreenId.TOWER}:btn_tiaozhan`, '', Arrow.LEFT],
    ],
  },
  {
    id: 190,
    name: '在「锻造」镶嵌2颗宝石',
    stage: 21,
    event: TaskEvent.GEM,
    values: [2],
    screen: ScreenId.EQUIP,
    tab: 1,
    arrows: [[`${ScreenId.EQUIP}:btn_GemOnekey`, '', Arrow.BELOW]],
  },
  {
    id: 195,
    name: '在竞技场战胜3名对手',
    stage: 22,
    event: TaskEvent.ARENA,
    values: [3],
    screen: ScreenId.ARENA,
  },
  // Material for stars, which the next task requires.
  { ...stageTask(200, 25), items: [[growthLines.star.material, 4 * starPrice(1)]] },
  {
    id: 205,
    name: '在「锻造」给装备升星3次',
    stage: 25,
    event: TaskEvent.STAR,
    values: [3],
    screen: ScreenId.EQUIP,
    tab: 2,
  },
  stageTask(210, 30),
  taleTask(220, 30),
  {
    id: 230,
    name: '在「目标」完成首次突破',
    stage: 31,
    event: TaskEvent.BREAKTHROUGH,
    values: [1],
    screen: ScreenId.VITALITY,
    tab: 0,
    items: [[Chest.SILVER, 1]],
  },
];

const road: readonly Step[] = [...firstHour, ...laterChapters()];

/**
 * Returns the tasks after the first hour: stages in turn with kills or smelting, and a story task at the end of each
 * chapter.
 */
function laterChapters(): Step[] {
  const steps: Step[] = [];
  for (let stage = 40; stage <= LAST_STAGE; stage += STAGES_OF_FIELD) {
    const id = 10 * stage;
    const { gift } = taleOf(stage);
    steps.push(
      stageTask(id, stage - 5),
      stage % 20 === 0 ? killTask(id + 10, stage) : smeltTask(id + 10, stage),
      { ...stageTask(id + 20, stage), ...(gift && { items: [gift] }) },
      taleTask(id + 30, stage),
    );
  }
  return steps;
}

function killTask(id: number, stage: number): Step {
  const kills = 60 + stage / 2;
  return {
    id,
    name: `击败${kills}只怪物`,
    stage,
    event: TaskEvent.KILL_ANY,
    values: [kills],
    items: [[Gift.SCROLL, 1]],
  };
}

function smeltTask(id: number, stage: number): Step {
  return {
    id,
    name: '在背包熔炼30件装备',
    stage,
    event: TaskEvent.SMELT,
    values: [30],
    screen: ScreenId.BAG,
    items: [[Chest.SILVER, 1]],
  };
}

/** Returns the story task of a chapter. The first one ends the third chapter. */
function taleOf(stage: number): (typeof tales)[number] {
  return tales[stage / STAGES_OF_FIELD - 3]!;
}

function taleTask(id: number, stage: number): Step {
  const { gift: _, ...tale } = taleOf(stage);
  return { id, stage, ...tale, items: [[Chest.SILVER, 1]] };
}

function stageTask(id: number, stage: number): Step {
  const items: ItemCount[] = [[Gift.COINS, 1]];
  return { id, name: `通关第${stage}关`, stage, event: TaskEvent.STAGE, values: [stage, 1], items };
}

/** Returns the stage after which a main task starts, or half a stage more if another task is in between. */
export function placeOfTask(task: number): number {
  const { stage, event } = road[road.findIndex(({ id }) => id === task) - 1]!;
  return event === TaskEvent.STAGE ? stage : stage + 0.5;
}

export function addRoad(world: World): void {
  // Each task contains the id of the next one.
  road.forEach((step, index) => {
    world.add('MainTask', taskOf(step, road[index + 1]?.id));
    step.arrows?.forEach((hint, place) => {
      world.add('Guide', arrowOf(step, hint, place));
    });
  });
}

function taskOf(step: Step, nextTask = 0): NewRow<'MainTask'> {
  const chapter = Math.ceil(step.stage / STAGES_OF_FIELD);
  const level = levelOfStage(step.stage);
  return {
    id: step.id,
    name: step.name,
    id2: chapter,
    name2: fields[chapter - 1]!.name,
    bossType: step.event === TaskEvent.STAGE,
    mapid: step.field ? fieldMap(step.field) : 0,
    needLevel: 1,
    nextTask,
    autoAccept: true,
    autoAction: step.startsAlone ?? false,
    autoFinish: true,
    completeEventId: step.event,
    completeEventConfig: step.values,
    linkPanel: linkTo(step),
    exp: 10 * experienceOf(level),
    coin: 20 * coinsOf(level),
    itemOrder: step.items ?? [],
  };
}

const TASK_RUNS = 1;

function arrowOf({ id: task }: Step, hint: Hint, place: number): NewRow<'Guide'> {
  const [target, message, direction] = hint;
  const first = 10 * task + 1;
  const begins = { group: task, limit1: TASK_RUNS, value1: task, back: first };
  return { id: first + place, step: place + 1, target, message, direction, ...begins };
}
