import type { ArtJob } from '../../job';
import { paintBanner } from '../banner';
import { banners } from '../banners';
import { paintLight } from '../light';
import { paintOffer } from '../offer';
import { panelPatterns } from '../panel';
import { cast, drawing, drawings, portraits, scene, withCast } from '../pictureJobs';
import { heroesSpeaking, type Speaker } from '../speakers';
import { paintStory, storyPictures, storyTexts } from '../story';

export const uiPictures: ArtJob[] = [
  drawing('p/lib/rays.png', 'light', paintLight),
  ...drawings('p/lib', 'panel', panelPatterns),
  drawing('p/firstcharge/minibg.png', 'offer', paintOffer),
  ...Object.entries(banners).map(([name, banner]) =>
    withCast(
      scene(`p/banner/${name}.jpg`, 'banner', () => paintBanner(banner)),
      banner,
      banner.actors.map((actor) => actor.name),
    ),
  ),
  ...drawings('p/story', 'story', storyTexts),
  ...storyPictures.map((picture, index) =>
    withCast(
      scene(`p/story/storybg${index + 1}.jpg`, 'story', () => paintStory(picture)),
      picture,
      picture.actors,
    ),
  ),
  ...portraits('p/dialogue', speakers()),
];

function speakers(): Readonly<Record<string, Speaker>> {
  const others = [...cast.keys()].filter((name) => !name.startsWith('NA'));
  return {
    ...heroesSpeaking,
    ...Object.fromEntries(others.map((name) => [name, { name, isMirrored: true }])),
  };
}
