import { Command } from '#framework/console/Command';
import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { MountDB } from '#tables/mount/MountDB';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { MountProxy } from './MountProxy';
import { MountService, showNewMount } from './MountService';

export const mount: Feature = {
  services: { [ServiceId.MOUNT]: MountService },
  screens: {
    [ScreenId.MOUNT]: 'MountMediator',
    [ScreenId.MOUNT_TUNSHI]: 'MountTunshiMediator',
  },
  badges: {
    [Badge.MOUNT]: () => singleton(MountProxy).updateMountSteak(),
    [Badge.MOUNT_JINJIE]: () => singleton(MountProxy).updateMountJinjieSteak(),
    [Badge.MOUNT_HUANHUA]: () => singleton(MountProxy).updateHuanhuaSteak(),
    [Badge.MOUNT_FLY]: () => singleton(MountProxy).checkMountFlySteak(),
  },
  firstConnection() {
    const service = getProxySync(ServiceId.MOUNT)!;
    Command.regCommands('mount', {
      jihuomount: {
        help: 'Show the first mount as if it were new',
        run: () => showNewMount(singleton(MountDB).huanhuaList[0]!.id),
      },
      zuoqihuanhua: {
        help: 'Change the look of the mount: @ zuoqihuanhua 2',
        run: (id) => service.mountHuanhua_C2S({ mountId: Number(id) }),
      },
    });
  },
};
