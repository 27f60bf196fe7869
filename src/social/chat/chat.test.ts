import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { forgetSingletons, singleton } from '#framework/core/singleton';
import type { ChatDTO } from '#framework/net/messages.generated';
import { WordFilter } from '#framework/text/WordFilter';
import { DateUtils } from '#framework/time/DateUtils';
import * as tips from '#framework/tips/SystemTips';
import * as alert from '#ui/alert/confirm';
import { Fights } from '#ui/instance/Fights';
import type { HeroVO } from '#world/HeroVO';
import { stepFrame, stepFrames } from '../../../test/frames';
import { commands, loseLine, push, sent, tap } from '../../../test/screenBed';
import { openScreen, register } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { FriendModel } from '../friends/FriendModel';
import { friends } from '../friends/feature';
import type { ChatMediator } from './ChatMediator';
import { ChatProxy } from './ChatProxy';
import { callCamp } from './callCamp';
import { chat as feature } from './feature';

const [YUN, ANN] = [1, 2];
const SWORD = '10002';
await register(feature, friends);

let chat: ChatProxy;
let told: unknown[];
beforeEach(() => {
  forgetSingletons();
  fillTables((rows) => {
    rows.add('Item', { id: SWORD, name: '精铁', rareLevel: 2 });
    rows.add('VIP', { id: 0, headFrame: '1', channel1: -1, channel2: 2, channelCost2: 5 });
    rows.add('Notice', { id: 4, chatType: 1, itemIndex: 2, noticeContent: '{0}获得{1}' });
    rows.add('Notice', { id: 11, chatType: 1, noticeContent: '{0}抽中{1}' });
  });
  Core.hero = { id: YUN, name: '云起', level: 9, vipLevel: 0, camp: '1', diamond: 3 } as HeroVO;
  WordFilter.init('坏话');
  chat = singleton(ChatProxy);
  told = [];
  for (const tell of ['showClientTips', 'showServerTips'] as const) {
    vi.spyOn(tips, tell).mockImplementation((tip) => told.push(tip));
  }
});
afterEach(() => toggle(ScreenId.CHAT, -1));

const line = (msg: string, guid = ANN, more: Partial<ChatDTO> = {}): ChatDTO => ({
  ...{ guid, name: 's2.安然', vipLevel: 0, sex: 1, msg },
  ...more,
});
const hear = (msg: string, type = 2, guid?: number, more?: Partial<ChatDTO>) =>
  push(1351, { type, chatDTO: line(msg, guid, more) });
const open = () => openScreen<ChatMediator>(ScreenId.CHAT);

it('keeps the last fifty chat messages per channel, and counts only messages by other players as unread', () => {
  for (let i = 0; i <= 50; i++) hear(String(i));
  hear('我', 2, YUN);
  hear('嗨', 1);
  expect([chat.linesOf(2).length, chat.linesOf(2)[0]!.msg]).toEqual([50, '2']);
  expect([chat.linesOf(2)[0]!.name, chat.linesOf(1)[0]!.name]).toEqual(['安然', 's2.安然']);
  expect([chat.newMsgCount, chat.lastMsgType]).toEqual([52, 1]);
  push(2013, { friends: [{ id: ANN }] });
  hear('听不见', 3);
  expect([chat.linesOf(3), chat.lastMsgType]).toEqual([[], 1]);
});

it('drops unread private lines of players who are no longer friends', () => {
  const model = singleton(FriendModel);
  push(2001, { friends: [{ id: ANN }, { id: 3 }] });
  for (const guid of [ANN, 3, YUN]) hear('在吗', 5, guid, { targetId: YUN });
  expect([model.ChatList, model.privateChatSteak()]).toEqual([[ANN, 3], true]);
  push(2010, { roleId: ANN });
  push(2001, { friends: [] });
  expect(model.privateChatSteak()).toBe(false);
});

