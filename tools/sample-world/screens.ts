import type { MenuPicture } from '#tools/art/icons/menu';
import type { WayPicture } from '#tools/art/icons/ways';
import { layers, screens } from './screen-ids';
import type { World } from './World';

/** Which screens there are, the buttons that open them, and what unlocks and explains them. */
export function addScreens(world: World): void {
  addModules(world);
  addMenus(world);
  addUnlocking(world);
  addForecasts(world);
  addGuide(world);
  addWaysToGrow(world);
}

/** The pages of a screen's help. */
const help: Partial<Record<keyof typeof screens, string[]>> = {
  equip: [
    '强化可提升部位属性，更换装备后强化等级保留。',
    '同部位可镶嵌四颗宝石。',
    '升星可按比例提升装备属性。',
  ],
  skill: ['技能等级不能超过角色等级。', '经脉需按顺序逐一打通。'],
};

function addModules(world: World): void {
  for (const [layer, names] of Object.entries(layers)) {
    for (const [name, id] of Object.entries(names)) {
      const pages = help[name as keyof typeof screens] ?? [];
      world.add('Function', { id, containerID: Number(layer), des: pages.join('|') });
    }
  }
  // Nothing is left of this screen, but it is still told to close.
  world.add('Function', { id: 242, containerID: 8700 });
}

/** The icon bars of the main screen. */
const Bar = { EVENTS: 1, COLUMN: 2, BOTTOM: 3, FOLDABLE: 4, BLOCK: 5 };

function addMenus(world: World): void {
  const button = (type: number, name: string, picture: MenuPicture, panel: number) => {
    const id = 100 * type + world.of('MenuIcon').length;
    const icon = `m_${picture}`;
    world.add('MenuIcon', { id, type, name, icon, panel: String(panel), isshow: 1 });
  };
  button(Bar.EVENTS, '精彩活动', 'allactivity', screens.allActivity);
  button(Bar.EVENTS, '特权卡', 'vipcard', screens.vipCard);
  button(Bar.COLUMN, '首领', 'boss', screens.boss);
  button(Bar.COLUMN, '福利', 'welfare', screens.welfare);
  button(Bar.BOTTOM, '技能', 'skill', screens.skill);
  button(Bar.BOTTOM, '背包', 'bag', screens.bag);
  button(Bar.FOLDABLE, '邮件', 'mail', screens.mail);
  button(Bar.FOLDABLE, '排行', 'rank', screens.rank);
  button(Bar.BLOCK, '商店', 'shop', screens.shop);
  button(Bar.BLOCK, '竞技', 'arena', screens.arena);
}

/** What a feature waits for, how it looks until then, and how it appears. */
const Rule = { LEVEL: 1, TASK: 2, SERVER_DAY: 3, STAGE: 4, REBIRTH: 5 };
const Locked = { HIDDEN: 1, SHOWN: 2 };
const Appear = { AT_ONCE: 1, FLY: 2, FLY_AND_SHRINK: 3 };

function addUnlocking(world: World): void {
  world.add('FunctionOpen', {
    id: 1,
    functionId: [screens.quitBtnView, 'btn_custom'],
    panelId: [screens.customs],
    name: '关卡',
    limit: Rule.TASK,
    value: 2,
    close: Locked.HIDDEN,
    appearType: Appear.FLY,
    btnIcon: 'customs',
  });
  world.add('FunctionOpen', {
    id: 2,
    functionId: [screens.center, 'm_skill'],
    panelId: [screens.skill],
    name: '技能',
    limit: Rule.LEVEL,
    value: 2,
    close: Locked.SHOWN,
    appearType: Appear.FLY_AND_SHRINK,
    btnIcon: 'skill',
  });
  world.add('FunctionOpen', {
    id: 3,
    functionId: [screens.equip, '2'],
    panelId: [screens.equip, 2],
    name: '升星',
    limit: Rule.LEVEL,
    value: 10,
    close: Locked.SHOWN,
    appearType: Appear.AT_ONCE,
  });
  world.add('FunctionOpen', {
    id: 4,
    functionId: [screens.activity, 'm_allactivity'],
    panelId: [screens.allActivity],
    name: '精彩活动',
    limit: Rule.SERVER_DAY,
    value: 2,
    close: Locked.HIDDEN,
    appearType: Appear.AT_ONCE,
  });
  world.add('FunctionOpen', {
    id: 5,
    functionId: [screens.quitBtnView, 'm_boss'],
    panelId: [screens.boss],
    name: '首领',
    limit: Rule.STAGE,
    value: 2,
    close: Locked.HIDDEN,
    appearType: Appear.FLY,
    btnIcon: 'boss',
  });
  world.add('FunctionOpen', {
    id: 6,
    functionId: [screens.role, 'btn_shenzhuang'],
    panelId: [screens.godEquips],
    name: '神装',
    limit: Rule.REBIRTH,
    value: 1,
    close: Locked.SHOWN,
    appearType: Appear.AT_ONCE,
  });
}

/** What a forecast's threshold counts, and what its picture is. */
const Progress = { STAGE: 1, TASK: 2 };
const Preview = { FIGURE: 3 };

function addForecasts(world: World): void {
  world.add('FunctionForecast', { id: 0, forecastType: Progress.STAGE, value: 1 });
  world.add('FunctionForecast', {
    id: 1,
    forecastType: Progress.STAGE,
    value: 2,
    type: Preview.FIGURE,
    uri: 'boss_06',
    pos: [60, 100, 0.4],
    previewName: '首领挑战',
    previewText: '通关第2关开启',
  });
  world.add('FunctionForecast', {
    id: 2,
    forecastType: Progress.TASK,
    value: 6,
    type: Preview.FIGURE,
    uri: 'pet_01',
    pos: [60, 100, 0.5],
    previewName: '九尾灵狐',
    previewText: '完成第1章任务开启',
  });
}

/** Where the arrow stands. */
const Arrow = { BELOW: 1, LEFT: 2, ABOVE: 3, RIGHT: 4 };
const TASK_RUNS = 1;

function addGuide(world: World): void {
  const first = { group: 1, limit1: TASK_RUNS, value1: 1, back: 1 };
  const step = (id: number, message: string, target: string, direction: number) =>
    world.add('Guide', { id, step: id, message, target, direction, ...first });
  step(1, '点击任务，自动前往战斗', `${screens.mainTask}:taskbg`, Arrow.ABOVE);
  step(2, '打开背包，看看战利品', `${screens.center}:m_bag`, Arrow.ABOVE);
  step(3, '返回战场', `${screens.bag}:btn_close`, Arrow.RIGHT);
}

/** What helps a hero who is too weak for a dungeon. */
function addWaysToGrow(world: World): void {
  const way = (icon: WayPicture, panel: number) => {
    const id = world.of('Strength').length + 1;
    const linkPanel = String(panel);
    world.add('Strength', {
      id,
      group: screens.challengeFuben,
      icon,
      linkPanel,
      title: '我要变强',
    });
  };
  way('first', screens.firstCharge);
  way('equip', screens.equip);
  way('skill', screens.skill);
  way('pet', screens.pet);
  way('mount', screens.mount);
}
