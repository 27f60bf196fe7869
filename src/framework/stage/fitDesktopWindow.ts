import { device } from '#engine/device';
import type { Stage } from '#engine/display/Stage';
import { Global } from '../clock/Global';
import { Events } from '../core/Events';
import { dispatch } from '../core/Facade';
import { traceRelease } from '../log/log';

/** Delay after a change of size, because the user may still be resizing the window. */
const DELAY_MS = 300;
const PHONE = { width: 640, height: 1136 };

/** On desktops, fits the stage to the browser's window, unless that is as narrow as a phone. */
export function fitDesktopWindow(stage: Stage): void {
  if (device.isMobile) return;
  const fitSoon = () => Global.callLater(fit, DELAY_MS, stage, stage);
  globalThis.addEventListener?.('resize', fitSoon);
  fitSoon();
}

function fit(stage: Stage): void {
  const { innerWidth: w = 0, innerHeight: h = 0 } = globalThis;
  traceRelease('window', w, h);
  const isWide = w > PHONE.width && h > 0;
  const width = isWide ? w : PHONE.width;
  const height = isWide ? h : PHONE.height;
  if (width === stage.width && height === stage.height) return;
  stage.setContentSize(width, height);
  dispatch(Events.STAGE_RESIZED, { w, h });
}
