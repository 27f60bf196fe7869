import { ResPrefix } from '#framework/util/resourceNames';
import { getResUrl } from '#tables/getResUrl';

/** Returns the end of a file's name, which is different for pictures with a female hero. */
const ofGender = (gender: number): string => (gender === 1 ? '_1' : '');

/** Returns the picture for one part of the story. The hero is only in the first picture. */
export const storyScene = (number: number, gender: number): string =>
  storyPicture(`storybg${number}${number === 1 ? ofGender(gender) : ''}.jpg`);

export const storyFighter = (gender: number): string => storyPicture(`hero${ofGender(gender)}.png`);

export const storyPicture = (name: string): string => getResUrl(`${ResPrefix.P}story/${name}`);
