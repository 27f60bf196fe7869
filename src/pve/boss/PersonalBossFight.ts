import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { MapType } from '#tables/map/MapType';
import { FuriousBossFight } from './FuriousBossFight';

export class PersonalBossFight extends FuriousBossFight {
  readonly mapType = MapType.PERSONAL_BOSS;

  exit(): void {
    getProxySync(ServiceId.BOSS)?.personalBossExit_C2S();
  }
}
