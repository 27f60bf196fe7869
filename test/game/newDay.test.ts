import { afterEach, expect, it, vi } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { BossProxy } from '#pve/boss/BossProxy';
import { ChallengeFubenProxy } from '#pve/challenge/ChallengeFubenProxy';
import { FubenMaterialsModel } from '#pve/materials/FubenMaterialsModel';
import { SevenTowerProxy } from '#pve/tower/SevenTowerProxy';
import { $DD } from '#tables/DD';
import { bed } from '../gameBed';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

async function pass(ms: number): Promise<void> {
  for (let passed = 0; passed < ms; passed += 500) {
    bed.pass(500);
    await bed.settle();
  }
}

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
    party.wanshazhenTriesLeft,
    singleton(FubenMaterialsModel).recordOf(1).count,
    singleton(SevenTowerProxy).reset,
  ];
}

it('at midnight all tries are back, on the page that is open', async () => {
  await bed.start();
  bed.startWholeServer();
  await bed.until(() => bed.isOpen(ScreenId.CREATE_ROLE));
  bed.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
  await bed.until(() => bed.core.isLogin && bed.core.currentMap);
  await pass(3000);
  const { game } = bed.server!;
  const [player] = game.players.online;
  const fresh = triesLeft();
  const fights = ['personalBoss:1', 'vipBoss', 'teamDungeon:1', 'defense', 'killFormation'];
  for (const key of [...fights, 'materials:1', 'sevenTowerReset']) game.tries.use(player!, key);
  // The client learns of it as soon as it has a new connection.
  player!.session!.close();
  await pass(8000);
  const used = triesLeft();
  expect(used.filter((left, index) => left !== fresh[index])).toHaveLength(7);

  const { clock } = game;
  clock.skip(clock.startOf(2) - clock.now - 2000);
  await pass(4000);
  expect(triesLeft()).toEqual(fresh);
});
