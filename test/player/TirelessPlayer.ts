import type { DisplayObject } from '#engine/display/DisplayObject';
import { Button } from '#engine/ui/Button';
import { List } from '#engine/ui/List';
import { RedPoint } from '#engine/ui/RedPoint';
import { UIComponent } from '#engine/ui/UIComponent';
import type { UIObject } from '#engine/ui/UIObject';
import { UITextField } from '#engine/ui/UITextField';
import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { facade } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { Mediator } from '#framework/modules/Mediator';
import { ModuleState } from '#framework/modules/ModuleState';
import { openPanel } from '#framework/modules/openPanel';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { upperLayers } from '#framework/upperLayers';
import { FormationModel } from '#pve/formation/FormationModel';
import { TaskProxy } from '#pve/tasks/TaskProxy';
import { CampBattleProxy } from '#social/campwar/CampBattleProxy';
import { Currency } from '#tables/items/Currency';
import { GuideModel } from '#ui/guide/GuideModel';
import type { QuitBtnViewMediator } from '#ui/main/QuitBtnViewMediator';
import { isOnField } from '#world/map/isOnField';
import { FightController } from '#world/units/FightController';
import { partsOf, type Seen } from '../partsOf';
import type { Habit } from './habits';

const mainScreen: readonly number[] = [
  ScreenId.MAIN_TASK,
  ScreenId.QUIT_BTN_VIEW,
  ScreenId.MINI_HERO,
  ScreenId.ACTIVITY,
  ScreenId.CENTER,
  ScreenId.RED_ENVELOPE_ICON,
];
/** Screens that the player leaves open, because they close by themselves or belong to a fight */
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
  ScreenId.IN_FUBEN_REWARD,
  ScreenId.IN_WANSHAZHEN,
  ScreenId.BOSS_DAMAGE,
  ScreenId.BOSS_DAMAGE_2,
  ScreenId.IN_CAMP_BATTLE,
  ScreenId.IN_DEFENSE_FUBEN,
  ScreenId.LABA,
];
/** Screens on which the player waits, because their only button cancels something or costs money that waiting saves */
const waiting: readonly number[] = [
  ScreenId.REVIVE,
  ScreenId.REVIVE_2,
  ScreenId.KUAFU_PK_MATCHING,
  ScreenId.FUBEN_MATCHING,
  ScreenId.MARRIAGE_MATCH,
];
/** Screens that open again and again with different questions, so that the player answers each time */
const questions: readonly number[] = [
  ScreenId.ITEM_USE_TIP,
  ScreenId.ITEM_USE,
  ScreenId.ITEM_USE_2,
  ScreenId.ITEM_BUY,
];
/** Lists whose first entry the player taps, by screen */
const gifts: Partial<Record<number, string>> = { [ScreenId.RED_ENVELOPE]: 'm_list' };
/** Maximum number of taps in one screen. */
const PATIENCE = 60;
/** Number of taps on the same button in a row after which a hint counts as a dead end. */
const MOST_REPEATS = 60;
/** Seconds after which the player follows the same red dot again, or returns to the main task or the next stage */
const DOT_PAUSE = 60;
const IDLE_DOT_PAUSE = 600;
const TASK_PAUSE = 20;
const CALL_PAUSE = 120;
/** Factor by which the hero's combat power must have grown before the player repeats a lost fight. */
const STRONGER = 1.02;
/** Price in diamonds below which the player ignores goods, to save for expensive ones. */
const WORTH_SAVING = 300;
const SECONDS_TO_OPEN = 4;
const CLOCK = /\d+(:\d\d)+/g;

type Skin = Record<string, UIObject | undefined>;

