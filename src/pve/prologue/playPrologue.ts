import { Core } from '#framework/core/Core';
import { upperFeatures } from '#world/upperFeatures';
import { BgAnimation } from './BgAnimation';
import { CastPictures } from './CastPictures';
import { NewStory } from './NewStory';
import { SkipButton } from './SkipButton';

/** Numbers of the steps that are reported while the player watches the story. */
export const StoryStep = { BATTLE: 22, SKIPPED: 23, OVER: 24 } as const;

/** Shows the story to a new player: three pictures, then the old battle. Resolves at its end, or when it is skipped. */
export function playPrologue(report: (step: number) => void): Promise<void> {
  return new Promise((resolve) => {
    const end = () => {
      skip.dispose();
      pictures.dispose();
      cast.dispose();
      upperFeatures.prologue = undefined;
      report(StoryStep.OVER);
      resolve();
    };
    const cast = new CastPictures();
    const story = new NewStory(end);
    const pictures = new BgAnimation(() => {
      report(StoryStep.BATTLE);
      story.start();
    });
    const skip = new SkipButton(() => {
      report(StoryStep.SKIPPED);
      story.storyOver();
    });
    Core.isPveScene = true;
    upperFeatures.prologue = story;
    pictures.start();
    cast.fetch();
  });
}
