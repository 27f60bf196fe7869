import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  ActivityAdvGetInfo_C2S_Msg,
  ActivityAdvGetInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { $DD } from '#tables/DD';
import { ActivityTimeModel } from './ActivityTimeModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.ACTIVITY_TIME]: ActivityTime;
  }
}

/** Messages about activities that the server has ended early. */
export class ActivityTime extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(2541, this.activityAdvGetInfo_S2C);
  }

  activityAdvGetInfo_C2S(request: ActivityAdvGetInfo_C2S_Msg): void {
    this.send(2541, request);
  }

  private activityAdvGetInfo_S2C({ data }: NetData<ActivityAdvGetInfo_S2C_Msg>): void {
    const model = singleton(ActivityTimeModel);
    const activity = $DD.ActivityTime[data.id];
    if (data.over) model.realCloseID.add(data.id);
    else if (model.isFirst && activity) model.announce(activity);
  }
}
