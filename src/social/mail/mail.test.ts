import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { ModuleState } from '#framework/modules/ModuleState';
import * as popups from '#framework/modules/popups';
import type { MailDTO } from '#framework/net/messages.generated';
import * as systemTips from '#framework/tips/SystemTips';
import { $DD } from '#tables/DD';
import type { HeroVO } from '#world/HeroVO';
import { stepFrames } from '../../../test/frames';
import { push, sent, tap } from '../../../test/screenBed';
import { modules, openScreen, register, registerScreen } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { mail as feature } from './feature';
import type { MailGiftMediator } from './MailGiftMediator';
import type { MailMediator } from './MailMediator';
import { MailModel } from './MailModel';

const ORE = '10002';
await register(feature);
registerScreen(ScreenId.ALERT);
registerScreen(ScreenId.GET_REWARDS);

beforeEach(() => {
  fillTables((rows) => {
    rows.add('Item', { id: ORE, name: '精铁', rareLevel: 2 });
    rows.add('Backpack', { id: 2, defaultNum: 30 });
  });
  $DD.ani = {};
  Core.hero = { level: 1 } as HeroVO;
});
afterEach(() => {
  for (const id in feature.screens) toggle(Number(id), -1);
});

const mail = (mailId: number, type: number, addTime: number, count = 0): MailDTO => {
  const itemDTO = count > 0 ? [{ itemId: ORE, count }] : undefined;
  return { mailId, type, addTime, title: `第${mailId}封`, itemDTO };
};
const ids = () => singleton(MailModel).mailDTO.map(({ mailId }) => mailId);

it('lists claimed mails after all others, the newest first in each group, and keeps at most a hundred', () => {
  push(1701, { mailDTO: [mail(1, 1, 900), mail(2, 0, 100, 3), mail(3, 0, 200)] });
  expect([ids(), singleton(MailModel).getMailSteak()]).toEqual([[3, 2, 1], true]);
  for (let id = 4; id <= 101; id++) push(1704, { mailDTO: mail(id, 0, 1000 + id) });
  expect([ids().length, ids()[0], ids().includes(2)]).toEqual([100, 101, false]);
  push(1703, { mailIds: [1, 3] });
  expect(ids()).toHaveLength(98);
});

it('claims one mail or all and shows the items', async () => {
  const rewards = vi.spyOn(popups, 'showGetRewards').mockImplementation(() => {});
  push(1701, { mailDTO: [mail(1, 0, 100, 3), mail(2, 0, 200), mail(3, 1, 300, 5)] });
  const { skin } = await openScreen<MailMediator>(ScreenId.MAIL);
  const [text, gift, claimed] = [0, 1, 2].map((index) => skin.m_list.itemAt(index)!);
  expect([text, gift, claimed].map((row) => row!.m_gift.page)).toEqual([
    'none',
    'waiting',
    'claimed',
  ]);
  for (const button of [gift!.m_btnClaim, skin.m_btn_get]) {
    tap(button);
    tap(button);
    expect(sent.splice(0)).toEqual([[1702, { mailIds: [1] }]]);
    push(1702, { code: { ok: false } });
  }
  push(1702, { mailDTO: [{ mailId: 1, type: 1 }] });
  expect(rewards.mock.calls[0]![0]).toMatchObject([{ itemId: ORE, count: 3 }]);
  expect([ids(), singleton(MailModel).getMailSteak()]).toEqual([[2, 3, 1], false]);
  expect(rewards).toHaveBeenCalledTimes(1);
  push(1701, { mailDTO: [mail(4, 0, 100, 3), mail(5, 0, 200, 4)] });
  push(1702, { mailDTO: [4, 5].map((mailId) => ({ mailId, type: 1 })) });
  expect(rewards.mock.calls[1]![0]).toMatchObject([{ itemId: ORE, count: 7 }]);
});

it('warns that the bag is full only after the claimed items have appeared on the screen', async () => {
  const strip = modules[ScreenId.GET_REWARDS]!;
  strip.showState = ModuleState.OPENING;
  vi.spyOn(popups, 'showGetRewards').mockImplementation(() => {});
  const tips = vi.spyOn(systemTips, 'showClientTips');
  push(1701, { mailDTO: [mail(1, 0, 100, 3), mail(2, 0, 200, 3)] });
  const { skin } = await openScreen<MailMediator>(ScreenId.MAIL);
  for (const mailId of [1, 2]) {
    tap(skin.m_btn_get);
    push(1702, { mailDTO: [{ mailId, type: 1 }] });
  }
  expect(tips).not.toHaveBeenCalled();
  strip.showState = ModuleState.SHOWN;
  stepFrames(1000);
  expect(tips.mock.calls).toEqual([[1006]]);
});

it('opens a mail with its items and closes it after the claim', async () => {
  push(1701, { mailDTO: [mail(1, 0, 100, 3)] });
  const { skin } = await openScreen<MailMediator>(ScreenId.MAIL);
  tap(skin.m_list.itemAt(0)!);
  const popup = await openScreen<MailGiftMediator>(ScreenId.MAIL_GIFT);
  stepFrames(150);
  const { m_list, m_btnOk } = popup.skin;
  expect([m_list.itemAt(0)!.m_txtCount.text, m_btnOk.visible]).toEqual(['3', true]);
  tap(m_btnOk);
  expect(sent).toEqual([[1702, { mailIds: [1] }]]);
  push(1702, { mailDTO: [{ mailId: 1, type: 1 }] });
  expect(modules[ScreenId.MAIL_GIFT]!.showState).toBe(ModuleState.HIDDEN);
});
