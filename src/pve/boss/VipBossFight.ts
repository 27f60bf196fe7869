import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { MapType } from '#tables/map/MapType';
import { FuriousBossFight } from './FuriousBossFight';

export class VipBossFight extends FuriousBossFight {
  readonly mapType = MapType.VIP_BOSS;
  readonly delay = 500;

  exit(): void {
    getProxySync(ServiceId.VIP)?.vipBossExit_C2S();
  }
}
