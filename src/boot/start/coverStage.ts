import { device } from '#engine/device';
import type { Loader } from '#engine/ui/Loader';

/** Width of the part of the loading picture that is always visible. */
const WIDTH = 640;
const HEIGHT = { phone: 1280, desktop: 1136 };

/** Scales a loading picture to cover the whole area, and centres it. */
export function coverStage(picture: Loader, width: number, height: number, top = 0): void {
  const designHeight = device.isMobile ? HEIGHT.phone : HEIGHT.desktop;
  const scale = Math.max(width / WIDTH, height / designHeight);
  picture.setSize(WIDTH * scale, designHeight * scale);
  picture.x = (width - WIDTH * scale) >> 1;
  picture.y = ((height - designHeight * scale) >> 1) - top;
}
