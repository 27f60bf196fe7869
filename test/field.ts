/** The client's side of a fight without a page: tables, services, and a connection whose server is the test. */

import { world as feature } from '#boot/world/feature';
import { decodeRows } from '#content/decodeRows';
import { createWorld } from '#content/index';
import { tableNames } from '#content/Rows';
import { resources } from '#engine/files/resources';
import { Global } from '#framework/clock/Global';
import { tickMgr } from '#framework/clock/tickMgr';
import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { facade } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { RoleDTO } from '#framework/net/messages.generated';
import { newRole } from '#server/game/boot/newRole';
import { $DD } from '#tables/DD';
import { AniConfigParser, MapConfigParser, PstConfigParser } from '#tables/descriptors';
import { Line } from '#tools/world-gallery/Line';
import { SkillService } from '#world/combat/SkillService';
import { HeroVO } from '#world/HeroVO';
import { MapInfo } from '#world/map/MapInfo';
import { MapSceneService } from '#world/map/MapSceneService';
import { MapService } from '#world/map/MapService';
import { AniRender } from '#world/render/AniRender';
import { AniInfo } from '#world/render/frames/AniInfo';
import { PstInfo } from '#world/render/frames/PstInfo';
import { gameEngine } from '#world/render/view/GameEngine';
import { modules, stage } from './screens';

export const line = new Line();

const world = createWorld();
decodeRows(world, tableNames, $DD);
Object.assign($DD, {
  maps: MapConfigParser(MapInfo)(world.maps),
  pst: PstConfigParser(PstInfo)(world.pst),
  ani: AniConfigParser(AniInfo)(world.ani),
});

resources.setProcessor('json', { load: async () => undefined, remove() {} });
resources.setProcessor('font', { load: async () => ({ getTexture() {} }), remove() {} });
resources.addConfig(
  { resources: [{ name: 'cloud@sheet', type: 'json', url: '' }], groups: {} },
  '',
);
gameEngine.init(stage);
Object.assign(modules, $DD.Function);
facade.registerInlineProxy(MapService, ServiceId.MAP);
facade.registerInlineProxy(MapSceneService, ServiceId.MAP_SCENE);
facade.registerInlineProxy(SkillService, ServiceId.SKILL);

/** Returns to the choice of servers, so that the next hero starts without leftovers. */
export function leaveWorld(): void {
  feature.leftServer!();
  Core.isLoginEnterMap = true;
}

/** Creates a hero who is not on a map yet. */
export function createHero(id = 1_000_000_000): RoleDTO {
  const role = newRole({ id, name: '云起' });
  Core.hero = new HeroVO();
  Core.hero.takeRole(role);
  return role;
}

/** Counts running timers, tweens and listeners, which must not increase from fight to fight. */
export function countActivity() {
  const [clock, timers, bus]: any[] = [Global, timerUtil, facade];
  return {
    laters: clock.later.pending.length,
    timers: timers.buckets.length,
    ticks: tickMgr.size,
    effects: AniRender.runningAnis.size,
    listeners: bus.listeners.get(Events.MAP_CHANGE_STARTED).size,
  };
}
