/**
 * Tests all features that make the hero stronger, such as mounts and runes. The hero gets the materials of some days,
 * and pays for every possible improvement. Then no red dot may remain. A new feature needs an entry in `lines`.
 */
import { beforeAll, expect, it } from 'vitest';
import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { Requests } from '#framework/net/messages.generated';
import { ShengtiDB } from '#tables/body/ShengtiDB';
import { ShenShuDB } from '#tables/body/ShenShuDB';
import type { ItemCount } from '#tables/columns';
import { $DD } from '#tables/DD';
import { EquipDB } from '#tables/equipment/EquipDB';
import { MasteryType } from '#tables/equipment/MasteryType';
import { GodBookDB } from '#tables/godbook/GodBookDB';
import { BagType } from '#tables/items/BagType';
import { FashionDB } from '#tables/looks/FashionDB';
import { MountDB } from '#tables/mount/MountDB';
import { RoleDB } from '#tables/role/RoleDB';
import { BadgeIcon } from '#ui/badges/BadgeIcon';
import { badgeManage } from '#ui/badges/BadgeManage';
import { Badge, getBadgeDic } from '#ui/badges/badges';
import { BagProxy } from '#ui/bag/BagProxy';
import { EquipProxy } from '#ui/equip/EquipProxy';
import type { Feature } from '#ui/Feature';
import { line as network } from '../../test/field';
import { stepFrame } from '../../test/frames';
import { register, startPlaying } from '../../test/playing';
import { stage } from '../../test/screens';
import type { ServerBed, TestPlayer } from '../../test/serverBed';
import { powerOf as powerOfGod } from './godbook/powerOf';
import { GodRuneModel } from './godrune/GodRuneModel';
import { FabaoModel } from './looks/FabaoModel';
import { FashionProxy } from './looks/FashionProxy';
import { masteries } from './master/masteries';
import { MountProxy } from './mount/MountProxy';
import { PetModel } from './pet/PetModel';
import { CluesModel } from './skill/CluesModel';
import { JingmaiProxy } from './skill/JingmaiProxy';
import { SpiritPetProxy } from './spiritpet/SpiritPetProxy';
import { TitleModel, TitleState } from './titles/TitleModel';

type Cmd = keyof Requests;
type Step = readonly [cmd: Cmd, request: object];

interface Line {
  /** Ids of the red dots that show that the hero can upgrade something in this feature. */
  badges: readonly number[];
  /** Returns the requests for all improvements, whether the hero can pay for them or not. */
  steps(): readonly Step[];
  /** Returns the combat power that the feature's screens show. */
  promises?(): number;
}

const upTo = (count: number): number[] => Array.from({ length: count }, (_, index) => index + 1);
const idsOf = (table: object): number[] => Object.values(table).map(({ id }) => id);
const each = (cmds: readonly Cmd[], name: string, ids: readonly number[], more = {}): Step[] =>
  cmds.flatMap((cmd) => ids.map((id): Step => [cmd, { [name]: id, ...more }]));

const add = (powers: readonly number[]): number => powers.reduce((sum, power) => sum + power, 0);
const powerOf = (row: object = {}): number => singleton(RoleDB).caculateZDLObj(row);
const powerOfAll = (rows: readonly (object | undefined)[]): number => add(rows.map(powerOf));
function powerOfLooks(levels: FashionProxy | FabaoModel, table: object): number {
  const owned = Object.values(table).filter(({ id }) => levels.fashionInfo[id]);
  return powerOfAll(owned.map((look) => levels.getAttributes(look)));
}
const powerOfMastery = (type: number): number =>
  powerOf(masteries[type]!.tiers()[masteries[type]!.level()]);

const PARTS = upTo(8);
const BAG = 100;
const ONE = { count: 1 };

