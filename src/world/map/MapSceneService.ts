import type { GameEvent } from '#engine/EventDispatcher';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync, on } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  AoiArenaPlayersEnter_S2C_Msg,
  AoiArenaPlayersLeave_S2C_Msg,
  AoiCollectionsEnter_S2C_Msg,
  AoiCollectionsLeave_S2C_Msg,
  AoiGoodsesEnter_S2C_Msg,
  AoiGoodsesLeave_S2C_Msg,
  AoiMonstersEnter_S2C_Msg,
  AoiMonstersLeave_S2C_Msg,
  AoiPlayerPetEnter_S2C_Msg,
  AoiPlayerPetsLeave_S2C_Msg,
  AoiRolesEnter_S2C_Msg,
  AoiRolesLeave_S2C_Msg,
  AoiTeamRobotPlayersEnter_S2C_Msg,
  AoiTeamRobotPlayersLeave_S2C_Msg,
  HpDTO,
  PlayerDTO,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { DropItemHelper } from '../drops/DropItemHelper';
import { CollectionElementMgr } from '../gathering/CollectionElementMgr';
import { ElementEditer } from '../units/ElementEditer';
import { FightController } from '../units/FightController';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.MAP_SCENE]: MapSceneService;
  }
}

/** A unit, dropped item or gathering point, as the server describes it */
type Entry = ({ id: number } | { guid: number }) & { curHp?: number };

/**
 * Units, items or gathering points that the server has sent too early. They are created when the hero has arrived on
 * the map.
 */
interface HeldEnter {
  entries: readonly Entry[];
  build(entries: readonly Entry[]): void;
}

/** Creates the units, items and gathering points that appear near the hero, and removes those that disappear */
export class MapSceneService extends Service {
  private held: HeldEnter[] = [];

  override onRegister(): void {
    super.onRegister();
    this.onReply(1101, this.rolesEnter_S2C);
    this.onReply(1102, this.monstersEnter_S2C);
    this.onReply(1104, this.goodsesEnter_S2C);
    this.onReply(1105, this.arenaPlayersEnter_S2C);
    this.onReply(1106, this.petsEnter_S2C);
    this.onReply(1107, this.robotsEnter_S2C);
    this.onReply(1108, this.collectionsEnter_S2C);
    this.onReply(1131, this.rolesLeave_S2C);
    this.onReply(1132, this.monstersLeave_S2C);
    this.onReply(1134, this.goodsesLeave_S2C);
    this.onReply(1135, this.fightersLeave_S2C);
    this.onReply(1136, this.petsLeave_S2C);
    this.onReply(1137, this.fightersLeave_S2C);
    this.onReply(1138, this.collectionsLeave_S2C);
    on(Events.MAP_CHANGE_STARTED, () => (this.held = []));
    on(Events.MAP_ENTERED, this.createEnterElements, this);
    on(Events.UNIT_HP_CHANGED, this.updateHeld, this);
  }

  // ---- units, items and gathering points that appear

  private rolesEnter_S2C({ data }: NetData<AoiRolesEnter_S2C_Msg>): void {
    const own = data.playerDTOs?.find(({ id }) => id === Core.hero?.id);
    if (own) updateRank(own);
    this.enter(data.playerDTOs, (players) => {
      singleton(ElementEditer).createPlayerDto(players);
      dispatch(Events.PLAYERS_ENTERED, players);
    });
  }

  private monstersEnter_S2C({ data }: NetData<AoiMonstersEnter_S2C_Msg>): void {
    this.enter(data.monsterDTOs, (monsters) => {
      singleton(ElementEditer).createMonsterDto(monsters);
      dispatch(Events.MONSTERS_ENTERED, monsters);
    });
  }

  private goodsesEnter_S2C({ data }: NetData<AoiGoodsesEnter_S2C_Msg>): void {
    this.enter(data.goodsDTOs, (drops) => {
      for (const drop of drops) singleton(DropItemHelper).addDropItem(drop);
    });
  }

  private petsEnter_S2C({ data }: NetData<AoiPlayerPetEnter_S2C_Msg>): void {
    this.enter(data.petDTOs, (pets) => {
      singleton(ElementEditer).createPetDto(pets);
      dispatch(Events.HERO_ENERGY_CHANGED);
    });
  }

  private arenaPlayersEnter_S2C({ data }: NetData<AoiArenaPlayersEnter_S2C_Msg>): void {
    this.enter(data.arenaPlayerDTOs, (players) => {
      singleton(ElementEditer).createArenaPlayer(players);
      dispatch(Events.PLAYERS_ENTERED, players);
    });
  }

