import { itemTexture } from '#engine/ui/itemTextures';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  HongBaoDTO,
  RedEnvelopeGetInfo_S2C_Msg,
  RedEnvelopeGetList_S2C_Msg,
  RedEnvelopeSend_C2S_Msg,
  RedEnvelopeSend_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { showServerTips } from '#framework/tips/SystemTips';
import { upperLayers } from '#framework/upperLayers';
import { withoutNulls } from '#framework/values/lists';
import { EnvelopeState } from '#tables/shop/envelopes';
import { RainEffect } from '#world/map/RainEffect';
import { RedEnvelopeModel } from './RedEnvelopeModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.RED_ENVELOPE]: RedEnvelopeService;
  }
}

const REFRESH_MS = 10_000;
const GONE = 4283;
const RAIN = 1;
const RAINDROP = 'ui://mainui/hongbaoIcon';

export class RedEnvelopeService extends Service {
  private lastRefreshTime = 0;

  private get model(): RedEnvelopeModel {
    return singleton(RedEnvelopeModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2551, this.redEnvelopeGetList_S2C);
    this.onReply(2552, this.redEnvelopeGetInfo_S2C);
    // New envelopes of other players arrive in the same message. It answers the hero's request only if the envelope is
    // its own.
    this.onReply(2553, this.redEnvelopeSend_S2C, ({ code, dto }) => !code?.ok || isOwn(dto));
  }

  // ---- list of envelopes

  /** Requests the list of envelopes, at most once in ten seconds unless forced. */
  requestListC2S(isForced = false): void {
    if (!isForced && Global.now - this.lastRefreshTime <= REFRESH_MS) return;
    this.lastRefreshTime = Global.now;
    this.model.openId = undefined;
    this.send(2551);
  }

  private redEnvelopeGetList_S2C({ data }: NetData<RedEnvelopeGetList_S2C_Msg>): void {
    this.model.sendCount = data.sendCount;
    this.model.totalGold = data.total;
    this.model.replace(withoutNulls(data.dto));
    this.checkIfOpen();
  }

  private checkIfOpen(): void {
    this.showIcon();
    dispatch(Events.RED_ENVELOPES_CHANGED);
  }

  /**
   * Shows the icon on the main screen while there is an envelope to open and the feature is unlocked. Fights hide the
   * icon; it returns when the hero is back on its field.
   */
  @d_interest(Events.MAP_ENTERED)
  protected showIcon(): void {
    const { model } = this;
    const isOpen = upperLayers.checkModuleOpenByPanelID(ScreenId.RED_ENVELOPE);
    const isWanted = isOpen && model.hasUpdateBadge() && !model.isSatisfied;
    toggle(ScreenId.RED_ENVELOPE_ICON, isWanted ? 1 : -1);
  }

  // ---- opening an envelope

  /** Opens an envelope: takes a share if one is left, and shows who has taken the others. */
  openRedEnvelopeById(id: number): void {
    const envelope = this.model.getDto(id);
    // The envelope may no longer exist, because the chat keeps showing old ones.
    if (!envelope) showServerTips(GONE);
    else if (envelope.state === EnvelopeState.TAKEN && envelope.list) this.show(envelope);
    else this.ask(2552, { id });
  }

  private redEnvelopeGetInfo_S2C({ data }: NetData<RedEnvelopeGetInfo_S2C_Msg>): void {
    this.model.openId = undefined;
    if (!this.checkSuccess(data)) return;
    const envelope = data.dto && this.model.opened(data.dto);
    if (envelope) {
      this.show(envelope);
      this.checkIfOpen();
    }
    dispatch(Events.RED_ENVELOPE_OPENED);
  }

  private show({ id, type }: HongBaoDTO): void {
    this.model.openId = id;
    this.model.tabType = type;
    toggle(ScreenId.RED_ENVELOPE_OPENED, 1);
  }

  // ---- sending an envelope

  redEnvelopeSend_C2S(request: RedEnvelopeSend_C2S_Msg): void {
    this.ask(2553, request);
  }

  private redEnvelopeSend_S2C({ data }: NetData<RedEnvelopeSend_S2C_Msg>): void {
    const { model } = this;
    const { dto, efType } = data;
    if (!this.checkSuccess(data) || !model.checkDTO(dto)) return;
    model.add(dto);
    if (isOwn(dto)) {
      model.sendCount = Math.min(model.mostSent, model.sendCount + 1);
      toggle(ScreenId.RED_ENVELOPE_SEND, -1);
    }
    tellInChat(dto);
    const raindrop = efType === RAIN ? itemTexture(RAINDROP) : undefined;
    if (raindrop) RainEffect.play(raindrop);
    dispatch(Events.RED_ENVELOPE_SENT);
    this.checkIfOpen();
  }
}

const isOwn = (envelope: HongBaoDTO | undefined): boolean => envelope?.roleId === Core.hero?.id;

function tellInChat(envelope: HongBaoDTO): void {
  const { id: hongbaoID, type, roleId: guid, roleName: name, desc: msg } = envelope;
  const { vipLevel, sex, level } = envelope;
  // Shows the envelope in the chat, too. Channel numbers are higher by 1 than the types of envelopes.
  const line = { guid, name, vipLevel, msg, sex, hongbaoID, level };
  getProxySync(ServiceId.CHAT)?.playerChatMsg(type + 1, line);
}
