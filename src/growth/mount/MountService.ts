import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  ActivationMount_C2S_Msg,
  ActivationMount_S2C_Msg,
  GetMountInfo_S2C_Msg,
  MountFazhenUp_S2C_Msg,
  MountHuanHuaUp_C2S_Msg,
  MountHuanHuaUp_S2C_Msg,
  MountHuanhua_C2S_Msg,
  MountHuanhua_S2C_Msg,
  MountLevelUp_C2S_Msg,
  MountLevelUp_S2C_Msg,
  UseMountFenghun_C2S_Msg,
  UseMountFenghun_S2C_Msg,
  UseMountLonghun_C2S_Msg,
  UseMountLonghun_S2C_Msg,
  updateMountRate_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { $DD } from '#tables/DD';
import { MountDB } from '#tables/mount/MountDB';
import { showActivation } from '#world/showActivation';
import { FightController } from '#world/units/FightController';
import { MountProxy } from './MountProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.MOUNT]: MountService;
  }
}

/** Value with which the popup for a new mount shows the mount as a moving figure */
const FIGURE = 2;

export class MountService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(2421, this.getMountInfo_S2C);
    this.onReply(2422, this.mountLevelUp_S2C);
    this.onReply(2423, this.mountHuanhua_S2C);
    this.onReply(2424, this.useMountLonghun_S2C);
    this.onReply(2425, this.useMountFenghun_S2C);
    this.onReply(2426, this.updateMountRate_S2C);
    this.onReply(2427, this.activationMount_S2C, isAnswer);
    this.onReply(2428, this.mountHuanHuaUp_S2C);
    this.onReply(2429, this.mountFazhenUp_S2C);
  }

  getMountInfo_C2S(): void {
    this.send(2421);
  }

  private getMountInfo_S2C({ data }: NetData<GetMountInfo_S2C_Msg>): void {
    const { maxRate, curLevel, exp, curMountId, longhunCount, fenghunCount, fzLv = 0 } = data;
    const mounts = singleton(MountProxy);
    const hero = Core.hero!;
    hero.curMountID = curMountId;
    hero.maxMountRate = maxRate;
    Object.assign(mounts, { curLevel, exp, longhunCount, fenghunCount, flyLevel: fzLv });
    mounts.isGetMountData = true;
    for (const { key = 0, value = 0 } of withoutNulls(data.huanhuaInfo))
      mounts.huanhuaData[key] = value;
    showOnMap(hero.id, curMountId);
    dispatch(Events.MOUNT_FLY_CHANGED);
    dispatch(Events.MOUNT_LOADED);
    dispatch(Events.MOUNT_CHANGED);
  }

  // ---- level of the mounts

  mountLevelUp_C2S(request: MountLevelUp_C2S_Msg): boolean {
    return this.askOrAwait(2422, request);
  }

  private mountLevelUp_S2C({ data }: NetData<MountLevelUp_S2C_Msg>): void {
    if (!this.checkSuccess(data)) {
      dispatch(Events.MOUNT_LEVEL_FAILED);
      return;
    }
    const mounts = singleton(MountProxy);
    const hero = Core.hero!;
    const { maxRate = hero.maxMountRate, curLevel = 0, exp = 0, baoJi = 0 } = data;
    const hasNewRank = maxRate > hero.maxMountRate;
    const hasNewLevel = curLevel > mounts.curLevel;
    hero.maxMountRate = maxRate;
    Object.assign(mounts, { curLevel, exp, baoji: baoJi });
    const gained = hasNewRank || hasNewLevel ? 1 : 0;
    dispatch(Events.MOUNT_LEVEL_RESULT, [hasNewRank, hasNewLevel, gained]);
    dispatch(Events.MOUNT_CHANGED);
  }

  useMountLonghun_C2S(request: UseMountLonghun_C2S_Msg): void {
    this.ask(2424, request);
  }

  private useMountLonghun_S2C({ data }: NetData<UseMountLonghun_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    singleton(MountProxy).longhunCount = data.longhunCount ?? 0;
    dispatch(Events.MOUNT_DAN_USED);
    dispatch(Events.MOUNT_CHANGED);
  }

  useMountFenghun_C2S(request: UseMountFenghun_C2S_Msg): void {
    this.ask(2425, request);
  }

  private useMountFenghun_S2C({ data }: NetData<UseMountFenghun_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    singleton(MountProxy).fenghunCount = data.fenghunCount ?? 0;
    dispatch(Events.MOUNT_DAN_USED);
    dispatch(Events.MOUNT_CHANGED);
  }

  // ---- the current mount

  mountHuanhua_C2S(request: MountHuanhua_C2S_Msg): void {
    this.send(2423, request);
  }

  private mountHuanhua_S2C({ data }: NetData<MountHuanhua_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { mountId = 0 } = data;
    const hero = Core.hero!;
    hero.curMountID = mountId;
    showOnMap(hero.id, mountId);
    dispatch(Events.MOUNT_SKIN_RIDDEN);
  }

  /** Shows the new mount of another player on the map. */
  private updateMountRate_S2C({ data }: NetData<updateMountRate_S2C_Msg>): void {
    const { id, curRate } = data;
    if (id === Core.hero!.id) return;
    const info = singleton(FightController).getEntity(id)?.playerInfo;
    if (!info) return;
    info.curMountID = curRate;
    showOnMap(id, curRate);
  }

  activationMount_C2S(request: ActivationMount_C2S_Msg): void {
    this.ask(2427, request);
  }

  /** Activates a mount, and rides it at once. The server sends the first mount without a request. */
  private activationMount_S2C({ data }: NetData<ActivationMount_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const mounts = singleton(MountProxy);
    const hero = Core.hero!;
    const { maxRate = 1, curLevel = 0, huanhuaInfo: { key: mountId = 0, value = 1 } = {} } = data;
    const isFirst = Object.keys(mounts.huanhuaData).length === 0;
    mounts.huanhuaData[mountId] = value;
    mounts.curLevel = curLevel;
    hero.maxMountRate = maxRate;
    hero.curMountID = singleton(MountDB).huanhuaList[0]!.id;
    if (isFirst) Object.assign(mounts, { exp: 0, longhunCount: 0, fenghunCount: 0 });
    this.mountHuanhua_C2S({ mountId });
    dispatch(Events.MOUNT_ACTIVATED);
    dispatch(Events.MOUNT_CHANGED);
    showNewMount(mountId);
  }

  mountHuanHuaUp_C2S(request: MountHuanHuaUp_C2S_Msg): void {
    this.ask(2428, request);
  }

  private mountHuanHuaUp_S2C({ data }: NetData<MountHuanHuaUp_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { mountId = 0, level = 0 } = data;
    singleton(MountProxy).huanhuaData[mountId] = level;
    dispatch(Events.MOUNT_CHANGED);
    dispatch(Events.MOUNT_SKIN_STAR_UP);
  }

  // ---- flight tier, an upgrade that all mounts share

  mountFazhenUp_C2S(): void {
    this.ask(2429);
  }

  private mountFazhenUp_S2C({ data }: NetData<MountFazhenUp_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    singleton(MountProxy).flyLevel = data.level ?? 0;
    dispatch(Events.MOUNT_FLY_CHANGED);
    dispatch(Events.MOUNT_CHANGED);
  }
}

export function showNewMount(id: number): void {
  const { pak, name } = $DD.MountChange[id]!;
  const look = [`${pak}_ui`, `获得${name}`, FIGURE] as const;
  showActivation('m_hero', ...look);
}

function showOnMap(id: number, mount: number): void {
  singleton(FightController).getEntity(id)?.changeMountCloth(mount);
}

const isAnswer = (
  { huanhuaInfo }: ActivationMount_S2C_Msg,
  { mountId }: ActivationMount_C2S_Msg,
): boolean => !huanhuaInfo || huanhuaInfo.key === mountId;
