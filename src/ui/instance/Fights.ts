import { BEFORE_ALL_OTHERS } from '#engine/EventDispatcher';
import { Global } from '#framework/clock/Global';
import { timerUtil } from '#framework/clock/timerUtil';
import { Events } from '#framework/core/Events';
import { mediatorExec, toggle } from '#framework/core/Facade';
import { d_interest, startListening, stopListening } from '#framework/core/interests';
import type { ScreenArgs } from '#framework/core/ScreenClasses';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { continueWithoutScreen } from '#framework/modules/continueWithoutScreen';
import type { AlertParams } from '#framework/upperLayers';
import type { ItemVO } from '#tables/items/ItemVO';
import { CombinedSkillEffect } from '#world/combat/CombinedSkillEffect';
import { isHeroDead, showRevivePanel } from '#world/combat/revive';
import { MapManager } from '#world/map/MapManager';
import { mapRules } from '#world/map/mapRules';
import { closePages, isPageOpen, MAX_LOADING_MS, queueOverlay } from '#world/overlayQueue';
import { Answer } from '../alert/AlertMediator';
import { hideAlert, showAlert } from '../alert/alert';
import type { Fight } from './Fight';

const panelsOfAll = [
  ScreenId.IN_FUBEN,
  ScreenId.REVIVE,
  ScreenId.REVIVE_2,
  ScreenId.FUBEN_REWARD,
] as const;

/** The common part of all fights: start, end, exit, revival and result. `Fight` explains how to add one. */
export class Fights {
  /** The next fight, which the server has allowed but whose map is not open yet. */
  private awaited: Fight | undefined;
  /** The fight on the present map. */
  private current: Fight | undefined;
  private hasBegun = false;
  private isMapOpening = false;
  /**
   * Shows a result that arrived before the map of the fight was open. Another player may win while the hero is still on
   * the way.
   */
  private earlyResult: (() => void) | undefined;
  /** Whether the result is known, after which nobody is revived. */
  private isDecided = false;
  /** The open question that only makes sense during the fight. */
  private question: AlertParams | undefined;

  /** Enters a fight that the server has allowed. It starts on its map; if another map opens instead, it is dropped. */
  enter(fight: Fight): void {
    if (!this.current && !mapRules[fight.mapType]?.keepsPages) closePages();
    this.awaited = fight;
    this.earlyResult = undefined;
    const isThere = !this.current && !this.isMapOpening && MapManager.mapType === fight.mapType;
    if (isThere) this.arrive();
  }

  /** Returns the present or next fight if it is of the given kind. */
  find<T extends Fight>(kind: abstract new (...args: any[]) => T): T | undefined {
    for (const fight of [this.awaited, this.current]) if (fight instanceof kind) return fight;
    return undefined;
  }

  // ---- changes of maps

  /**
   * Ends the present fight when the hero leaves its map. `current` is cleared first, because a panel that closes may
   * try to leave the fight again.
   */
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

  /** Starts the fight on its map, before other listeners, because monsters enter during the same event. */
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

  /** Shows the leave button over the fight, and the remaining time if there is a limit. */
  showOverlay(timeLimit = 0): void {
    const fight = this.current;
    if (!fight || MapManager.rules.hasNoExit) return;
    mediatorExec(ScreenId.IN_FUBEN, false, 'showData', true, fight, timeLimit);
    this.insistOn(ScreenId.IN_FUBEN, () => this.showOverlay(timeLimit - MAX_LOADING_MS));
  }

  /** Repeats a request for a screen that must open, such as the leave button, until it has loaded. */
  private insistOn(id: number, askAgain: () => void): void {
    const fight = this.current;
    const ask = () => {
      if (this.current === fight && !this.isDecided) askAgain();
    };
    continueWithoutScreen(id, ask, MAX_LOADING_MS);
  }

  /** Opens a panel of the present fight. Those with a `showData` receive the other arguments. */
  showPanel<Id extends number>(id: Id, ...data: ScreenArgs<Id, 'showData'>): void {
    mediatorExec<number, string>(id, false, 'showData', true, ...data);
    this.insistOn(id, () => this.showPanel(id, ...data));
  }

  @d_interest(Events.HERO_DIED)
  protected offerRevival(): void {
    const offer = this.isDecided ? undefined : this.current?.offerRevival?.();
    if (offer) this.showRevival(offer.revivecd, offer.cost);
  }

  /**
   * Opens the revival panel. Tries again until the panel has loaded, because only this panel requests the free revival.
   */
  showRevival(seconds: number, cost: number): void {
    const fight = this.current;
    if (!fight || this.isDecided) return;
    showRevivePanel(fight, ScreenId.REVIVE_2, seconds, cost);
    this.insistOn(ScreenId.REVIVE_2, () => {
      if (isHeroDead()) this.showRevival(seconds - MAX_LOADING_MS / 1000, cost);
    });
  }

  // ---- end of a fight

  /** Asks whether the player wants to do something, such as to leave. The question closes if the fight ends first. */
  askInFight(message: string, action: () => void, options?: Partial<AlertParams>): void {
    const callback = (answer: Answer) => answer === Answer.YES && action();
    this.question = { ...options, message, callback };
    showAlert(this.question);
  }

  private withdrawQuestion(): void {
    if (this.question) hideAlert(this.question);
    this.question = undefined;
  }

  /**
   * Shows the result of the fight. Rewards that are missing from the tables are skipped. After ten seconds at the
   * latest, the next floor starts or the hero returns to its field, even if another screen stays open on top.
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
    const longest = Global.now + MAX_LOADING_MS;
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
      continueWithoutScreen(ScreenId.CUSTOMS_RESULT, goOn, MAX_LOADING_MS);
    };
    // The result would hide the joint skill that has won the fight.
    const isFree = () => !isPageOpen() && !singleton(CombinedSkillEffect).isPlaying;
    queueOverlay(show, () => isOver() || isFree() || Global.now >= longest);
  }

  /**
   * Returns the hero to its field if the panel with the given id cannot be loaded. Used by fights with a result panel
   * of their own, which would otherwise do this.
   */
  leaveWithout(id: number, fight: Fight): void {
    const leave = () => {
      if (this.current === fight) fight.exit();
    };
    continueWithoutScreen(id, leave, MAX_LOADING_MS);
  }
}

function closePanels({ panels = [] }: Fight): void {
  for (const id of [...panelsOfAll, ...panels]) toggle(id, -1);
}
