/*
 * Uses up daily attempts on the server, lets midnight pass while the game runs, and expects the
 * client to show its first numbers again. `triesLeft` and `doneWithOthers` read the client's
 * models in a fixed order, so the snapshots taken at the start, after the use and after midnight
 * can be compared entry by entry.
 */
import { expect, it } from 'vitest';
import { singleton } from '#framework/core/singleton';
import { BossProxy } from '#pve/boss/BossProxy';
import { ChallengeFubenProxy } from '#pve/challenge/ChallengeFubenProxy';
import { FormationModel } from '#pve/formation/FormationModel';
import { FubenMaterialsModel } from '#pve/materials/FubenMaterialsModel';
import { SevenTowerProxy } from '#pve/tower/SevenTowerProxy';
import { ArenaProxy } from '#social/arena/ArenaProxy';
import { CampModel } from '#social/camp/CampModel';
import { CampDungeonModel } from '#social/campdungeon/CampDungeonModel';
import { Channel, ChatProxy } from '#social/chat/ChatProxy';
import { DuelModel } from '#social/duel/DuelModel';
import { RedEnvelopeModel } from '#social/envelopes/RedEnvelopeModel';
import { $DD } from '#tables/DD';
import { bed } from '../gameBed';

/** Returns the numbers of remaining attempts that the screens of all fights show. */
function triesLeft(): unknown[] {
  const bosses = singleton(BossProxy);
  const party = singleton(ChallengeFubenProxy);
  return [
    bosses.personalTriesLeft($DD.PersonalBOSS[1]!),
    bosses.times,
    bosses.vipBossTimes,
    party.clearsLeft($DD.Replica[1]!),
    party.times,
    singleton(FormationModel).wanshazhenTriesLeft,
    singleton(FubenMaterialsModel).recordOf(1).count,
    singleton(SevenTowerProxy).reset,
  ];
}

/** Returns how often the hero has done things today that are limited per day and need other players. */
function doneWithOthers(): unknown[] {
  const duels = singleton(DuelModel);
  const camp = singleton(CampModel);
  const envelopes = singleton(RedEnvelopeModel);
  // The direction of a number doesn't matter, as the test only checks for equality: the attempts
  // in the camp dungeon go down with use, while the count of duels goes up.
  return [
    singleton(ChatProxy).chatCountData[Channel.SERVER],
    singleton(ArenaProxy).buyCount,
    duels.kuafuPkChallengeCount,
    duels.score,
    camp.donateCoin,
    camp.dayWorship,
    singleton(CampDungeonModel).challengeCount,
    envelopes.sendCount,
    envelopes.totalGold,
  ];
}
/**
 * Holds one key of the server for each of the nine numbers in `doneWithOthers`. The test takes its
 * length as the number of changes to expect, so both lists must grow together.
 */
const withOthers = [
  ...['chat:2', 'arenaBought', 'duels', 'duelScore', 'donation:1', 'worship'],
  ...['campDungeon', 'envelopes', 'envelopeDiamonds'],
];

it('restores all daily attempts at midnight, even if the game stays open', async () => {
  await bed.enterAsNewPlayer();
  bed.type('@ camp 1');
  await bed.live(3000);
  const { game } = bed.server!;
  const [player] = game.players.online;
  const fresh = [...triesLeft(), ...doneWithOthers()];
  const fights = ['personalBoss:1', 'vipBoss', 'teamDungeon:1', 'defense', 'killFormation'];
  for (const key of [...fights, ...withOthers, 'materials:1', 'sevenTowerReset']) {
    game.tries.use(player!, key);
  }
  // The client learns of the changes on the server with its next connection.
  player!.session!.close();
  await bed.live(8000);
  const used = [...triesLeft(), ...doneWithOthers()];
  // Seven keys belong to the eight numbers of `triesLeft`, so one of those stays as it was. With
  // the nine others, 16 of 17 numbers must differ, and a key without effect would lower that
  // count.
  expect(used.filter((left, index) => left !== fresh[index])).toHaveLength(7 + withOthers.length);

  const { clock } = game;
  // Stops two seconds before day 2, so that midnight falls into the four seconds of normal play
  // that follow, not into the jump.
  clock.skip(clock.startOf(2) - clock.now - 2000);
  await bed.live(4000);
  // The connection is not closed this time: the client has to notice the new day while it stays
  // online.
  expect([...triesLeft(), ...doneWithOthers()]).toEqual(fresh);
});
