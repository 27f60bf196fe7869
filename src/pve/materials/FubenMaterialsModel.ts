import { Core } from '#framework/core/Core';
import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { AncientDTO, MaterialsDTO } from '#framework/net/messages.generated';
import { upperLayers } from '#framework/upperLayers';
import { FubenMaterialsDB } from '#tables/dungeon/FubenMaterialsDB';
import type { MaterialsCfg } from '#tables/dungeon/MaterialsCfg';
import { materialSettings } from '#tables/dungeon/materialSettings';
import { isReached } from '#tables/isReached';
import { canEnterDungeon } from '#ui/instance/canEnterDungeon';
import { TaskProxy } from '../tasks/TaskProxy';
import { dispatchState, State } from './dispatchState';

/** State of the material dungeons and the errands. */
export class FubenMaterialsModel {
  // ---- dungeons

  /** Progress in the material dungeons, by group. Each group consists of several floors. */
  fubenData: Partial<Record<number, MaterialsDTO>> = {};
  /** Id of the dungeon that the hero has entered last. */
  curID = 0;

  // ---- errands

  /** Number of errands that the hero has started today. `freeCount` is the number of free refreshes used today. */
  count = 0;
  freeCount = 0;
  /** Errands in the order in which the screen lists them. */
  taskList: readonly AncientDTO[] = [];

  /** Ids of the gods that are on an errand. */
  get godIds(): ReadonlySet<number> {
    return new Set(this.taskList.flatMap(({ godBookIds = [] }) => godBookIds));
  }

  // ---- floors of the material dungeons

  /** Returns the hero's progress in a group of dungeon floors, with zeros until the server has sent it. */
  recordOf(group: number): MaterialsDTO {
    const [first] = singleton(FubenMaterialsDB).groupList[group]!;
    this.fubenData[group] ??= {
      type: String(group),
      maxlevel: 0,
      count: first!.free,
      buycount: 0,
    };
    return this.fubenData[group]!;
  }

  /** Returns two floors of a group: the one that the hero would enter now, and the one after it. */
  findGroupData(group: number): readonly [current: MaterialsCfg, next: MaterialsCfg | undefined] {
    const floors = singleton(FubenMaterialsDB).groupList[group]!;
    const { maxlevel } = this.recordOf(group);
    const cleared = floors.findIndex(({ id }) => id === maxlevel);
    const after = floors[cleared + 1];
    const climbs = after !== undefined && (cleared < 0 || isReached(after.start, after.rebirth));
    const place = climbs ? cleared + 1 : cleared;
    return [floors[place]!, floors[place + 1]];
  }

  /** Returns whether the hero can enter the current floor. The last floor of a group can always be repeated. */
  isOpen(group: number): boolean {
    const [floor, next] = this.findGroupData(group);
    return !next || (!this.waitsForTask(floor) && isReached(floor.start, floor.rebirth));
  }

  /** Returns whether a main task that unlocks the floor is unfinished. */
  waitsForTask({ taskId }: MaterialsCfg): boolean {
    const { curMainTask } = singleton(TaskProxy);
    return taskId > 0 && curMainTask !== undefined && curMainTask.id <= taskId;
  }

  // ---- attempts at the dungeons

  startFuben(id: number): void {
    if (canEnterDungeon()) getProxySync(ServiceId.MATERIALS)?.enterFubenMaterials_C2S({ id });
  }

  sweep(): void {
    if (canEnterDungeon()) getProxySync(ServiceId.MATERIALS)?.sweepFubenMaterials_C2S();
  }

  addCount(group: number): void {
    getProxySync(ServiceId.MATERIALS)?.buyCount_C2S({ type: group });
  }

  // ---- red dots

  updateSteak(): boolean {
    if (!Core.hero) return false;
    const groups = Object.keys(singleton(FubenMaterialsDB).groupList).map(Number);
    return groups.some((group) => this.recordOf(group).count > 0 && this.isOpen(group));
  }

  checkYuanguSteak(): boolean {
    if (this.taskList.length === 0) return false;
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.FUBEN_MATERIALS, 1)) return false;
    const isBack = this.taskList.some((task) => dispatchState(task) === State.DONE);
    return this.count < materialSettings.dispatches || isBack;
  }
}
