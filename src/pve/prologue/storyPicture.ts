import { ResPrefix } from '#framework/util/resourceNames';
import { getResUrl } from '#tables/getResUrl';

/** Returns the suffix of pictures with a female hero. */
const ofGender = (gender: number): string => (gender === 1 ? '_1' : '');

/** Returns the picture of a scene. The hero is only in the first one. */
export const storyScene = (number: number, gender: number): string =>
  storyPicture(`storybg${number}${number === 1 ? ofGender(gender) : ''}.jpg`);

export const storyFighter = (gender: number): string => storyPicture(`hero${ofGender(gender)}.png`);

export const storyPicture = (name: string): string => getResUrl(`${ResPrefix.P}story/${name}`);
