import { afterEach, beforeEach, expect, it } from 'vitest';
import { Core } from '#framework/core/Core';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { ask, register, startPlaying, tap, tell } from '../../../test/playing';
import { openScreen } from '../../../test/screens';
import type { ServerBed, TestPlayer } from '../../../test/serverBed';
import { chat } from '../chat/feature';
import type { AddFriendMediator } from './AddFriendMediator';
import type { FriendListMediator } from './FriendListMediator';
import type { FriendMediator } from './FriendMediator';
import { FriendModel } from './FriendModel';
import { friends as feature } from './feature';
import type { PrivateChatMediator } from './PrivateChatMediator';

await register(feature, chat);

let bed: ServerBed;
let told: unknown[];
let ann: TestPlayer;
beforeEach(() => {
  ({ bed, told } = startPlaying([2013, 2001]));
  ann = bed.join('安然', 20);
});
afterEach(() => {
  for (const id in feature.screens) toggle(Number(id), -1);
});

const model = () => singleton(FriendModel);
const names = () => model().friends.map(({ name }) => name);

it('lets two players become friends, chat and end their friendship', async () => {
  const { skin: search } = await openScreen<AddFriendMediator>(ScreenId.ADD_FRIEND);
  expect(search.m_list.itemAt(0)!.m_txtName.text).toBe('安然');
  tap(search.m_btnApply);
  expect(told).toEqual(['申请成功']);
  expect([search.m_list.count, search.m_btnApply.enabled]).toEqual([0, false]);
  const [{ id }] = ann.ask(2005, {}).friends! as [{ id: number }];
  ann.ask(2006, { targetId: [id] });
  tell();
  expect(names()).toEqual(['安然']);

  ann.ask(1351, { type: 5, msg: '在吗', targetId: id });
  tell();
  const { skin: list } = await openScreen<FriendMediator>(ScreenId.FRIEND);
  const row = list.m_list.itemAt(0)!;
  expect([row.m_news.page, row.m_txtTime.text]).toEqual(['unread', '在线']);
  model().chatTarget = model().friends[0];
  const { skin: talk } = await openScreen<PrivateChatMediator>(ScreenId.PRIVATE_CHAT);
  expect([talk.m_chatList.count, model().privateChatSteak()]).toEqual([1, false]);
  talk.m_txtInput.text = '在';
  tap(talk.m_btnSend);
  expect([talk.m_chatList.count, talk.m_txtInput.text]).toEqual([2, '']);
  ann.leave();
  talk.m_txtInput.text = '还在吗';
  tap(talk.m_btnSend);
  expect([talk.m_txtInput.text, told.at(-1)]).toEqual(['还在吗', 2907]);
  toggle(ScreenId.PRIVATE_CHAT, -1);
  model().chatTarget = { id: 7, name: '白露' };
  await openScreen(ScreenId.PRIVATE_CHAT);
  expect(talk.m_txtInput.text).toBe('');
  ask(2010, { targetId: ann.player.id });
  expect(names()).toEqual([]);
});

it('shows a single message when the player accepts several friend requests at once', async () => {
  const hopefuls = [ann, bed.join('白露', 20), bed.join('秋水', 20)];
  for (const each of hopefuls) each.ask(2004, { targetId: [Core.hero!.id] });
  tell();
  const { skin } = await openScreen<FriendListMediator>(ScreenId.FRIEND_LIST);
  tap(skin.m_btnPass);
  expect([told, names().sort()]).toEqual([['好友申请通过'], ['安然', '白露', '秋水']]);
});
