import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { TextField } from '#engine/text/TextField';
import { Core } from '#framework/core/Core';
import { recyclable } from '#framework/core/recyclable';
import { singleton } from '#framework/core/singleton';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { $DD } from '#tables/DD';
import * as tips from '#tables/items/showItemTips';
import { createHero, line } from '../../../test/field';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { dropSheet } from '../units/atlas/DropSheet';
import { DropSheetImage } from '../units/atlas/DropSheetImage';
import { Domain } from '../units/Domain';
import { GUnit } from '../units/GUnit';
import { NameplateVisibility } from '../units/head/NameplateVisibility';
import { UnitSetting } from '../units/UnitSetting';
import { upperFeatures } from '../upperFeatures';
import { AIAutoPick } from './AIAutoPick';
import { DropItemHelper } from './DropItemHelper';

const ORE = '10002';
const SWORD = '20101';
const EXPERIENCE = '10301';

/** Guids of the items in each pickup request */
let requests: number[][];
let pick: AIAutoPick;
/** Lets the requested icons finish loading. */
let iconsArrive: () => void;

beforeEach(() => {
  useSteppedClock();
  stepFrame();
  requests = [];
  pick = new AIAutoPick();
  line.answer = (cmd, { guids }) => cmd === 1206 && requests.push(guids);
  const icons = new Promise<void>((resolve) => {
    iconsArrive = resolve;
  });
  vi.spyOn(dropSheet, 'addImageAsync').mockReturnValue(icons);
  vi.spyOn(dropSheet, 'getImage').mockImplementation(() => recyclable(DropSheetImage));
  createHero();
  Core.currentMap = $DD.maps['1305'];
});
afterEach(() => {
  singleton(DropItemHelper).removeAll();
  upperFeatures.bagProxy = undefined;
  vi.restoreAllMocks();
  vi.useRealTimers();
});

const settle = () => new Promise((done) => setImmediate(done));

/** Drops items beside the hero. Their guids count from 1. */
async function drop(templates: string[], where = { x: 7, y: 20 }, ownerId = Core.hero!.id) {
  templates.forEach((templateId, index) => {
    singleton(DropItemHelper).addDropItem({
      guid: index + 1,
      templateId,
      count: 1,
      ownerId,
      ...where,
    });
  });
  await settle();
}

async function dropAndSee(...templates: string[]) {
  await drop(templates);
  iconsArrive();
  await settle();
}

/** Lets the hero pick up items after a second. Returns its requests. */
function pickUp(): number[][] {
  stepFrames(1000);
  pick.start(true);
  return requests.splice(0);
}

function grant(guids: number[], ok = true): void {
  line.push(1206, { code: { ok }, guids });
  stepFrame();
}

const seen = () => layerTree.getLayer(LayerId.HALOS)!.children.length;

it('shows a dropped item when its slow icon has loaded, or without an icon if that fails to load', async () => {
  await drop([ORE]);
  expect(pickUp()).toEqual([]);
  iconsArrive();
  await settle();
  expect(seen()).toBe(2);
  expect(pickUp()).toEqual([[1]]);
  grant([1]);

  vi.mocked(dropSheet.addImageAsync).mockRejectedValue(new Error('404'));
  vi.mocked(dropSheet.getImage).mockReturnValue(undefined);
  await drop([SWORD]);
  expect(seen()).toBe(1);
  expect(pickUp()).toEqual([[1]]);
});

it('picks up a dropped item only after it has been on the ground for a while, unless the pick-up is forced', async () => {
  await dropAndSee(ORE, EXPERIENCE);
  stepFrames(5000);
  await drop([SWORD]);
  stepFrames(900);
  pick.start();
  expect(requests).toEqual([[2]]);
  pick.start(true);
  expect(requests).toEqual([[2], [1]]);
});

it('requests dropped items by itself at most once in four seconds', async () => {
  await dropAndSee(ORE);
  stepFrames(5000);
  pick.start();
  grant([1]);
  await dropAndSee(ORE);
  stepFrames(3000);
  pick.start();
  expect(requests).toHaveLength(1);
  stepFrames(1100);
  pick.start();
  expect(requests).toHaveLength(2);
});

