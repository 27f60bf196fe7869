import { DisplayObject } from '#engine/display/DisplayObject';
import type { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';
import { ui } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync, mediatorCall, mediatorExec, off, once } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { $saveSet } from '#framework/core/savedSettings';
import { continueWithoutScreen } from '#framework/modules/continueWithoutScreen';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { appendPNG, ResPrefix } from '#framework/util/resourceNames';
import type { CustomsCfg } from '#tables/dungeon/CustomsCfg';
import { getResUrl } from '#tables/getResUrl';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';
import { LAST_CHAPTER } from '#world/map/unseenChapter';
import { coveringScenes } from '#world/overlayQueue';
import { Handwriting } from './Handwriting';

const TOP = 300;
const READ_MS = 2000;
/** Milliseconds until the text closes after a tap. The player can tap again to close it earlier. */
const READING_MS = 10_000;
const LONGEST_WAY_MS = 5000;
const FADE_MS = 1000;
/** Milliseconds to wait for the dialogue, which is requested together with the title. */
const DIALOGUE_TIMEOUT_MS = 5000;

const FIRST_STAGE = 1;

/**
 * Transition between two chapters: a text writes itself on a dark landscape and the title appears, while the hero
 * returns to its field. The chapter then starts with a dialogue, and the hero goes on fighting.
 */
export class ChapterTransition {
  private readonly scene = new DisplayObject();
  private readonly page = ui.create('mainui', 'storyPage');
  private readonly text = new Handwriting();
  private readonly card = ui.create('mainui', 'chapterTransition');
  private textUrl = '';
  private stage!: CustomsCfg;

  constructor() {
    this.scene.addChild(this.page.display);
  }

  get isTelling(): boolean {
    return this.scene.stage !== null;
  }

  /** Shows the transition for the first stage of a chapter. */
  showChapter(stage: CustomsCfg): void {
    this.hide();
    this.stage = stage;
    stopHero();
    resizeMgr.stage.addChild(this.scene);
    coveringScenes.add(this.scene);
    resizeMgr.add(this.fit, this);
    this.page.m_place.url = pictureOf(`place${stage.playId}.jpg`);
    if (stage.playUrl) this.loadText(pictureOf(stage.playUrl));
    else this.endText();
  }

  hide(): void {
    off(Events.MAP_ENTERED, this.showTitle, this);
    resizeMgr.remove(this.fit, this);
    Global.clearCallLater(this.hide, this);
    this.clearText();
    this.clearTitle();
    this.page.m_place.url = '';
    this.scene.removedFromParent();
    coveringScenes.delete(this.scene);
  }

  /** Fits the page to the screen, including the phone's notch. */
  private fit(): void {
    const { width, height } = resizeMgr.stage;
    this.page.setSize(width, height);
    this.text.x = (width - this.text.width) / 2;
    this.card.x = (width - this.card.width) / 2;
  }

  // ---- text before the new chapter

  private loadText(url: string): void {
    this.textUrl = url;
    resources.getResByUrl(url, this.writeText, this);
  }

  private writeText(picture: Texture | undefined, url: string): void {
    if (url !== this.textUrl) return;
    if (!picture) {
      this.endText();
      return;
    }
    this.text.y = TOP;
    this.scene.addChild(this.text);
    this.text.write(picture, () => Global.callLater(this.endText, READ_MS, this));
    this.fit();
    this.scene.on('tap', this.tapped, this);
  }

  private tapped(): void {
    if (!this.text.isWriting) {
      this.endText();
      return;
    }
    this.text.finish();
    Global.callLater(this.endText, READING_MS, this);
  }

  private endText(): void {
    this.clearText();
    // If the hero is on a field already, as after a reconnect, there is no fight to leave.
    if (this.stage.id === FIRST_STAGE || MapManager.mapType === MapType.FIELD) {
      this.showTitle();
      return;
    }
    once(Events.MAP_ENTERED, this.showTitle, this);
    Global.callLater(this.hide, LONGEST_WAY_MS, this);
    getProxySync(ServiceId.TASK)?.guanqiaOut_C2S();
  }

  private clearText(): void {
    Global.clearCallLater(this.endText, this);
    this.scene.off('tap', this.tapped, this);
    this.text.clear();
    this.text.removedFromParent();
    if (this.textUrl) resources.destroyRes(this.textUrl);
    this.textUrl = '';
  }

  // ---- title of the new chapter

  private showTitle(): void {
    const { card, stage } = this;
    Global.clearCallLater(this.hide, this);
    // Stops the hero again, who has started to fight on the new map.
    stopHero();
    // Loads the dialogue during the title, so that it follows at once.
    mediatorCall(ScreenId.DIALOGUE, () => {});
    card.m_title.url = pictureOf(`title${stage.playId}`);
    card.m_chapter.url = pictureOf(`chapter${stage.playId}`);
    card.m_bg.url = pictureOf('bg');
    card.y = TOP;
    card.alpha = 0;
    this.scene.addChild(card.display);
    this.fit();
    Global.getTween(card)
      .to({ alpha: 1 }, FADE_MS)
      .wait(FADE_MS)
      .to({ alpha: 0 }, FADE_MS)
      .call(this.startDialogue, this);
  }

  private clearTitle(): void {
    const { card } = this;
    Global.removeTweens(card);
    card.display.removedFromParent();
    for (const picture of [card.m_title, card.m_chapter, card.m_bg]) picture.url = '';
  }

  private startDialogue(): void {
    const { conversationId, playId } = this.stage;
    this.hide();
    $saveSet(LAST_CHAPTER, String(playId));
    mediatorExec(ScreenId.DIALOGUE, false, 'startDialogue', true, conversationId, true);
    continueWithoutScreen(ScreenId.DIALOGUE, letHeroFight, DIALOGUE_TIMEOUT_MS);
  }
}

function stopHero(): void {
  Core.unitEntity?.changeAITick(false);
}

function letHeroFight(): void {
  Core.unitEntity?.changeAITick(true);
}

const pictureOf = (name: string): string =>
  getResUrl(`${ResPrefix.P}chaptertransition/${appendPNG(name)}`);
