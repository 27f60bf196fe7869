/*
 * Turns the hero's data and the server's records into units on the map. Each creator maps its
 * source to one description, from which create() fills a unit and registers it with the
 * FightController under its guid. Followers take their cell from their owner, so the owner must
 * have its position first. The hit-point bar depends on Core.hero and on the rules in MapManager,
 * so both have to fit the current map before a unit is created.
 */
import type { Point } from '#engine/geometry';
import { Core } from '#framework/core/Core';
import { recyclable } from '#framework/core/recyclable';
import { singleton } from '#framework/core/singleton';
import type {
  ArenaPlayerDTO,
  MonsterDTO,
  PetFightDTO,
  PlayerDTO,
} from '#framework/net/messages.generated';
import { getRealName } from '#framework/text/getRealName';
import { $DD } from '#tables/DD';
import { type MonsterCfg, MonsterType } from '#tables/map/MonsterCfg';
import { SpiritPetDB } from '#tables/pet/SpiritPetDB';
import type { HeroVO } from '../HeroVO';
import { cellOf, grid2Map } from '../map/cells';
import { MapManager } from '../map/MapManager';
import { getFaceTo8$ } from '../render/FaceToUtils';
import { Domain } from './Domain';
import { FightController } from './FightController';
import { getByPointAndDirection } from './followerCell';
import { GUnit } from './GUnit';
import type { HpBarKind } from './head/HpBar';
import { NameColour } from './head/UnitTitlePanel';
import { getFabaoUI, getRoleCloth, getRolePst, getRoleWeapon } from './looks';
import * as settings from './settings';
import type { UnitSetting } from './UnitSetting';

/**
 * Same for each treasure, whatever its id and level: only the cloth key tells treasures apart.
 */
const FABAO_PST = 'NA10';

/** Data for a new unit. The position is in pixels. */
interface UnitDescription {
  guid: number;
  type: number;
  setting: UnitSetting;
  pst: string;
  cloth: string;
  x: number;
  y: number;
  weapon?: string;
  /**
   * Receives the id of the mount (curMountID), not a rate.
   */
  mountRate?: number;
  titleId?: number;
  breakthroughs?: number;
  name?: string;
  /** Whether the unit belongs to this player */
  isOwn?: boolean;
  /** Guid of a follower's owner */
  owner?: number;
  faceTo?: number;
  /**
   * A missing value counts as 1, because create() lets a unit with 0 or less die at once.
   */
  hp?: number;
  maxHp?: number;
  gender?: number;
  job?: string;
  /**
   * 0 for the hero, pets, followers and bots, 2 for other players and opponents. Monsters have
   * none.
   */
  team?: number;
  camp?: string;
  monsterCfg?: MonsterCfg;
}

/**
 * Converts a cell to pixels. A missing cell or coordinate counts as 0, so the result is a number
 * even for a record without a position.
 */
export const placeOf = (cell: Readonly<Point> | undefined): Point =>
  grid2Map({ x: cell?.x ?? 0, y: cell?.y ?? 0 });

/** Creates a unit and adds it to the map. Replaces another unit with the same guid. */
function create(description: UnitDescription): GUnit {
  // A unit without an owner is its own owner: ownerId then equals guid.
  const { guid, type, setting, isOwn = false, owner = guid, monsterCfg, hp = 1 } = description;
  const registry = singleton(FightController);
  // The guid has to be free before addEntity registers the new unit under it.
  registry.discard(guid);
  const unit = recyclable(GUnit);
  unit.guid = guid;
  unit.type = type;
  unit.ownerId = owner;
  unit.team = description.team;
  // Missing values are written as defaults instead of being skipped, so that nothing the unit held
  // before stays in these fields.
  unit.camp = description.camp ?? '';
  unit.gender = description.gender ?? 0;
  unit.job = description.job ?? '';
  unit.monsterCfg = monsterCfg;
  unit.initialize(description.pst, setting, barKindOf(description));
  unit.x = description.x;
  unit.y = description.y;
  unit.faceTo = description.faceTo ?? 0;
  unit.setName(description.name ?? '', isOwn ? NameColour.OWN : NameColour.OTHERS);
  unit.updateHp(hp, description.maxHp);
  unit.setCloth(description.cloth);
  unit.setWeapon(description.weapon ?? '');
  unit.setTitle(description.titleId ?? 0);
  unit.showBreakthroughs(description.breakthroughs ?? 0);
  unit.changeMountCloth(description.mountRate ?? 0);
  registry.addEntity(unit, type);
  // Comes last, so that a unit which arrives without hit points is complete and registered before
  // it dies.
  if (hp <= 0) unit.dead();
  return unit;
}

