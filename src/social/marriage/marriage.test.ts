import { beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { isShown } from '#framework/modules/isShown';
import * as popups from '#framework/modules/popups';
import { growthLines } from '#tables/balance/growth';
import { BagService } from '#ui/bag/BagService';
import { doubleTap, register, startPlaying, tap, tell, type } from '../../../test/playing';
import { openScreen } from '../../../test/screens';
import type { ServerBed, TestPlayer } from '../../../test/serverBed';
import { marriage } from './feature';
import type { MarriageDivorceMediator } from './MarriageDivorceMediator';
import type { MarriageHouseMediator } from './MarriageHouseMediator';
import type { MarriageMediator } from './MarriageMediator';
import type { MarriageProposalMediator } from './MarriageProposalMediator';
import { MarriageProxy } from './MarriageProxy';
import type { MarriageSeekingMediator } from './MarriageSeekingMediator';
import type { MarriageTaskMediator } from './MarriageTaskMediator';

const CAKE = growthLines.intimacy.material;

await register({ services: { [ServiceId.BAG]: BagService } }, marriage);

let bed: ServerBed;
let yun: TestPlayer;
let ann: TestPlayer;
let told: unknown[];
beforeEach(() => {
  for (const id of Object.keys(marriage.screens!)) toggle(Number(id), -1);
  ({ bed, yun, told } = startPlaying([1050]));
  ann = bed.join('安然', 40);
  ann.player.role.gender = 1 - yun.player.role.gender;
});

const open = async <Screen>(id: number) => (await openScreen<any>(id)) as Screen;

function wed(): void {
  ann.ask(2572, { context: '等你' });
  type('@ item 10005 1');
  type('@ item 10101 1000');
  yun.ask(2573, { targetId: ann.player.id });
  tell();
}

it("lets the hero propose to a player who has posted a wish to marry, and then shows the couple's page", async () => {
  ann.ask(2572, { context: '[color=#f00]等你&#91;' });
  const { skin } = await open<MarriageMediator>(ScreenId.MARRIAGE);
  const [lantern] = skin.m_list.children;
  expect([lantern!.m_txtName.text, lantern!.m_txtContext.text]).toEqual([
    '安然',
    '[color=#f00]等你&#91;',
  ]);
  expect([skin.m_txtPage.text, skin.m_btnLeft.enabled, skin.m_btnRight.enabled]).toEqual([
    '1/1',
    false,
    false,
  ]);
  tap(skin.m_btn2);
  expect([skin.m_txtProgress.text, skin.m_btnLevelUp.visible]).toEqual(['0/0', false]);
  tap(skin.m_btnTask);
  expect(told).toContain('结婚之后开启');

  tap(skin.m_btn_marriage);
  tap(skin.m_list.children[0]!.m_btnPropose);
  const proposal = await open<MarriageProposalMediator>(ScreenId.MARRIAGE_PROPOSAL);
  const showWay = vi.spyOn(popups, 'showItemWay').mockImplementation(() => {});
  tap(proposal.skin.m_btnProposal);
  expect(showWay.mock.lastCall![0].name).toBe('同心戒');
  type('@ item 10005 2');
  type('@ item 10101 1040');
  doubleTap(proposal.skin.m_btnProposal);
  expect([yun.count('10005'), isShown(ScreenId.MARRIAGE_PROPOSAL)]).toEqual([1, false]);
  expect(skin.m_txtName1.text + skin.m_txtName2.text).toContain('安\r然');
  expect([skin.m_txtLevel.text, skin.m_btnLevelUp.visible]).toEqual(['LV.1', true]);
});

it("lists the hero's own wish to marry before those of others, and disables the button to propose to oneself", async () => {
  ann.ask(2572, { context: '等你' });
  const { skin } = await open<MarriageMediator>(ScreenId.MARRIAGE);
  const seeking = await open<MarriageSeekingMediator>(ScreenId.MARRIAGE_SEEKING);
  seeking.skin.m_txtInput.text = '寻有缘人';
  tap(seeking.skin.m_btnFabu);
  expect([isShown(ScreenId.MARRIAGE_SEEKING), told]).toEqual([false, ['成功发布征婚信息']]);
  const rows = skin.m_list.children.map(({ m_txtContext, m_btnPropose }) => [
    m_txtContext.text,
    m_btnPropose.enabled,
  ]);
  expect(rows).toEqual([
    ['寻有缘人', false],
    ['等你', true],
  ]);
});

it("raises a couple's affection level with cakes, and changes nothing if the server refuses", async () => {
  wed();
  const { skin } = await open<MarriageMediator>(ScreenId.MARRIAGE);
  expect(skin.m_tablist.visible).toBe(false);
  const showWay = vi.spyOn(popups, 'showItemWay').mockImplementation(() => {});
  tap(skin.m_btnLevelUp);
  expect(showWay).toHaveBeenCalledTimes(1);
  const first = growthLines.intimacy.price(1);
  type(`@ item ${CAKE} ${first + 1}`);
  expect(singleton(MarriageProxy).getMarriageIntimacySteak()).toBe(true);
  tap(skin.m_btnAllLevelUp);
  expect([skin.m_txtLevel.text, yun.count(CAKE)]).toEqual(['LV.2', 0]);
  expect(skin.m_txtProgress.text).toBe(`1/${growthLines.intimacy.price(2)}`);
  yun.ask(2575, { count: 1 });
  tell();
  expect(Core.hero!.dto).toMatchObject({ intimacyLevel: 2, intimacyExp: 1 });
});

it("gives a couple's shared daily reward only when both spouses have finished enough tasks", async () => {
  wed();
  type('@ couple');
  const { skin } = await open<MarriageTaskMediator>(ScreenId.MARRIAGE_TASK);
  const [first, second] = skin.m_list.children;
  expect([first!.m_btnGo.title, skin.m_txtBar1.text, skin.m_txtBar2.text]).toEqual([
    '领取',
    '0/2',
    '8/2',
  ]);
  tap(first!.m_btnGo);
  expect([first!.m_yilingqu.visible, skin.m_btnReward.enabled]).toEqual([true, false]);
  tap(second!.m_btnGo);
  expect(skin.m_btnReward.enabled).toBe(true);
  tap(skin.m_btnReward);
  expect([skin.m_txtBar1.text, skin.m_btnReward.enabled]).toEqual(['2/4', false]);
});

it("unlocks the skills of a couple's house one by one as the house reaches higher levels", async () => {
  wed();
  const { skin } = await open<MarriageHouseMediator>(ScreenId.MARRIAGE_HOUSE);
  const names = () => skin.m_list.children.slice(0, 2).map(({ m_txtName }) => m_txtName.text);
  expect(names()).toEqual(['灵泉Lv.1', '剑台Lv.0']);
  tap(skin.m_list.children[1]!);
  expect(told).toContain('洞府5级解锁剑台');
  type('@ raise house 5');
  expect([skin.m_txtLevel2.text, names()]).toEqual(['LV.5', ['灵泉Lv.1', '剑台Lv.1']]);
});

it("closes all screens for couples when the hero's spouse gets a divorce", async () => {
  wed();
  await open<MarriageDivorceMediator>(ScreenId.MARRIAGE_DIVORCE);
  type('@ divorced');
  expect([Core.hero!.dto, isShown(ScreenId.MARRIAGE_DIVORCE)]).toEqual([undefined, false]);
  expect(singleton(MarriageProxy).getMarriageTaskSteak()).toBe(false);
  await open(ScreenId.MARRIAGE_TASK);
  dispatch(Events.RELOGIN_DATA_READY);
  expect(isShown(ScreenId.MARRIAGE_TASK)).toBe(false);
});
