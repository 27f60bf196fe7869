import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { d_dependProxy } from '#framework/core/FHost';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { AsyncPanel } from '#framework/modules/AsyncPanel';
import { FashionDB } from '#tables/looks/FashionDB';
import type { LookRow } from '#ui/looks/LookLevels';
import { FashionProxy, FashionType } from './FashionProxy';
import type { FashionService } from './FashionService';
import { LookMediator } from './LookMediator';

/** Screen of the outfits. */
export class FashionMediator extends LookMediator<Live<'fashion', 'Fashion'>> {
  @d_dependProxy(ServiceId.FASHION) _fashionService!: FashionService;
  /** Type by which messages to the server identify the looks of this screen */
  protected readonly type: number = FashionType.ROBE;
  protected readonly background: string = 'fashion/fashionbg.jpg';

  override init(): void {
    this.view = new AsyncPanel('fashion', 'Fashion');
  }

  protected get levels() {
    return singleton(FashionProxy);
  }
  protected get looks(): readonly LookRow[] {
    return singleton(FashionDB).fashionList;
  }
  protected get worn() {
    return Core.hero!.clothesIllusion;
  }
  protected get advanceButton() {
    return this.skin.m_btnJingjie;
  }
  protected get pillButton() {
    return this.skin.m_btnCuiti;
  }

  protected wear(fashionId: number): void {
    this._fashionService.fashionUse_C2S({ type: this.type, fashionId });
  }

  protected activate(fashionId: number): void {
    this._fashionService.fashionActivation_C2S({ type: this.type, fashionId });
  }
}
