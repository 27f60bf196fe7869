import type { RoleDTO } from '#framework/net/messages.generated';

export const CAMPS = 3;

/**
 * Bosses that many fight are for members of camps, and heroes cannot join one by themselves yet. So whoever has none counts
 * as a member of one, everywhere but in its stored role.
 */
export const campOf = ({ id, camp }: RoleDTO): string =>
  camp === '0' ? String(1 + (Math.floor(id / 1000) % CAMPS)) : camp;

export const withCamp = (role: RoleDTO): RoleDTO => ({ ...role, camp: campOf(role) });
