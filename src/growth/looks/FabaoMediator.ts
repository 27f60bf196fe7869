import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { d_dependProxy } from '#framework/core/FHost';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { AsyncPanel } from '#framework/modules/AsyncPanel';
import { FashionDB } from '#tables/looks/FashionDB';
import type { LookRow } from '#ui/looks/LookLevels';
import { FabaoModel } from './FabaoModel';
import type { FabaoService } from './FabaoService';
import { LookMediator } from './LookMediator';

/** Screen of the magic treasures. */
export class FabaoMediator extends LookMediator<Live<'fabao', 'Fabao'>> {
  @d_dependProxy(ServiceId.FABAO) _service!: FabaoService;
  protected readonly background = 'huanwu/fabaoBg.jpg';

  override init(): void {
    this.view = new AsyncPanel('fabao', 'Fabao');
  }

  protected get levels() {
    return singleton(FabaoModel);
  }
  protected get looks() {
    return singleton(FashionDB).fabaoList;
  }
  protected get worn() {
    return Core.hero!.fabao[0] ?? 0;
  }
  protected override get first() {
    return this.looks[0]!;
  }
  protected get advanceButton() {
    return this.skin.m_btn_jinjie;
  }
  protected get pillButton() {
    return this.skin.m_btn_cuiti;
  }

  override afterAllReady(): void {
    super.afterAllReady();
    this.skin.m_btn_fazhen.onClick(() => this.openFor(ScreenId.FAZHEN));
  }

  protected override hasDot(look: LookRow): boolean {
    return super.hasDot(look) || this.levels.checkFazhenSteakById(look);
  }

  protected override showLook(look: LookRow): void {
    super.showLook(look);
    const { levels } = this;
    const hasDot = levels.isOwned(look) && levels.checkFazhenSteakById(look);
    this.skin.m_btn_fazhen.isShowRedPoint(hasDot);
  }

  protected override writePower(power: number): string {
    return String(power);
  }

  protected wear(fabaoId: number): void {
    this._service.fabaoUse_C2S({ fabaoId });
  }

  protected activate(fabaoId: number): void {
    this._service.fabaoActivation_C2S({ fabaoId });
  }
}
