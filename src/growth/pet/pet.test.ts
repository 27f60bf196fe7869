import { beforeEach, expect, it, vi } from 'vitest';
import { Global } from '#framework/clock/Global';
import { Events } from '#framework/core/Events';
import { facade, on } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { PetFightDTO } from '#framework/net/messages.generated';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { PetEquipVO } from '#tables/pet/PetEquipVO';
import { BagProxy } from '#ui/bag/BagProxy';
import { push, sent } from '../../../test/screenBed';
import { fillTables } from '../../../test/tables';
import { PetModel } from './PetModel';
import { PetService } from './PetService';

const [FOX, BEAR] = [101, 102];
const HIGHEST_TIER = 4;

facade.registerInlineProxy(PetService, ServiceId.PET);
facade.getProxy(ServiceId.PET, () => {});

const heard: string[] = [];
for (const name of ['PET_SKILLS_CHANGED', 'PET_EXP_CHANGED', 'PET_LEVELLED_UP'] as const) {
  on(Events[name], () => heard.push(name), undefined);
}

Global.initTick();

let model: PetModel;
beforeEach(() => {
  fillTables((rows) => {
    rows.add('Attribute', { id: 1, name: 'atk', parameter: 1, combatPower: 1 });
    rows.add('Attribute', { id: 2, name: 'energy', parameter: 1 });
    for (let id = 1; id <= 40; id++) {
      const skillNum = id === 1 ? [1] : id === 30 ? [2] : [];
      rows.add('PetUpgrade', { id, exp: 10, atk: id, skillNum, consume: ['12011', 1] });
    }
    for (const id of ['3001', '3002']) rows.add('Skill', { id });
    const skills = { skill: ['3001', '3002'], limit: 3, energy: 5 };
    for (const id of [FOX, BEAR]) rows.add('PetChange', { id, atk: 100, ...skills });
    for (const slot of [1, 2, 3, 4]) {
      for (let level = 1; level <= HIGHEST_TIER; level++) {
        const id = `5${slot}${level}`;
        rows.add('PetEquipment', { id, equipPart: slot, level, atk: 1000 * level });
      }
    }
    for (const id of [1, 2, 3]) rows.add('PetMaster', { id, EquipmentLevel: id });
  });
  model = singleton(PetModel);
  heard.length = 0;
});

const wear = (slot: number, tier: number) =>
  model.addEquip({ guid: slot, equipId: `5${slot}${tier}`, slot });

it('the pet knows all skills of its new level, even if its look changes in the same message', () => {
  const known: number[] = [];
  const learn = () => known.push(model.pet.getSkillList().length);
  on(Events.PET_SKILLS_CHANGED, learn, undefined);
  model.pet.decode({ templateId: FOX, level: 29 });
  model.pet.decode({ templateId: BEAR, level: 30 });
  expect(known).toEqual([1, 2]);
});

it('the pet keeps its level when the map sends an older record with a lower one', () => {
  model.pet.decode({ templateId: FOX, level: 30 });
  model.pet.decode2({ id: 1, templateId: FOX, level: 29 } as PetFightDTO);
  expect(model.pet.level).toBe(30);
});

it.each([
  [1500, 1000],
  [0, 7],
  [12, 12],
])(
  'a message with level %i for a pet of level 7 results in level %i, because only 1 to 1000 are valid',
  (level, expected) => {
    model.pet.decode({ templateId: FOX, level: 7, exp: 3 });
    model.pet.decode({ templateId: FOX, level, exp: 0 });
    expect(model.pet).toMatchObject({ level: expected, exp: 3 });
  },
);

it("multiplies the attributes that the pet's look adds by the level of that look", () => {
  const huanhuaInfo = [{ key: FOX, value: 3 }];
  model.pet.decode({ templateId: FOX, level: 5, changeinfo: ['101', '102'], huanhuaInfo });
  wear(1, 2);
  expect(model.pet.petAttribute).toEqual({ atk: 5 + 300 + 100 + 2000, energy: 100 });
});

it.each([
  ['more experience', { level: 5, exp: 4, baoJi: 2 }, ['PET_EXP_CHANGED']],
  ['a higher level', { level: 6, exp: 4 }, ['PET_LEVELLED_UP', 'PET_SKILLS_CHANGED']],
  ['the same level and zero experience', { level: 5, exp: 0 }, ['PET_LEVELLED_UP']],
])('announces the right change after a meal that gives the pet %s', (_, reply, events) => {
  model.pet.decode({ templateId: FOX, level: 5 });
  heard.length = 0;
  push(1772, reply);
  expect(heard).toEqual(events);
  expect([model.pet.level, model.pet.exp, model.baoji]).toEqual([
    reply.level,
    reply.exp,
    (reply as { baoJi?: number }).baoJi ?? 0,
  ]);
});

it('the pet wears a newly unlocked look at once, and the look can be upgraded afterwards', () => {
  model.pet.decode({ templateId: FOX, level: 5 });
  push(1773, { petId: BEAR });
  expect(sent.at(-1)).toEqual([1774, { petId: BEAR }]);
  push(1774, { petId: BEAR });
  expect(model.pet.templateId).toBe(BEAR);
  push(1778, { petId: BEAR });
  expect(model.fashionInfo[BEAR]).toBe(2);
});

it.each([
  ['one piece in the bag and none worn', 0, [1], true, 1],
  ['nine pieces in the bag and none worn', 0, [9], true, 3],
  ['two pieces in the bag of the same tier as the worn one', 2, [0, 2], true, 3],
  ['only pieces in the bag of a much lower tier than the worn one', 3, [1], false, 4],
  ['no pieces in the bag', 2, [], false, 3],
  ['a worn piece of the highest tier', 4, [3, 3, 3], false, undefined],
])(
  'decides whether the player can make or equip a better piece of pet gear with %s',
  (_, worn, counts, status, next) => {
    if (worn) wear(1, worn);
    const pieces = counts.flatMap((count, index) => {
      const piece = singleton(GoodsConfigParse).getPetEquiptByPartAndLevel(1, index + 1)!;
      return count > 0 ? Object.assign(piece, { count }) : [];
    });
    vi.spyOn(BagProxy.prototype, 'getPetEquipByPart').mockReturnValue(pieces as PetEquipVO[]);
    const { status: can, vo } = model.getVOByPart(1);
    expect([can, vo?.cfg.level]).toEqual([status, next]);
  },
);

it("the lowest of the pet's four pieces of gear determines the bonus for a full set", () => {
  for (const [slot, tier] of [2, 3, 3].entries()) wear(slot + 1, tier);
  expect([model.findPetMaster(), model.findCountBySlotLevel(3)]).toEqual([undefined, 2]);
  wear(4, 4);
  expect(model.findPetMaster()!.id).toBe(2);
});
