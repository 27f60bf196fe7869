import { REGION } from '#tables/balance/levels';
import type { MenuPicture } from '#tools/art/icons/menu';
import { fashions, looksOfBreakthroughs, looksOfTales } from './growth/lookNames';
import { mounts } from './growth/mountNames';
import { figures } from './openingRows';
import { type Moment, type Opening, openings, placeOf } from './openings';
import type { NewRow } from './Rows';
import type { World } from './World';

const Kind = { PICTURE: 0, CLOTHES: 1, WEAPON: 2, FIGURE: 3 } as const;
const Progress = { STAGE: 1, TASK: 2, BREAKTHROUGH: 3 } as const;

type Showcase = Pick<NewRow<'FunctionForecast'>, 'type' | 'uri' | 'pos'>;

/** A feature, outfit, weapon skin or mount that the main screen announces. */
interface Prospect extends Moment {
  name: string;
  showcase: Showcase;
}

const PLACE = {
  picture: [84, 48],
  figure: [84, 92, 0.5],
  mount: [84, 64, 0.4],
  hero: [84, 88, 0.5],
};
/** First stage from which new outfits and mounts are announced. Earlier ones are a surprise. */
const FIRST_LOOK = 2 * REGION;

/**
 * Adds the announcements of the main screen: always the next feature, and at the end of each region the next mount and
 * clothes.
 */
export function addForecasts(world: World): void {
  const prospects = [...openings.flatMap(featureToCome), ...looksToCome()];
  prospects.sort((one, other) => placeOf(one) - placeOf(other));
  prospects.forEach(({ name, showcase, ...moment }, index) => {
    const verb = showcase.type === Kind.PICTURE ? '开启' : '可得';
    const told = { previewName: name, ...conditionOf(moment, verb, world) };
    world.add('FunctionForecast', { id: index + 1, ...told, ...showcase });
  });
}

function featureToCome(opening: Opening): Prospect[] {
  const { name, task, stage, breakthrough, opens: [screen = 0] = [] } = opening;
  const picture = pictureOf(opening);
  if (!picture || !(task || stage || breakthrough)) return [];
  const uri = figures[screen];
  const showcase = uri
    ? { type: Kind.FIGURE, uri, pos: PLACE.figure }
    : { type: Kind.PICTURE, uri: picture, pos: PLACE.picture };
  return [{ name, task, stage, breakthrough, showcase }];
}

/** Returns the picture of a feature, or that of the screen that contains it as a locked tab. */
function pictureOf({ icon, isAnnounced, opens, part }: Opening): MenuPicture | undefined {
  if (icon || !isAnnounced) return icon;
  return openings.find((each) => each.icon && each.opens?.[0] === (part ?? opens)?.[0])?.icon;
}

function looksToCome(): Prospect[] {
  const ridden = mounts.map(({ name, figure, stage }): Prospect => {
    return { name, stage, showcase: { type: Kind.FIGURE, uri: figure, pos: PLACE.mount } };
  });
  const wielded = Object.values(looksOfTales).map(({ name, id }, index): Prospect => {
    const stage = REGION * (mounts.length + index);
    return { name, stage, showcase: { type: Kind.WEAPON, uri: String(id), pos: PLACE.hero } };
  });
  const worn = looksOfBreakthroughs.flatMap((item, index): Prospect[] => {
    const robe = fashions.find((each) => each.item === item);
    const showcase = { type: Kind.CLOTHES, uri: String(robe?.id), pos: PLACE.hero };
    return robe ? [{ name: robe.name, breakthrough: index + 1, showcase }] : [];
  });
  return [...ridden, ...wielded, ...worn].filter((look) => placeOf(look) >= FIRST_LOOK);
}

function conditionOf({ task, stage, breakthrough }: Moment, verb: string, world: World) {
  if (task) {
    const previewText = `${nameOfTaskBefore(task, world)}\n任务完成后${verb}`;
    return { forecastType: Progress.TASK, value: task, previewText };
  }
  if (stage) {
    return { forecastType: Progress.STAGE, value: stage, previewText: `通关第${stage}关后${verb}` };
  }
  const previewText = `${breakthrough}转后${verb}`;
  return { forecastType: Progress.BREAKTHROUGH, value: breakthrough!, previewText };
}

/**
 * Returns the name of the main task after which a feature is unlocked. Leaves out the place at the start of the name,
 * for which the announcement has no room.
 */
function nameOfTaskBefore(task: number, world: World): string {
  const before = world.of('MainTask').find(({ nextTask }) => nextTask === task);
  return before!.name.replace(/^在「?..」?/, '');
}
