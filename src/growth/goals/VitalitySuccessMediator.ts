import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { holdGainTips } from '#framework/tips/SystemTips';
import { getShuxingStr } from '#tables/role/getShuxingStr';
import { AchieveGoalsDB } from '#tables/task/AchieveGoalsDB';
import { Fights } from '#ui/instance/Fights';
import { showAniEffect } from '#world/render/showAniEffect';
import { heroFigure } from '#world/units/figures';
import type { ImageUnit } from '#world/units/ImageUnit';
import { AchieveGoalsModel } from './AchieveGoalsModel';
import { BEGINNER } from './RoadPage';
import { TrialFight } from './TrialFight';

const SECONDS = 10;
/** Scale of the hero, who has to fit below the sign on the gate. */
const FIGURE_SCALE = 0.82;
const REVEAL_AFTER_MS = 1100;
const REVEAL_MS = 1000;
/** Position of the light effect that celebrates the success, as shares of the screen's width and height */
const PLACE = { x: 0.49765625, y: 355.5 / 1136 } as const;

/** Result of a won trial, with the hero's values before and after it. */
export class VitalitySuccessMediator extends screen('vitalitysuccess', 'VitalitySuccess') {
  private seconds = 0;
  private effect = 0;
  private figure: ImageUnit | undefined;
  private readonly clip = { x: 0, y: 0, width: 0, height: 1 };

  override afterAllReady(): void {
    this.skin.m_btnOk.onClick(() => this.close());
  }

  override awake(): void {
    holdGainTips(this, true);
    this.fill();
    this.figure ??= heroFigure(Core.hero!);
    this.figure.scale = FIGURE_SCALE;
    this.figure.addToContainer(this.skin.m_hero.display);
    this.reveal();
    this.seconds = SECONDS;
    this.count();
  }

  override sleep(): void {
    holdGainTips(this, false);
    Global.clearCallLater(this.playEffect, this);
    Global.clearCallLater(this.unroll, this);
    Global.removeTweens(this);
    this.effect = showAniEffect(false, this.effect, '');
    this.figure?.recycle();
    this.figure = undefined;
    singleton(Fights).find(TrialFight)?.exit();
  }

  private fill(): void {
    const { mainGoals } = singleton(AchieveGoalsDB);
    const { breakLevel } = singleton(AchieveGoalsModel);
    const before = mainGoals[breakLevel - 1]?.children[0] ?? BEGINNER;
    const reached = mainGoals[breakLevel]?.children[0] ?? BEGINNER;
    const { m_content: skin } = this.skin;
    skin.m_txtBefore.text = `聚元之路\r[${before.name2}]`;
    skin.m_txtReached.text = `聚元之路\r[${reached.name2}]`;
    skin.m_txtShuxing1.text = getShuxingStr(gainsOf(before), undefined, '\r', true, ':');
    skin.m_txtShuxing2.text = getShuxingStr(gainsOf(reached), undefined, '\r', false, ':+');
  }

  /** Plays the effect of success first. Then shows the title, and unrolls the hero's old and new values. */
  private reveal(): void {
    const { m_title, m_content } = this.skin;
    m_title.visible = false;
    this.clip.width = m_content.width;
    this.shownHeight = 1;
    // Waits for the next frame, because the size of the screen is not known before.
    Global.callLater(this.playEffect, 0, this);
  }

  private playEffect(): void {
    const { width, height, m_effect } = this.skin;
    const pos = { x: PLACE.x * width, y: PLACE.y * height };
    const parent = m_effect.display;
    this.effect = showAniEffect(true, 0, 'tupochenggong', { parent, pos });
    Global.callLater(this.unroll, REVEAL_AFTER_MS, this);
  }

  private unroll(): void {
    // Removes the effect. On a slow connection it starts late, and would cover the title.
    this.effect = showAniEffect(false, this.effect, '');
    this.skin.m_title.visible = true;
    Global.getTween(this).to({ shownHeight: this.skin.m_content.height }, REVEAL_MS);
  }

  /** Visible height of the hero's values while they unroll. */
  get shownHeight(): number {
    return this.clip.height;
  }
  set shownHeight(height: number) {
    this.clip.height = height;
    this.skin.m_content.display.mask = this.clip;
  }

  override eachSecond(): void {
    this.seconds--;
    if (this.seconds <= 0) this.close();
    else this.count();
  }

  private count(): void {
    this.skin.m_txtTime.text = `${this.seconds}秒后退出副本`;
  }
}

const gainsOf = ({ hp, atk, def }: { hp: number; atk: number; def: number }) => ({ hp, atk, def });
