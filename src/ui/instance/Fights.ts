import { BEFORE_ALL_OTHERS } from '#engine/EventDispatcher';
import { Global } from '#framework/clock/Global';
import { timerUtil } from '#framework/clock/timerUtil';
import { Events } from '#framework/core/Events';
import { mediatorExec, toggle } from '#framework/core/Facade';
import { d_interest, startListening, stopListening } from '#framework/core/interests';
import type { ScreenArgs } from '#framework/core/ScreenClasses';
import { ScreenId } from '#framework/core/ScreenId';
import { continueWithoutScreen } from '#framework/modules/continueWithoutScreen';
import type { AlertParams } from '#framework/upperLayers';
import type { ItemVO } from '#tables/items/ItemVO';
import { isFallen, showRevivePanel } from '#world/combat/revive';
import { MapManager } from '#world/map/MapManager';
import { mapRules } from '#world/map/mapRules';
import { closePages, isPageOpen, MOST_LOADING_MS, queueOverlay } from '#world/turns';
import { Answer } from '../alert/AlertMediator';
import { hideAlert, showAlert } from '../alert/alert';
import type { Fight } from './Fight';

const panelsOfAll = [
  ScreenId.IN_FUBEN,
  ScreenId.REVIVE,
  ScreenId.REVIVE_2,
  ScreenId.FUBEN_REWARD,
] as const;

/** What all fights have in common: when they begin and end, the way out, revival, and the result. `Fight` tells how to make one. */
export class Fights {
  /** The server has let the hero in, whose way there may not be over. */
  private awaited: Fight | undefined;
  /** The one on whose map the hero stands. */
  private current: Fight | undefined;
  private hasBegun = false;
  private isMapOpening = false;
  /** Tells of an end that came before the beginning: others may win while the player's map still opens. */
  private earlyResult: (() => void) | undefined;
  /** Nobody needs to rise any more. */
  private isDecided = false;
  /** What the player is asked on the way out. */
  private question: AlertParams | undefined;

  /** The server has let the hero in. The fight begins on its map; if another one comes, the way has been cut off. */
  enter(fight: Fight): void {
    if (!this.current && !mapRules[fight.mapType]?.keepsPages) closePages();
    this.awaited = fight;
    this.earlyResult = undefined;
    const isThere = !this.current && !this.isMapOpening && MapManager.mapType === fight.mapType;
    if (isThere) this.arrive();
  }

  /** The hero's fight, if it is one of this kind. It may still be on its way there. */
  find<T extends Fight>(kind: abstract new (...args: any[]) => T): T | undefined {
    for (const fight of [this.awaited, this.current]) if (fight instanceof kind) return fight;
    return undefined;
  }

  // ---- from map to map

  /** Forgotten first: a panel that leaves the fight as it closes finds that there is nothing to leave. */
  @d_interest(Events.MAP_CHANGE_STARTED)
  protected leave(): void {
    this.isMapOpening = true;
    const fight = this.current;
    if (!fight) return;
    this.current = undefined;
    stopListening(fight);
    timerUtil.remove(1000, this.tick, this);
    Global.clearCallLater(this.begin, this);
    closePanels(fight);
    this.withdrawQuestion();
    toggle(ScreenId.CUSTOMS_RESULT, -1);
    fight.end?.();
  }

  /** Before all others, since monsters enter during the same event. */
  @d_interest(Events.MAP_ENTERED, false, BEFORE_ALL_OTHERS)
  protected arrive(): void {
    this.isMapOpening = false;
    const fight = this.awaited;
    this.awaited = undefined;
    if (fight?.mapType !== MapManager.mapType) return;
    this.current = fight;
    this.hasBegun = this.isDecided = false;
    startListening(fight!);
    if (fight!.delay) Global.callLater(this.begin, fight!.delay, this);
    else this.begin();
  }

  private begin(): void {
    const fight = this.current!;
    this.hasBegun = true;
    this.showOverlay(fight.timeLimit);
    fight.begin?.();
    timerUtil.add(1000, this.tick, this);
    this.earlyResult?.();
    this.earlyResult = undefined;
  }