/** An automatic player who follows the game's hints: arrows, red dots, the buttons of new screens and the main task. */
export class TirelessPlayer {
  /** Descriptions of the player's latest taps. */
  readonly diary: string[] = [];
  /** Errors that were found: red dots without an action behind them, and empty screens. */
  readonly complaints: string[] = [];
  private seconds = 0;
  private screen: number | undefined;
  private taps = 0;
  /**
   * Buttons that were tapped since the player left the main screen, each with the contents of its screen at that time
   */
  private readonly tapped = new Set<string>();
  /** Buttons that have opened another screen since the player left the main screen */
  private readonly doors = new Set<string>();
  private lastTap = '';
  private tappedAt = 0;
  /** Number of taps on the same button in a row. */
  private repeats = 0;
  private lastWhat = '';
  private hasChosen = false;
  /**
   * Button that has started the present fight. `lostWith` contains the hero's combat power at the last defeat, by
   * button.
   */
  private lastWork = '';
  private readonly lostWith = new Map<string, number>();
  /** Buttons that the player has tapped once only to see what they do */
  private readonly known = new Set<string>();
  /**
   * Times until which red dots are ignored, by their position on the main screen. After a dead end or a lost fight, the
   * player first becomes stronger.
   */
  private readonly dotsRestUntil = new Map<string, number>();
  /** Red dots that led to nothing when the player followed them the last time */
  private readonly deadEnds = new Set<string>();
  private taskSeenAt = 0;
  private calledAt = -CALL_PAUSE;
  private prefersStage = false;
  private prefersDot = false;
  /**
   * The red dot that the player followed last, with the state of the game at that time and the screen to which it led
   */
  private followed:
    | { dot: DisplayObject; place: string; standing: string; led: string; hasMore: boolean }
    | undefined;

  /** Planned actions, which no hint of the game asks for */
  private readonly plans: Habit[] = [];
  private habit: Habit | undefined;

  /** `isCurious` is false for a player who only follows arrows and the main task, and closes all other screens. */
  constructor(public isCurious = true) {}

  /** Looks at the screen and taps at most once. */
  act(): void {
    this.seconds++;
    if (this.followArrow()) return;
    const screen = this.topScreen();
    if (screen === undefined) this.useMainScreen();
    else this.useScreen(screen);
  }

  /** Plans actions, each of which is done once. */
  plan(habits: readonly Habit[]): void {
    this.plans.push(...habits);
  }

  private followArrow(): boolean {
    const { target } = singleton(GuideModel) as unknown as { target?: UIObject };
    return target !== undefined && this.tap(target, `arrow: ${target.name}`);
  }

  // ---- what the player does on an open screen

  private topScreen(): number | undefined {
    const ids = idsIn(ModuleState.SHOWN).filter(
      (id) => !mainScreen.includes(id) && !leftAlone.includes(id),
    );
    const heightOf = (id: number) => placeOf(viewOf(id));
    return ids.sort((one, other) => compare(heightOf(other), heightOf(one)))[0];
  }

  private useScreen(id: number): void {
    // Waits, because a screen that is just opening would receive the tap.
    if (idsIn(ModuleState.OPENING).length > 0) return;
    if (id !== this.screen) {
      this.doors.add(this.lastTap);
      this.hasChosen = false;
    }
    this.screen = id;
    const skin = skinOf(id);
    if (id === this.habit?.screen) {
      this.keepHabit(this.habit);
      return;
    }
    if (id === ScreenId.CUSTOMS_RESULT && this.taps === 0) this.noteResult(skin);
    const buttons = [...buttonsOf(skin)];
    if (this.followed) {
      this.followed.led ||= nameOf(id);
      this.followed.hasMore ||= buttons.some(hasDot) || [...dotsOf(id)].some((dot) => dot.isShown);
    }
    const useful = buttons.filter(
      (button) => button.enabled && !isLeftAlone(button) && !isLuxury(id, button),
    );
    // Waits, because the screen continues by itself.
    if (waiting.includes(id) || useful.some(({ title }) => title.startsWith('停止'))) return;
    // Starts with the last rivals in the list, who are the weakest.
    if (id === ScreenId.ARENA) useful.reverse();
    if (++this.taps > PATIENCE || !this.workOn(id, useful)) this.leave(id, buttons, useful);
  }

