import type { World } from './World';

export function addPets(world: World): void {
  world.add('PetChange', {
    id: 101,
    name: '九尾灵狐',
    face: 'pet_01',
    pst: 'pet_01',
    pak: 'pet_01',
    activation: ['10004', 10],
    hp: 300,
    atk: 20,
    def: 8,
    energy: 5,
    energyRecovery: 5,
    skill: ['3001'],
    combinationSkill: ['4001'],
    describe: '青丘山中修行千年的灵狐，与你心意相通。',
    limit: 10,
  });
  world.add('PetEquipment', {
    id: '50101',
    name: '铜铃',
    describe: '灵宠佩戴的铜铃，清脆悦耳。',
    equipPart: 1,
    partName: '铃',
    level: 1,
    rareLevel: 2,
    maxStack: 1,
    hp: 60,
    atk: 4,
    url: 'petbell',
  });
}
