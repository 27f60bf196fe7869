import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { NumberToChinese } from '#framework/values/numberTexts';
import { CampBattleDB } from '#tables/camp/CampBattleDB';
import { FIRST_DAYS } from '#tables/event/isScheduledOn';

/** Returns the start of the next war of the camps as a text for the player. */
export function nextWar(): string {
  const { startDay1, startDay2, time } = singleton(CampBattleDB).tribeBattleCfg ?? {};
  const server = Core.serverInfoVO;
  if (!startDay1 || !startDay2?.length || !time || !server) return '';
  const { hour, minute } = time;
  const isNew = server.getInKaifuDay(FIRST_DAYS);
  const date =
    (isNew ? server.getNextTimerByNaturalDay(0, startDay1, hour, minute) : undefined) ??
    server.getNextTimerByWeekDay(0, startDay2, hour, minute);
  const weekday = date.getDay() === 0 ? '日' : NumberToChinese(date.getDay());
  return `${date.getMonth() + 1}月${date.getDate()}日（周${weekday}）${hour}:${minute}开启`;
}
