import { ticker } from '#engine/time/ticker';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import type { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { appendItemUrl } from '#framework/util/resourceNames';
import { getResUrl } from '#tables/getResUrl';
import type { SkillVO } from '#world/combat/SkillVO';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.PET_TIP]: PetTipMediator;
  }
}

/** Description of a pet's skill. The next tap closes it. */
export class PetTipMediator extends screen('pettip', 'PetTip', {
  hasMaskShape: true,
  maskAplha: 0,
}) {
  override awake(): void {
    // Waits until the end of the frame. The tap that has opened the description would close it at once.
    ticker.callAtFrameEnd(this.closeWithNextTap, this);
  }

  override sleep(): void {
    resizeMgr.stage.off('tap', this.close, this);
  }

  private closeWithNextTap(): void {
    this.view.stage?.on('tap', this.close, this);
  }

  updateItemInfo({ cfg, level }: SkillVO): void {
    const { m_item, m_txtName, m_txt1, m_txtDesc } = this.skin;
    m_item.m_icon.url = getResUrl(appendItemUrl(cfg.url));
    m_item.m_itemBg.visible = m_item.m_txtCount.visible = false;
    m_txtName.text = cfg.name;
    m_txt1.text = `等级：${level}    技能`;
    m_txtDesc.text = cfg.describe;
  }

  @d_interest(Events.MAP_ENTERED)
  protected leave(): void {
    this.close();
  }
}