  private robotsEnter_S2C({ data }: NetData<AoiTeamRobotPlayersEnter_S2C_Msg>): void {
    this.enter(data.robotDTOs, (robots) => {
      singleton(ElementEditer).createTeamRobotPlayer(robots);
      dispatch(Events.PLAYERS_ENTERED, robots);
    });
  }

  private collectionsEnter_S2C({ data }: NetData<AoiCollectionsEnter_S2C_Msg>): void {
    this.enter(data.collectionDTOs, (points) => {
      for (const point of points) singleton(CollectionElementMgr).addElement(point);
      dispatch(Events.COLLECTIONS_ENTERED, points);
    });
  }

  /**
   * Creates units, items or gathering points at once, or if the hero has not arrived on the map yet, on its arrival.
   */
  private enter<T extends Entry>(
    entries: readonly T[] = [],
    build: (entries: readonly T[]) => void,
  ): void {
    const enter = { entries, build } as unknown as HeldEnter;
    if (getProxySync(ServiceId.MAP)?.isChangeMapEffectCompleted) play(enter);
    else this.held.push(enter);
  }

  /** Updates the hit points of a unit that has not been created yet. */
  private updateHeld({ data: { guid, curHp } }: GameEvent<HpDTO>): void {
    for (const { entries } of this.held) {
      const entry = entries.find((candidate) => guidOf(candidate) === guid);
      if (entry) entry.curHp = curHp;
    }
  }

  private createEnterElements(): void {
    const { held } = this;
    this.held = [];
    held.forEach(play);
  }

  // ---- units, items and gathering points that disappear

  /** Marks players as gone. Their figures stay until the hero leaves the map, but can't be fought any more. */
  private rolesLeave_S2C({ data }: NetData<AoiRolesLeave_S2C_Msg>): void {
    const guids = this.cancelHeld(data.playerIds);
    for (const guid of guids) singleton(ElementEditer).playerLeft(guid);
    dispatch(Events.PLAYERS_LEFT, guids);
  }

  private monstersLeave_S2C({ data }: NetData<AoiMonstersLeave_S2C_Msg>): void {
    this.remove(data.monsterIds);
  }

  private goodsesLeave_S2C({ data }: NetData<AoiGoodsesLeave_S2C_Msg>): void {
    for (const guid of this.cancelHeld(data.goodsIds)) singleton(DropItemHelper).dropLeft(guid);
  }

  private collectionsLeave_S2C({ data }: NetData<AoiCollectionsLeave_S2C_Msg>): void {
    for (const guid of this.cancelHeld(data.guids)) {
      singleton(CollectionElementMgr).removeElement(guid);
    }
  }

  private petsLeave_S2C({ data }: NetData<AoiPlayerPetsLeave_S2C_Msg>): void {
    this.remove(data.guids);
  }

  private fightersLeave_S2C({
    data,
  }: NetData<AoiArenaPlayersLeave_S2C_Msg | AoiTeamRobotPlayersLeave_S2C_Msg>): void {
    dispatch(Events.PLAYERS_LEFT, this.remove(data.guids));
  }

  private remove(guids: readonly number[] | undefined): number[] {
    const left = this.cancelHeld(guids);
    for (const guid of left) singleton(FightController).removeEntity(guid);
    return left;
  }

  /**
   * Cancels the creation of units, items or gathering points that have disappeared meanwhile. Returns the guids without
   * that of the player's hero, who never disappears.
   */
  private cancelHeld(guids: readonly number[] = []): number[] {
    const left = guids.filter((guid) => guid !== Core.hero?.id);
    for (const enter of this.held) {
      enter.entries = enter.entries.filter((entry) => !left.includes(guidOf(entry)));
    }
    return left;
  }
}

/** Updates the number of the hero's breakthroughs. After a login, no other message contains it so early. */
function updateRank({ xiuxianTitle }: PlayerDTO): void {
  const hero = Core.hero!;
  if (xiuxianTitle === hero.xiuxianTitle) return;
  hero.xiuxianTitle = xiuxianTitle;
  Core.unitEntity?.unit?.showBreakthroughs(xiuxianTitle);
  // False, because the hero made these breakthroughs earlier: nothing is announced as newly unlocked.
  dispatch(Events.BREAKTHROUGH_CHANGED, false);
}

const guidOf = (entry: Entry): number => ('guid' in entry ? entry.guid : entry.id);

function play({ entries, build }: HeldEnter): void {
  if (entries.length > 0) build(entries);
}
