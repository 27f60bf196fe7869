import { Core } from '#framework/core/Core';
import { upperFeatures } from '#world/upperFeatures';
import { BgAnimation } from './BgAnimation';
import { NewStory } from './NewStory';
import { SkipButton } from './SkipButton';

/** The milestones of the start that lie in the story. */
const Step = { BATTLE: 22, SKIPPED: 23, OVER: 24 } as const;

/** Tells a new player what was before: three pictures, then the old battle. Resolves when it is over or skipped. */
export function playPrologue(report: (step: number) => void): Promise<void> {
  return new Promise((resolve) => {
    const end = () => {
      skip.dispose();
      pictures.dispose();
      upperFeatures.prologue = undefined;
      report(Step.OVER);
      resolve();
    };
    const story = new NewStory(end);
    const pictures = new BgAnimation(() => {
      report(Step.BATTLE);
      story.start();
    });
    const skip = new SkipButton(() => {
      report(Step.SKIPPED);
      story.storyOver();
    });
    Core.isPveScene = true;
    upperFeatures.prologue = story;
    pictures.start();
  });
}
