import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { DisplayObject } from '#engine/display/DisplayObject';
import { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';
import { ui } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import * as facade from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { CustomsCfg } from '#tables/dungeon/CustomsCfg';
import { MapType } from '#tables/map/MapType';
import { HeroVO } from '#world/HeroVO';
import { MapManager } from '#world/map/MapManager';
import { Domain } from '#world/units/Domain';
import { FightController } from '#world/units/FightController';
import type { GUnit } from '#world/units/GUnit';
import { tap } from '../../../test/finger';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { isShown, openScreen, registerOn, registerScreen, stage } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { ChapterTransition } from './ChapterTransition';
import type { DialogueMediator } from './DialogueMediator';
import type { DialogueMediator2 } from './DialogueMediator2';
import { story } from './feature';

const { DIALOGUE, DIALOGUE_2, PETACTIVATION } = ScreenId;
const LONG_LINE = '一'.repeat(30);

await registerOn(8900, story);
registerScreen(PETACTIVATION, 8900);

await resources.loadGroup('mainui');
ui.addPackage('mainui');

let fights: boolean;

beforeEach(() => {
  useSteppedClock();
  stepFrame();
  fillTables((rows) => {
    const line = (id: number, position: number, name: string, talk: string) =>
      rows.add('Conversation', { id, position, name, talk });
    line(1, 1, '灵狐', LONG_LINE);
    line(2, 1, '{0}', '好');
    rows.add('Config', { id: 126, value: '1' });
    rows.add('PetChange', { id: 101, name: '九尾灵狐', pak: 'pet_01' });
  });
  Core.hero = Object.assign(new HeroVO(), { name: '云起', gender: 0 });
  fights = true;
  const changeAITick = (isOn: boolean) => {
    fights = isOn;
  };
  Core.unitEntity = { changeAITick } as never;
  MapManager.mapType = MapType.STAGE;
});
afterEach(() => {
  singleton(ChapterTransition).hide();
  for (const id of [DIALOGUE, DIALOGUE_2]) facade.toggle(id, -1);
  Core.unitEntity = undefined;
  vi.restoreAllMocks();
});

describe('a dialogue', () => {
  it('a dialogue types a line in three seconds and continues five seconds later or with a tap', async () => {
    const dialogue = await openScreen<DialogueMediator>(DIALOGUE);
    const { skin } = dialogue;
    const seen: string[] = [];
    dialogue.startDialogue(1);
    seen.push(skin.m_txtDesc.text);
    stepFrames(3300);
    seen.push(skin.m_txtDesc.text);
    stepFrames(5000);
    seen.push(skin.m_txtName.text, skin.m_txtDesc.text);
    expect(seen).toEqual(['一', LONG_LINE, '云起', '好']);
    dialogue.startDialogue(1);
    tap(skin);
    expect(skin.m_txtDesc.text).toBe(LONG_LINE);
    tap(skin);
    expect(skin.m_txtDesc.text).toBe('好');
    tap(skin);
    expect(isShown(DIALOGUE)).toBe(false);
  });

  it("after a chapter's dialogue, the hero can fight again and gets the first pet, even if the player skips it", async () => {
    const open = vi.spyOn(facade, 'mediatorExec').mockImplementation(() => {});
    const dialogue = await openScreen<DialogueMediator>(DIALOGUE);
    fights = false;
    dialogue.startDialogue(1, true);
    facade.toggle(DIALOGUE, -1);
    expect(fights).toBe(true);
    expect(open.mock.calls).toEqual([
      [PETACTIVATION, false, 'showActivation', true, 'm_pet', 'pet_01_ui', '获得九尾灵狐', 2],
    ]);
  });

  it('a dialogue without lines closes at once', async () => {
    const dialogue = await openScreen<DialogueMediator>(DIALOGUE);
    dialogue.startDialogue(7, true);
    expect([isShown(DIALOGUE), fights]).toEqual([false, true]);
  });
});

describe('a speech bubble', () => {
  it.each([
    ['a visible unit', 5, 2000],
    ['a missing unit', 6, 0],
  ])(
    'a speech bubble above %s tells its caller exactly once that it has ended',
    async (_, guid, ms) => {
      const unit = { guid: 5, ui: new DisplayObject(), headY: -110, scale: 1 } as unknown as GUnit;
      singleton(FightController).addEntity(unit, Domain.PLAYER);
      const bubble = await openScreen<DialogueMediator2>(DIALOGUE_2);
      const ended = vi.fn();
      bubble.startDialogue('小心！', guid, ended, undefined, 2000);
      if (ms > 0) stepFrames(ms - 100);
      expect(ended).toHaveBeenCalledTimes(ms > 0 ? 0 : 1);
      stepFrames(300);
      expect([isShown(DIALOGUE_2), ended.mock.calls.length]).toEqual([false, 1]);
    },
  );

  it("the background of a speech bubble stays behind its text when the bubble is mirrored near the screen's edge", async () => {
    const unit = { guid: 5, ui: new DisplayObject(), headY: -110, scale: 1 } as unknown as GUnit;
    singleton(FightController).addEntity(unit, Domain.PLAYER);
    const bubble = await openScreen<DialogueMediator2>(DIALOGUE_2);
    const { m_bg, display } = bubble.skin;
    const places = [100, 600].map((x) => {
      unit.ui.x = x;
      bubble.startDialogue('小心！', 5, () => {}, undefined, 2000);
      return [m_bg.scaleX, m_bg.display.getBounds(display).x];
    });
    expect(places).toEqual([
      [1, 0],
      [-1, 0],
    ]);
  });
});

describe('a transition between chapters', () => {
  const TITLE_MS = 3000;
  const LEAVE = 'guanqiaOut_C2S';
  /** Name of the method that stores on the server that the player has seen the chapter */
  const NOTE = 'addSave';
  let asked: unknown[];
  let text: Texture | undefined;

  beforeEach(() => {
    asked = [];
    text = Object.defineProperties(new Texture(), {
      width: { value: 60 },
      height: { value: 72 },
    });
    const service = Object.fromEntries([LEAVE, NOTE].map((name) => [name, () => asked.push(name)]));
    vi.spyOn(facade, 'getProxySync').mockReturnValue(service as never);
    vi.spyOn(facade, 'mediatorExec').mockImplementation((...call) => void asked.push(call[4]));
    vi.spyOn(resources, 'getResByUrl').mockImplementation((url, arrival: any, receiver) =>
      arrival.call(receiver, text, url),
    );
  });

  const begin = (id = 33, playUrl = 'text2') =>
    singleton(ChapterTransition).showChapter({
      id,
      playId: 2,
      playUrl,
      conversationId: 1,
    } as CustomsCfg);
  const tap = () => stage.children.at(-1)!.bubble('tap');
  const enterField = () => {
    MapManager.mapType = MapType.FIELD;
    fights = true;
    facade.dispatch(Events.MAP_ENTERED);
  };

  it('the transition to a chapter shows a text, takes the hero out of the fight and starts a dialogue', () => {
    begin();
    expect(fights).toBe(false);
    stepFrames(2000);
    expect(asked).toEqual([]);
    stepFrames(1000);
    expect(asked).toEqual([LEAVE]);
    enterField();
    // Runs past the time limit for the hero's return, which must no longer apply on the field.
    stepFrames(TITLE_MS + 2500);
    expect(asked).toEqual([LEAVE, NOTE, 1]);
    expect(fights).toBe(false);
  });

  it('in the transition to a chapter, one tap shows the whole text, and the next tap continues', () => {
    begin();
    tap();
    stepFrames(9000);
    expect(asked).toEqual([]);
    tap();
    expect(asked).toEqual([LEAVE]);
  });

  it.each([
    ['there is no text', () => begin(33, '')],
    [
      'the text does not load',
      () => {
        text = undefined;
        begin();
      },
    ],
  ])('the transition to a chapter continues at once when %s', (_, start) => {
    start();
    expect(asked).toEqual([LEAVE]);
  });

  it('the transition to a chapter does not ask the server to end a fight if the hero is not in one', () => {
    MapManager.mapType = MapType.FIELD;
    begin(33, '');
    stepFrames(TITLE_MS + 100);
    expect(asked).toEqual([NOTE, 1]);
  });

  it('the transition to a chapter is cancelled if leaving the fight takes more than five seconds', () => {
    begin(33, '');
    stepFrames(5100);
    enterField();
    stepFrames(TITLE_MS + 100);
    expect([asked, fights]).toEqual([[LEAVE], true]);
  });
});