it.each([
  ['grants only some of them', [1], true],
  ['grants none of them', [], true],
  ['refuses the request', [1, 2], false],
])(
  "removes all requested items from the ground after the server's answer, even if the server %s",
  async (_, granted, ok) => {
    await dropAndSee(ORE, SWORD);
    expect(pickUp()).toEqual([[1, 2]]);
    singleton(DropItemHelper).dropLeft(2);
    expect(seen()).toBe(4);
    grant(granted, ok);
    expect(seen()).toBe(0);
    expect(pickUp()).toEqual([]);
  },
);

it('picks up as many items as fit into each bag', async () => {
  await dropAndSee(SWORD, SWORD, ORE, SWORD, SWORD, SWORD);
  const room: Record<number, number> = { 1: 0, 2: 3 };
  upperFeatures.bagProxy = { getBagCountByType: (type) => room[type]!, yijianhuishou: vi.fn() };
  expect(pickUp()).toEqual([[1, 2, 4]]);
  grant([]);
  room[2] = 0;
  expect(pick.hasNext()).toBe(false);
});

it('picks up items at once that drop where the hero cannot walk, and never picks up items of other players', async () => {
  await drop([ORE], { x: 0, y: 0 });
  expect(requests.splice(0)).toEqual([[1]]);
  grant([]);
  await drop([ORE], undefined, 77);
  iconsArrive();
  expect(pickUp()).toEqual([]);
});

it('picks up all drops when the hero leaves the map, even those whose icons have not loaded', async () => {
  await drop([ORE, EXPERIENCE]);
  singleton(DropItemHelper).tryPickupAll();
  expect(requests).toEqual([[1, 2]]);
  iconsArrive();
  await settle();
  expect(seen()).toBe(0);
});

it('tells the loot that the hero picks up from other items that reach the bag at the same time', async () => {
  await dropAndSee(ORE);
  pickUp();
  const isLoot = () => [ORE, SWORD].map((id) => singleton(DropItemHelper).isLoot(id));
  const before = isLoot();
  grant([1]);
  stepFrames(300);
  expect([before, isLoot()]).toEqual([
    [true, false],
    [false, false],
  ]);
});

it('does not announce items that the hero has gained on one map after it has entered the next map', () => {
  const told = vi.spyOn(tips, 'showItemTips').mockImplementation(() => {});
  const loot = singleton(DropItemHelper);
  loot.pushAllDropItem(EXPERIENCE, 3);
  loot.pushAllDropItem(EXPERIENCE, 4);
  loot.showMonsterAllDropItem();
  loot.pushAllDropItem(EXPERIENCE, 5);
  Core.isLoginEnterMap = true;
  line.push(1201, { code: { ok: true }, mapId: 2001, line: 1, x: 11, y: 44, mapType: 5 });
  stepFrame();
  loot.showMonsterAllDropItem();
  expect(told.mock.calls).toEqual([[{ itemId: EXPERIENCE, count: 7 }]]);
});

it('stacks the names of drops in the same place', async () => {
  await dropAndSee(ORE, SWORD, ORE);
  const names = layerTree
    .getLayer(LayerId.HALOS)!
    .children.filter((part) => part instanceof TextField);
  const heights = names.map(({ y }) => y).sort((one, other) => one - other);
  expect(heights).toHaveLength(3);
  for (const [index, y] of heights.slice(1).entries())
    expect(y - heights[index]!).toBeGreaterThanOrEqual(names[0]!.height);
});

it('shows the name of a drop once no unit covers it', async () => {
  await dropAndSee(ORE);
  const name = layerTree
    .getLayer(LayerId.HALOS)!
    .children.find((part) => part instanceof TextField)!;
  const monster = recyclable(GUnit);
  Object.assign(monster, { type: Domain.MONSTER });
  monster.initialize('NA10', new UnitSetting());
  const shown = [0, 300].map((distance) => {
    Object.assign(monster, { x: name.x + distance, y: name.y + 50 });
    singleton(NameplateVisibility).arrange();
    return name.visible;
  });
  expect(shown).toEqual([false, true]);
  monster.x = name.x;
  monster.dead();
  singleton(NameplateVisibility).arrange();
  expect(name.visible).toBe(true);
  monster.recycle();
});
