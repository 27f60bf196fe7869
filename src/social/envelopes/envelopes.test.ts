import { beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { getProxySync, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { Currency } from '#tables/items/Currency';
import { MapType } from '#tables/map/MapType';
import { line } from '../../../test/field';
import { stepFrame, stepFrames } from '../../../test/frames';
import { register, startPlaying, tap, tell, type } from '../../../test/playing';
import { goTo, isShown, openScreen } from '../../../test/screens';
import { Channel, ChatProxy } from '../chat/ChatProxy';
import { chat } from '../chat/feature';
import { envelopes } from './feature';
import type { RedEnvelopeMediator } from './RedEnvelopeMediator';
import { RedEnvelopeModel } from './RedEnvelopeModel';
import type { RedEnvelopeOpenedMediator } from './RedEnvelopeOpenedMediator';
import type { RedEnvelopeSendMediator } from './RedEnvelopeSendMediator';

await register(chat, envelopes);
let told: unknown[];

const service = () => getProxySync(ServiceId.RED_ENVELOPE)!;
const model = () => singleton(RedEnvelopeModel);

beforeEach(() => {
  for (const { screens } of [envelopes]) for (const id in screens) toggle(Number(id), -1);
  ({ told } = startPlaying([2551]));
  type('@ task 90');
  type('@ item 10101 1000');
  Core.hero!.moneyMaps = {
    [Currency.DIAMOND]: { id: Currency.DIAMOND, count: 1000 },
  };
});

it('announces a sent red envelope in the chat', async () => {
  const { skin } = await openScreen<RedEnvelopeSendMediator>(ScreenId.RED_ENVELOPE_SEND);
  tap(skin.m_btnCost0);
  tap(skin.m_btnCost1);
  expect(skin.m_txtCost.text).toBe('100');
  skin.m_txtDesc.text = '见者有份';
  tap(skin.m_btnSend);
  expect(model().getList(1)).toMatchObject([{ desc: '见者有份' }]);
  expect([model().sendCount, isShown(ScreenId.RED_ENVELOPE_SEND)]).toEqual([1, false]);
  expect(singleton(ChatProxy).linesOf(Channel.SERVER)).toMatchObject([{ hongbaoID: 1 }]);
});

it("shows the player's share of an opened red envelope, and reports if an envelope no longer exists", async () => {
  service().redEnvelopeSend_C2S({ type: 1, money: 50, count: 5, context: '', efType: 0 });
  stepFrames(200);
  const { skin } = await openScreen<RedEnvelopeMediator>(ScreenId.RED_ENVELOPE);
  stepFrame();
  tap(skin.m_list.itemAt(0)!);
  const opened = await openScreen<RedEnvelopeOpenedMediator>(ScreenId.RED_ENVELOPE_OPENED);
  expect(opened.skin.m_gOwn.m_txtOwnMoney.text).toBe(String(model().totalGold));
  expect(model().totalGold).toBeGreaterThan(0);
  service().openRedEnvelopeById(77);
  expect(told).toContain(4283);
});

it("shows the server's red envelopes again after a look at the empty tab of the hero's camp", async () => {
  service().redEnvelopeSend_C2S({ type: 1, money: 50, count: 5, context: '', efType: 0 });
  const screen = await openScreen<RedEnvelopeMediator>(ScreenId.RED_ENVELOPE);
  screen.setTab(1);
  stepFrame();
  screen.setTab(0);
  expect(screen.skin.m_list.children).toHaveLength(1);
  expect(screen.skin.m_list.pane.contentY).toBe(0);
});

it('hides red envelopes of other camps in the list and in the chat', () => {
  const { camp } = Core.hero!;
  Core.hero!.camp = '1';
  const dto = {
    id: 5,
    desc: '',
    roleId: 9,
    roleName: '他',
    sex: 0,
    state: 1,
    type: 2,
    vipLevel: 0,
  };
  const push = (tribeId: number) => {
    const record = {
      code: { ok: true },
      efType: 0,
      dto: { ...dto, id: tribeId, tribeId, level: 1 },
    };
    line.push(2553, record as never);
    stepFrame();
  };
  push(2);
  expect([model().getList(2), singleton(ChatProxy).linesOf(Channel.CAMP)]).toEqual([[], []]);
  push(1);
  expect(model().getList(2)).toHaveLength(1);
  Core.hero!.camp = camp;
  tell();
});

it('shows the icon of red envelopes while the hero can take a share, but not during fights against bosses', async () => {
  const { RED_ENVELOPE_ICON } = ScreenId;
  goTo(MapType.FIELD);
  await openScreen(RED_ENVELOPE_ICON);
  service().redEnvelopeSend_C2S({ type: 1, money: 50, count: 5, context: '', efType: 0 });
  const shown = [MapType.FIELD, MapType.STAGE, MapType.FIELD].map((mapType) => {
    goTo(mapType);
    return isShown(RED_ENVELOPE_ICON);
  });
  expect(shown).toEqual([true, false, true]);
  // The icon stays hidden while the feature is locked.
  vi.spyOn(upperLayers, 'checkModuleOpenByPanelID').mockReturnValue(false);
  goTo(MapType.FIELD);
  expect(isShown(RED_ENVELOPE_ICON)).toBe(false);
});
