import { ResPrefix } from '#framework/util/resourceNames';
import { getResUrl } from '#tables/getResUrl';

/** The hero of old is a woman for whoever plays one. */
const ofGender = (gender: number): string => (gender === 1 ? '_1' : '');

/** The hero stands in the first only. */
export const storyScene = (number: number, gender: number): string =>
  storyPicture(`storybg${number}${number === 1 ? ofGender(gender) : ''}.jpg`);

export const storyFighter = (gender: number): string => storyPicture(`hero${ofGender(gender)}.png`);

export const storyPicture = (name: string): string => getResUrl(`${ResPrefix.P}story/${name}`);
