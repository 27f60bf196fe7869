import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { GetGodBookInfo_S2C_Msg } from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { $DD } from '#tables/DD';

/** The gods that the hero has woken. */
export class GodBookService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(2631, this.getGodBookInfo_S2C);
  }

  getGodBookInfo_C2S(): void {
    this.send(2631);
  }

  private getGodBookInfo_S2C({ data }: NetData<GetGodBookInfo_S2C_Msg>): void {
    for (const { key, value } of data.godList ?? []) {
      const god = $DD.Godbook[key!];
      if (god) Object.assign(god, { isActivite: true, level: value ?? 1 });
    }
    dispatch(Events.GOD_BOOK_CHANGED);
  }
}
