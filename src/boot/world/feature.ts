import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync, on, once } from '#framework/core/Facade';
import { platformFlags } from '#framework/core/platform';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { Feature } from '#ui/Feature';
import { BuffManager } from '#world/combat/BuffManager';
import { SkillService } from '#world/combat/SkillService';
import { registerWorldCommands } from '#world/consoleCommands';
import { clearMap } from '#world/map/clearMap';
import { MapSceneService } from '#world/map/MapSceneService';
import { MapService } from '#world/map/MapService';
import { resMgr } from '#world/render/frames/ResMgr';
import { AIManager } from '#world/units/ai/AIManager';
import { FightController } from '#world/units/FightController';
import { upperFeatures } from '#world/upperFeatures';
import { HttpStep } from '../start/HttpStep';

export const world: Feature = {
  services: {
    [ServiceId.MAP]: MapService,
    [ServiceId.MAP_SCENE]: MapSceneService,
    [ServiceId.SKILL]: SkillService,
  },

  firstConnection() {
    on(Events.MAP_ENTERED, () => HttpStep.send(26));
    on(Events.MAIN_TASK_SYNCED, () => HttpStep.send(29));
    if (platformFlags().isIqiyi) {
      once(Events.MAP_ENTERED, () => globalThis.platform!.other.reportGameLoaded?.());
    }
    registerWorldCommands();
  },

  firstLogin() {
    resMgr.init();
  },

  /** Removes all units, because the server sends them again. */
  reconnected() {
    const hero = Core.unitEntity?.unit;
    if (hero && hero.hp <= 0) getProxySync(ServiceId.MAP)?.roleResurgence_C2S();
    singleton(BuffManager).forgetAll();
    clearMap();
    singleton(AIManager).clear();
  },

  leftServer() {
    upperFeatures.prologue?.storyOver();
    clearMap();
    if (Core.hero) singleton(FightController).discard(Core.hero.id);
    Core.unitEntity = undefined;
  },
};
