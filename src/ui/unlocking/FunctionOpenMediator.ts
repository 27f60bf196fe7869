import { Global } from '#framework/clock/Global';
import type { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { appendPNG, ResPrefix } from '#framework/util/resourceNames';
import { getResUrl } from '#tables/getResUrl';
import { FunctionOpenDB } from '#tables/screens/FunctionOpenDB';
import { flyTo } from '../flyTo';
import { flyIn } from './FlyIn';
import type { ModuleStateVO } from './ModuleStateVO';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.FUNCTION_OPEN]: FunctionOpenMediator;
  }
}

const GROW_MS = 500;
/** Time in which the name fades in after the caption above it has shrunk to its place */
const NAME_MS = 150;
const REST_MS = 2000;
const SHRINKS = 3;

/** Popup with the icon of a feature that was just unlocked, which then flies to its button. A tap starts the flight. */
export class FunctionOpenMediator extends screen('functionopen', 'FunctionOpen', {
  hasMaskShape: true,
}) {
  /** Button to which the icon will fly; undefined during the flight. */
  private element: ModuleStateVO | undefined;

  override init(): void {
    super.init();
    this.view.on('loadFailed', flyIn.end, flyIn);
  }

  override afterAllReady(): void {
    this.skin.onClick(this.fly, this);
  }

  override sleep(): void {
    this.element = undefined;
    Global.clearCallLater(this.fly, this);
    const { m_bg, m_icon, m_name } = this.skin;
    for (const part of [m_bg, m_icon, m_name]) Global.removeTweens(part);
    flyIn.end();
  }

  updateFuncOpen(element: ModuleStateVO): void {
    const { m_bg, m_icon, m_name } = this.skin;
    const { btnIcon, name } = rowOf(element);
    m_name.text = name;
    m_name.visible = true;
    m_name.alpha = 0;
    Global.getTween(m_name).wait(GROW_MS).to({ alpha: 1 }, NAME_MS);
    m_icon.url = getResUrl(`${ResPrefix.P}main/${appendPNG(btnIcon)}`);
    m_icon.x = (this.skin.width - m_icon.width) >> 1;
    m_icon.y = (this.skin.height - m_icon.height) >> 1;
    for (const part of [m_bg, m_icon]) {
      part.alpha = 0.3;
      part.scale = 2;
      Global.getTween(part).to({ alpha: 1, scaleX: 1, scaleY: 1 }, GROW_MS);
    }
    this.element = element;
    Global.callLater(this.fly, REST_MS, this);
  }

  private fly(): void {
    const { element } = this;
    if (!element) return;
    this.element = undefined;
    Global.clearCallLater(this.fly, this);
    const { m_bg, m_icon, m_name } = this.skin;
    m_name.visible = false;
    const scale = rowOf(element).appearType === SHRINKS ? 0.5 : 1;
    Global.getTween(m_bg).to({ alpha: 0 }, GROW_MS);
    flyTo(m_icon, element.view, scale).call(() => this.close());
  }
}

const rowOf = ({ yindaoid }: ModuleStateVO) => singleton(FunctionOpenDB).taskObj[yindaoid]!;
