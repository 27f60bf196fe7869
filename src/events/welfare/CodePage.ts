import type { Live } from '#engine/ui/ui';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { getResUrl } from '#tables/getResUrl';
import type { Page } from '#ui/tabbedScreen';

/** Page for gift codes, which the operator hands out outside the game. */
export class CodePage implements Page {
  constructor(private readonly skin: Live<'welfare', 'Welfare'>) {
    const { m_btnCode, m_input } = skin;
    m_btnCode.onClick(() => getProxySync(ServiceId.WELFARE)?.jihuomaReward_C2S(m_input.text));
  }

  show(): void {
    this.skin.m_codeBg.url = getResUrl('p/welfare/bg.png');
  }

  /** Clears the input. This does not happen on a reconnect, because players leave the game to copy a code. */
  hide(): void {
    this.skin.m_input.text = '';
  }
}
