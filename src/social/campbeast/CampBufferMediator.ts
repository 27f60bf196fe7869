import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { UBB } from '#framework/text/UBB';
import { formatCNNumber } from '#framework/values/numberTexts';
import { InspireKind } from '#tables/boss/InspireCfg';
import { CampDB } from '#tables/camp/CampDB';
import { getResUrl } from '#tables/getResUrl';
import { Currency } from '#tables/items/Currency';
import { MapType } from '#tables/map/MapType';
import { CampCallBossModel, percentOf } from './CampCallBossModel';
import type { TribeCallBossService } from './TribeCallBossService';

const COINS = 1;
const GAIN = 0xee4e41;
const LEFT = 0x029506;

/** Popup that sells damage bonuses against the beast, for the whole camp or the hero alone. */
export class CampBufferMediator extends screen('campcallboss', 'CampBuffer', {
  hasMaskShape: true,
  includeIn: [MapType.CAMP_BOSS],
}) {
  @d_dependProxy(ServiceId.TRIBE_CALL_BOSS) service!: TribeCallBossService;

  override afterAllReady(): void {
    const { m_btn_yellow, m_btn_blue } = this.skin;
    const inspire = (type: number) => () => this.service.tribeCallBossAddBuff_C2S({ type });
    m_btn_yellow.onClick(inspire(InspireKind.CAMP));
    m_btn_blue.onClick(inspire(InspireKind.OWN));
  }

  override awake(): void {
    this.refresh();
  }

  @d_interest(Events.CAMP_BEAST_BUFFS_CHANGED)
  protected refresh(): void {
    const { m_buffer_0, m_buffer_1, m_btn_yellow, m_btn_blue } = this.skin;
    m_btn_yellow.enabled = showOffer(m_buffer_0, InspireKind.CAMP, '全体玩家');
    m_btn_blue.enabled = showOffer(m_buffer_1, InspireKind.OWN, '玩家自身');
  }
}

/** Shows a damage bonus with its price. Returns whether it can still be bought. */
function showOffer(
  card: Live<'campcallboss', 'BufferCard'>,
  type: number,
  target: string,
): boolean {
  const model = singleton(CampCallBossModel);
  const row = model.findCountByInspireVO(type);
  const [money, price] = row.consume;
  const { length: limit } = singleton(CampDB).getTypeInspireArr(type);
  const left = Math.max(0, limit - model.bufferCount[type]!);
  card.m_bg.url = getResUrl(`p/camp/bufferbg${type}.png`);
  card.m_txt_target.text = `鼓舞对象：${target}`;
  card.m_txt_effect.text = `鼓舞效果：${UBB.color(`伤害+${percentOf(row)}%`, GAIN)}`;
  card.m_txt_count.text = `剩余次数：${UBB.color(`${left}/${limit}`, LEFT)}`;
  card.m_costIcon.url = `ui://libbasic/${money === COINS ? Currency.COIN : Currency.DIAMOND}`;
  card.m_txt_cost.text = formatCNNumber(price);
  return left > 0;
}