const lines: Readonly<Record<string, Line>> = {
  strengthening: {
    badges: [Badge.EQUIP_STRENGTHEN],
    steps: () => each([1503], 'soltId', PARTS),
    promises() {
      const { strongData } = singleton(EquipProxy);
      const rows = singleton(EquipDB).equipStrengthenData;
      return (
        powerOfAll(PARTS.map((part) => rows[part]![strongData[part]!.level!])) +
        powerOfMastery(MasteryType.STRENGTHEN)
      );
    },
  },
  stars: {
    badges: [Badge.EQUIP_STAR],
    steps: () => each([1505], 'slot', PARTS, { type: 1 }),
  },
  gems: {
    badges: [Badge.GEM],
    steps: () => each([2462], 'part', [...PARTS, BAG]),
    promises: () => getProxySync(ServiceId.GEM)!.getAllZdl() + powerOfMastery(MasteryType.GEMS),
  },
  'god equipment': {
    badges: [Badge.GOD_EQUIPS],
    steps: () => each([2682, 2683], 'slot', PARTS),
    promises: () =>
      getProxySync(ServiceId.GOD_EQUIPS)!.getZdl() + powerOfMastery(MasteryType.GOD_EQUIPMENT),
  },
  'holy body': {
    badges: [Badge.SHENGTI],
    steps: () => each([2722], 'type', upTo(5)),
    promises() {
      const body = getProxySync(ServiceId.SHENGTI)!;
      const raised = upTo(5).filter((type) => body.getLevelByType(type) > 0);
      return powerOfAll(
        raised.map((type) => singleton(ShengtiDB).getCfg(type, body.getLevelByType(type))),
      );
    },
  },
  meridians: {
    badges: [Badge.JINGMAI],
    steps: () => each([2042, 2043], 'id', PARTS),
    promises: () => singleton(JingmaiProxy).getPower(),
  },
  'divine weapons': {
    badges: [Badge.CLUES],
    steps: () => [
      ...each([2622], 'clueId', idsOf($DD.Clues)),
      ...each([2623, 2624], 'shenwuId', upTo(6)),
    ],
    promises: () => singleton(CluesModel).getPower(),
  },
  skills: { badges: [Badge.SKILL_UPGRADE], steps: () => [[1305, { type: 2 }]] },
  titles: {
    badges: [Badge.TITLE],
    steps: () => each([2242, 2244], 'titleId', idsOf($DD.Title)),
    promises() {
      const owned = singleton(TitleModel).rows.filter(({ state }) => state === TitleState.OWNED);
      return powerOfAll(owned.map((title) => title.getProperty()));
    },
  },
  robes: {
    badges: [Badge.FASHION],
    steps: () => each([1871, 1874, 1875], 'fashionId', idsOf($DD.Fashion), { type: 2, ...ONE }),
    promises: () => powerOfLooks(singleton(FashionProxy), $DD.Fashion),
  },
  'weapons of light': {
    badges: [Badge.HUANWU],
    steps: () =>
      each([1871, 1874, 1875], 'fashionId', idsOf($DD.Phantommartial), { type: 1, ...ONE }),
    promises: () => powerOfLooks(singleton(FashionProxy), $DD.Phantommartial),
  },
  treasures: {
    badges: [Badge.FABAO],
    steps: () => [
      ...each([2952, 2955, 2956], 'fabaoId', idsOf($DD.Fabao), ONE),
      ...each([2957], 'group', upTo(3)),
    ],
    promises() {
      const formations = Object.values(singleton(FashionDB).fazhenList);
      return (
        powerOfLooks(singleton(FabaoModel), $DD.Fabao) +
        powerOfAll(formations.map((formation) => formation!.getLevelInfo()))
      );
    },
  },
  gods: {
    badges: [Badge.GOD_BOOK],
    steps: () => each([2632, 2633], 'godId', upTo(20)),
    promises: () =>
      add(
        singleton(GodBookDB)
          .godsArr.filter(({ isActivite }) => isActivite)
          .map(powerOfGod),
      ),
  },
  'divine arts': {
    badges: [Badge.SHENSHU],
    steps: () =>
      each(
        [2742],
        'shenjueId',
        Object.values($DD.Shenjue).flatMap((row) => (row!.level === 1 ? row!.id : [])),
      ),
    promises: () =>
      powerOfAll(
        Object.values(singleton(ShenShuDB).shenShuGroup).flatMap((art) => [
          ...upTo(4).map((book) => art!.getCurPartInfo(book)),
          art!.levelInfo,
        ]),
      ),
  },
  pets: {
    badges: [Badge.PET],
    steps: () => [
      [1772, { auto: false }],
      ...each([1773, 1778], 'petId', idsOf($DD.PetChange)),
      ...each([1777], 'slot', upTo(4)),
    ],
    promises: () => powerOf(singleton(PetModel).pet.petAttribute),
  },
  mounts: {
    badges: [Badge.MOUNT, Badge.MOUNT_JINJIE, Badge.MOUNT_HUANHUA, Badge.MOUNT_FLY],
    steps: () => [
      [2422, { isAuto: false }],
      [2424, ONE],
      [2425, ONE],
      [2429, {}],
      ...each([2427, 2428], 'mountId', idsOf($DD.MountChange)),
    ],
    promises() {
      const mounts = singleton(MountProxy);
      const flight = singleton(MountDB).fateList[mounts.flyLevel];
      return powerOf(mounts.getMountAllProperty()) + powerOf(flight);
    },
  },
  'spirit pets': {
    badges: [
      Badge.LINGCHONG,
      Badge.LINGCHONG_LEVEL,
      Badge.LINGCHONG_HUANHUA,
      Badge.LINGCHONG_SHENXING,
    ],
    steps: () => [
      [2642, { isAuto: false }],
      ...each([2643, 2646, 2645], 'id', upTo(9), ONE),
      ...each([2648], 'group', upTo(3)),
    ],
    promises: () => powerOf(singleton(SpiritPetProxy).getLingchongAllProperty()),
  },
  runes: {
    badges: [Badge.GOD_RUNE],
    steps() {
      const worn = singleton(GodRuneModel).wornRunes.map(({ guid }) => guid!);
      const food = bed.game.goods.entries(yun.player, BagType.RUNES).map(({ guid }) => guid!);
      const meals = food.map((guid) => each([2054], 'guid', worn, { guidArr: [guid] }));
      return [[2052, {}], ...each([2055], 'guid', worn), ...meals.flat()];
    },
    promises: () => add(singleton(GodRuneModel).wornRunes.map(({ zdl }) => zdl)),
  },
};

