/*
 * Enters 17 kinds of fight three times each and cuts the connection at a different moment every
 * time, which makes 51 rounds in one session. After each cut the player must be back on the field
 * with no fight panel open and no repeated request running. Problems are collected as sentences
 * instead of stopping the test, so one run reports all of them. Because the rounds share one
 * player, each one also depends on how the previous one was cleaned up.
 */
import { expect, it, vi } from 'vitest';
import { facade, getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { Requests } from '#framework/net/messages.generated';
import { AdventureProxy } from '#pve/adventure/AdventureProxy';
import { SevenTowerProxy } from '#pve/tower/SevenTowerProxy';
import { TowerProxy } from '#pve/tower/TowerProxy';
import { ArenaProxy } from '#social/arena/ArenaProxy';
import { CampCallBossModel } from '#social/campbeast/CampCallBossModel';
import { TreasureModel } from '#social/capture/TreasureModel';
import { MarriageProxy } from '#social/marriage/MarriageProxy';
import { BeastState } from '#tables/camp/FactionsBossCfg';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';
import { bed } from '../gameBed';
import { findOverlaps } from '../overlaps';

/**
 * Panels that must be closed after a cut. A new panel for fights has to be added here, or one that
 * stays open goes unnoticed.
 */
const PANELS = [
  ScreenId.CUSTOMS_RESULT,
  ScreenId.TREASURE_RESULT,
  ScreenId.BOSS_FACE,
  ScreenId.IN_FUBEN,
  ScreenId.IN_PALACE,
  ScreenId.QTE,
  ScreenId.IN_DEFENSE_FUBEN,
  ScreenId.BOSS_DAMAGE_2,
  ScreenId.IN_WANSHAZHEN,
  ScreenId.IN_FUBEN_REWARD,
  ScreenId.REVIVE_2,
  ScreenId.IN_CAMP_CALL_BOSS,
  ScreenId.CAMP_BUFFER,
];
/**
 * The moment decides what happens before the cut: nothing more after entering, four seconds of
 * fighting with the panel checks, or four seconds followed by a defeat.
 */
const moments = ['at the reply', 'in the fight', 'at the result'] as const;
/** Requests that panels of a fight repeat each second */
const POLLS = [1919, 1988, 2023, 2106, 1575, 2590];

/** Heights of the stage on the squarest and on the longest phones. */
const HEIGHTS = [1136, 1422];

/**
 * Describes just the one method that is needed, for the cast in `ask`.
 */
interface Asking {
  send(cmd: number, request: object): void;
}

/** Sends a request as screens do, through the base class of all services. */
function ask(cmd: keyof Requests, request: object): void {
  (facade.getProxySync(ServiceId.BOSS) as unknown as Asking).send(cmd, request);
}

/**
 * A group must exist before the start, so this creates one, waits for it, fills it by command and
 * only then sends the given start request.
 */
async function setOff(cmd: 1981 | 2102, mapType: number): Promise<void> {
  const dungeon = { mapType, fubenId: 1 };
  ask(1971, dungeon);
  await bed.live(500);
  bed.type('@ party');
  ask(cmd, dungeon);
}

/** Enters the fight against the camp's beast, which arrives later than the world boss. */
async function enterBeast(): Promise<void> {
  // The beast is called only if it is not there yet, so later rounds skip the wait of 15 seconds.
  if (singleton(CampCallBossModel).curBoss.state !== BeastState.OPEN) {
    bed.type('@ beast');
    await bed.live(15_000);
  }
  ask(2173, { fubenId: 1 });
}

/**
 * Each entry holds the name for messages, the map on which the fight must take place, and the way
 * in. Entries may return a promise, which the loop awaits. Values such as the next floor are read
 * inside the functions, since they are known only after the player has entered.
 */
const fights: [name: string, mapType: number, enter: () => unknown][] = [
  [
    'a personal boss',
    MapType.PERSONAL_BOSS,
    () => getProxySync(ServiceId.BOSS)!.personalBossChallenge_C2S(1),
  ],
  [
    'a shared boss',
    MapType.MULTI_BOSS,
    () => getProxySync(ServiceId.BOSS)!.multiBossChallenge_C2S(1),
  ],
  ['a boss for VIPs', MapType.VIP_BOSS, () => getProxySync(ServiceId.VIP)!.vipBossChallenge_C2S(1)],
  ['a team dungeon', MapType.TEAM_DUNGEON, () => setOff(2102, MapType.TEAM_DUNGEON)],
  ['a defence', MapType.DEFENSE, () => setOff(1981, MapType.DEFENSE)],
  ['the kill formation', MapType.KILL_FORMATION, () => ask(2492, { curId: 1 })],
  ['the tower', MapType.TOWER, () => ask(1832, { curId: singleton(TowerProxy).nextFloor!.id })],
  [
    'the seven-treasure tower',
    MapType.SEVEN_TOWER,
    () => ask(1837, { fubenId: singleton(SevenTowerProxy).nextFloor! }),
  ],
  ['a dungeon of materials', MapType.INSTANCE, () => ask(1552, { id: 101 })],
  ['the palace', MapType.ROUND_INSTANCE, () => ask(1571, {})],
  [
    'an encounter',
    MapType.ADVENTURE,
    () => ask(1803, { adventureId: singleton(AdventureProxy).adventureID }),
  ],
  [
    'the dungeon of a couple',
    MapType.COUPLE_DUNGEON,
    () => {
      const fubenId = singleton(MarriageProxy).getFuben()!.id;
      // The model is told the dungeon before the request, as the request alone does not set it
      // here.
      singleton(MarriageProxy).fubenID = fubenId;
      getProxySync(ServiceId.MARRIAGE)!.marriageChallenge_C2S({ fubenId });
    },
  ],
  [
    'the arena',
    MapType.ARENA,
    () => getProxySync(ServiceId.ARENA)!.arenaToFight_C2S(singleton(ArenaProxy).rankDTOs[0]!.guid),
  ],
  [
    'a fight for a fragment',
    MapType.ARENA_INSTANCE,
    async () => {
      const templateId = '401011';
      ask(2056, { templateId });
      // The opponents come with the reply to the first request, so the first of them can be read
      // only after a pause.
      await bed.live(500);
      const { roleId: guid } = singleton(TreasureModel).targetDic[0]!;
      ask(2058, { guid, name: '', sex: 0, templateId });
    },
  ],
  ['the world boss', MapType.WORLD_BOSS, () => ask(2021, { fubenID: 1 })],
  ['the abyss', MapType.CAMP_DUNGEON, () => ask(1863, { id: 1 })],
  ["the camp's beast", MapType.CAMP_BOSS, enterBeast],
];

/** Lets the hero die and pays for an immediate revival. */
async function buysRevival(): Promise<boolean> {
  // Returns false both when no offer to revive appears and when the payment does not help. Success
  // needs a closed panel and a hero with health, since either alone could hide a failure.
  bed.type('@ lose');
  await bed.live(1000);
  if (!bed.isOpen(ScreenId.REVIVE_2)) return false;
  bed.tap(ScreenId.REVIVE_2, 'm_btnOk');
  await bed.live(1000);
  return !bed.isOpen(ScreenId.REVIVE_2) && bed.core.unitEntity!.unit!.hp > 0;
}

it('in every kind of fight, no panels overlap, a dead hero can revive, and a lost connection leaves nothing open', async () => {
  await bed.enterAsNewPlayer();
  const { game } = bed.server!;
  // Spied without a replacement, so the server still answers while the requests are recorded.
  const answer = vi.spyOn(game, 'answer');
  // A random number with which bots beat no boss in the meantime.
  vi.spyOn(game, 'random').mockReturnValue(0.5);
  // `@ bosshour` makes the world boss available.
  for (const line of ['@ stage 110', '@ task 3010', '@ rich', '@ bosshour']) bed.type(line);
  await bed.live(15_000);
  const [player] = game.players.online;
  // Gives the player the VIP level and the camp that some of the fights are entered with.
  Object.assign(player!.role, { vipLevel: 5, camp: '1' });
  // The hero has started its first stage by itself, which is not needed here.
  game.maps.toField(player!);

  const failed: string[] = [];
  for (const [name, mapType, enter] of fights) {
    for (const moment of moments) {
      // Repeated in every round, because three entries per fight could use up the attempts.
      bed.type('@ tries');
      bed.type('@ adventure 2');
      await bed.live(500);
      await enter();
      if (moment !== 'at the reply') {
        await bed.live(4000);
        // Not checked when the cut comes at the reply. In the two later rounds it shows that the
        // fight can be entered after an earlier cut.
        if (MapManager.mapType !== mapType) failed.push(`${name} does not begin again`);
      }
      // Skipped if the enemy was so weak that the fight is over already.
      if (moment === 'in the fight' && !bed.isOpen(ScreenId.CUSTOMS_RESULT)) {
        // The layout is examined at both stage heights, and each overlap becomes a message of its
        // own.
        const faults = HEIGHTS.flatMap(findOverlaps);
        failed.push(...faults.map((fault) => `${name}: ${fault}`));
        const { sellsRevival } = MapManager.rules;
        // Revival is tried only on maps whose rules sell it; elsewhere a missing offer is no
        // failure.
        if (sellsRevival && !(await buysRevival())) failed.push(`${name} leaves the hero fallen`);
      }
      if (moment === 'at the result') {
        bed.type('@ lose');
        await bed.live(1000);
      }
      bed.cutLine();
      // Five seconds are the time allowed for the client to recover and return to the field.
      await bed.live(5000);
      const left = `${name}, cut ${moment},`;
      if (MapManager.mapType !== MapType.FIELD) failed.push(`${left} keeps the hero`);
      failed.push(...PANELS.filter(bed.isOpen).map((panel) => `${left} leaves panel ${panel}`));
      // Forgets the requests made during the recovery, so that only the next two seconds count. A
      // panel that still polls once per second would show up in them.
      answer.mockClear();
      await bed.live(2000);
      // The second argument of each recorded call is the request's number; other requests may go
      // on after the cut.
      const polls = answer.mock.calls.map(([, cmd]) => cmd).filter((cmd) => POLLS.includes(cmd));
      if (polls.length > 0) failed.push(`${left} goes on asking ${polls}`);
    }
  }
  // Comparing with an empty list makes a failing run print every collected sentence.
  expect(failed).toEqual([]);
}, 120_000);
