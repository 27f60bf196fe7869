import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Command } from '#framework/console/Command';
import { Core } from '#framework/core/Core';
import { resetPlatformFlags } from '#framework/core/platform';
import { singleton } from '#framework/core/singleton';
import { Battlefield } from '#server/fight/Battlefield';
import { Hero } from '#server/fight/Hero';
import { Realm } from '#server/fight/Realm';
import { $DD } from '#tables/DD';
import { createHero, leaveWorld, line } from '../../test/field';
import { stepFrames, useSteppedClock } from '../../test/frames';
import { registerWorldCommands } from './consoleCommands';
import { AIManager } from './units/ai/AIManager';
import { AIState } from './units/ai/AIState';

const FIELD = 1001;

beforeEach(() => {
  useSteppedClock();
  vi.stubGlobal('platform', { name: 'native', isDev: true });
  resetPlatformFlags();
  registerWorldCommands();
  const realm = new Realm($DD, Date.now, () => 0.5);
  const stored = { userId: '', serverId: 1, role: createHero(), petId: 101, coin: 0, diamond: 0 };
  const field = new Battlefield(realm, FIELD, $DD.maps[$DD.MapLine[FIELD]!.resPath]!);
  line.enter(field, new Hero(realm, stored));
  stepFrames(1000);
});
afterEach(() => {
  leaveWorld();
  vi.unstubAllGlobals();
  vi.useRealTimers();
  resetPlatformFlags();
});

it('developer commands stop the hero, change its weapon, and let it use skills that it has not learned', () => {
  const { unit } = Core.unitEntity!;
  Command.doCommand('@ stophero');
  Command.doCommand('@ shizhuang NA11');
  expect(unit!.resDict.get('weapon')!.res!.key).toBe('n/w/NA11');
  Command.doCommand('@ showheji 1005');
  // Animations of casts have the numbers from 11 on.
  expect(unit!.uRender!.actionInfo!.key).toBeGreaterThan(10);
  Command.doCommand('@ attackAll');
  expect(singleton(AIManager).stateType).toBe(AIState.EVERYBODY);
});
