import { attributes, damageShares } from '#tables/columns';
import type { TableName } from './Rows';
import type { World } from './World';

/**
 * Tables of upgrades, and the column that identifies the upgraded object. The rows of an object are consecutive levels.
 */
const tracks: Partial<Record<TableName, string>> = {
  EquipmentStrengthen: 'equipPart',
  EquipmentStars: 'equipPart',
  EquipmentMaster: 'equipPart',
  Gem: 'equipPart',
  Artifact: 'equipPart',
  PetEquipment: 'equipPart',
  Shengti: 'type',
  Meridians: 'meridian',
  Supreme: 'supremeID',
  GodRuneStrengthen: 'runeId',
  GodRuneRefine: 'runeId',
  GodBookUpgrade: 'GodBookID',
  Shenshu: 'type',
  Shenjue: 'name',
  HouseSkill: 'skillid',
};
const gains = Object.keys({ ...attributes, ...damageShares, increasePercent: 0 });

/**
 * Throws if a group of magic treasures or spirit pets has a level that nobody can reach, because a member of the group
 * has too few levels.
 */
function checkGroups(world: World): void {
  const spiritStages = world.of('SpiritPetChange');
  const ends = {
    FabaoFate: (treasure: number) => world.get('Fabao', treasure)?.limit ?? 0,
    SpiritPetFate: (kind: number) => spiritStages.findLast(({ type }) => type === kind)?.level ?? 0,
  };
  for (const [table, endOf] of Object.entries(ends)) {
    for (const { id, fzLv, fabao } of world.of(table as keyof typeof ends)) {
      const short = fabao.find((member) => endOf(member) < fzLv);
      if (short)
        throw new Error(`${table} ${id} asks for level ${fzLv} of ${short}, which ends before.`);
    }
  }
}

/** Throws for an upgrade level that costs something and adds nothing, or adds less than the level before. */
export function checkGrowth(world: World): void {
  checkGroups(world);
  for (const [table, column] of Object.entries(tracks)) {
    const before = new Map<unknown, Record<string, any>>();
    for (const row of world.of(table as TableName) as Record<string, any>[]) {
      const last = before.get(row[column]);
      const changes = last ? gains.map((name) => (row[name] ?? 0) - (last[name] ?? 0)) : [1];
      if (Math.min(...changes) < 0 || Math.max(...changes) === 0) {
        throw new Error(`${table} ${row.id} gives no more than ${last?.id}.`);
      }
      before.set(row[column], row);
    }
  }
}