/** Returns the kind of hit-point bar: for the hero's side, for its enemies, or for bosses. */
function barKindOf({ type, camp = '', monsterCfg }: UnitDescription): HpBarKind {
  // Tested before the rules of the map, so these two types get '' even where bars are plain.
  if (type === Domain.HUMAN_MONSTER || type === Domain.TEAM_ROBOT) return '';
  // Has to precede the comparison of camps. createFighter gives no camp, and its '' would
  // otherwise equal the camp of a hero that has none.
  if (MapManager.rules.hasPlainBars) return '1';
  if (camp === Core.hero?.camp) return '';
  // Only monsters bring a monsterCfg, so a player of camp '2' gets '1' when the hero's camp is
  // '1'.
  return monsterCfg?.type === MonsterType.BOSS ? '2' : '1';
}

/**
 * Takes the place in pixels and passes it on unchanged, whereas the records of other units hold
 * cells that placeOf converts.
 */
export function createHero(hero: HeroVO, place: Readonly<Point>): GUnit {
  const { id, gender, job, camp } = hero;
  return create({
    guid: id,
    type: Domain.PLAYER,
    setting: settings.heroSetting,
    pst: getRolePst(gender),
    cloth: getRoleCloth(gender, hero.clothesIllusion),
    weapon: getRoleWeapon(gender, hero.armsIllusion),
    ...place,
    mountRate: hero.curMountID,
    titleId: hero.titleid,
    breakthroughs: hero.xiuxianTitle,
    name: hero.realname,
    isOwn: true,
    gender,
    job,
    team: 0,
    camp,
  });
}

/**
 * A player whose curHp is 0 appears as dead; one without curHp starts with 1.
 */
export function createPlayer(player: PlayerDTO): GUnit {
  const { id, gender, curHp } = player;
  return create({
    guid: id,
    type: Domain.PLAYER,
    setting: settings.roleSetting,
    pst: getRolePst(gender),
    cloth: getRoleCloth(gender, player.clothesIllusion),
    weapon: getRoleWeapon(gender, player.armsIllusion),
    ...placeOf(player.pos),
    mountRate: player.curMountID,
    titleId: player.titleid,
    // Breakthroughs are shown as lights. In a crowded fight, these would hide who is fighting whom.
    breakthroughs: MapManager.rules.hasPlainBars ? 0 : player.xiuxianTitle,
    name: getRealName(player.name),
    hp: curHp,
    maxHp: player.maxHp,
    gender,
    job: '1',
    team: 2,
    camp: player.camp,
  });
}

export function addMonster(monster: MonsterDTO, cfg: MonsterCfg): void {
  const isHuman = cfg.type === MonsterType.HUMAN;
  const unit = create({
    guid: monster.id,
    type: isHuman ? Domain.HUMAN_MONSTER : Domain.MONSTER,
    setting: isHuman ? settings.roleSetting : settings.monSetting,
    pst: cfg.pst,
    cloth: cfg.pak,
    ...placeOf(monster),
    name: monster.name,
    faceTo: monster.faceTo,
    hp: monster.curHp,
    maxHp: monster.maxHp,
    monsterCfg: cfg,
  });
  // Kept apart from unit.camp, which stays '' for monsters because the description has no camp.
  // The number from the table becomes a string.
  unit.monsterCamp = String(cfg.camp);
  unit.speed = monster.velocity;
  // Monsters without a team share group 1, while a teamId of 0 is kept.
  unit.monsterGroupId = monster.teamId ?? 1;
  // A scale of 0 or less in the table leaves the unit's scale as it is.
  if (cfg.scale > 0) unit.scale = cfg.scale;
  if (!unit.isBoss) return;
  unit.setWing('bossring');
  const hero = Core.unitEntity?.unit;
  // Overrides the direction from the record. While the hero has no unit yet, the boss keeps that
  // direction.
  if (hero) unit.faceTo = getFaceTo8$(unit, hero);
  if (!Core.isPveScene) unit.setTitleVisible(false);
}

