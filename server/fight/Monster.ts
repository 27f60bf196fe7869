import type { Point } from '#engine/geometry';
import type { MonsterDTO } from '#framework/net/messages.generated';
import { bossAt, monsterAt, type Strength } from '#tables/balance/curve';
import { type MonsterCfg, MonsterType } from '#tables/map/MonsterCfg';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { getFaceTo8$ } from '#world/render/FaceToUtils';
import type { Battlefield } from './Battlefield';
import type { Hero } from './Hero';
import { dropLoot } from './loot';
import { Unit } from './Unit';

const SPEED = 180;
/** How near a monster comes before it strikes. */
const ARM = 90;
/** Whoever is farther away gets off. */
const PURSUIT = 600;
/** The dead lie still for a moment. */
const CORPSE_MS = 1000;

export class Monster extends Unit {
  readonly team = 1;
  readonly strength: Strength;
  /** The hero that it fights. */
  driver: Hero | undefined;

  constructor(
    id: number,
    readonly row: MonsterCfg,
    cell: Readonly<Point>,
    readonly group = 1,
    private readonly onFall?: () => void,
  ) {
    super(id, row.hp);
    const strengthAt = row.type === MonsterType.BOSS ? bossAt : monsterAt;
    this.strength = { ...strengthAt(row.level), hp: row.hp };
    this.place.standOn(cell);
  }

  override getSkillLevel(skill: string): number {
    return Number(this.row.skill.includes(skill));
  }

  override turnOn(attacker: Unit): void {
    this.driver ??= attacker.driver;
  }

  override fall(field: Battlefield, slayer: Unit): void {
    const { driver } = slayer;
    if (driver) dropLoot(field, driver, this);
    field.after(CORPSE_MS, () => {
      field.units.delete(this.id);
      field.tellAll(1132, { monsterIds: [this.id] });
    });
    this.onFall?.();
  }

  override act(field: Battlefield): void {
    const { driver: enemy } = this;
    if (!enemy || !this.isAlive || this.place.isWalking(field.now)) return;
    const distance = field.distance(this, enemy);
    if (!enemy.isAlive || !field.units.has(enemy.id) || distance > PURSUIT) this.driver = undefined;
    else this.fight(field, enemy, distance);
  }

  private fight(field: Battlefield, enemy: Hero, distance: number): void {
    const { now } = field;
    const skills = this.row.skill.map((id) => field.realm.tables.Skill[id]!);
    if (distance > Math.max(ARM, ...skills.map(({ distanceValid }) => distanceValid))) {
      this.approach(field, enemy, distance);
      return;
    }
    const skill = skills.findLast(
      (each) => each.distanceValid >= distance && this.getCooldown(each, now) <= 0,
    );
    if (skill) this.strike(field, enemy, skill);
  }

  /** The enemy's client shows the blow, and tells when it lands. */
  private strike(field: Battlefield, enemy: Hero, skill: SkillCfg): void {
    this.cast(skill, field.now);
    field.tell(enemy, 1301, {
      code: { ok: true },
      attackerId: this.id,
      skillType: skill.id,
      targetPoint: enemy.place.at(field.now),
      targetId: enemy.id,
    });
  }

  /** In a straight line, or not at all. */
  private approach(field: Battlefield, enemy: Hero, distance: number): void {
    const { now } = field;
    const from = this.place.at(now);
    const { x, y } = enemy.place.at(now);
    const way = 1 - ARM / distance;
    const to = {
      x: Math.trunc(from.x + (x - from.x) * way),
      y: Math.trunc(from.y + (y - from.y) * way),
    };
    if (!field.isClear(from, to)) return;
    this.place.walk(from, to, SPEED, now);
    field.tellAll(1202, {
      id: this.id,
      fromX: from.x,
      fromY: from.y,
      toX: to.x,
      toY: to.y,
      faceTo: getFaceTo8$(from, to),
      mapID: field.mapId,
    });
  }

  toRecord(now: number): MonsterDTO {
    const { row } = this;
    return {
      id: this.id,
      templateId: String(row.id),
      name: row.name,
      level: row.level,
      curHp: this.hp,
      maxHp: this.strength.hp,
      velocity: SPEED,
      attackSpeed: 1,
      faceTo: this.id % 8,
      ...this.place.cellAt(now),
      clientState: 0,
      camp: row.camp,
      teamId: this.group,
    };
  }
}
