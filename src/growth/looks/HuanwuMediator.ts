import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { AsyncPanel } from '#framework/modules/AsyncPanel';
import { FashionDB } from '#tables/looks/FashionDB';
import { FashionMediator } from './FashionMediator';
import { FashionType } from './FashionProxy';

/** Screen of the weapon skins. */
export class HuanwuMediator extends FashionMediator {
  protected override readonly type: number = FashionType.WEAPON;
  protected override readonly background: string = 'huanwu/huanwuBg.jpg';
  /** Scale of the hero. Smaller than on other screens, because long weapons need space. */
  protected override readonly zoom = 0.85;

  override init(): void {
    this.view = new AsyncPanel('huanwu', 'Huanwu');
  }

  protected override get looks() {
    return singleton(FashionDB).huanwuList;
  }
  protected override get worn() {
    return Core.hero!.armsIllusion;
  }
}
