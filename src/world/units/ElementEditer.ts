import type { HeroVO } from '#boot/account/HeroVO';
import type { Point } from '#engine/geometry';
import { removeTweens } from '#engine/time/Tween';
import { Core } from '#framework/core/Core';
import { recyclable } from '#framework/core/recyclable';
import { singleton } from '#framework/core/singleton';
import type {
  ArenaPlayerDTO,
  MonsterDTO,
  PetFightDTO,
  PlayerDTO,
  SkillDTO,
  TeamRobotPlayerDTO,
} from '#framework/net/messages.generated';
import { getRealName } from '#framework/text/getRealName';
import { $DD } from '#tables/DD';
import { type MonsterCfg, MonsterType } from '#tables/map/MonsterCfg';
import { SpiritPetDB } from '#tables/pet/SpiritPetDB';
import { SkillDB } from '#tables/skill/SkillDB';
import { SkillVO } from '../combat/SkillVO';
import { cellOf, grid2Map } from '../map/cells';
import { MapManager } from '../map/MapManager';
import { getFaceTo8$ } from '../render/FaceToUtils';
import { gameEngine } from '../render/GameEngine';
import { upperFeatures } from '../upperFeatures';
import { AIManager } from './ai/AIManager';
import { ArenaUnitEntity } from './control/ArenaUnitEntity';
import { FabaoUnitEntity } from './control/FabaoUnitEntity';
import { MainUnitEntity } from './control/MainUnitEntity';
import { MiniPetUnitEntity } from './control/MiniPetUnitEntity';
import { PetUnitEntity } from './control/PetUnitEntity';
import { RobotEntity } from './control/RobotEntity';
import { ControlState, type UnitEntity } from './control/UnitEntity';
import { Domain } from './Domain';
import { FightController } from './FightController';
import { getByPointAndDirection } from './followerCell';
import { GUnit } from './GUnit';
import type { HpBarKind } from './head/HpBar';
import { NameColour } from './head/UnitTitlePanel';
import { getFabaoUI, getRoleCloth, getRolePst, getRoleWeapon } from './looks';
import * as settings from './settings';
import type { UnitSetting } from './UnitSetting';

const FABAO_PST = 'NA10';

/** What a new unit is and how it looks; the place in pixels. */
interface UnitDescription {
  guid: number;
  type: number;
  setting: UnitSetting;
  pst: string;
  cloth: string;
  x: number;
  y: number;
  weapon?: string;
  mountRate?: number;
  titleId?: number;
  name?: string;
  /** Belongs to this player. */
  isOwn?: boolean;
  /** The owner's guid, for followers. */
  owner?: number;
  faceTo?: number;
  hp?: number;
  maxHp?: number;
  gender?: number;
  job?: string;
  team?: number;
  camp?: string;
  monsterCfg?: MonsterCfg;
}

/** Makes the units of the map from what the server tells of them. */
export class ElementEditer {
  /** What is known of the other players, by guid. */
  readonly playerList = new Map<number, PlayerDTO>();
  /** When each robot of the party has died, in server time, by guid. */
  readonly robotReviveData = new Map<number, number>();

  // ---- the hero

  /** Puts the hero on a cell of a new map. The same unit comes along from map to map. */
  createRoleDto(hero: HeroVO, cell: Readonly<Point>): void {
    const place = grid2Map({ ...cell });
    const entity = (Core.unitEntity ??= new MainUnitEntity());
    const unit = entity.unit ?? createHero(hero, place);
    if (entity.unit) {
      removeTweens(unit);
      unit.standAt(place);
      unit.startRender();
      entity.changeAITick(true);
    } else entity.bindUnit(unit);
    entity.setSkills(hero.getSkillList());
    entity.changeState(MapManager.rules.heroWaits ? ControlState.WAIT : ControlState.STANDBY);
    singleton(FightController).addEntity(unit, Domain.PLAYER);
    gameEngine.camera.lookat(unit);
    this.createFollowers(hero, unit);
  }

  // ---- what the server tells of

  createPlayerDto(players: readonly PlayerDTO[]): void {
    for (const player of players) {
      if (player.id === Core.hero?.id) {
        Core.unitEntity?.unit?.updateHp(player.curHp, player.maxHp);
      } else if (moveKnown(player.id, player.pos)) this.playerList.set(player.id, player);
      else this.addPlayer(player);
    }
  }

  playerLeft(guid: number): void {
    const units = singleton(FightController);
    this.playerList.delete(guid);
    for (const kind of [Domain.SPIRIT_PET, Domain.FABAO]) {
      const follower = followerOf(guid, kind);
      if (follower) units.removeEntity(follower.guid);
    }
    units.getEntity(guid)?.leave();
    singleton(AIManager).playerLeave(guid);
  }

