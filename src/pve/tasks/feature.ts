import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import type { Feature } from '#ui/Feature';
import { upperFeatures } from '#world/upperFeatures';
import { MainTaskMediator } from './MainTaskMediator';
import { TaskProxy } from './TaskProxy';
import { TaskService } from './TaskService';

export const tasks: Feature = {
  services: { [ServiceId.TASK]: TaskService },
  screens: { [ScreenId.MAIN_TASK]: MainTaskMediator },
  firstConnection() {
    const road = singleton(TaskProxy);
    upperFeatures.taskProxy = road;
    upperLayers.getMainTask = () => road.curMainTask;
    upperLayers.getNextStage = () => road.nextGuanka;
  },
};
