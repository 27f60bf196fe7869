import { device } from '#engine/device';
import type { Loader } from '#engine/ui/Loader';

/** The part of the loading picture that is always seen. */
const WIDTH = 640;
const HEIGHT = { phone: 1280, desktop: 1136 };

/** Lays a loading picture over the whole area, with its middle in the middle. */
export function coverStage(picture: Loader, width: number, height: number, top = 0): void {
  const designHeight = device.isMobile ? HEIGHT.phone : HEIGHT.desktop;
  const scale = Math.max(width / WIDTH, height / designHeight);
  picture.setSize(WIDTH * scale, designHeight * scale);
  picture.x = (width - WIDTH * scale) >> 1;
  picture.y = ((height - designHeight * scale) >> 1) - top;
}
