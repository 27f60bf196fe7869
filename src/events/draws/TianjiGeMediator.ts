import type { Live } from '#engine/ui/ui';
import { AsyncPanel } from '#framework/modules/AsyncPanel';
import { Badge } from '#ui/badges/badges';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { AniRender } from '#world/render/AniRender';
import { HuntMediator } from './HuntMediator';
import { HuntId } from './TreasureHuntModel';

/** Screen of the sky pavilion, where cards of gods are drawn. */
export class TianjiGeMediator extends HuntMediator<Live<'tianjige', 'TianjiGe'>> {
  protected readonly huntId = HuntId.PAVILION;
  protected readonly badge = Badge.TIANJIGE;
  protected readonly grounds = 'tianjige';

  override init(): void {
    this.view = new AsyncPanel('tianjige', 'TianjiGe');
  }

  protected get previewSlots() {
    const { m_item0, m_item1, m_item2, m_item3, m_item4, m_item5, m_item6, m_item7 } =
      this.skin.m_stars;
    return [m_item0, m_item1, m_item2, m_item3, m_item4, m_item5, m_item6, m_item7];
  }

  override afterAllReady(): void {
    super.afterAllReady();
    const { m_btn1, m_panelTop } = this.skin;
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('btn_btn', m_btn1);
    this.moduleHelp.vavezReg('btn_close', m_panelTop.m_btnClose);
  }

  override awake(): void {
    super.awake();
    const parent = this.skin.m_core.display;
    if (parent.children.length > 0) return;
    AniRender.getAni('tianjige', { parent, play: true, loop: -1 });
  }

  protected showBonus(drawsToRare: number): void {
    this.skin.m_txtBonus.text = String(drawsToRare);
  }
}
