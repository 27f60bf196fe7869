import { ScreenId } from '#framework/core/ScreenId';
import { UnlockRule } from '#tables/screens/UnlockRule';
import type { MenuPicture } from '#tools/art/icons/menu';
import type { Cells, NewRow } from './Rows';
import type { World } from './World';

/** Something that opens while the hero makes its way. */
export interface Unlock {
  id: number;
  name: string;
  /** The screen that holds it, and the key of its button there. */
  functionId: readonly [screen: number, key?: string];
  /** The screen that a tap opens, and its tab. */
  opens?: readonly [screen: number, tab?: number];
  /** Announced by this picture, which then flies to its place. */
  icon?: MenuPicture;
  /** Shows only when its screen has something to tell. */
  waitsForData?: boolean;
  /** Before it opens it shows, too, and a tap tells what it waits for. */
  isAnnounced?: boolean;
}

const Locked = { HIDDEN: 1, SHOWN: 2 };
const Appear = { AT_ONCE: 1, FLY: 2 };

/** Who is announced by its figure. It comes by itself, so no icon flies. */
const figures: Record<number, string> = { [ScreenId.PET]: 'pet_01' };

export const unlockWithTask = (world: World, task: number, unlock: Unlock): void =>
  world.add('FunctionOpen', { ...rowOf(unlock), limit: UnlockRule.MAIN_TASK, value: task });

export const unlockWithStage = (world: World, stage: number, unlock: Unlock): void =>
  world.add('FunctionOpen', { ...rowOf(unlock), limit: UnlockRule.STAGE, value: stage });

export const unlockWithLevel = (world: World, level: number, unlock: Unlock): void =>
  world.add('FunctionOpen', { ...rowOf(unlock), limit: UnlockRule.LEVEL, value: level });

export const unlockWithRebirth = (world: World, rebirth: number, unlock: Unlock): void =>
  world.add('FunctionOpen', { ...rowOf(unlock), limit: UnlockRule.BREAKTHROUGH, value: rebirth });

function rowOf({ id, name, functionId, opens, icon, waitsForData, isAnnounced }: Unlock) {
  const panelId = (opens ?? []) as readonly number[];
  const flies = icon && !(panelId[0]! in figures);
  return {
    id,
    name,
    functionId,
    panelId,
    close: isAnnounced ? Locked.SHOWN : Locked.HIDDEN,
    appearType: flies ? Appear.FLY : Appear.AT_ONCE,
    btnIcon: icon ?? '',
    hotLoading: waitsForData ?? false,
  };
}

/** What the main screen announces: the kind of progress that it waits for, and how that is told. */
const announced: Record<number, (value: number, world: World) => [kind: number, text: string]> = {
  [UnlockRule.STAGE]: (stage) => [1, `通关第${stage}关后开启`],
  [UnlockRule.MAIN_TASK]: (task, world) => [2, `${nameOfTaskBefore(task, world)}\n任务完成后开启`],
  [UnlockRule.BREAKTHROUGH]: (rebirth) => [3, `转生${rebirth}后开启`],
};

/** A feature opens with the task after that. Where to go for it would take too much room. */
function nameOfTaskBefore(task: number, world: World): string {
  const before = world.of('MainTask').find(({ nextTask }) => nextTask === task);
  return before!.name.replace(/^在../, '');
}

const FIGURE = 3;

/** Announces one after the other whatever has a picture. */
export function addForecasts(world: World): void {
  const worthIt = world
    .of('FunctionOpen')
    .filter(({ limit, btnIcon }) => btnIcon && limit in announced)
    .sort((one, other) => stageOf(world, one) - stageOf(world, other));
  worthIt.forEach((row, index) => {
    const { limit, value, name: previewName } = row;
    const [forecastType, previewText] = announced[limit]!(value, world);
    const told = { forecastType, value, previewName, previewText };
    world.add('FunctionForecast', { id: index + 1, ...told, ...pictureOf(row) });
  });
}

function pictureOf({
  panelId,
  btnIcon,
}: Cells<'FunctionOpen'>): Partial<NewRow<'FunctionForecast'>> {
  const figure = figures[panelId[0] ?? 0];
  return figure
    ? { type: FIGURE, uri: figure, pos: [84, 92, 0.5] }
    : { uri: btnIcon, pos: [84, 48] };
}

/** How far along the road something opens. */
function stageOf(world: World, { limit, value }: Cells<'FunctionOpen'>): number {
  if (limit === UnlockRule.STAGE) return value;
  if (limit === UnlockRule.BREAKTHROUGH) return 1000 * value;
  return 10 * (world.get('MainTask', value)?.id2 ?? 0) - 9 + value / 1000;
}
