import { ScreenId } from '#framework/core/ScreenId';
import { NoticeId } from '#tables/texts/NoticeId';
import type { World } from './World';

const WORLD_BOSS_TAB = 2;
const inList = { chatType: 1 };
const inBar = { announceType: 1 };

/**
 * Adds the announcements to all players. All of them appear in the chat's list of announcements, important ones also in
 * the bar on the main screen. The client announces scheduled activities by itself.
 */
export function addNotices(world: World): void {
  world.add('Notice', {
    id: NoticeId.WORLD_BOSS,
    ...inList,
    noticeContent: '世界首领现身，诸位修士速来迎战！',
    chatUrl: `${ScreenId.BOSS}:setTab:${WORLD_BOSS_TAB}`,
  });
  world.add('Notice', {
    id: NoticeId.CAMP_BEAST,
    ...inList,
    noticeContent: '宗门神兽已现身，诸位同门速来讨伐！',
    chatUrl: String(ScreenId.CAMP_CALL_BOSS),
  });
  world.add('Notice', {
    id: NoticeId.FIRST_PLACE,
    ...inList,
    ...inBar,
    noticeContent: '恭喜{0}登上{1}榜首，一时无两！',
    chatUrl: String(ScreenId.RANK),
  });
  world.add('Notice', {
    id: NoticeId.FALLEN_LORD,
    ...inList,
    noticeContent: '{0}击败了{1}，威名远扬！',
  });
  world.add('Notice', {
    id: NoticeId.RARE_LOOT,
    ...inList,
    noticeContent: '{0}从{1}处夺得{2}，羡煞旁人！',
    itemIndex: 3,
  });
  world.add('Notice', {
    id: NoticeId.WEDDING,
    ...inBar,
    ...inList,
    noticeContent: '{0}与{1}喜结仙缘，愿二人白首同心！',
    chatUrl: String(ScreenId.MARRIAGE),
  });
  world.add('Notice', {
    id: NoticeId.CAMP_WAR,
    ...inList,
    noticeContent: '{0} 宗门战争已经打响，诸位弟子速来助战！',
    showTime: true,
    chatUrl: String(ScreenId.CAMP_BATTLE),
  });
  world.add('Notice', {
    id: NoticeId.TREASURE,
    ...inList,
    noticeContent: '{0}寻宝时获得了{1}！',
    itemIndex: 2,
    chatUrl: String(ScreenId.TREASURE_HUNT),
  });
}
