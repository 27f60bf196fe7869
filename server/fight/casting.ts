import type { SkillCfg } from '#tables/skill/SkillCfg';
import { gridWidth } from '#world/map/cells';
import type { Battlefield } from './Battlefield';
import { Hero } from './Hero';
import { hitTarget, resolveHits } from './harm';
import { Monster } from './Monster';
import type { Handlers } from './messages';
import { poison } from './poison';
import type { Unit } from './Unit';

/**
 * Pixels beyond the range of a skill at which it still hits, because units keep moving while messages are on their way.
 */
const LEEWAY = 2 * gridWidth;
const COOLDOWN_LEEWAY = 100;

const ok = { ok: true };
const refused = { ok: false };

interface Cast {
  attacker: Unit;
  skill: SkillCfg;
}

export const casting: Handlers = {
  /** Accepts or refuses the cast of a skill. */
  1301: (field, hero, request) => {
    const cast = findCast(field, hero, request);
    const wait = cast?.attacker.getCooldown(cast.skill, field.now) ?? 0;
    const isReady = wait <= COOLDOWN_LEEWAY;
    const isNear = cast !== undefined && isWithinReach(field, cast, request.targetId);
    if (cast && !isNear) sendPosition(field, hero, request.targetId);
    if (!isReady && request.attackerId === hero.id) {
      field.tell(hero, 1303, { skillType: request.skillType, remainCd: Math.ceil(wait) });
    }
    const isAccepted =
      isNear &&
      cast.attacker.isAlive &&
      !(cast.attacker instanceof Monster) &&
      !cast.attacker.isStunned(field.now) &&
      isReady &&
      hero.canAfford(cast.skill);
    if (isAccepted) cast.attacker.cast(cast.skill, field.now);
    field.tell(hero, 1301, { code: isAccepted ? ok : refused, ...request });
  },

  /** Applies a hit of a cast. The client has chosen the targets, and learns the damage. */
  1302: (field, hero, { attackerId, skillType, targetIds = [] }) => {
    const cast = findCast(field, hero, { attackerId, skillType });
    if (!cast?.attacker.acceptHit(cast.skill, field.now) || !hero.canAfford(cast.skill)) {
      field.tell(hero, 1302, { code: refused, attackerId, skillType });
      return;
    }
    const targets = chooseTargets(field, hero, cast, targetIds);
    // In a party's dungeon, every client shows the attacks of monsters itself. On other maps, clients learn of them by
    // this result.
    const isShown = field.rules.isParty && cast.attacker instanceof Monster;
    land(field, cast, targets, targetIds, isShown ? [hero] : undefined);
  },
};

/** Applies an attack of a unit that no client controls. */
export function strikeAlone(
  field: Battlefield,
  attacker: Unit,
  skill: SkillCfg,
  target: Unit,
): void {
  land(field, { attacker, skill }, [target], [target.id]);
}

/** Returns the factor that the map's rules apply to the attacker's damage. */
function shareOf({ rules }: Battlefield, attacker: Unit): number {
  const { driver } = attacker;
  const isHeroic = driver !== undefined && !(attacker instanceof Monster);
  const bonus = isHeroic ? (rules.harmBonus?.(driver) ?? 0) : 0;
  return (rules.harmShare ?? 1) * (1 + bonus);
}

/** Applies an attack and its consequences, and reports it to the given heroes: by default, to all on the map. */
function land(
  field: Battlefield,
  { attacker, skill }: Cast,
  targets: readonly Unit[],
  targetIds: number[],
  listeners: readonly Hero[] = field.find(Hero),
): void {
  const share = shareOf(field, attacker);
  const harmDTO = targets.map((target) => hitTarget(field.realm, attacker, skill, target, share));
  const record = { code: ok, attackerId: attacker.id, skillType: skill.id, targetIds, harmDTO };
  for (const listener of listeners) field.tell(listener, 1302, record);
  const wounded = resolveHits(field, attacker, harmDTO);
  if (attacker instanceof Hero && wounded.length > 0) {
    // A joint skill that hits nobody costs no energy.
    const energy = skill.isCombined ? 0 : attacker.energy + (attacker.pet?.energy ?? 0);
    attacker.setEnergy(field, energy);
  }
  const buff = field.realm.tables.Buff[skill.buffType];
  if (buff) for (const target of wounded) poison(field, attacker, target, buff);
}

/**
 * Returns whether the hero's client reports hits on this target. Several clients may see the same monster attack: each
 * reports the hits on its own hero, the leader's also those on units without a client.
 */
function answersFor(field: Battlefield, hero: Hero, attacker: Unit, target: Unit): boolean {
  if (!(attacker instanceof Monster)) return true;
  return target instanceof Hero ? target === hero : field.leader === hero;
}

/**
 * Returns the attacker and the skill of a cast. Returns undefined if the client doesn't control the attacker, or the
 * attacker doesn't have the skill.
 */
function findCast(
  field: Battlefield,
  hero: Hero,
  { attackerId, skillType }: { attackerId: number; skillType: string },
): Cast | undefined {
  const unit = field.units.get(attackerId);
  const attacker = unit instanceof Monster || unit?.driver === hero ? unit : undefined;
  const skill = field.realm.tables.Skill[skillType];
  return attacker && skill && attacker.getSkillLevel(skillType) > 0
    ? { attacker, skill }
    : undefined;
}

/** Returns whether the target is in range. Without a target, a skill hits the ground around its caster. */
function isWithinReach(
  field: Battlefield,
  { attacker, skill }: Cast,
  targetId: number | undefined,
): boolean {
  if (!targetId) return true;
  const target = field.units.get(targetId);
  return target !== undefined && field.distance(attacker, target) <= skill.distanceValid + LEEWAY;
}

/**
 * Sends the position of a monster again. Clients miss its movements while they load the map, and their hero would keep
 * attacking the wrong place.
 */
function sendPosition(field: Battlefield, hero: Hero, id: number | undefined): void {
  const target = field.units.get(id ?? 0);
  if (!(target instanceof Monster) || !target.isAlive || target.place.isWalking(field.now)) return;
  field.tell(hero, 1102, { monsterDTOs: [target.toRecord(field.now)] });
}

/** Removes units that can't be hit: the client also names dead units, friends and pets. */
function chooseTargets(
  field: Battlefield,
  hero: Hero,
  { attacker, skill }: Cast,
  ids: readonly number[],
): Unit[] {
  if (field.isPeaceful) return [];
  // The skill hits an area around its target, which may itself be at the maximum distance. So both distances are added.
  const reach = skill.distanceValid + skill.rang + LEEWAY;
  return [...new Set(ids)]
    .flatMap((id) => field.units.get(id) ?? [])
    .filter(
      (unit) =>
        unit.isAlive &&
        unit.isTarget &&
        unit.team !== attacker.team &&
        answersFor(field, hero, attacker, unit) &&
        field.distance(attacker, unit) <= reach,
    )
    .slice(0, Math.max(1, skill.maxTarget));
}
