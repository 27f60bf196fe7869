import { ResPrefix } from '#framework/util/resourceNames';
import { getResUrl } from '#tables/getResUrl';

/** The hero of old is a woman for whoever plays one. */
export const storyScene = (number: number, gender: number): string =>
  storyPicture(`storybg${number}${gender === 1 ? '_1' : ''}.jpg`);

export const storyPicture = (name: string): string => getResUrl(`${ResPrefix.P}story/${name}`);