/** Creates a player, or a bot, that this client moves. */
export function createFighter(player: ArenaPlayerDTO, type: number): GUnit {
  const { id, gender, job, name } = player;
  return create({
    guid: id,
    type,
    setting: settings.roleSetting,
    pst: getRolePst(gender),
    cloth: getRoleCloth(gender, player.clothesIllusion ?? 0),
    weapon: getRoleWeapon(gender, player.armsIllusion ?? 0),
    ...placeOf(player.pos),
    name,
    hp: player.curHp,
    maxHp: player.maxHp,
    gender,
    job,
    // 0 is the team of the hero, to which its bots belong.
    team: type === Domain.TEAM_ROBOT ? 0 : 2,
  });
}

/**
 * Returns undefined if the table has no row for the pet. The owner's name is looked up once, at
 * this moment, and becomes part of the pet's name.
 */
export function createPet(pet: PetFightDTO): GUnit | undefined {
  const cfg = $DD.PetChange[pet.templateId];
  if (!cfg) return undefined;
  const isOwn = pet.ownerId === Core.hero?.id;
  const owner = singleton(FightController).getEntityName(pet.ownerId);
  // Hit points of 0 are raised to 1 here, so a pet isn't dead on arrival, unlike a player with 0.
  return create({
    guid: pet.id,
    type: Domain.PET,
    setting: settings.petSetting,
    pst: cfg.pst,
    cloth: cfg.pak,
    ...placeOf(pet.pos),
    name: `${owner} 的 ${pet.name}`,
    isOwn,
    owner: pet.ownerId,
    faceTo: pet.faceTo,
    hp: pet.curHp || 1,
    maxHp: pet.maxHp || 1,
    team: 0,
  });
}

/** Creates a follower beside its owner. Its guid is derived from that of the owner. */
function createFollower(
  owner: GUnit,
  isOwn: boolean,
  look: Pick<UnitDescription, 'guid' | 'type' | 'setting' | 'pst' | 'cloth'>,
): GUnit {
  // The owner's position is in pixels, so it becomes a cell first, and the cell found for the
  // follower is turned back into pixels.
  const cell = getByPointAndDirection(cellOf(owner), 0);
  return create({ ...look, ...grid2Map(cell), isOwn, owner: owner.guid, team: 0 });
}

/**
 * Undefined for an unknown kind, or for one without a second entry; createMiniPet then creates
 * nothing.
 */
export const lookOfMiniPet = (kind: number) => singleton(SpiritPetDB).huanhuaTypeData[kind]?.[1];

export function createMiniPet(kind: number, owner: GUnit, isOwn: boolean): GUnit | undefined {
  const look = lookOfMiniPet(kind);
  if (!look) return undefined;
  // Owner 71 and look 3 give guid 713. Look ids have to stay below 10, or the guid would fall into
  // the range of the next owner. Creating the same look again replaces the earlier unit.
  const unit = createFollower(owner, isOwn, {
    guid: owner.guid * 10 + look.id,
    type: Domain.SPIRIT_PET,
    setting: settings.miniPetSetting,
    pst: look.pst,
    cloth: look.pak,
  });
  // Possible only now, as the direction follows from the positions of both units.
  unit.faceTo = getFaceTo8$(unit, owner);
  return unit;
}

export function createFabao(
  id: number,
  level: number,
  owner: GUnit,
  isOwn: boolean,
): GUnit | undefined {
  const cfg = $DD.Fabao[id];
  // An unknown id yields undefined. Otherwise owner 71 and treasure 5 give guid 7105, which leaves
  // room for ids up to 99.
  return (
    cfg &&
    createFollower(owner, isOwn, {
      guid: owner.guid * 100 + cfg.id,
      type: Domain.FABAO,
      setting: settings.fabaoSetting,
      pst: FABAO_PST,
      cloth: getFabaoUI(id, level),
    })
  );
}