  /**
   * Taps buttons with a red dot, then those that upgrade or start something, as long as the screen's contents change.
   * Returns false if nothing is left.
   */
  private workOn(id: number, useful: readonly Button[]): boolean {
    if (this.takeGift(id)) return true;
    const inviting = inOrder(useful, this.hasChosen).filter((button) => this.isNew(id, button));
    if (!this.isCurious) return this.tapOne(id, inviting.filter(isWork));
    if (this.tapOne(id, inviting) || this.chooseDot(id)) return true;
    const unknown = useful.filter((button) => !this.known.has(noveltyOf(id, button)));
    return this.tapOne(id, unknown);
  }

  private takeGift(id: number): boolean {
    const list = facade.getMediatorSync<Mediator<Skin>>(id)!.skin[gifts[id] ?? ''];
    const gift = list instanceof List && list.children[0];
    const key = `${id}:gift:${shownOn(id)}`;
    if (!gift || this.tapped.has(key)) return false;
    this.tapped.add(key);
    return this.tap(gift, `${nameOf(id)}: gift`);
  }

  private isNew(id: number, button: Button): boolean {
    if (questions.includes(id)) return true;
    const lostWith = this.lostWith.get(keyOf(id, button)) ?? 0;
    if (Core.hero!.power < STRONGER * lostWith) return false;
    return !this.doors.has(keyOf(id, button)) && !this.tapped.has(stateOf(id, button));
  }

  /** Taps the first button that is not covered. */
  private tapOne(id: number, buttons: readonly Button[]): boolean {
    return buttons.some((button) => {
      const state = stateOf(id, button);
      const isChoice = !isWork(button) && hasDot(button);
      if (!this.tap(button, `${nameOf(id)}: ${labelOf(button)}`)) return false;
      this.lastTap = keyOf(id, button);
      this.tapped.add(state);
      this.known.add(noveltyOf(id, button));
      if (isWork(button)) this.lastWork = this.lastTap;
      if (isChoice) this.choose();
      return true;
    });
  }

  private leave(id: number, buttons: readonly Button[], useful: readonly Button[]): void {
    const [name, skin] = [nameOf(id), skinOf(id)];
    this.lastTap = '';
    for (const button of buttons.filter(isWayOut)) {
      const left = dotted(id).join(' ');
      if (!this.tap(button, `${name}: out${left && ` past ${left}`}`)) continue;
      if (textOf(skin) === '') this.complaints.push(`${name} stays empty`);
      return;
    }
    for (const button of useful) if (this.tap(button, `${name}: ${labelOf(button)}`)) return;
    this.diary.push(`${name}: beside`);
    const { stage } = resizeMgr;
    stage.hitTest(stage.width / 2, 5).bubble('tap');
  }

  /**
   * Notes the result of a fight. After a victory, the red dot that led to the fight does not count as useless, even if
   * it remains because of further fights.
   */
  private noteResult(skin: UIComponent): void {
    const hasWon = (skin as Live<'customsresult', 'CustomsResult'>).m_c1.page === 'win';
    this.diary.push(`${hasWon ? 'WON' : 'LOST'} on map ${Core.mapId}`);
    if (hasWon) this.lostWith.delete(this.lastWork);
    else this.lostWith.set(this.lastWork, Core.hero!.power);
    if (hasWon && this.followed) this.followed.standing = '';
  }

  /**
   * Called after another entry of a list was selected. The player then tries all buttons again, because the hero may
   * have enough material for this entry.
   */
  private choose(): void {
    this.hasChosen = true;
    this.doors.clear();
  }

  /** Selects an entry with a red dot that is not a button, such as an item in the bag. */
  private chooseDot(screen: number): boolean {
    for (const dot of dotsOf(screen)) {
      // The key includes the contents of the screen, because the next item takes the place of a used one.
      const place = `${screen}:dot at ${placeOf(dot)}:${shownOn(screen)}`;
      if (!dot.isShown || this.tapped.has(place)) continue;
      if (this.pullIntoView(dot, screen)) return true;
      this.tapped.add(place);
      const { part, path = '' } = ownerOf(dot, screen) ?? {};
      const what = `${nameOf(screen)}: dot on ${path}`;
      if (part instanceof Button) {
        if (!this.tap(part, what)) continue;
      } else {
        if (!tapBelow(dot, screen)) continue;
        this.diary.push(what);
      }
      this.choose();
      this.lastTap = place;
      return true;
    }
    return false;
  }

