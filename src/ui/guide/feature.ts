import { Command } from '#framework/console/Command';
import { singleton } from '#framework/core/singleton';
import { GuideDB } from '#tables/screens/GuideDB';
import type { Feature } from '#ui/Feature';
import { GuideModel } from './GuideModel';

export const guide: Feature = {
  firstLogin: () => {
    singleton(GuideModel).start();
    Command.regCommands('guide', {
      yindao: {
        help: 'Show the arrow of a step of the guide: @ yindao 1',
        run(id = '') {
          const step = singleton(GuideDB).guideDic[id];
          if (step) singleton(GuideModel).showGuildeArrow(step);
        },
      },
    });
  },
};
