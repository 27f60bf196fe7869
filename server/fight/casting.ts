import type { SkillCfg } from '#tables/skill/SkillCfg';
import { gridWidth } from '#world/map/cells';
import type { Battlefield } from './Battlefield';
import type { Hero } from './Hero';
import { settle, strike } from './harm';
import type { Handlers } from './messages';
import { poison } from './poison';
import type { Unit } from './Unit';

/** Units go on walking while messages are on their way. */
const LEEWAY = 2 * gridWidth;
const COOLDOWN_LEEWAY = 100;

const ok = { ok: true };
const refused = { ok: false };

interface Cast {
  attacker: Unit;
  skill: SkillCfg;
}

export const casting: Handlers = {
  /** Somebody asks to cast a skill, and waits for the answer. */
  1301: (field, hero, request) => {
    const cast = findCast(field, hero, request);
    const wait = cast?.attacker.getCooldown(cast.skill, field.now) ?? 0;
    const isReady = wait <= COOLDOWN_LEEWAY;
    if (!isReady && request.attackerId === hero.id) {
      field.tell(hero, 1303, { skillType: request.skillType, remainCd: Math.ceil(wait) });
    }
    const isAccepted =
      cast?.attacker.isAlive && isReady && isWithinReach(field, cast, request.targetId);
    if (isAccepted) cast.attacker.cast(cast.skill, field.now);
    field.tell(hero, 1301, { code: isAccepted ? ok : refused, ...request });
  },

  /** A cast strikes. The client has chosen whom, and learns what it does to them. */
  1302: (field, hero, { attackerId, skillType, targetIds = [] }) => {
    const cast = findCast(field, hero, { attackerId, skillType });
    if (!cast?.attacker.canStrike(cast.skill, field.now)) {
      field.tell(hero, 1302, { code: refused, attackerId, skillType });
      return;
    }
    const { attacker, skill } = cast;
    const targets = chooseTargets(field, cast, targetIds);
    const harmDTO = targets.map((target) => strike(field.realm, attacker, skill, target));
    const record = { code: ok, attackerId, skillType, targetIds, harmDTO };
    field.tell(hero, 1302, record);
    if (attacker === hero) field.tellAll(1302, record, hero);
    const hurt = targets.filter((_, index) => harmDTO[index]!.value > 0);
    settle(field, attacker, hurt);
    const buff = field.realm.tables.Buff[skill.buffType];
    if (buff) for (const target of hurt) poison(field, attacker, target, buff);
  },
};

/** Nothing when the client has no say over the attacker, or the attacker does not know the skill. */
function findCast(
  field: Battlefield,
  hero: Hero,
  { attackerId, skillType }: { attackerId: number; skillType: string },
): Cast | undefined {
  const attacker = field.findDriven(hero, attackerId);
  const skill = field.realm.tables.Skill[skillType];
  return attacker && skill && attacker.getSkillLevel(skillType) > 0
    ? { attacker, skill }
    : undefined;
}

/** Without a target a skill strikes at the ground around its caster. */
function isWithinReach(
  field: Battlefield,
  { attacker, skill }: Cast,
  targetId: number | undefined,
): boolean {
  if (!targetId) return true;
  const target = field.units.get(targetId);
  return target !== undefined && field.distance(attacker, target) <= skill.distanceValid + LEEWAY;
}

/** The client also names dead units, friends and pets. */
function chooseTargets(
  field: Battlefield,
  { attacker, skill }: Cast,
  ids: readonly number[],
): Unit[] {
  // The area lies around the target, which may itself be as far away.
  const reach = skill.distanceValid + skill.rang + LEEWAY;
  return [...new Set(ids)]
    .flatMap((id) => field.units.get(id) ?? [])
    .filter(
      (unit) =>
        unit.isAlive &&
        unit.isTarget &&
        unit.team !== attacker.team &&
        field.distance(attacker, unit) <= reach,
    )
    .slice(0, Math.max(1, skill.maxTarget));
}