  /** Scrolls a list until the entry with the red dot can be tapped. */
  private pullIntoView(dot: DisplayObject, screen: number): boolean {
    const key = `${screen}:pull:${placeOf(dot)}`;
    const list = [...partsOf(skinOf(screen))]
      .map(({ part }) => part)
      .find((part) => part instanceof List && part.display.contains(dot)) as List | undefined;
    if (!list || this.tapped.has(key) || isWithin(dot, list.display)) return false;
    this.tapped.add(key);
    list.scrollTo(list.children.findIndex(({ display }) => display.contains(dot)));
    return true;
  }

  // ---- what the player does on the main screen

  private useMainScreen(): void {
    // Waits some seconds after a tap, because a screen that opens for the first time has to be downloaded.
    const isEarly = this.lastTap && this.seconds - this.tappedAt < SECONDS_TO_OPEN;
    if (isEarly || idsIn(ModuleState.OPENING).length > 0) return;
    this.screen = undefined;
    this.taps = 0;
    this.lastTap = '';
    if (!isOnField()) return;
    this.doors.clear();
    this.tapped.clear();
    if (this.isCurious) this.judgeDot();
    // Between the red dots, the player continues with the main task and the stages.
    if (this.followRoad() || !this.isCurious) return;
    if (this.followCall()) return;
    // The player follows a red dot and does a daily habit in turn.
    this.prefersDot = !this.prefersDot;
    if (this.prefersDot && this.followDot()) return;
    if (!this.beginHabit()) this.followDot();
  }

  /** Joins an event for many players, such as a world boss. Returns whether one is running. */
  private followCall(): boolean {
    const icon = this.partOf(ScreenId.QUIT_BTN_VIEW, 'm_activityIcon');
    if (this.seconds - this.calledAt < CALL_PAUSE || !(icon instanceof UIComponent)) return false;
    if (!textOf(icon).includes('正在进行中') || !this.tap(icon, 'call')) return false;
    this.calledAt = this.seconds;
    return true;
  }

  private beginHabit(): boolean {
    this.habit = this.plans.shift();
    if (!this.habit || !upperLayers.checkModuleOpenByPanelID(this.habit.of)) return false;
    const { screen, tab = 0 } = this.habit;
    openPanel(`${screen}:setTab:${tab}`);
    this.lastTap = 'habit';
    this.tappedAt = this.seconds;
    return true;
  }

  private keepHabit({ screen, button, words }: Habit): void {
    const skin = facade.getMediatorSync<Mediator<Skin>>(screen)!.skin;
    if (words) (skin.m_txtInput as UITextField).text = words;
    if (button) this.tap(skin[button]!, `${nameOf(screen)}: ${button}`);
    this.habit = undefined;
  }

  /** Continues with the next stage and the main task in turn. */
  private followRoad(): boolean {
    if (this.seconds - this.taskSeenAt < TASK_PAUSE) return false;
    this.taskSeenAt = this.seconds;
    this.prefersStage = !this.prefersStage;
    const bar = facade.getMediatorSync<QuitBtnViewMediator>(ScreenId.QUIT_BTN_VIEW);
    const stage = bar?.skin.m_btn_custom.m_click;
    if (this.isCurious && this.prefersStage && stage && this.tap(stage, 'to the stage'))
      return true;
    const task = this.partOf(ScreenId.MAIN_TASK, 'm_btn_task');
    return task !== undefined && this.tap(task, 'task');
  }

  private partOf(screen: number, name: string): UIObject | undefined {
    return facade.getMediatorSync<Mediator<Skin>>(screen)?.skin[name];
  }

  /** Shows all icons of the main screen. */
  private unfoldIcons(): void {
    const events = this.partOf(ScreenId.ACTIVITY, 'm_btn_show');
    const features = this.partOf(ScreenId.QUIT_BTN_VIEW, 'm_btn_up');
    for (const button of [events, features]) if (button?.visible) button.display.bubble('tap');
    const isMenuOpen = this.partOf(ScreenId.QUIT_BTN_VIEW, 'm_bottorContainer')?.visible;
    if (!isMenuOpen) this.menuButton?.display.bubble('tap');
  }