  private addPlayer(player: PlayerDTO): void {
    const { id, gender, curHp } = player;
    const unit = create({
      guid: id,
      type: Domain.PLAYER,
      setting: settings.roleSetting,
      pst: getRolePst(gender),
      cloth: getRoleCloth(gender, player.clothesIllusion),
      weapon: getRoleWeapon(gender, player.armsIllusion),
      ...placeOf(player.pos),
      mountRate: player.curMountID,
      titleId: player.titleid,
      name: getRealName(player.name),
      hp: curHp,
      maxHp: player.maxHp,
      gender,
      job: '1',
      team: 2,
      camp: player.camp,
    });
    unit.playerInfo = player;
    this.playerList.set(id, player);
    this.createFollowers(player, unit);
  }

  createMonsterDto(monsters: readonly MonsterDTO[]): void {
    for (const monster of monsters) {
      const cfg = $DD.Monster[monster.templateId];
      if (cfg && !moveKnown(monster.id, monster)) addMonster(monster, cfg);
    }
  }

  createPetDto(pets: readonly PetFightDTO[]): void {
    for (const pet of pets) {
      const unit = createPet(pet);
      if (!unit || pet.ownerId !== Core.hero?.id) continue;
      const { petVo } = upperFeatures;
      petVo?.decode2(pet);
      Core.pet = follow(new PetUnitEntity(), unit);
      Core.pet.setSkills(petVo?.getSkillList() ?? []);
    }
  }

  createArenaPlayer(players: readonly ArenaPlayerDTO[]): void {
    for (const player of players) {
      const unit = createFighter(player, Domain.ARENA_PLAYER);
      follow(new ArenaUnitEntity(), unit).setSkills(getSkills(player.skills));
    }
  }

  createTeamRobotPlayer(robots: readonly TeamRobotPlayerDTO[]): void {
    for (const robot of robots) {
      if (singleton(FightController).getEntity(robot.id)) continue;
      const unit = createFighter(robot, Domain.TEAM_ROBOT);
      unit.changeMountCloth(robot.curMountID ?? 0);
      const entity = follow(new RobotEntity(), unit);
      entity.setSkills(getSkills(robot.skills));
      entity.changeAITick(MapManager.rules.movesRobots?.() ?? true);
    }
  }

  // ---- followers that nobody tells of: they come with their owner

  /** Somebody has taken another treasure along; none shows nothing. */
  changeFabao(ownerId: number, id: number, level = 0): void {
    const owner = singleton(FightController).getEntity(ownerId);
    if (!owner || owner.hasLeft) return;
    const player = this.playerList.get(ownerId);
    if (player) player.fabao = [id, level];
    const follower = followerOf(ownerId, Domain.FABAO);
    if (follower) follower.setCloth(getFabaoUI(id, level));
    else this.followWithFabao(owner, id, level);
  }

  /** Somebody has taken another spirit pet along. */
  changeMiniPet(ownerId: number, kind: number): void {
    const owner = singleton(FightController).getEntity(ownerId);
    const look = lookOfMiniPet(kind);
    if (!owner || owner.hasLeft || !look) return;
    const player = this.playerList.get(ownerId);
    if (player) player.spiritPetId = kind;
    const follower = followerOf(ownerId, Domain.SPIRIT_PET);
    if (follower) follower.changeCloth(look.pst);
    else this.followWithMiniPet(owner, kind);
  }

  private followWithMiniPet(owner: GUnit, kind: number): void {
    const isOwn = owner.guid === Core.hero?.id;
    const miniPet = createMiniPet(kind, owner, isOwn);
    const entity = miniPet && follow(new MiniPetUnitEntity(), miniPet);
    if (isOwn) Core.miniPet = entity;
  }

  private followWithFabao(owner: GUnit, id: number, level: number): void {
    const isOwn = owner.guid === Core.hero?.id;
    const treasure = createFabao(id, level, owner, isOwn);
    const entity = treasure && follow(new FabaoUnitEntity(), treasure);
    if (isOwn) Core.fabao = entity;
  }

  private createFollowers(
    { spiritPetId, fabao: [fabao = 0, level = 0] = [] }: Pick<PlayerDTO, 'spiritPetId' | 'fabao'>,
    owner: GUnit,
  ): void {
    this.followWithMiniPet(owner, spiritPetId);
    this.followWithFabao(owner, fabao, level);
  }
}