it('turns the item in a chat announcement into a link, and shows player names exactly as they are written', () => {
  push(1352, { id: 4, notice: ['$&[b]{1}', SWORD] });
  const link = `<a href=event:${SWORD}>[u][color=#3ae911]&#91;精铁][/color][/u]</a>`;
  expect(chat.noticeMsgs).toMatchObject([{ id: 4, notice: `$&amp;&#91;b]{1}获得${link}` }]);
  expect(chat.newMsgCount).toBe(0);
  push(1357, { type: 3, notice: '维护', needlevel: 10 });
  push(1357, { type: 3, notice: '维护' });
  expect([chat.noticeMsgs.length, chat.newMsgCount]).toEqual([2, 1]);
});

it("announces the player's own rare prize in the chat only after the draw has had time to reveal it", () => {
  for (const name of ['云起', '云起', '安然']) push(1352, { id: 11, notice: [name, '剑'] });
  expect(chat.noticeMsgs).toHaveLength(1);
  stepFrames(5200);
  expect(chat.noticeMsgs).toHaveLength(3);
});

it('masks banned words in chat messages, and keeps the typed text if the message cannot be sent', async () => {
  const asked = vi.spyOn(alert, 'confirm').mockImplementation((_, action) => action());
  const { skin } = await open();
  const write = (text: string) => {
    sent.length = 0;
    stepFrames(200);
    skin.m_txtInput.text = text;
    tap(skin.m_btnSend);
    return [sent, skin.m_txtInput.text];
  };
  expect([skin.m_tab.index, skin.m_txtNum.text]).toEqual([1, '2']);
  expect(write('坏话#05')).toEqual([[[1351, { type: 2, msg: '**#05', targetId: 0 }]], '']);
  push(1353, { kuafuCount: 0, benfuCount: 2, zongmenCount: 0 });
  expect(skin.m_txtNum.text).toBe('0');
  expect(write('你好')).toEqual([[], '你好']);
  expect([asked.mock.calls.length, told]).toEqual([1, [1002]]);
  Core.hero = { ...Core.hero!, diamond: 5 } as HeroVO;
  expect(write('你好')[0]).toHaveLength(1);
  skin.m_tab.index = 0;
  expect(skin.m_btnSend.title).toBe('发送');
  loseLine();
  expect(write('喂')[1]).toBe('喂');
  skin.m_tab.index = 2;
  Core.hero!.camp = '0';
  expect(write('喂')).toEqual([[], '喂']);
});

it('stays in the chosen chat channel after a reconnect, so that the typed text is not sent to another one', async () => {
  hear('你好');
  const { skin } = await open();
  skin.m_tab.index = 2;
  dispatch(Events.RELOGIN_DATA_READY);
  expect(skin.m_tab.index).toBe(2);
});

it('puts a chat message back into the input field if the connection broke before the server received it', async () => {
  const { skin } = await open();
  const say = (text: string) => {
    stepFrames(200);
    skin.m_txtInput.text = text;
    tap(skin.m_btnSend);
    dispatch(Events.SOCKET_CLOSED);
  };
  say('听到了');
  push(1353, { kuafuCount: 0, benfuCount: 1, zongmenCount: 0 });
  expect([chat.linesOf(2).map(({ msg }) => msg), skin.m_txtInput.text]).toEqual([['听到了'], '']);
  say('没听到');
  push(1353, { kuafuCount: 0, benfuCount: 1, zongmenCount: 0 });
  expect([chat.linesOf(2).length, skin.m_txtInput.text]).toEqual([1, '没听到']);
});

it('after a broken connection, shows a private message that the server received, and gives back a lost one', () => {
  const service = getProxySync(ServiceId.CHAT)!;
  const refused = vi.fn();
  const repeat = () =>
    push(1351, {
      code: { ok: true, param: ['云起'] },
      type: 5,
      chatDTO: line('在吗', YUN, { targetId: ANN }),
    });
  const lose = (msg: string) => {
    stepFrames(200);
    service.playerChatContent_C2S(5, msg, ANN, refused);
    dispatch(Events.SOCKET_CLOSED);
    repeat();
    push(1353, { kuafuCount: 0, benfuCount: 0, zongmenCount: 0 });
  };
  lose('在吗');
  expect([chat.linesOf(5).length, refused.mock.calls.length]).toEqual([1, 0]);
  lose('人呢');
  expect([chat.linesOf(5).length, refused.mock.calls.length]).toEqual([1, 1]);
});

