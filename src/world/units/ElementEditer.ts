import type { Point } from '#engine/geometry';
import { removeTweens } from '#engine/time/Tween';
import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import type {
  ArenaPlayerDTO,
  MonsterDTO,
  PetFightDTO,
  PlayerDTO,
  SkillDTO,
  TeamRobotPlayerDTO,
} from '#framework/net/messages.generated';
import { $DD } from '#tables/DD';
import { SkillDB } from '#tables/skill/SkillDB';
import { SkillVO } from '../combat/SkillVO';
import type { HeroVO } from '../HeroVO';
import { grid2Map } from '../map/cells';
import { MapManager } from '../map/MapManager';
import { gameEngine } from '../render/view/GameEngine';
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
import type { GUnit } from './GUnit';
import { getFabaoUI } from './looks';
import {
  addMonster,
  createFabao,
  createFighter,
  createHero,
  createMiniPet,
  createPet,
  createPlayer,
  lookOfMiniPet,
  placeOf,
} from './makeUnits';

/**
 * Maximum number of figures that stay on the map after their players have left. Thousands of players pass by when the
 * hero fights on a field for days.
 */
const MAX_FIGURES = 20;

/** Creates, moves and removes the units on the map as the server says */
export class ElementEditer {
  /** Data of the other players, by guid */
  readonly playerList = new Map<number, PlayerDTO>();
  /** Server time at which each bot of the party died, by guid */
  readonly robotReviveData = new Map<number, number>();

  // ---- the hero

  /** Puts the hero on a cell of a new map. The same unit is used on all maps. */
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

  // ---- units that the server sends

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
    removeOldFigure();
  }

  private addPlayer(player: PlayerDTO): void {
    const unit = createPlayer(player);
    unit.playerInfo = player;
    this.playerList.set(player.id, player);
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

  // ---- followers that are created with their owner, because the server doesn't send them

  /** Changes the magic treasure that follows a player. Without one, nothing is shown. */
  changeFabao(ownerId: number, id: number, level = 0): void {
    const owner = singleton(FightController).getEntity(ownerId);
    if (!owner || owner.hasLeft) return;
    const player = this.playerList.get(ownerId);
    if (player) player.fabao = [id, level];
    const follower = followerOf(ownerId, Domain.FABAO);
    if (follower) follower.setCloth(getFabaoUI(id, level));
    else this.followWithFabao(owner, id, level);
  }

  /** Changes the spirit pet that follows a player. */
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

const followerOf = (owner: number, kind: number): GUnit | undefined =>
  [...singleton(FightController).getDomain(kind).values()].find((unit) => unit.ownerId === owner);

/** Removes one of the figures that players have left behind, if there are too many. Prefers one that is out of view. */
function removeOldFigure(): void {
  const units = singleton(FightController);
  const figures = [...units.getDomain(Domain.PLAYER).values()].filter(({ hasLeft }) => hasLeft);
  if (figures.length <= MAX_FIGURES) return;
  units.removeEntity((figures.find(({ body }) => body.isFar) ?? figures[0]!).guid);
}

/**
 * Moves a unit that the server sends again. Returns false for new units, and for players who return: they replace the
 * figure that they have left.
 */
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

/** Returns the skills, sorted by their cooldown. */
function getSkills(skills: readonly SkillDTO[] = []): SkillVO[] {
  return skills
    .flatMap(({ skillType, level }) => {
      const cfg = singleton(SkillDB).getSkillCfg(skillType);
      return cfg ? SkillVO.getInstance(cfg, level) : [];
    })
    .sort((a, b) => a.cfg.cd1 - b.cfg.cd1);
}
