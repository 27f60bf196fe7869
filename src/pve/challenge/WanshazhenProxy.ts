import type { InstanceController } from '../instance/InstanceController';
import { getFormationService } from './services';

/** What the result of a settled kill formation goes by: there is nothing to ask any more. */
export class WanshazhenProxy implements InstanceController {
  exit(): void {
    getFormationService()?.killFormationExit_C2S();
  }
}