  /** Button that opens and closes the menu of features. It repeats the red dots of the menu. */
  private get menuButton(): UIObject | undefined {
    return this.partOf(ScreenId.QUIT_BTN_VIEW, 'm_btn_more');
  }

  /**
   * Follows the red dot that the player has ignored for the longest time. Otherwise, dots that stay for hours would
   * keep the player busy.
   */
  private followDot(): boolean {
    this.unfoldIcons();
    const shown = idsIn(ModuleState.SHOWN).filter((id) => mainScreen.includes(id));
    const dots = shown.flatMap((screen) =>
      [...dotsOf(screen)]
        .filter((dot) => dot.stage && dot.isShown && !this.menuButton?.display.contains(dot))
        .map((dot) => ({ dot, screen })),
    );
    dots.sort((one, other) => this.restOf(one.dot) - this.restOf(other.dot));
    return dots.some(({ dot, screen }) => this.follow(dot, screen));
  }

  /** Returns the time until which the player ignores a red dot. */
  private restOf(dot: DisplayObject): number {
    return this.dotsRestUntil.get(cornerOf(dot)) ?? 0;
  }

  private follow(dot: DisplayObject, screen: number): boolean {
    if (this.seconds < this.restOf(dot) || !tapBelow(dot, screen)) return false;
    const place = cornerOf(dot);
    this.dotsRestUntil.set(place, this.seconds + DOT_PAUSE);
    this.diary.push(`dot at ${place}`);
    this.lastTap = place;
    this.tappedAt = this.seconds;
    this.followed = { dot, place, standing: this.standing, led: '', hasMore: false };
    return true;
  }

  /** Checks, after the return to the main screen, whether following a red dot has changed anything. */
  private judgeDot(): void {
    const { followed } = this;
    if (!followed) return;
    const { dot, place, standing, led, hasMore } = followed;
    this.followed = undefined;
    if (hasMore) this.deadEnds.delete(place);
    if (!dot.isShown) return;
    this.diary.push(`dot STAYS on ${led || 'nowhere'}`);
    if (standing !== this.standing) return;
    this.dotsRestUntil.set(place, this.seconds + (led ? IDLE_DOT_PAUSE : DOT_PAUSE));
    this.diary.push(`NOTHING gained behind the dot to ${led || 'nowhere'}`);
    // The chat may have a new red dot already, because messages arrive all the time.
    if (hasMore || led === nameOf(ScreenId.CHAT)) return;
    // A single dead end may be a coincidence.
    if (this.deadEnds.has(place)) {
      this.complaints.push(`the dot at ${place} leads to ${led || 'nowhere'}`);
    }
    this.deadEnds.add(place);
  }

  /** Taps the middle of a part. Returns false if the part is hidden or covered. */
  private tap(target: UIObject, what: string): boolean {
    const { display } = target;
    if (!display.stage || !display.isShown) return false;
    const { x, y, width, height } = display.getBounds(display.stage);
    const hit = display.stage.hitTest(x + width / 2, y + height / 2);
    if (!display.contains(hit)) return false;
    this.diary.push(what);
    this.tappedAt = this.seconds;
    this.repeats = what === this.lastWhat ? this.repeats + 1 : 0;
    this.lastWhat = what;
    if (this.repeats === MOST_REPEATS) this.complaints.push(`${what} leads nowhere`);
    hit.bubble('tap');
    return true;
  }

  /** Returns values that only the player's actions change. */
  private get standing(): string {
    const { curMainTask, nextGuanka } = singleton(TaskProxy);
    return `${Core.hero!.power} ${nextGuanka?.id} ${curMainTask?.id}`;
  }

  /** Returns values that change as long as the player makes progress. */
  get progress(): string {
    const { level, exp, coin, power } = Core.hero!;
    const { curMainTask, nextGuanka } = singleton(TaskProxy);
    const { wanshazhenBoci: wave } = singleton(FormationModel);
    const { selfSocre: score } = singleton(CampBattleProxy);
    return `level ${level} (${exp}), power ${power}, stage ${nextGuanka?.id}, task ${curMainTask?.id}, ${coin} coins, map ${Core.mapId}, wave ${wave}, war ${score}, boss ${bossHealth()}`;
  }
}

