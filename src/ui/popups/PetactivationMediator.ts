import { Global } from '#framework/clock/Global';
import { toggle } from '#framework/core/Facade';
import { screen } from '#framework/modules/screen';
import { upperLayers } from '#framework/upperLayers';
import { AniRender } from '#world/render/AniRender';
import { flyTo } from '../flyTo';
import { ModuleStateHelp } from '../unlocking/ModuleStateHelp';

const REST_MS = 2000;
const MAIN_BAR = 8;
const QUIT_BAR = 9;
/** What a gain looks like: a picture, or else a figure. */
const PICTURE = 1;

/** The buttons of the main screen behind which new things go. */
type ButtonKey = 'm_skill' | 'm_pet' | 'm_hero' | 'm_fabao';

/** Shows something new of the hero's, then lets it fly to its button on the main screen. */
export class PetactivationMediator extends screen('petactivation', 'Petactivation') {
  private isRunning = false;

  override awake(): void {
    const glow = AniRender.getAni('guangci', { parent: this.skin.m_skill.display, play: true });
    if (glow) glow.display.blendMode = 'add';
  }

  /** Whatever hides the showcase also ends it. */
  override sleep(): void {
    this.isRunning = false;
    Global.clearCallLater(this.fly, this);
    Global.removeTweens(this.skin.m_icon);
  }

  /** One at a time: what comes meanwhile is not shown. */
  showActivation(key: ButtonKey, resource: string, text: string, kind: number): void {
    if (this.isRunning) return;
    const { skin } = this;
    const { m_icon, m_t0 } = skin;
    const hasGround = key !== 'm_skill';
    this.isRunning = true;
    skin.m_txtTips.text = text;
    for (const ground of [skin.m_bg1, skin.m_bg2, skin.m_bg3]) ground.visible = hasGround;
    if (hasGround) m_t0.play();
    else m_t0.stop();
    m_icon.visible = kind === PICTURE;
    m_icon.x = (skin.width - m_icon.width) / 2;
    m_icon.y = (skin.height - m_icon.height) / 2;
    if (kind === PICTURE) m_icon.url = upperLayers.getResUrl(resource);
    Global.callLater(this.fly, REST_MS, this, key);
  }

  private fly(key: ButtonKey): void {
    const bar = key === 'm_fabao' ? QUIT_BAR : MAIN_BAR;
    const button = ModuleStateHelp.helps.get(bar)?.getModuleStateVO(key)?.view;
    if (button) flyTo(this.skin.m_icon, button).call(this.close, this);
    else this.close();
  }

  private close(): void {
    toggle(this.name as number, -1);
  }
}
