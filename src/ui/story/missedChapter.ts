import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { once } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import { unseenChapter } from '#world/map/unseenChapter';
import { ChapterTransition } from './ChapterTransition';

/**
 * Whoever closed the page or lost the line between the last win of a chapter and the way home has not seen how the next one
 * begins, nor has anybody whose hero climbed on while they were away. The settings come with each login.
 */
export function showMissedChapter(): void {
  const stage = unseenChapter();
  if (!stage) return;
  // Made only now: its pictures are no part of the start.
  const story = singleton(ChapterTransition);
  if (story.isTelling) return;
  const tell = () => story.showChapter(stage);
  if (Core.currentMap) tell();
  else once(Events.MAP_ENTERED, tell);
}
