import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showGetRewards } from '#framework/modules/popups';
import type {
  GetMailInfo_S2C_Msg,
  GetMailItems_C2S_Msg,
  GetMailItems_S2C_Msg,
  ItemDTO,
  NotifyNewMail_S2C_Msg,
  OneKeyDelete_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { showTipBesideGains } from '#ui/popups/showTipBesideGains';
import { MailModel } from './MailModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.MAIL]: MailService;
  }
}

const NO_ROOM = 1006;

/** Adds the counts of equal items up, so that a screen shows each of them once. */
function addUp(goods: readonly ItemDTO[]): ItemDTO[] {
  const sums = new Map<string, ItemDTO>();
  for (const item of goods) {
    const kind = JSON.stringify({ ...item, count: 0 });
    const sum = sums.get(kind);
    if (sum) sum.count! += item.count ?? 1;
    else sums.set(kind, { ...item, count: item.count ?? 1 });
  }
  return [...sums.values()];
}

export class MailService extends Service {
  /** Number of mails in the last request to claim items. */
  private requestedCount = 0;

  override onRegister(): void {
    super.onRegister();
    this.onReply(1701, this.getMailInfo_S2C);
    this.onReply(1702, this.getMailItems_S2C);
    this.onReply(1703, this.oneKeyDelete_S2C);
    this.onReply(1704, this.notifyNewMail_S2C);
  }

  getMailInfo_C2S(): void {
    this.send(1701);
  }

  getMailItems_C2S(request: GetMailItems_C2S_Msg): void {
    if (this.ask(1702, request)) this.requestedCount = request.mailIds?.length ?? 0;
  }

  oneKeyDelete_C2S(): void {
    this.ask(1703);
  }

  private getMailInfo_S2C({ data }: NetData<GetMailInfo_S2C_Msg>): void {
    if (this.checkSuccess(data)) singleton(MailModel).replace(withoutNulls(data.mailDTO));
  }

  /** Handles the reply to a claim. Also refreshes the screens if the server has refused it. */
  private getMailItems_S2C({ data }: NetData<GetMailItems_S2C_Msg>): void {
    const isClaimed = this.checkSuccess(data);
    const claimed = singleton(MailModel).update(isClaimed ? withoutNulls(data.mailDTO) : []);
    const goods = addUp(claimed.flatMap(({ itemDTO }) => itemDTO ?? []));
    if (goods.length > 0) showGetRewards(singleton(GoodsConfigParse).getItemsByItemDTOs(goods));
    if (isClaimed && claimed.length < this.requestedCount) {
      showTipBesideGains(NO_ROOM);
    }
  }

  private oneKeyDelete_S2C({ data }: NetData<OneKeyDelete_S2C_Msg>): void {
    if (this.checkSuccess(data)) singleton(MailModel).removeAll(data.mailIds ?? []);
  }

  private notifyNewMail_S2C({ data }: NetData<NotifyNewMail_S2C_Msg>): void {
    if (this.checkSuccess(data) && data.mailDTO) singleton(MailModel).add(data.mailDTO);
  }
}
