import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { d_dependProxy } from '#framework/core/FHost';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { AsyncPanel } from '#framework/modules/AsyncPanel';
import { FashionDB } from '#tables/looks/FashionDB';
import { FashionProxy, FashionType } from './FashionProxy';
import type { FashionService } from './FashionService';
import { LookMediator } from './LookMediator';

/** Weapons of light. */
export class HuanwuMediator extends LookMediator<Live<'huanwu', 'Huanwu'>> {
  @d_dependProxy(ServiceId.FASHION) private _fashionService!: FashionService;
  protected readonly background = 'huanwu/huanwuBg.jpg';
  /** Long weapons reach far. */
  protected override readonly zoom = 0.85;

  override init(): void {
    this.view = new AsyncPanel('huanwu', 'Huanwu');
  }

  protected get levels() {
    return singleton(FashionProxy);
  }
  protected get looks() {
    return singleton(FashionDB).huanwuList;
  }
  protected get worn() {
    return Core.hero!.armsIllusion;
  }
  protected get advanceButton() {
    return this.skin.m_btnJingjie;
  }
  protected get pillButton() {
    return this.skin.m_btnCuiti;
  }

  protected wear(fashionId: number): void {
    this._fashionService.fashionUse_C2S({ type: FashionType.WEAPON, fashionId });
  }

  protected activate(fashionId: number): void {
    this._fashionService.fashionActivation_C2S({ type: FashionType.WEAPON, fashionId });
  }
}