// ---- a hero with all features of growth

const modules: Record<string, Record<string, Feature>> = import.meta.glob(
  ['./**/feature.ts', '../{ui/{bag,equip,unlocking,badges},pve/tasks,boot/account}/feature.ts'],
  { eager: true },
);
const features = Object.values(modules).flatMap((module) => Object.values(module));
await register(...features.map(({ services }) => ({ services })));
for (const { badges } of features) {
  for (const [id, check] of Object.entries(badges ?? {})) {
    badgeManage.registUpdate(Number(id), check);
  }
}

/** Requests that the client sends after its login. */
const questions: readonly Cmd[] = [
  1300, 1016, 1050, 1502, 2461, 2421, 2053, 1771, 1775, 1870, 2681, 2721, 2241, 2041, 2621, 2631,
  2701, 2706, 2741, 2951, 2641,
];
const dots = new Map<string, BadgeIcon>();

let bed: ServerBed;
let yun: TestPlayer;

beforeAll(() => {
  ({ bed, yun } = startPlaying([]));
  network.answer = () => {};
  for (const { firstConnection } of features) firstConnection?.();
  for (const { firstLogin } of features) firstLogin?.();
  for (const [name, { badges }] of Object.entries(lines)) {
    for (const badge of badges) dots.set(`${name} (${badge})`, new BadgeIcon([badge]));
  }
  for (const id of [ScreenId.ROLE, ScreenId.SKILL, ScreenId.EQUIP, ScreenId.PET]) {
    dots.set(`main screen: ${id}`, new BadgeIcon(getBadgeDic(id)!));
  }
  for (const dot of dots.values()) stage.addChild(dot);
});

function ask(cmd: Cmd, request: object): boolean {
  const reply = yun.ask(cmd, request as never) as { code?: { ok?: boolean } } | undefined;
  hear();
  return reply?.code?.ok === true;
}
function hear(): void {
  for (const { cmd, record } of yun.received) network.push(cmd as never, record as never);
}
const type = (text: string) => ask(1356, { text });
const give = ([id, count]: ItemCount) => type(`@ item ${id} ${count}`);