/** Returns the health of the boss that the hero is fighting. */
function bossHealth(): number {
  const units = [...singleton(FightController).unitDict.values()];
  return units.find(({ isBoss, hp }) => isBoss && hp > 0)?.hp ?? 0;
}

/** Returns the position of a red dot on the stage, which identifies it. */
function cornerOf(dot: DisplayObject): string {
  const { x, y } = dot.getBounds(dot.stage!);
  return `${Math.round(x)},${Math.round(y)}`;
}

/** Returns a point on the part to which a red dot belongs, below and left of the dot. */
function pointBelow(dot: DisplayObject): [x: number, y: number] {
  const { x, y } = dot.getBounds(dot.stage!);
  return [x - 10, y + 24];
}

function isWithin(dot: DisplayObject, view: DisplayObject): boolean {
  const [x, y] = pointBelow(dot);
  const { x: left, y: top, width, height } = view.getBounds(view.stage!);
  return x > left && x < left + width && y > top && y < top + height;
}

function tapBelow(dot: DisplayObject, screen: number): boolean {
  const hit = dot.stage!.hitTest(...pointBelow(dot));
  if (!viewOf(screen).contains(hit)) return false;
  hit.bubble('tap');
  return true;
}

/** Returns the parts of a screen with a red dot. */
const dotted = (screen: number): string[] =>
  [...dotsOf(screen)]
    .filter(({ isShown }) => isShown)
    .map((dot) => ownerOf(dot, screen)?.path ?? '');

/** Returns the innermost named part to which a red dot belongs. */
const ownerOf = (dot: DisplayObject, screen: number): Seen | undefined =>
  [...partsOf(skinOf(screen))].filter(({ part }) => part.display.contains(dot)).at(-1);

/** Returns the ids of all screens in one of the `ModuleState`s. */
const idsIn = (state: number): number[] =>
  Object.values(ScreenId).filter((id) => facade.mm?.getCfg(id)?.showState === state);

const nameOf = (id: number): string =>
  Object.entries(ScreenId).find(([, each]) => each === id)?.[0] ?? String(id);

const viewOf = (id: number): DisplayObject => facade.getMediatorSync<Mediator>(id)!.view;

const skinOf = (id: number): UIComponent =>
  facade.getMediatorSync<Mediator<Skin>>(id)!.skin as unknown as UIComponent;

/** Returns the drawing order of an object: the higher, the later it is drawn. */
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

/** Returns the visible red dots. Some are attached to a part, others belong to its picture. */
function* dotsOf(screen: number): Generator<DisplayObject> {
  yield* dotsIn(viewOf(screen));
  for (const { part } of partsOf(skinOf(screen))) {
    if (ownDots.includes(part.name)) yield part.display;
  }
}

function* dotsIn(view: DisplayObject): Generator<RedPoint> {
  for (const child of view.children) {
    if (!child.visible) continue;
    if (child instanceof RedPoint) yield child;
    else yield* dotsIn(child);
  }
}

/** Returns the buttons of a component, except for tick boxes. */
function* buttonsOf(component: UIComponent): Generator<Button> {
  for (const part of component.children) {
    if (!part.display.visible) continue;
    if (part instanceof Button) {
      if (part.mode !== 'check') yield part;
    } else if (part instanceof UIComponent) yield* buttonsOf(part);
  }
}

/** Returns all texts of a screen. */
const textOf = (skin: UIComponent): string =>
  [...partsOf(skin)]
    .flatMap(({ part }) => (part instanceof UITextField && part.text) || [])
    .join('|');

const isWayOut = ({ name }: UIObject): boolean => /close|back|cancel|no$/i.test(name);

/** Buttons for purchases, by screen. The player taps them only when a red dot says that the purchase is free. */
const luxuries: Partial<Record<number, string>> = {
  [ScreenId.CAMP_BUFFER]: 'btn_blue',
  [ScreenId.CAMP_LOBBY]: 'btn_yb',
  [ScreenId.KUAFU_PK_RESULT]: 'btnDouble',
  [ScreenId.MONEY_TREE]: 'btnShake',
  [ScreenId.RED_ENVELOPE_SEND]: 'btnSend',
};
const isLuxury = (screen: number, button: Button): boolean =>
  luxuries[screen] === button.name && !hasDot(button);

