import type { DisplayObject } from '#engine/DisplayObject';
import { Button } from '#engine/ui/Button';
import { UIComponent } from '#engine/ui/UIComponent';
import type { UIObject } from '#engine/ui/UIObject';
import { Core } from '#framework/core/Core';
import { facade } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { Mediator } from '#framework/modules/Mediator';
import { ModuleState } from '#framework/modules/ModuleState';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { TaskProxy } from '#pve/tasks/TaskProxy';
import { BadgeIcon } from '#ui/badges/BadgeIcon';
import { GuideModel } from '#ui/guide/GuideModel';

const mainScreen: readonly number[] = [
  ScreenId.MAIN_TASK,
  ScreenId.QUIT_BTN_VIEW,
  ScreenId.MINI_HERO,
  ScreenId.ACTIVITY,
  ScreenId.CENTER,
];
/** These go by themselves, or stay over a fight. */
const leftAlone: readonly number[] = [
  ScreenId.IN_FUBEN,
  ScreenId.BOSS_FACE,
  ScreenId.FUBEN_READY,
  ScreenId.ENTER_CUSTOM,
  ScreenId.ZDL_UP,
  ScreenId.GET_REWARDS,
  ScreenId.ADVENTURE_TIPS,
  ScreenId.TOWER_TITLE,
  ScreenId.QTE,
];
/** After so many taps in one screen the player has seen enough of it. */
const PATIENCE = 12;
const SECONDS_BETWEEN_LOOKS_AT_THE_TASK = 15;

type Skin = Record<string, UIObject | undefined>;

/** Plays as somebody would who taps what the game points at: arrows, red dots, the buttons of what has opened, the task. */
export class TirelessPlayer {
  /** What it has tapped last. */
  readonly diary: string[] = [];
  private screen = 0;
  private taps = 0;
  private readonly tried = new Map<string, number>();
  private looks = 0;

  /** Looks at the screen, and taps once at most. */
  act(): void {
    if (this.followArrow()) return;
    const screen = this.topScreen();
    if (screen) this.useScreen(screen);
    else this.useMainScreen();
  }

  private followArrow(): boolean {
    const { target } = singleton(GuideModel) as unknown as { target?: UIObject };
    return target !== undefined && this.tap(target, `arrow: ${target.name}`);
  }

  // ---- screens

  private topScreen(): number | undefined {
    const isOpen = (id: number) => facade.mm?.getCfg(id)?.showState === ModuleState.SHOWN;
    const ids = Object.values(ScreenId).filter(
      (id) => isOpen(id) && !mainScreen.includes(id) && !leftAlone.includes(id),
    );
    const heightOf = (id: number) => placeOf(viewOf(id));
    return ids.sort((one, other) => compare(heightOf(other), heightOf(one)))[0];
  }

  private useScreen(id: number): void {
    if (id !== this.screen) this.taps = 0;
    this.screen = id;
    const skin = facade.getMediatorSync<Mediator<Skin>>(id)!.skin as unknown as UIComponent;
    const name = nameOf(id);
    const buttons = [...buttonsOf(skin)];
    const isWayOut = (button: UIObject) => /close|back|cancel|no$/i.test(button.name);
    if (++this.taps <= PATIENCE) {
      const useful = buttons.filter((button) => !isWayOut(button) && button.enabled);
      const dots = useful.filter(hasDot);
      const fresh = useful.filter(
        (button) => isPoint(button) || !this.tried.has(`${id}:${pathOf(button)}`),
      );
      for (const button of [...dots, ...fresh]) {
        this.tried.set(`${id}:${pathOf(button)}`, 1);
        if (this.tap(button, `${name}: ${button.name}`)) return;
      }
    }
    for (const button of buttons.filter(isWayOut)) if (this.tap(button, `${name}: out`)) return;
    for (const button of buttons) if (this.tap(button, `${name}: ${button.name}`)) return;
    this.diary.push(`${name}: beside`);
    const { stage } = resizeMgr;
    stage.hitTest(stage.width / 2, 5).bubble('tap');
  }

  // ---- the main screen

  private useMainScreen(): void {
    for (const id of mainScreen) {
      const skin = facade.getMediatorSync<Mediator<Skin>>(id)?.skin as unknown as UIComponent;
      if (!skin?.display.stage) continue;
      for (const button of buttonsOf(skin)) {
        const key = `dot:${pathOf(button)}`;
        const count = this.tried.get(key) ?? 0;
        if (!hasDot(button) || count > this.looks / 60) continue;
        this.tried.set(key, count + 1);
        if (this.tap(button, `dot: ${button.name}`)) return;
      }
    }
    if (++this.looks % SECONDS_BETWEEN_LOOKS_AT_THE_TASK !== 0) return;
    const task = facade.getMediatorSync<Mediator<Skin>>(ScreenId.MAIN_TASK)?.skin.m_taskcon;
    // What it opens may do more than last time.
    if (task && this.tap(task, 'task')) this.tried.clear();
  }

  /** As a finger does: whatever lies on top gets the tap. */
  private tap(target: UIObject, what: string): boolean {
    const { display } = target;
    if (!display.stage || !display.isShown) return false;
    const { x, y, width, height } = display.getBounds(display.stage);
    const hit = display.stage.hitTest(x + width / 2, y + height / 2);
    if (!display.contains(hit)) return false;
    this.diary.push(what);
    hit.bubble('tap');
    return true;
  }

  /** What grows while somebody plays. As long as it changes, the player gets on. */
  get progress(): string {
    const { level, exp, coin } = Core.hero!;
    const { curMainTask, nextGuanka } = singleton(TaskProxy);
    return `level ${level} (${exp}), stage ${nextGuanka?.id}, task ${curMainTask?.id}, ${coin} coins, map ${Core.mapId}`;
  }
}

const nameOf = (id: number): string =>
  Object.entries(ScreenId).find(([, each]) => each === id)?.[0] ?? String(id);

const viewOf = (id: number): DisplayObject => facade.getMediatorSync<Mediator>(id)!.view;

/** Where something lies among all others: the later, the higher. */
function placeOf(object: DisplayObject): number[] {
  const place: number[] = [];
  for (let each = object; each.parent; each = each.parent) {
    place.unshift(each.parent.children.indexOf(each));
  }
  return place;
}

function compare(one: readonly number[], other: readonly number[]): number {
  const index = one.findIndex((value, level) => value !== other[level]);
  return index < 0 ? 0 : one[index]! - (other[index] ?? -1);
}

function* buttonsOf(component: UIComponent): Generator<UIObject> {
  for (const part of component.children) {
    if (!part.display.visible) continue;
    if (part instanceof Button) yield part;
    else if (part instanceof UIComponent) yield* buttonsOf(part);
  }
}

/** What a small screen has been opened for. */
const isPoint = ({ name }: UIObject): boolean => /^(btnUse|btnOk|btn_ok|btn_start)$/.test(name);

const pathOf = (part: UIObject): string =>
  part.parent ? `${pathOf(part.parent)}.${part.name}` : part.name;

/** Dots lie in the button, or beside it at its corner. */
function hasDot({ display }: UIObject): boolean {
  const bounds = display.stage && display.getBounds(display.stage);
  const around = [...display.children, ...(display.parent?.children ?? [])];
  return around.some((each) => {
    if (!(each instanceof BadgeIcon) || !each.visible || !each.stage || !bounds) return false;
    const { x, y } = each.getBounds(each.stage);
    const isIn = (at: number, from: number, size: number) => at > from - 25 && at < from + size + 5;
    return isIn(x, bounds.x, bounds.width) && isIn(y, bounds.y, bounds.height);
  });
}
