import { device } from '#engine/device';
import { faults } from '#engine/faults';
import { Core } from '../core/Core';
import { UrlParamUtil } from '../util/UrlParamUtil';
import { format } from '../values/dates';
import { zssign } from '../values/objects';
import { zeroize } from '../values/texts';

const errorPrefix = '';

/** Prints a line with the time of day. Also active in release builds. */
export function traceRelease(message: string, ...values: unknown[]): void {
  const now = new Date();
  const time = `${format(now, 'HH:mm:ss', true)}:${zeroize(now.getMilliseconds(), 3)}`;
  console.info(`[${time}]:${message}`, ...values);
}

/** Prints a line for debugging. Inactive in release builds. */
export function trace(_message: string, ..._values: unknown[]): void {}

/** Reports an action of the player to the operator's statistics. */
export function vqlog(name: string, subName: string, data: object = {}): void {
  const { name: platformName, version } = globalThis.platform ?? {};
  const params = zssign(data, { platform: platformName, version });
  globalThis.vq?.gamelog?.logButtonClick(name, params, subName);
}

/** An error found by the game itself, with the exception that caused it, if any. */
class Fault extends Error {
  constructor(
    message: string,
    readonly reason?: Error,
  ) {
    super(message);
  }
}

/** Reports an error and continues. Despite its name, it never throws. */
export function throwError(message: string, error?: Error): void {
  faults.report(new Fault(message, error));
}

/** Logs an error in red, and posts it to the page's address for error reports. All reported errors end up here. */
export function logFault(fault: unknown): void {
  const isOwn = fault instanceof Fault;
  const message = isOwn ? fault.message : String(fault);
  const error = isOwn ? fault.reason : (fault as Error);
  const details = error ? `\nError:\n[name]:${error.name},[message]:${error.message}` : '';
  const stack = `\n[stack]:\n${(error ?? (fault as Error | undefined))?.stack}`;
  const place = `\nOS:${device.os}\nruntimeType:${device.runtimeType}`;
  const time = format(new Date(), '[yyyy-MM-dd HH:mm:ss]', true);
  const record = `${time}[info:]${errorPrefix}${message}${place}%c${details}${stack}`;
  traceRelease(record, 'color:red');
  postCrash(record);
}

function postCrash(msg: string): void {
  if (!globalThis.crashUrl) return;
  const { uid, pid } = Core.externalParams ?? {};
  const query = UrlParamUtil.getUrlparams({ uid, pid, msg }, true);
  fetch(`${globalThis.crashUrl}?${query}`, {
    method: 'POST',
    credentials: 'omit',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded;charset=UTF-8' },
  }).catch(() => {});
}
