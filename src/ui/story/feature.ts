import { Command } from '#framework/console/Command';
import { Events } from '#framework/core/Events';
import { on } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { $DD } from '#tables/DD';
import type { Feature } from '#ui/Feature';
import { ChapterTransition } from './ChapterTransition';
import { DialogueMediator } from './DialogueMediator';
import { DialogueMediator2 } from './DialogueMediator2';
import { showMissedChapter } from './missedChapter';

export const story: Feature = {
  screens: {
    [ScreenId.DIALOGUE]: DialogueMediator,
    [ScreenId.DIALOGUE_2]: DialogueMediator2,
  },
  firstLogin: () => {
    Command.regCommands('story', {
      zhangjie: {
        help: 'Show the chapter that begins with a stage: @ zhangjie 1',
        run(stage = '') {
          const row = $DD.Customs[stage];
          if (row) singleton(ChapterTransition).showChapter(row);
        },
      },
    });
    on(Events.SETTINGS_READY, showMissedChapter);
  },
};
