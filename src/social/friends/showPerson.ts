import type { Loader } from '#engine/ui/Loader';
import type { UITextField } from '#engine/ui/UITextField';
import type { FriendsDTO } from '#framework/net/messages.generated';
import { getRealName } from '#framework/text/getRealName';
import { type CountdownFormat, DateUtils } from '#framework/time/DateUtils';
import { formatCNNumber } from '#framework/values/numberTexts';
import { getResUrl } from '#tables/getResUrl';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
const ONLINE = 0x2f7d32;
const AWAY = 0x77624a;

interface PersonParts {
  m_head: Loader;
  m_txtName: UITextField;
  m_txtLevel: UITextField;
  m_txtVip: UITextField;
  m_txtZdl: UITextField;
  m_txtTime: UITextField;
}

/** Shows a player's name, combat power and time since the last login. */
export function showPerson(parts: PersonParts, person: FriendsDTO): void {
  const { name = '', level = 1, sex = 0, vipLevel = 0, zhanli = 0 } = person;
  const { isOnline = false, offlineTime = 0 } = person;
  parts.m_head.url = getResUrl(getRoleHeadUrl(level, sex, name));
  parts.m_txtName.text = getRealName(name);
  parts.m_txtLevel.text = `${level}级`;
  parts.m_txtVip.text = vipLevel > 0 ? `VIP${vipLevel}` : '';
  parts.m_txtZdl.text = `战斗力${formatCNNumber(zhanli)}`;
  parts.m_txtTime.text = isOnline ? '在线' : `离线${describeSpan(offlineTime)}`;
  parts.m_txtTime.color = isOnline ? ONLINE : AWAY;
}

/** Returns a duration as text in its two largest units, such as days and hours. */
function describeSpan(ms: number): string {
  let format: CountdownFormat = { m: '{0}分' };
  if (ms >= DAY) format = { d: '{0}天', h: '{0}小时' };
  else if (ms >= HOUR) format = { h: '{0}小时', m: '{0}分' };
  return DateUtils.getCountdown(ms, format);
}
