import type { UIObject } from '#engine/ui/UIObject';
import { Global } from '#framework/clock/Global';
import { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { getResUrl } from '#tables/getResUrl';
import { AniRender } from '#world/render/AniRender';
import type { ImageUnit } from '#world/units/ImageUnit';
import { flyTo } from '../flyTo';
import { figure } from '../showcase/figures';
import { ModuleStateHelp } from '../unlocking/ModuleStateHelp';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.PETACTIVATION]: PetactivationMediator;
  }
}

const REST_MS = 2000;
/** What a gain looks like: a picture, or else a figure. */
const PICTURE = 1;
/** How small they are when they reach their button. */
const SHRUNK_FIGURE = 0.2;
const SHRUNK_PICTURE = 0.4;

/** The buttons of the main screen behind which new things go. */
type ButtonKey = 'm_skill' | 'm_pet' | 'm_hero' | 'm_fabao';

/** Shows something new of the hero's, then lets it fly to its button on the main screen. */
export class PetactivationMediator extends screen('petactivation', 'Petactivation') {
  private isRunning = false;
  private figure: ImageUnit | undefined;

  override awake(): void {
    const glow = AniRender.getAni('guangci', { parent: this.skin.m_skill.display, play: true });
    if (glow) glow.display.blendMode = 'add';
  }

  /** Whatever hides the showcase also ends it. */
  override sleep(): void {
    this.isRunning = false;
    this.figure?.recycle();
    this.figure = undefined;
    Global.clearCallLater(this.fly, this);
    Global.removeTweens(this.skin.m_icon);
    Global.removeTweens(this.skin.m_figure);
  }

  /** One at a time: what comes meanwhile is not shown. A figure's resource is the key of its look. */
  showActivation(key: ButtonKey, resource: string, text: string, kind: number): void {
    if (this.isRunning) return;
    const { m_icon, m_figure, m_txtTips } = this.skin;
    this.isRunning = true;
    m_txtTips.text = text;
    this.showGround(key !== 'm_skill');
    m_icon.visible = kind === PICTURE;
    if (kind === PICTURE) m_icon.url = getResUrl(resource);
    else this.showFigure(resource);
    const shown = kind === PICTURE ? m_icon : m_figure;
    this.center(shown);
    Global.callLater(this.fly, REST_MS, this, key, shown);
  }

  private showGround(show: boolean): void {
    const { m_t0, m_bg1, m_bg2, m_bg3 } = this.skin;
    for (const ground of [m_bg1, m_bg2, m_bg3]) ground.visible = show;
    if (show) m_t0.play();
    else m_t0.stop();
  }

  private showFigure(look: string): void {
    const { m_figure } = this.skin;
    this.figure = figure(look);
    this.figure.addToContainer(m_figure.display, m_figure.width / 2, m_figure.height);
  }

  /** Where the last one has not left it. */
  private center(part: UIObject): void {
    const { skin } = this;
    part.scale = 1;
    part.x = (skin.width - part.width) / 2;
    part.y = (skin.height - part.height) / 2;
  }

  private fly(key: ButtonKey, shown: UIObject): void {
    const bar = key === 'm_fabao' ? ScreenId.QUIT_BTN_VIEW : ScreenId.CENTER;
    const button = ModuleStateHelp.helps.get(bar)?.getModuleStateVO(key)?.view;
    const scale = this.figure ? SHRUNK_FIGURE : SHRUNK_PICTURE;
    if (button) flyTo(shown, button, scale).call(this.close, this);
    else this.close();
  }
}