  private tick(): void {
    this.current?.tick?.();
  }

  /** Puts the leave button over the fight, and the time if there is a limit. */
  showOverlay(timeLimit = 0): void {
    const fight = this.current;
    if (!fight || MapManager.rules.hasNoExit) return;
    mediatorExec(ScreenId.IN_FUBEN, false, 'showData', true, fight, timeLimit);
    this.insistOn(ScreenId.IN_FUBEN, () => this.showOverlay(timeLimit - MOST_LOADING_MS));
  }

  /** For what has been asked for and must come, such as the way out: as long as it has not loaded it is asked for again. */
  private insistOn(id: number, askAgain: () => void): void {
    const fight = this.current;
    const ask = () => {
      if (this.current === fight && !this.isDecided) askAgain();
    };
    continueWithoutScreen(id, ask, MOST_LOADING_MS);
  }

  /** For the fight's own panels. Those that have a `showData` get the rest with it. */
  showPanel<Id extends number>(id: Id, ...data: ScreenArgs<Id, 'showData'>): void {
    mediatorExec<number, string>(id, false, 'showData', true, ...data);
    this.insistOn(id, () => this.showPanel(id, ...data));
  }

  @d_interest(Events.HERO_DIED)
  protected offerRevival(): void {
    const offer = this.isDecided ? undefined : this.current?.offerRevival?.();
    if (offer) this.showRevival(offer.revivecd, offer.cost);
  }

  /** The panel also asks that the hero gets up when its time has come, so it is asked for until it is there. */
  showRevival(seconds: number, cost: number): void {
    const fight = this.current;
    if (!fight || this.isDecided) return;
    showRevivePanel(fight, ScreenId.REVIVE_2, seconds, cost);
    this.insistOn(ScreenId.REVIVE_2, () => {
      if (isFallen()) this.showRevival(seconds - MOST_LOADING_MS / 1000, cost);
    });
  }

  // ---- the end

  /** Leaving now has a price, which the player should know. When the fight ends first, there is nothing left to ask. */
  askToLeave(message: string, leave: () => void, options?: Partial<AlertParams>): void {
    const callback = (answer: Answer) => answer === Answer.YES && leave();
    this.question = { ...options, message, callback };
    showAlert(this.question);
  }

  private withdrawQuestion(): void {
    if (this.question) hideAlert(this.question);
    this.question = undefined;
  }

  /**
   * Tells how the fight has ended. Rewards that the tables lack are passed over. Then it goes on or back, after ten seconds at
   * the latest, and behind a page that is open for longer.
   */
  showResult(isWin: boolean, rewards: readonly (ItemVO | undefined)[] = [], hasNext = false): void {
    if (this.awaited || !this.hasBegun) {
      this.earlyResult = () => this.showResult(isWin, rewards, hasNext);
      return;
    }
    const fight = this.current;
    if (!fight) return;
    this.isDecided = true;
    closePanels(fight);
    this.withdrawQuestion();
    const known = rewards.filter((item) => item !== undefined);
    const longest = Global.now + MOST_LOADING_MS;
    const isOver = () => this.current !== fight;
    const goOn = () => {
      if (isOver()) return;
      if (isWin && hasNext) fight.next?.();
      else fight.exit();
    };
    const show = () => {
      if (isOver()) return;
      if (isPageOpen()) {
        goOn();
        return;
      }
      mediatorExec(ScreenId.CUSTOMS_RESULT, false, 'showData', true, isWin, fight, known, hasNext);
      continueWithoutScreen(ScreenId.CUSTOMS_RESULT, goOn, MOST_LOADING_MS);
    };
    queueOverlay(show, () => isOver() || !isPageOpen() || Global.now >= longest);
  }

  /** For a fight whose own panel tells how it has ended, and leads back: without that panel the hero goes by itself. */
  leaveWithout(id: number, fight: Fight): void {
    const leave = () => {
      if (this.current === fight) fight.exit();
    };
    continueWithoutScreen(id, leave, MOST_LOADING_MS);
  }
}

function closePanels({ panels = [] }: Fight): void {
  for (const id of [...panelsOfAll, ...panels]) toggle(id, -1);
}
