import { Core } from '#framework/core/Core';
import type { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { openPanel } from '#framework/modules/openPanel';
import { screen } from '#framework/modules/screen';
import { appendPNG, ResPrefix } from '#framework/util/resourceNames';
import { getResUrl } from '#tables/getResUrl';
import { BianqiagnDB } from '#tables/screens/BianqiagnDB';
import type { StrengthCfg } from '#tables/screens/StrengthCfg';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.BIANQIANG]: BianqiangMediator;
  }
}

const FIRST_TOP_UP = 'first';

/** Popup with ways to become stronger, each with a link. */
export class BianqiangMediator extends screen('bianqiang', 'Bianqiang', { hasMaskShape: true }) {
  private ways: readonly StrengthCfg[] = [];

  override afterAllReady(): void {
    const { m_bianqianglist, m_btn_ok } = this.skin;
    m_btn_ok.onClick(this.close, this);
    m_bianqianglist.itemRenderer = (index, item) => {
      const picture = appendPNG(this.ways[index]!.icon);
      item.icon = getResUrl(`${ResPrefix.P}result/${picture}`);
    };
    m_bianqianglist.onItemTap((index) => {
      openPanel(this.ways[index]!.linkPanel);
      this.close();
    });
  }

  /** Shows how the hero can become strong enough for a screen, given by its id. */
  showData(key: number | string): void {
    const group = singleton(BianqiagnDB).group[key];
    if (!group) {
      this.close();
      return;
    }
    const hasToppedUp = Core.firstChargeState === 1;
    this.ways = group.filter(({ icon }) => icon !== FIRST_TOP_UP || !hasToppedUp);
    this.skin.m_txt_title.text = group[0]!.title;
    this.skin.m_bianqianglist.count = this.ways.length;
  }
}
