import { device } from '#engine/device';
import type { Stage } from '#engine/display/Stage';
import { Global } from '../clock/Global';
import { Events } from '../core/Events';
import { dispatch } from '../core/Facade';
import { traceRelease } from '../log/log';

/** A window that is still being pulled to its size is left alone. */
const DELAY_MS = 300;
const PHONE = { width: 640, height: 1136 };

/** On a desktop the stage takes the size of the browser's window, unless that is as narrow as a phone. */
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