/** Builds a unit and puts it on the map, in place of another one with its guid. */
function create(description: UnitDescription): GUnit {
  const { guid, type, setting, isOwn = false, owner = guid, monsterCfg, hp = 1 } = description;
  const registry = singleton(FightController);
  registry.discard(guid);
  const unit = recyclable(GUnit);
  unit.guid = guid;
  unit.type = type;
  unit.ownerId = owner;
  unit.team = description.team;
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
  unit.changeMountCloth(description.mountRate ?? 0);
  registry.addEntity(unit, type);
  if (hp <= 0) unit.dead();
  return unit;
}

/** On the hero's side, against it, or a boss. */
function barKindOf({ type, camp = '', monsterCfg }: UnitDescription): HpBarKind {
  if (type === Domain.HUMAN_MONSTER || type === Domain.TEAM_ROBOT) return '';
  if (MapManager.rules.hasPlainBars) return '1';
  if (camp === Core.hero?.camp) return '';
  return monsterCfg?.type === MonsterType.BOSS ? '2' : '1';
}

const placeOf = (cell: Readonly<Point> | undefined): Point =>
  grid2Map({ x: cell?.x ?? 0, y: cell?.y ?? 0 });

const followerOf = (owner: number, kind: number): GUnit | undefined =>
  [...singleton(FightController).getDomain(kind).values()].find((unit) => unit.ownerId === owner);

/** A unit that enters once more has only moved. Who comes back takes the place of the figure that has stayed. */
function moveKnown(guid: number, cell: Readonly<Point> | undefined): boolean {
  const unit = singleton(FightController).getEntity(guid);
  if (!unit || unit.hasLeft) return false;
  unit.standAt(placeOf(cell));
  return true;
}

function follow<T extends UnitEntity>(entity: T, unit: GUnit): T {
  entity.bindUnit(unit);
  return entity;
}

function createHero(hero: HeroVO, place: Readonly<Point>): GUnit {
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
    name: hero.realname,
    isOwn: true,
    gender,
    job,
    team: 0,
    camp,
  });
}

function addMonster(monster: MonsterDTO, cfg: MonsterCfg): void {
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
  unit.monsterCamp = String(cfg.camp);
  unit.speed = monster.velocity;
  unit.monsterGroupId = monster.teamId ?? 1;
  if (cfg.scale > 0) unit.scale = cfg.scale;
  if (!unit.isBoss) return;
  unit.setWing('bossring');
  const hero = Core.unitEntity?.unit;
  if (hero) unit.faceTo = getFaceTo8$(unit, hero);
  if (!Core.isPveScene) unit.setTitleVisible(false);
}

/** A player, or somebody like one, whom this client moves. */
function createFighter(player: ArenaPlayerDTO, type: number): GUnit {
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
    // Robots belong to the hero's party.
    team: type === Domain.TEAM_ROBOT ? 0 : 2,
  });
}

/** Those that are ready sooner come first. */
function getSkills(skills: readonly SkillDTO[] = []): SkillVO[] {
  return skills
    .flatMap(({ skillType, level }) => {
      const cfg = singleton(SkillDB).getSkillCfg(skillType);
      return cfg ? SkillVO.getInstance(cfg, level) : [];
    })
    .sort((a, b) => a.cfg.cd1 - b.cfg.cd1);
}

function createPet(pet: PetFightDTO): GUnit | undefined {
  const cfg = $DD.PetChange[pet.templateId];
  if (!cfg) return undefined;
  const isOwn = pet.ownerId === Core.hero?.id;
  const owner = singleton(FightController).getEntityName(pet.ownerId);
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

/** Beside its owner, by a guid that follows from the owner's. */
function createFollower(
  owner: GUnit,
  isOwn: boolean,
  look: Pick<UnitDescription, 'guid' | 'type' | 'setting' | 'pst' | 'cloth'>,
): GUnit {
  const cell = getByPointAndDirection(cellOf(owner), 0);
  return create({ ...look, ...grid2Map(cell), isOwn, owner: owner.guid, team: 0 });
}

const lookOfMiniPet = (kind: number) => singleton(SpiritPetDB).huanhuaTypeData[kind]?.[1];

function createMiniPet(kind: number, owner: GUnit, isOwn: boolean): GUnit | undefined {
  const look = lookOfMiniPet(kind);
  if (!look) return undefined;
  const unit = createFollower(owner, isOwn, {
    guid: owner.guid * 10 + look.id,
    type: Domain.SPIRIT_PET,
    setting: settings.miniPetSetting,
    pst: look.pst,
    cloth: look.pak,
  });
  unit.faceTo = getFaceTo8$(unit, owner);
  return unit;
}

function createFabao(id: number, level: number, owner: GUnit, isOwn: boolean): GUnit | undefined {
  const cfg = $DD.Fabao[id];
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
