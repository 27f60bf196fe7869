import { ticker } from '#engine/time/ticker';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { RankDTO } from '#framework/net/messages.generated';
import type { CustomsCfg } from '#tables/dungeon/CustomsCfg';
import { MapType } from '#tables/map/MapType';
import type { MainTaskCfg } from '#tables/task/MainTaskCfg';
import { MainTaskState } from '#tables/task/MainTaskCfg';
import { TaskDB } from '#tables/task/TaskDB';
import { isOnField } from '#world/map/isOnField';
import { MapManager } from '#world/map/MapManager';
import { ChallengeFubenProxy } from '../challenge/ChallengeFubenProxy';
import { isAllowed } from './isAllowed';

/** State of the main task, and of the stages, which the hero can fight one after the other automatically. */
export class TaskProxy {
  curMainTask: MainTaskCfg | undefined;

  nextGuanka: CustomsCfg | undefined;
  /** Id of the map from which the hero entered its last stage. */
  preMapID: number | undefined;
  /** Whether the hero won the last stage. */
  isWin = false;
  /**
   * Time when the player switched automatic stages on, in milliseconds of the frame clock; undefined while they are
   * off.
   */
  autoSince: number | undefined;

  ranklist: RankDTO[] = [];
  /** The player's rank by cleared stages, or 0. */
  myrank = 0;
  mylevel = 0;

  // ---- main task. Requests that follow each other too quickly are not sent

  accept({ id }: MainTaskCfg): boolean {
    return getProxySync(ServiceId.TASK)?.acceptMainTask_C2S({ taskId: id }) ?? false;
  }

  giveback({ id }: MainTaskCfg): boolean {
    return getProxySync(ServiceId.TASK)?.giveBackMainTask_C2S({ taskId: id }) ?? false;
  }

  /** Accepts the task after the one that has been handed in. */
  acceptTask(done: MainTaskCfg): void {
    const next = singleton(TaskDB).getNextTaskCfg(done.id);
    if (next && isAllowed(next) && this.accept(next)) return;
    if (next) {
      next.state = MainTaskState.WAITING;
      this.curMainTask = next;
    } else done.state = MainTaskState.END;
    dispatch(Events.MAIN_TASK_CHANGED);
  }

  // ---- stages

  /** Whether the hero continues with the next stage by itself, until it loses. */
  get isAutoGuanKa(): boolean {
    return this.autoSince !== undefined;
  }
  set isAutoGuanKa(isOn: boolean) {
    this.autoSince = isOn ? ticker.now : undefined;
  }

  startGuanka(guanqiaId: number): void {
    getProxySync(ServiceId.TASK)?.guanqiaEnter_C2S({ guanqiaId });
  }

  requireRank(): void {
    getProxySync(ServiceId.TASK)?.guanqiaRank_C2S();
  }

  /**
   * Continues with automatic stages: sends the hero to the monsters that come before the next stage, then into the
   * stage. While the hero's party is gathering, only the countdown opens. It waits for the party, which the server
   * would not let start without the hero.
   */
  autoGuanka(): void {
    if (!this.isAutoGuanKa) return;
    const { nextGuanka: next } = this;
    const { isGathering } = singleton(ChallengeFubenProxy);
    if (!next || next.state === 1) this.stopAuto();
    else if (!isOnField() || MapManager.mapType === MapType.STAGE) return;
    else if (next.preMonster.length === 0 && !isGathering) this.startGuanka(next.id);
    else if (next.count === next.preMonster.length) toggle(ScreenId.ENTER_CUSTOM, 1);
    else getProxySync(ServiceId.TASK)?.changeMap(next.preMapId);
  }

  stopAuto(): void {
    this.isAutoGuanKa = false;
    dispatch(Events.AUTO_STAGE_STOPPED);
  }
}
