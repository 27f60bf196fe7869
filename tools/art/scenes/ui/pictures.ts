import type { ArtJob } from '../../job';
import { cast, drawing, drawings, portraits, scene, withCast } from '../pictureJobs';
import { heroesSpeaking, type Speaker } from '../speakers';
import { paintBanner } from './banner';
import { banners } from './banners';
import { goodsOwner, paintGoods } from './goods';
import { heroFrames } from './heroFrames';
import { paintLight } from './light';
import { paintNobody } from './nobody';
import { paintOffer } from './offer';
import { panelPatterns } from './panel';
import {
  fighters,
  heroineOf,
  paintFighter,
  paintStory,
  type StoryPicture,
  storyPictures,
  storyTexts,
} from './story';

const story = (name: string, picture: StoryPicture): ArtJob =>
  withCast(
    scene(`p/story/${name}.jpg`, 'ui/story', () => paintStory(picture)),
    picture,
    picture.actors.map((actor) => actor.name),
  );

export const uiPictures: ArtJob[] = [
  drawing('p/lib/rays.png', 'ui/light', paintLight),
  withCast(drawing('p/lib/nobody.png', 'ui/nobody', paintNobody), [], ['pet_02']),
  ...drawings('p/lib', 'ui/panel', panelPatterns),
  ...drawings('p/heroframe', 'ui/heroFrames', heroFrames),
  withCast(drawing('p/bag/goods.png', 'ui/goods', paintGoods), goodsOwner, [goodsOwner]),
  drawing('p/firstcharge/minibg.png', 'ui/offer', paintOffer),
  ...Object.entries(banners).map(([name, banner]) =>
    withCast(
      scene(`p/banner/${name}.jpg`, 'ui/banner', () => paintBanner(banner)),
      banner,
      banner.actors.map((actor) => actor.name),
    ),
  ),
  ...drawings('p/story', 'ui/story', storyTexts),
  ...storyPictures.map((picture, index) => story(`storybg${index + 1}`, picture)),
  story('storybg1_1', heroineOf(storyPictures[0]!)),
  ...Object.entries(fighters).map(([file, [name, poses]]) =>
    withCast(
      scene(`p/story/${file}.png`, 'ui/story', () => paintFighter(name, poses)),
      poses,
      [name],
    ),
  ),
  ...portraits('p/dialogue', speakers()),
];

function speakers(): Readonly<Record<string, Speaker>> {
  const others = [...cast.keys()].filter((name) => !name.startsWith('NA'));
  return {
    ...heroesSpeaking,
    ...Object.fromEntries(others.map((name) => [name, speaker(name)])),
  };
}

/**
 * Returns the figure of a speaker in a dialogue. Those in a robe are heroes and face right; all others face left,
 * towards the hero.
 */
function speaker(name: string): Speaker {
  return name.startsWith('robe')
    ? { name, pose: { direction: 1 }, isUnarmed: true }
    : { name, isMirrored: true };
}
