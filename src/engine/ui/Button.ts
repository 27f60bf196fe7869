import type { GameEvent } from '../EventDispatcher';
import { getTween, removeTweens } from '../time/Tween';
import type { Touch } from '../touch/Touch';
import type { ByPage } from './ByPage';
import type { Controller } from './Controller';
import { Loader } from './Loader';
import type { ButtonProps } from './layout';
import { UIComponent } from './UIComponent';

const PRESS_MS = 100;
const states = ['up', 'down', 'on', 'off'];

/**
 * A button. If it has pages called `up`, `down`, `on` (selected) or `off` (disabled), it shows the one for its state.
 * Sends "change" when a tap has changed `selected`.
 */
export class Button extends UIComponent {
  mode: Required<ButtonProps>['mode'] = 'push';
  /** Scale of a pressed push button. */
  pressFactor = 1.2;
  originalScaleX = 1;
  originalScaleY = 1;

  private state: Controller | undefined;
  private isSelected = false;
  private isPressed = false;
  /** Page of another component that a tap opens. */
  private target: { controller: Controller; page: string } | undefined;

  constructor() {
    super();
    this.pivot = [0.5, 0.5];
    this.opaque = true;
    const { display } = this;
    display.on('touchBegin', () => this.press(true));
    display.on('touchEnd', () => this.press(false));
    display.on('touchMove', ({ data }: GameEvent<Touch>) => {
      if (!data.canTap) this.press(false);
    });
    display.on('tap', this.tapped, this);
  }

  protected override get hearsTaps(): boolean {
    return true;
  }

  override ready(): void {
    this.state = this.controllers.find(({ pages }) =>
      pages.names.some((name) => states.includes(name)),
    );
    this.showState();
  }

  get selected(): boolean {
    return this.isSelected;
  }
  set selected(value: boolean) {
    if (value === this.isSelected) return;
    this.isSelected = value;
    this.showState();
  }

  /** Address of the picture in the part `icon`. */
  get icon(): string {
    return this.iconObject?.url ?? '';
  }
  set icon(value: string) {
    if (this.iconObject) this.iconObject.url = value;
  }

  get iconObject(): Loader | undefined {
    const icon = this.getChild('icon');
    return icon instanceof Loader ? icon : undefined;
  }

  /**
   * Connects the button to a page of another component: a tap opens the page, and the button is selected while the page
   * is open.
   */
  join(controller: Controller, isOn: ByPage<boolean>): void {
    this.mode = 'radio';
    this.target = { controller, page: Object.keys(isOn.others)[0]! };
    controller.bind(this, 'selected', isOn);
  }

  // ---- touches

  private press(pressed: boolean): void {
    if (pressed === this.isPressed) return;
    this.isPressed = pressed;
    this.showState();
    if (this.mode === 'push') this.setScale();
  }

  private tapped(): void {
    if (this.target) this.target.controller.page = this.target.page;
    else if (this.mode === 'check') this.selectByTap(!this.isSelected);
    else if (this.mode === 'radio') this.selectByTap(true);
  }

  private selectByTap(selected: boolean): void {
    if (selected === this.isSelected) return;
    this.selected = selected;
    this.dispatch('change');
  }

  private showState(): void {
    const { state } = this;
    if (!state) return;
    const { names } = state.pages;
    const wanted = [
      this.isGrey && 'off',
      this.isPressed && 'down',
      this.isSelected && 'on',
      'up',
    ].find((page) => page && names.includes(page));
    state.page = wanted || undefined;
  }

  /** Shows whether the button is disabled. It turns grey unless it has a page `off`, which shows this state. */
  protected override showGrey(value: boolean): void {
    const hasPage = this.state?.pages.names.includes('off') ?? false;
    super.showGrey(value && !hasPage);
    this.showState();
  }

  // ---- animation of a press

  override get scaleX(): number {
    return super.scaleX;
  }
  override set scaleX(value: number) {
    this.originalScaleX = value;
    this.updateScaleXY(value, super.scaleY);
  }

  override get scaleY(): number {
    return super.scaleY;
  }
  override set scaleY(value: number) {
    this.originalScaleY = value;
    this.updateScaleXY(super.scaleX, value);
  }

  /** Scale during the animation. At its end it returns to `scaleX` and `scaleY`. */
  get tweenScaleX(): number {
    return super.scaleX;
  }
  set tweenScaleX(value: number) {
    this.updateScaleXY(value, super.scaleY);
  }

  get tweenScaleY(): number {
    return super.scaleY;
  }
  set tweenScaleY(value: number) {
    this.updateScaleXY(super.scaleX, value);
  }

  /** Animates the button to the scale for its state: larger while it is pressed, otherwise its usual scale. */
  setScale(): void {
    const factor = this.isPressed ? this.pressFactor : 1;
    removeTweens(this);
    getTween(this).to(
      {
        tweenScaleX: this.originalScaleX * factor,
        tweenScaleY: this.originalScaleY * factor,
      },
      PRESS_MS,
    );
  }

  updateScaleXY(x: number, y: number): void {
    if (x !== super.scaleX) super.scaleX = x;
    if (y !== super.scaleY) super.scaleY = y;
  }

  override dispose(): void {
    removeTweens(this);
    super.dispose();
  }
}
