import type { UIObject } from '#engine/ui/UIObject';
import { Global } from '#framework/clock/Global';
import { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { holdGainTips } from '#framework/tips/SystemTips';
import { getResUrl } from '#tables/getResUrl';
import { AniRender } from '#world/render/AniRender';
import { figure } from '#world/units/figures';
import type { ImageUnit } from '#world/units/ImageUnit';
import { flyTo } from '../flyTo';
import { ModuleStateHelp } from '../unlocking/ModuleStateHelp';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.PETACTIVATION]: PetactivationMediator;
  }
}

const REST_MS = 2000;
const FADE_MS = 300;
/** Value of `kind` for new things that are shown as a picture. All others are shown as a figure. */
const PICTURE = 1;
/** Scale of a figure and of a picture when they reach their button. */
const SHRUNK = { figure: 0.2, picture: 0.3 } as const;
const FIGURE_SCALE = 1.5;
/** Distance in pixels between the feet of a figure and the lower edge of its area */
const GROUND = 26;

/** Buttons of the main screen to which new skills, companions and looks fly */
type ButtonKey = 'm_skill' | 'm_pet' | 'm_hero' | 'm_fabao';

/** Popup that shows a new skill, companion or look, and then lets it fly to its button on the main screen. */
export class PetactivationMediator extends screen('petactivation', 'Petactivation') {
  private isRunning = false;
  private figure: ImageUnit | undefined;

  override awake(): void {
    holdGainTips(this, true);
    const glow = AniRender.getAni('guangci', { parent: this.skin.m_skill.display, play: true });
    if (glow) glow.display.blendMode = 'add';
  }

  /** Ends the animation, however the popup is closed. */
  override sleep(): void {
    holdGainTips(this, false);
    this.isRunning = false;
    this.figure?.recycle();
    this.figure = undefined;
    Global.clearCallLater(this.fly, this);
    Global.removeTweens(this.skin.m_icon);
    Global.removeTweens(this.skin.m_figure);
    for (const part of this.surroundings) Global.removeTweens(part);
  }

  /** All parts of the popup except the picture or figure that flies to its button. */
  private get surroundings(): { alpha: number }[] {
    const { m_shade, m_bg1, m_bg2, m_bg3, m_skillBg, m_skill, m_sparks, m_txtTips } = this.skin;
    return [m_shade, m_bg1, m_bg2, m_bg3, m_skillBg, m_skill, m_sparks, m_txtTips];
  }

  /**
   * Shows a new skill, companion or look. Does nothing while the popup still shows an earlier one. For `kind` 1,
   * `resource` is the path of a picture, otherwise the name of a figure.
   */
  showActivation(key: ButtonKey, resource: string, text: string, kind: number): void {
    if (this.isRunning) return;
    const { m_icon, m_figure, m_txtTips } = this.skin;
    this.isRunning = true;
    for (const part of this.surroundings) part.alpha = 1;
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
    const { m_t0, m_bg1, m_bg2, m_bg3, m_skillBg } = this.skin;
    for (const ground of [m_bg1, m_bg2, m_bg3]) ground.visible = show;
    m_skillBg.visible = !show;
    if (show) m_t0.play();
    else m_t0.stop();
  }

  private showFigure(look: string): void {
    const { display, width, height } = this.skin.m_figure;
    this.figure = figure(look);
    this.figure.scale = FIGURE_SCALE;
    // Mounts are centred on the position of their rider instead of their feet.
    const isMount = this.figure.pstInfo?.headY === undefined;
    this.figure.addToContainer(display, width / 2, isMount ? height / 2 : height - GROUND);
  }

  /** Moves the picture or figure back to the centre, because the last animation has moved it to a button. */
  private center(part: UIObject): void {
    const { skin } = this;
    part.scale = 1;
    part.x = (skin.width - part.width) / 2;
    part.y = (skin.height - part.height) / 2;
  }

  /** Lets the picture or figure fly to its button, while the rest of the popup fades out. */
  private fly(key: ButtonKey, shown: UIObject): void {
    for (const part of this.surroundings) Global.getTween(part).to({ alpha: 0 }, FADE_MS);
    const bar = key === 'm_fabao' ? ScreenId.QUIT_BTN_VIEW : ScreenId.CENTER;
    const button = ModuleStateHelp.helps.get(bar)?.getModuleStateVO(key)?.view;
    const scale = this.figure ? SHRUNK.figure : SHRUNK.picture;
    if (button) flyTo(shown, button, scale).call(this.close, this);
    else this.close();
  }
}
