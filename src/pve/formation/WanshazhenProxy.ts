import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { InstanceController } from '#ui/instance/InstanceController';

/** What the result of a settled kill formation goes by: there is nothing to ask any more. */
export class WanshazhenProxy implements InstanceController {
  exit(): void {
    getProxySync(ServiceId.WANSHAZHEN)?.killFormationExit_C2S();
  }
}
