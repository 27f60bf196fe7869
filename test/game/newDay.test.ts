import { expect, it } from 'vitest';
import { singleton } from '#framework/core/singleton';
import { BossProxy } from '#pve/boss/BossProxy';
import { ChallengeFubenProxy } from '#pve/challenge/ChallengeFubenProxy';
import { FormationModel } from '#pve/formation/FormationModel';
import { FubenMaterialsModel } from '#pve/materials/FubenMaterialsModel';
import { SevenTowerProxy } from '#pve/tower/SevenTowerProxy';
import { $DD } from '#tables/DD';
import { bed } from '../gameBed';

/** What the screens of all fights say is left. */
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

it('at midnight all tries are back, on the page that is open', async () => {
  await bed.enterAsNewPlayer();
  await bed.live(3000);
  const { game } = bed.server!;
  const [player] = game.players.online;
  const fresh = triesLeft();
  const fights = ['personalBoss:1', 'vipBoss', 'teamDungeon:1', 'defense', 'killFormation'];
  for (const key of [...fights, 'materials:1', 'sevenTowerReset']) game.tries.use(player!, key);
  // The client learns of it as soon as it has a new connection.
  player!.session!.close();
  await bed.live(8000);
  const used = triesLeft();
  expect(used.filter((left, index) => left !== fresh[index])).toHaveLength(7);

  const { clock } = game;
  clock.skip(clock.startOf(2) - clock.now - 2000);
  await bed.live(4000);
  expect(triesLeft()).toEqual(fresh);
});