/** Returns whether a button sells something cheap. The player ignores such buttons, to save for expensive goods. */
const isTrifle = ({ icon, title, parent }: Button): boolean =>
  (icon.endsWith(`/${Currency.DIAMOND}`) && Number(title) < WORTH_SAVING) ||
  // This button replaces the goods of the mystery shop for a price.
  parent?.name === 'mystery';

/** Returns whether a button would put on an older outfit or weapon. */
const isLeftAlone = (button: Button): boolean =>
  isWayOut(button) ||
  isTrifle(button) ||
  button.title === '卸下' ||
  (button.name === 'btnUse' && button.title === '幻化');

/** Returns whether a button only opens information, such as rankings. */
const isToRead = ({ name }: UIObject): boolean => /rank|way/i.test(name);

/** Returns whether a button is the main action of a screen: a large one with a word or price. */
const isWork = (button: Button): boolean =>
  !isToRead(button) &&
  (button.getChild('foot') !== undefined || button.getChild('face') instanceof Button);

/**
 * Sorts buttons: first main actions with a red dot, then all main actions if a dot has led to the page, then other
 * buttons with a dot, and finally those that lead elsewhere.
 */
function inOrder(buttons: readonly Button[], hasChosen: boolean): Button[] {
  const dots = buttons.filter(hasDot);
  const toDo = buttons.filter(isWork).sort((one, other) => eagernessFor(other) - eagernessFor(one));
  const toChoose = dots.filter((button) => !isWork(button));
  const isDue = hasChosen || toChoose.some(({ selected }) => selected);
  const others = isDue ? [...toDo, ...toChoose] : [...toChoose, ...toDo];
  const all = [...toDo.filter(hasDot), ...others];
  return [...all.filter((button) => !leadsAway(button)), ...all.filter(leadsAway)];
}

const leadsAway = ({ title }: Button): boolean => title.startsWith('前往');

/** Returns 1 for a button that handles everything at once, which the player prefers, else 0. */
const eagernessFor = (button: Button): number => (/一键|自动/.test(button.title) ? 1 : 0);

const labelOf = (button: Button): string => `${button.name} ${button.title}`.trim();

const keyOf = (screen: number, button: Button): string => `${screen}:${pathOf(button)}`;

/** Returns the key by which a button counts as known. The plus buttons of currencies are the same everywhere. */
const noveltyOf = (screen: number, button: Button): string =>
  /^btnAdd\d$/.test(button.name) ? button.name : keyOf(screen, button);

/** Returns the contents of a screen without its clocks. A button is worth another tap if it has changed them. */
const stateOf = (screen: number, button: Button): string =>
  `${keyOf(screen, button)}:${isWork(button) ? shownOn(screen) : ''}`;

const shownOn = (screen: number): string => textOf(skinOf(screen)).replace(CLOCK, '');

const pathOf = (part: UIObject): string =>
  part.parent
    ? `${pathOf(part.parent)}.${part.name || part.parent.children.indexOf(part)}`
    : part.name;

const ownDots = ['badgeIcon', 'red', 'redPoint', 'steak'];

/** Returns whether a button has a red dot, inside or attached to its corner. */
function hasDot(button: UIObject): boolean {
  const { display } = button;
  const own = button instanceof UIComponent ? button.children : [];
  if (own.some(({ name, visible }) => ownDots.includes(name) && visible)) return true;
  const bounds = display.stage && display.getBounds(display.stage);
  const around = [...display.children, ...(display.parent?.children ?? [])];
  return around.some((each) => {
    if (!(each instanceof RedPoint) || !each.visible || !each.stage || !bounds) return false;
    const { x, y } = each.getBounds(each.stage);
    const isIn = (at: number, from: number, size: number) => at > from - 25 && at < from + size + 5;
    return isIn(x, bounds.x, bounds.width) && isIn(y, bounds.y, bounds.height);
  });
}
