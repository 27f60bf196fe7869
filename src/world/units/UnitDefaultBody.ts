import { ResPrefix } from '#framework/util/resourceNames';
import { getResUrl } from '#tables/getResUrl';
import { Image } from '../render/Image';

/** Placeholder for a unit while its own pictures are loading */
export class UnitDefaultBody extends Image {
  show(): void {
    const url = getResUrl(`${ResPrefix.O}o_defaultbody.png`);
    this.load(url, this.centre, this);
  }

  private centre(): void {
    this.x = -(this.width >> 1);
    this.y = -(this.height >> 1);
  }
}
