import { ResPrefix } from '#framework/util/resourceNames';
import { getResUrl } from '#tables/getResUrl';

export const storyPicture = (name: string): string => getResUrl(`${ResPrefix.P}story/${name}`);
