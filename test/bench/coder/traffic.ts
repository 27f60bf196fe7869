/*
 * Provides fixed sample messages as input for measuring message coders. Records with many entries
 * are built from an index, so contents vary within a message but are equal in every run. The list
 * is built while the module loads: sample, many and the constants must stand above it, whereas the
 * create functions are hoisted and may follow.
 */
import type { ItemDTO, Messages, PlayerDTO, RankDTO } from '#framework/net/messages.generated';

interface Sample<T extends keyof Messages = keyof Messages> {
  type: T;
  record: Messages[T];
  /** Number of messages of this kind that are sent for each message with the contents of the bag */
  count: number;
}

/**
 * Infers T from the name of the type, so the compiler checks the record against that very message.
 * A bare object in the list could pair a type with the record of another.
 */
const sample = <T extends keyof Messages>(
  type: T,
  count: number,
  record: Messages[T],
): Sample<T> => ({ type, record, count });

/**
 * A constant instead of the clock, so that each run encodes the same bytes.
 */
const NOW = 1_760_000_000_000;
/**
 * Needs more than 32 bits, so coders have to handle large integers. The largest guid made from it,
 * ROLE * 100 + 149 = 7_100_000_012_449, is still exact as a number.
 */
const ROLE = 71_000_000_123;
const success = { code: { ok: true } };
/**
 * Indexes start at 0: a length of 3 calls create with 0, 1 and 2.
 */
const many = <T>(length: number, create: (n: number) => T): T[] =>
  Array.from({ length }, (_, n) => create(n));

/** Messages between client and server while a hero fights among others and opens the bag. */
export const traffic: Sample[] = [
  sample('Move_Msg', 40, {
    id: ROLE,
    fromX: 1200,
    fromY: 860,
    toX: 1350,
    toY: 910,
    faceTo: 3,
    mapID: 1001,
  }),
  sample('SkillReal_C2S_Msg', 20, {
    attackerId: ROLE,
    skillType: 'sword_3',
    targetIds: [5005, 6005],
    action: 1,
  }),
  sample('SkillReal_S2C_Msg', 20, {
    ...success,
    attackerId: ROLE,
    skillType: 'sword_3',
    harmDTO: many(3, (n) => ({ targetId: 5005 + n, type: 1, value: -23_456 * n, dead: 0 })),
    action: 1,
    targetIds: [5005, 6005],
  }),
  sample('HpChange_S2C_Msg', 20, { dto: { guid: ROLE, curHp: 1_240_000, maxHp: 1_300_000 } }),
  sample('AttributeChange_S2C_Msg', 2, {
    dto: {
      curHp: 1_240_000,
      maxHp: 1_300_000,
      atk: 86_000,
      def: 42_000,
      crit: 1200,
      critDef: 800,
      hit: 950,
      dodge: 720,
      critAdd: 1.5,
      critReduce: 0,
      energy: 100,
    },
  }),
  sample('LoginHeartbeat_S2C_Msg', 2, { ...success, interval: 10_000 }),
  sample('ScheduleMainTask_S2C_Msg', 5, { taskId: 1045, taskState: 1, count: 3 }),
  sample('PlayerChatContent_S2C_Msg', 5, {
    ...success,
    type: 1,
    chatDTO: {
      guid: ROLE,
      name: '云中鹤',
      vipLevel: 4,
      msg: '世界BOSS还有五分钟刷新，一起来！',
      sex: 1,
      level: 88,
    },
  }),
  sample('AoiMonstersEnter_S2C_Msg', 5, { monsterDTOs: many(4, createMonster) }),
  sample('AoiRolesEnter_S2C_Msg', 5, { playerDTOs: many(3, createPlayer) }),
  sample('GetRankInfo_S2C_Msg', 1, { ...success, type: 1, ranks: many(20, createRank) }),
  sample('GetRoleBagList_S2C_Msg', 1, {
    bagDto: [{ itemDTO: many(150, createItem), bagType: 1 }],
  }),
];

/**
 * Monster 2 has id 2005, template '20102' and x 962.
 */
function createMonster(n: number) {
  return {
    id: n * 1000 + 5,
    templateId: `${20_100 + n}`,
    name: '赤焰狼',
    level: 60,
    curHp: 54_000,
    maxHp: 54_000,
    velocity: 120,
    attackSpeed: 900,
    faceTo: n,
    x: 900 + 31 * n,
    y: 1100,
    clientState: 0,
    camp: 2,
  };
}

/**
 * Works for n from 0 to 2 only, as there are three names. They mix Chinese and ASCII characters,
 * which differ in length in UTF-8.
 */
function createPlayer(n: number): PlayerDTO {
  return {
    id: ROLE + n,
    name: ['青莲剑仙', '小白', 'Wanderer'][n]!,
    equips: ['10120', '20045', '30003'],
    gender: n % 2,
    job: '1',
    level: 80 + n,
    curHp: 1_250_000,
    maxHp: 1_300_000,
    pos: { x: 1200 + n, y: 860 },
    camp: '1',
    armsIllusion: 0,
    clothesIllusion: 12,
    xiuxianTitle: 4,
    titleid: 0,
    curMountID: 3,
    armsIllusionLevel: 0,
    clothesIllusionLevel: 2,
    spiritPetId: 0,
    fabao: [3, 5],
  };
}

/**
 * Values fall as ranks rise: n = 19 gives rank 20, val 8_981_000 and level 81.
 */
function createRank(n: number): RankDTO {
  return {
    guid: ROLE + n,
    name: `剑客${n}`,
    rank: n + 1,
    val: 9_000_000 - n * 1000,
    level: 100 - n,
    sex: n % 2,
    zhanli: 8_000_000,
    armsIllusion: 1,
    clothesIllusion: 2,
    armsIllusionLevel: 0,
    clothesIllusionLevel: 0,
  };
}

/** Creates an item with the fields that its kind has. */
function createItem(n: number): ItemDTO {
  // The count runs from 1 to 90 and then starts again: items 0 and 90 both have 1.
  const item: ItemDTO = { itemId: `${10_001 + 7 * n}`, guid: ROLE * 100 + n, count: 1 + (n % 90) };
  // The conditions overlap, so items differ in the fields they carry. Item 2 gets none of the
  // optional ones; item 15 is odd and divisible by 5 and 3, so it gets them all.
  if (n % 2) Object.assign(item, { itemLevel: n % 90, rareLevel: n % 6 });
  item.roleId = ROLE;
  if (n % 5 === 0) item.endTime = NOW + n;
  Object.assign(item, { itemType: n % 12, lockState: 0 });
  if (n % 3 === 0)
    Object.assign(item, { strengthenlevel: n % 15, refinelevel: 3, strengthenExp: 120 * n });
  return item;
}