it("when the server sends a friend's messages again, shows only the new ones", () => {
  const repeat = (msg: string) =>
    push(1351, { code: { ok: true, param: ['云起'] }, type: 5, chatDTO: line(msg) });
  hear('在吗', 5);
  hear('有空吗', 5);
  for (const msg of ['在吗', '有空吗', '人呢']) repeat(msg);
  expect(chat.linesOf(5).map(({ msg }) => msg)).toEqual(['在吗', '有空吗', '人呢']);
});

it('does not charge the player for calling the camp to a fight while an earlier call is still active', () => {
  vi.spyOn(singleton(Fights), 'askInFight').mockImplementation((_, action) => action());
  let lastsUntil = 0;
  const call = () => callCamp({ type: 1, fubenId: 0 }, 3, () => lastsUntil);
  const calls = () => commands().filter((cmd) => cmd === 1358).length;
  call();
  call();
  push(1358, { type: 0, originatorName: '安然' });
  call();
  expect(calls()).toBe(1);
  push(1358, { type: 0, originatorName: '云起' });
  lastsUntil = DateUtils.serverTime + 1000;
  call();
  expect(calls()).toBe(1);
  stepFrames(1100);
  call();
  expect(calls()).toBe(2);
});

it('places the words of a red envelope beside its picture', async () => {
  for (const guid of [ANN, YUN])
    hear('恭喜发财，大吉大利，恭喜发财，大吉大利', 2, guid, { hongbaoID: 1 });
  const { skin } = await open();
  for (const row of skin.m_chatList.children) {
    const { m_txtContent: words, m_hongbao: picture, m_bubble: bubble } = row;
    const isLeft = words.x + words.textWidth <= picture.x;
    expect(isLeft || words.x >= picture.x + picture.width).toBe(true);
    expect(words.y + words.textHeight).toBeLessThanOrEqual(bubble.y + bubble.height);
  }
  // The list reuses rows: one that has shown a message of the hero then shows one of another player.
  for (let i = 0; i < 50; i++) hear('我', 2, i < 25 ? YUN : ANN);
  const starts = skin.m_chatList.children.map((row) => row.m_bubble.x);
  expect(new Set(starts).size).toBe(1);
});

it('shows the newest chat line unless the player reads older ones', async () => {
  for (let i = 0; i < 50; i++) hear(String(i));
  const { skin } = await open();
  const { m_chatList } = skin;
  const seen = () => {
    const { pane, height } = m_chatList;
    const rows = m_chatList.children.filter(({ y }) => y + pane.contentY >= 0);
    const inView = rows.filter((row) => row.y + row.height + pane.contentY <= height + 1);
    return inView.map((row) => [row.m_txtContent.text, Math.round(row.y + pane.contentY)] as const);
  };
  expect(seen().at(-1)![0]).toBe('49');
  hear('50');
  expect(seen().at(-1)![0]).toBe('50');
  m_chatList.pane.contentY += 1000;
  stepFrame();
  const before = seen();
  for (const msg of ['51', '52']) hear(msg);
  expect(seen()).toEqual(before);
  hear('我', 2, YUN);
  expect(seen().at(-1)![0]).toBe('我');
});

it('shows formatting codes in a chat message as typed, and offers to add or remove the author as a friend', async () => {
  hear('[b]&#91;<a>#05#70');
  const { skin } = await open();
  const row = skin.m_chatList.itemAt(0)!;
  const runs = row.m_txtContent.lines.flatMap((each) =>
    each.runs.map((run) => run.image ?? run.text),
  );
  expect(runs).toEqual(['[b]&#91;<a>', 'ui://mainui/0105', '#70']);
  const openCard = () => {
    tap(row.m_head);
    stepFrames(100);
    return skin.m_playerInfo.m_btn2.title;
  };
  sent.length = 0;
  expect(openCard()).toBe('加为好友');
  tap(skin.m_playerInfo.m_btn2);
  push(2001, { friends: [{ id: ANN }] });
  expect(openCard()).toBe('删除好友');
  tap(skin.m_playerInfo.m_btn2);
  expect(sent).toEqual([
    [2004, { targetId: [ANN] }],
    [2010, { targetId: ANN }],
  ]);
});