/** Runs enough frames to update all badges, because each frame checks one. */
function settle(): void {
  for (let frame = 0; frame < 50; frame++) stepFrame();
}
function logInAgain(): void {
  yun.leave();
  yun.login();
  hear();
  for (const cmd of questions) ask(cmd, {});
  settle();
}
const dotsShown = () => [...dots].filter(([, dot]) => dot.visible).map(([name]) => name);

function comeBack(stageId: number, days: number): void {
  type(`@ task ${idsOf($DD.MainTask).at(-1)}`);
  type(`@ stage ${stageId}`);
  type(`@ break ${Math.floor(stageId / 30)}`);
  logInAgain();
  ask(1501, {});
  // Gives the materials in ten portions with different random numbers, so that features with several materials get some
  // of each.
  for (let luck = 0.05; luck < 1; luck += 0.1) {
    bed.chance = luck;
    type(`@ grow ${days / 10}`);
  }
  // Low random number, with which all attempts succeed.
  bed.chance = 0.01;
  give(['10201', 100_000]);
  // Gives items that activate the first outfits, weapon skins, treasures, pets, mounts and gods.
  const of = <Row>(table: Partial<Record<string, Row>>) =>
    Object.values(table).slice(0, 3) as Row[];
  for (const table of [$DD.Fashion, $DD.Phantommartial, $DD.Fabao]) {
    for (const look of of<{ getUpgradeItems(level: number): ItemCount }>(table)) {
      give(look.getUpgradeItems(0));
    }
  }
  for (const { activation } of [...of($DD.PetChange), ...of($DD.MountChange)]) give(activation);
  for (const { levels } of singleton(GodBookDB).godsArr.slice(0, 3)) give(levels[1]!.expend);
}

const state = () => ({
  power: bed.game.strength.powerOf(yun.player),
  bag: JSON.stringify(bed.game.goods.entries(yun.player)),
});

/** Requests every improvement of a feature that the hero can pay for. Returns their number. */
function raise({ steps }: Line): number {
  let taken = 0;
  for (let before = -1; before < taken; ) {
    before = taken;
    for (const [cmd, request] of steps()) {
      const old = state();
      const isDone = ask(cmd, request);
      const now = state();
      if (!isDone) expect(now, `${cmd} is refused`).toEqual(old);
      expect(now.power).toBeGreaterThanOrEqual(old.power);
      if (now.bag !== old.bag || now.power > old.power) taken++;
    }
    stepFrame();
  }
  return taken;
}

it.each([
  [1, 115],
  [7, 200],
  [30, 300],
])(
  'with the materials of %i days, a hero can buy every upgrade that a red dot announces (at stage %i)',
  (days, stageId) => {
    comeBack(stageId, days);
    settle();
    for (const [name, line] of Object.entries(lines)) {
      const isDue = () => line.badges.some((id) => badgeManage.getBadgeUpdate(id)!.isDue());
      const promised = line.promises?.() ?? 0;
      const { power } = state();
      expect([name, isDue()]).toEqual([name, true]);
      expect(raise(line), name).toBeGreaterThan(0);
      settle();
      expect([name, isDue()]).toEqual([name, false]);
      const gained = state().power - power;
      expect(gained, name).toBeGreaterThan(0);
      // Tolerates small differences, because each table row is rounded separately.
      const error = line.promises ? gained - (line.promises() - promised) : 0;
      expect(Math.abs(error), `${name}: power that was not promised`).toBeLessThan(10);
    }
    expect(dotsShown()).toEqual([]);
  },
);

it('after a new login, the client knows all upgrades and payments whose confirmations were lost', () => {
  comeBack(300, 1);
  settle();
  const gained = Object.entries(lines).flatMap(([name, { steps, promises }]) => {
    if (!promises) return [];
    const [promised, { power }] = [promises(), state()];
    for (const [cmd, request] of steps()) yun.ask(cmd, request as never);
    return { name, promises, expected: promised + state().power - power };
  });
  logInAgain();
  for (const { name, promises, expected } of gained) {
    expect(Math.abs(promises() - expected), name).toBeLessThan(10);
  }
  for (const { itemId } of bed.game.goods.entries(yun.player, BagType.PROPS)) {
    const count = bed.game.goods.count(yun.player, itemId!);
    expect([itemId, singleton(BagProxy).getItemCount(itemId!)]).toEqual([itemId, count]);
  }
});
