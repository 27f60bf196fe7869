import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { MapType } from '#tables/map/MapType';
import type { Fight } from '#ui/instance/Fight';
import { ChapterTransition } from '#ui/story/ChapterTransition';
import { unseenChapter } from '#world/map/unseenChapter';
import { TaskProxy } from '../tasks/TaskProxy';

export class StageFight implements Fight {
  readonly mapType = MapType.STAGE;

  constructor(readonly timeLimit: number) {}

  /** Returns the hero to its field. If a new chapter begins, the transition to the chapter does this. */
  exit(): void {
    const chapter = singleton(TaskProxy).isWin && unseenChapter();
    if (chapter) singleton(ChapterTransition).showChapter(chapter);
    else getProxySync(ServiceId.TASK)?.guanqiaOut_C2S();
  }
}
