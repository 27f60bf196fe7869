import type { RoleDTO } from '#framework/net/messages.generated';

/** Creates the record of a new hero, with the given values. */
export function newRole(values: Pick<RoleDTO, 'id' | 'name'> & Partial<RoleDTO>): RoleDTO {
  return {
    job: '1',
    gender: 0,
    level: 1,
    exp: 0,
    camp: '0',
    armsIllusion: 0,
    clothesIllusion: 0,
    titleid: 0,
    curMountID: 0,
    armsIllusionLevel: 0,
    clothesIllusionLevel: 0,
    spiritPetId: 0,
    vipLevel: 0,
    ...values,
  };
}
