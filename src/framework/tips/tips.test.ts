/*
 * Checks how codes become texts, and how floating messages queue, rise and replace each other. The
 * message tests share one stage, while each gets a stepped clock, a new layer and new `ErrorTips`.
 * Expectations follow from the 500 ms rise and 500 ms rest after the latest message, so the step
 * lengths lie just before or after these limits.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { Stage } from '#engine/display/Stage';
import { TextField } from '#engine/text/TextField';
import { packages } from '#engine/ui/packages';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { Global } from '../clock/Global';
import { GameLayer } from '../layers/GameLayer';
import { resizeMgr } from '../stage/ResizeMgr';
import { CodeUtil } from './CodeUtil';
import { ErrorTips } from './ErrorTips';
import * as layout from './errortips.layout';

describe('the text of a result code', () => {
  // Replaces the whole dictionary. 99999 must stay out of it, because that case expects the number
  // itself as text.
  CodeUtil.regMsgDict({ 1005: '很抱歉,所需物品不足', 6057: '{0}级', 2852: '{0}邀请你进入{1}' });

  it.each([
    [[1005], '很抱歉,所需物品不足'],
    [[6057, 30], '30级'],
    [[2852, '云', '塔'], '云邀请你进入塔'],
    [[99999], '99999'],
    [['敬请关注'], '敬请关注'],
    [['{name}你好', { name: '云' }], '云你好'],
  ] as const)('fills the text of a message code or a template: %j', ([key, ...values], text) => {
    expect(CodeUtil.getMsg(key, ...values)).toBe(text);
  });
});

describe('floating tips', () => {
  const stage = new Stage();
  resizeMgr.init(stage);
  packages.provide('errortips', layout);
  let layer: GameLayer;
  let tips: ErrorTips;
  Global.initTick();
  beforeEach(() => {
    useSteppedClock();
    stepFrame();
    layer = stage.addChild(new GameLayer(9000));
    tips = new ErrorTips(layer);
  });

  /** Returns the visible texts and their distance below the middle. */
  const lines = () =>
    tips.lines.filter((line) => line.display.parent).map((line) => line.m_txtTips.text);
  const heights = () => layer.children.map((line) => Math.round(line.y - (1136 - 38) / 2));

  it('shows at most four floating messages at once; a fifth one waits until they have disappeared', () => {
    for (const text of ['1', '2', '3', '4', '5']) tips.show(text);
    expect(lines()).toEqual(['1', '2', '3', '4']);
    // Just short of the 1000 ms after which all four disappear. The next 32 ms pass that limit,
    // and the waiting message then gets a full period of its own.
    stepFrames(990);
    // Each place is 42 pixels below the one before: -120, -120 + 42 = -78, and so on.
    expect(heights()).toEqual([-120, -78, -36, 6]);
    stepFrames(32);
    expect(lines()).toEqual(['5']);
    stepFrames(1020);
    expect(lines()).toEqual([]);
  });

  it('tells whether floating messages cover an object', () => {
    const name = stage.addChild(new TextField('云中客'));
    // The message starts at y = 549, below this text, and comes to rest at 429 to 467, where it
    // overlaps y = 440.
    Object.assign(name, { x: 300, y: 440 });
    tips.show('+1');
    const covered = [tips.covers(name)];
    stepFrames(600);
    covered.push(tips.covers(name));
    stepFrames(600);
    expect([...covered, tips.covers(name)]).toEqual([false, true, false]);
  });

  it('shows messages about received items in small print, and only after they have risen above the hero', () => {
    const looks = () => {
      const { alpha, scaleX } = tips.lines[0]!;
      return [alpha, scaleX < 1];
    };
    tips.show('+1', 'item');
    // The fade waits 250 ms and then takes another 250 ms, so alpha is still 0 here and 1 after
    // 600 ms.
    stepFrames(200);
    const rising = looks();
    stepFrames(400);
    expect([rising, looks()]).toEqual([
      [0, true],
      [1, true],
    ]);
    // Reuses the first line object, so scale and alpha must be set anew for the system message.
    tips.show('no');
    expect(looks()).toEqual([1, false]);
  });

  it('a system message replaces visible messages about received items, but not the other way round', () => {
    tips.show('+1', 'item');
    tips.show('+2', 'item');
    tips.show('no');
    expect(lines()).toEqual(['no']);
    tips.show('+3', 'item');
    expect(lines()).toEqual(['no', '+3']);
  });

  it('removes visible and waiting messages about received items before a screen shows the same items', () => {
    for (const text of ['+1', '+2', '+3', '+4', '+5']) tips.show(text, 'item');
    tips.removeItemTips();
    // Long enough for the pending timer to run, which would bring up "+5" if it were still
    // waiting.
    stepFrames(1020);
    expect(lines()).toEqual([]);
  });

  it('delays messages about received items as long as any screen asks for it, but not system messages', () => {
    const [popup, result] = [{}, {}];
    tips.show('+1', 'item');
    // The first hold removes "+1" for good: a visible message does not go back to the queue.
    for (const holder of [popup, result]) tips.holdItemTips(holder, true);
    for (const text of ['+2', '+3']) tips.show(text, 'item');
    expect(lines()).toEqual([]);
    tips.show('no');
    // The timer of "no" runs out while both holders remain, so the waiting item messages stay in
    // the queue.
    stepFrames(1020);
    expect(lines()).toEqual([]);
    tips.holdItemTips(popup, false);
    expect(lines()).toEqual([]);
    // With the last holder gone and nothing visible, the queue is shown at once, without a timer.
    tips.holdItemTips(result, false);
    expect(lines()).toEqual(['+2', '+3']);
  });

  it('still shows new messages after the layer for messages was removed from the stage for a while', () => {
    layer.removedFromParent();
    for (const text of ['1', '2', '3', '4']) tips.show(text);
    // The four places must become free even while the layer is off the stage, or "5" would have to
    // wait.
    stepFrames(1020);
    stage.addChild(layer);
    tips.show('5');
    expect(lines()).toEqual(['5']);
  });
});
