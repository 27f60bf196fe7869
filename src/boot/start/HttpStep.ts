import { Core } from '#framework/core/Core';
import { traceRelease } from '#framework/log/log';
import { UrlParamUtil } from '#framework/util/UrlParamUtil';
import { md5 } from '#framework/values/md5';
import { settings } from '../settings';

/** Reports which step of the start the client has reached, in the log and to the operator's statistics. */
export const HttpStep = {
  send(step: number): void {
    traceRelease(`step=${step}`);
    const { uid, pid } = Core.externalParams ?? {};
    if (!uid || !settings.stepReports) return;
    const sid = String(Core.serverVO?.id ?? '');
    const record = { pid, uid, step, sid, sign: md5(`${pid}${sid}${uid}${step}`) };
    const query = UrlParamUtil.getUrlparams({ ...record, t: Math.round(performance.now()) }, true);
    fetch(`${settings.stepReports}?${query}`, { mode: 'no-cors' }).catch(() => {});
  },
};
