import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  TeamFubenEnter_C2S_Msg,
  TeamFubenEnter_S2C_Msg,
  TeamFubenGetInfo_S2C_Msg,
  TeamFubenResult_S2C_Msg,
  TeamFubenRoleDamage_S2C_Msg,
  TeamFubenRoleRevive_C2S_Msg,
  TeamFubenRoleRevive_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { Fights } from '#ui/instance/Fights';
import { leadsParty } from '#world/upperFeatures';
import { ChallengeFubenProxy } from './ChallengeFubenProxy';
import { TeamFight } from './TeamFight';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.TEAM_FUBEN]: TeamFubenService;
  }
}

/** Messages of the dungeons for a party of three. */
export class TeamFubenService extends Service {
  private get party(): ChallengeFubenProxy {
    return singleton(ChallengeFubenProxy);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2101, this.teamFubenGetInfo_S2C);
    this.onReply(2102, this.teamFubenEnter_S2C);
    this.onReply(2103, this.tellRefusal);
    this.onReply(2104, this.teamFubenResult_S2C);
    this.onReply(2105, this.teamFubenRoleRevive_S2C);
    this.onReply(2106, this.teamFubenRoleDamage_S2C);
  }

  teamFubenGetInfo_C2S(): void {
    this.send(2101);
  }

  teamFubenEnter_C2S(dungeon: TeamFubenEnter_C2S_Msg): void {
    this.ask(2102, dungeon);
  }

  teamFubenExit_C2S(): void {
    this.send(2103);
  }

  /** Revives a member of the party. Requests may follow each other at once, because several robots may have died. */
  teamFubenRoleRevive_C2S(request: TeamFubenRoleRevive_C2S_Msg): void {
    this.send(2105, request, 0);
  }

  teamFubenRoleDamage_C2S(): void {
    this.send(2106);
  }

  private teamFubenGetInfo_S2C({ data }: NetData<TeamFubenGetInfo_S2C_Msg>): void {
    for (const info of withoutNulls(data.fubenInfos)) this.party.teamFubenInfo[info.key!] = info;
    dispatch(Events.TEAM_DUNGEON_INFO_CHANGED);
  }

  private teamFubenEnter_S2C({ data }: NetData<TeamFubenEnter_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { party } = this;
    const dungeon = $DD.Replica[party.matchingFubenID ?? 0];
    singleton(Fights).enter(new TeamFight(dungeon));
    party.prepareRun(dungeon?.mapTime ?? 0);
  }

  private teamFubenResult_S2C({ data }: NetData<TeamFubenResult_S2C_Msg>): void {
    const fights = singleton(Fights);
    const fight = fights.find(TeamFight);
    if (!fight) return;
    const { teamFubenInfo } = this.party;
    const id = fight.dungeon?.id;
    if (data.win && id) {
      const clears = teamFubenInfo[id]?.value ?? 0;
      teamFubenInfo[id] = { key: id, value: clears + 1 };
      dispatch(Events.TEAM_DUNGEON_INFO_CHANGED);
    }
    const rewards = singleton(GoodsConfigParse).getItemsByItemDTOs(data.itemDTO);
    fights.showResult(data.win, rewards);
  }

  private teamFubenRoleRevive_S2C({ data }: NetData<TeamFubenRoleRevive_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    singleton(Fights).find(TeamFight)?.revived(data.guid)?.changeAITick(leadsParty());
  }

  private teamFubenRoleDamage_S2C({ data }: NetData<TeamFubenRoleDamage_S2C_Msg>): void {
    this.party.takeDamages(withoutNulls(data.playerList));
    dispatch(Events.TEAM_DUNGEON_DAMAGE_CHANGED);
  }
}
