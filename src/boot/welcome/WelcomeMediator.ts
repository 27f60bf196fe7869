import { Core } from '#framework/core/Core';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { upperLayers } from '#framework/upperLayers';
import { ConfigDB } from '#tables/texts/ConfigDB';
import { ignoreLateTap } from '#ui/ignoreLateTap';
import { heroFigure } from '#world/units/figures';
import type { ImageUnit } from '#world/units/ImageUnit';
import { HttpStep } from '../start/HttpStep';
import { checkGetRegisterReward } from './registerReward';

const BACKGROUND = 143;
const PATIENCE = 10;
const FIGURE_SCALE = 1.5;

/** Welcome for a new player. The game starts by itself after a while. */
export class WelcomeMediator extends screen('welcome', 'Welcome', { hasMaskShape: true }) {
  private _time = 0;
  private figure: ImageUnit | undefined;

  override afterAllReady(): void {
    const isFirst = !Number.parseInt(ConfigDB.getValue(BACKGROUND) ?? '', 10);
    this.skin.m_bg_0.visible = isFirst;
    this.skin.m_bg_1.visible = !isFirst;
    this.skin.m_btnStart.onClick(() => this.start());
  }

  override awake(): void {
    this._time = PATIENCE;
    this.skin.m_txtName.text = `${Core.hero!.realname}，欢迎你！`;
    this.figure ??= heroFigure(Core.hero!);
    this.figure.scale = FIGURE_SCALE;
    this.figure.addToContainer(this.skin.m_hero.display);
    HttpStep.send(27);
  }

  override sleep(): void {
    ignoreLateTap();
    this.figure?.recycle();
    this.figure = undefined;
    Core.unitEntity?.setAIDelay(0);
    HttpStep.send(28);
  }

  override eachSecond(): void {
    if (--this._time <= 0) this.start();
  }

  private start(): void {
    this.close();
    if (upperLayers.checkModuleOpenByPanelID(ScreenId.VIP_CARD)) toggle(ScreenId.VIP_CARD, 1);
    checkGetRegisterReward();
  }
}
