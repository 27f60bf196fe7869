/*
 * Starts a shared boss fight for a single player and watches the two robots of the team. A spy on
 * the attack method of all units records who strikes, and the test goes on only when both robots
 * have struck.
 */
import { expect, it, vi } from 'vitest';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { BossProxy } from '#pve/boss/BossProxy';
import { FIRST_MULTI_BOSS } from '#tables/boss/MultiplayerCfg';
import { Domain } from '#world/units/Domain';
import { FightController } from '#world/units/FightController';
import { GUnit } from '#world/units/GUnit';
import { bed } from '../gameBed';

it('two computer-controlled companions help a hero against the first shared boss, from different positions', async () => {
  await bed.enterAsNewPlayer();
  bed.type('@ level 29');
  bed.server!.game.players.online[0]!.role.camp = '1';
  singleton(BossProxy).multiBossID = FIRST_MULTI_BOSS;
  getProxySync(ServiceId.BOSS)!.multiBossChallenge_C2S(FIRST_MULTI_BOSS);
  const strikes = vi.spyOn(GUnit.prototype, 'toAttack');
  const companions = () => [...singleton(FightController).getDomain(Domain.TEAM_ROBOT).values()];
  // True for an empty list as well, so the wait below also asks for exactly two companions.
  const areStriking = () => companions().every((unit) => strikes.mock.contexts.includes(unit));
  await bed.watch(() => companions().length === 2 && areStriking());
  const [one, other] = companions();
  // Distance in a straight line: offsets of 20 and 25 give about 32 and pass.
  expect(Math.hypot(one!.x - other!.x, one!.y - other!.y)).toBeGreaterThan(30);
}, 120_000);
