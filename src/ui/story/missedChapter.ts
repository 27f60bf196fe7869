import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { once } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import { unseenChapter } from '#world/map/unseenChapter';
import { ChapterTransition } from './ChapterTransition';

/**
 * Shows the start of a chapter that the player has missed, because the page was closed or the connection lost right
 * after the last chapter's end, or because the hero has progressed while the player was away.
 */
export function showMissedChapter(): void {
  const stage = unseenChapter();
  if (!stage) return;
  // Created only when needed, because its pictures are not loaded at the start of the game.
  const story = singleton(ChapterTransition);
  if (story.isTelling) return;
  const tell = () => story.showChapter(stage);
  if (Core.currentMap) tell();
  else once(Events.MAP_ENTERED, tell);
}
