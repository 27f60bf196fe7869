import { Shape } from '#engine/display/Shape';
import type { GameEvent } from '#engine/EventDispatcher';
import { ticker } from '#engine/time/ticker';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { once, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { LayerId } from '#framework/layers/LayerId';
import { openPanel2 } from '#framework/modules/openPanel';
import { screen } from '#framework/modules/screen';
import { RequestLimit } from '#framework/net/RequestLimit';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { showClientTips } from '#framework/tips/SystemTips';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';
import { isViewCovered } from '#world/overlayQueue';
import { AniRender } from '#world/render/AniRender';
import { upperFeatures } from '#world/upperFeatures';
import { Badge } from '../badges/badges';
import { ModuleStateHelp } from '../unlocking/ModuleStateHelp';
import { HejiSkillBar, maxEnergyNumber } from './HejiSkillBar';
import { Hint } from './Hint';
import { Bar, IconBar } from './IconBar';
import { openScreen } from './openScreen';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.CENTER]: CenterMediator;
  }
}

const BUTTONS = { across: 5, dx: 104, dy: 0 };
const WOMAN = 1;
const QUIET = 0.65;
const FILL_SECONDS = 0.3;
/** Milliseconds after which a pet has followed the hero to another map */
const PET_ARRIVAL_MS = 1000;
const CAST_LIMIT_MS = 1000;
/** Milliseconds for which the opening scene waits for the player's tap. */
const TAP_TIMEOUT_MS = 10_000;

/**
 * Bar at the bottom of the main screen: experience, buttons of the hero's screens, and the button of the joint skill,
 * an attack of the hero together with its pet.
 */
export class CenterMediator extends screen('mainui', 'Center') {
  override neverRecycle = true;
  private bar!: IconBar<'CenterBtn'>;
  private ring!: HejiSkillBar;
  private skillHint!: Hint;
  private smeltingHint!: Hint;
  private isTimeToSmelt = false;
  private hintEffect = 0;
  /** Darkens the opening scene around the joint skill's button. */
  private readonly dusk = new Shape();

  override afterAllReady(): void {
    const { m_list, m_btn_clan, m_btn_skill, m_expBar, m_yijianronglian } = this.skin;
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('heji', m_btn_skill.m_skillBar);
    this.moduleHelp.vavezReg('m_pet', m_btn_clan);
    this.bar = new IconBar(this, Bar.BOTTOM, 'CenterBtn', m_list, BUTTONS);
    this.bar.pictureOf = ({ icon }) => (icon === 'm_hero' ? faceOfHero() : icon);
    this.bar.tapped = ({ row }) => openFeature(Number(row.panel));
    this.ring = new HejiSkillBar(m_btn_skill);
    this.registBadgeIcon(m_btn_clan, [Badge.PET], true, 0, 0);
    this.softenDots();
    m_expBar.max = 1;
    m_expBar.value = 0;
    m_btn_clan.onClick(() => openScreen(ScreenId.PET));
    m_btn_skill.onClick(this.castJointSkill, this);
    m_yijianronglian.onClick(this.openSmelting, this);
    this.makeHints();
  }

  /** Makes red dots that only announce possible upgrades smaller than the one on the bag. */
  private softenDots(): void {
    for (const dot of this.badgeList) {
      if (dot !== this.badgeDic.m_bag) dot.scaleX = dot.scaleY = QUIET;
    }
  }

  override awake(): void {
    this.showExperience();
    this.placeHints();
    if (Core.isPveScene) ticker.callAtFrameEnd(this.prepareOpeningScene, this);
    else this.showEnergy();
  }

  override sleep(): void {
    this.placeHints();
  }

  override onPanelSizeChanged(): void {
    this.placeHints();
  }

  @d_interest(Events.HERO_GENDER_CHANGED)
  protected showFace(): void {
    this.bar.showSigns();
  }

  // ---- experience

  /** Shows the experience. After a new level, the bar first fills up completely and then starts again. */
  @d_interest(Events.HERO_EXP_CHANGED)
  private showExperience(): void {
    const { m_expBar } = this.skin;
    const { maxExp, exp } = Core.hero!;
    if (maxExp > m_expBar.max) {
      m_expBar.tweenTo(m_expBar.max, FILL_SECONDS);
      Global.callLater(this.beginLevel, 1000 * FILL_SECONDS, this);
    } else {
      m_expBar.max = maxExp;
      m_expBar.tweenTo(exp, FILL_SECONDS);
    }
  }

  private beginLevel(): void {
    const { m_expBar } = this.skin;
    m_expBar.max = Core.hero!.maxExp;
    m_expBar.value = 0;
    this.showExperience();
  }

  // ---- hints beside the buttons

  private makeHints(): void {
    const { m_skillTip, m_yijianronglian, m_btn_skill, m_bg } = this.skin;
    const { m_txt_des, m_up, m_left, m_down } = m_skillTip.m_arrowCon;
    m_txt_des.text = '释放合击';
    for (const arrow of [m_up, m_left, m_down]) arrow.visible = false;
    const beside = (distance: number) => ({ x: m_btn_skill.x - distance, y: m_bg.y - 23 });
    this.skillHint = new Hint(
      this,
      m_skillTip,
      () => [beside(340), beside(310)],
      LayerId.OVER_PANELS,
    );
    const above = (distance: number) => ({ x: this.bagX(), y: m_bg.y - distance });
    this.smeltingHint = new Hint(
      this,
      m_yijianronglian,
      () => [above(18), above(10)],
      LayerId.TIPS,
    );
  }

  /** Returns the position of the speech bubble, centred above the bag's button. */
  private bagX(): number {
    const { m_list, m_yijianronglian } = this.skin;
    const bag = this.bar.find(ScreenId.BAG)?.button;
    return m_list.x + (bag ? bag.x + bag.width / 2 : 0) - m_yijianronglian.width / 2;
  }

  private placeHints(): void {
    this.skillHint.place();
    this.smeltingHint.place();
  }

  /**
   * Updates the hint to use the joint skill after a screen has closed. The result of a stage is ignored: the hero is
   * still on the stage's map then, and the hint would appear again.
   */
  @d_interest(Events.MODULE_CLOSED)
  protected screenClosed({ data }: GameEvent<number>): void {
    if (data !== ScreenId.CUSTOMS_RESULT) this.checkSkillHint();
  }

  /**
   * Shows the hint to use the joint skill in stages that are meant for trying it, while the hero has its companion and
   * no other screen covers the fight.
   */
  @d_interest(Events.MODULE_OPENED)
  private checkSkillHint(): void {
    const isMeant =
      MapManager.mapType === MapType.STAGE &&
      !isViewCovered() &&
      Core.hasPetFollow &&
      (upperFeatures.taskProxy?.nextGuanka?.ultHint ?? false);
    const show = isMeant && energy() === maxEnergyNumber;
    if (show === this.skillHint.isShown) return;
    this.skillHint.show(show);
    AniRender.recycleByGuid(this.hintEffect);
    if (!show) return;
    const parent = this.skin.m_btn_skill.display;
    const effect = AniRender.getAni('ulthint', { parent, x: 55, y: 55, play: true, loop: -1 });
    this.hintEffect = effect?.guid ?? 0;
  }

  /** Shows or hides the hint that the bag is nearly full. */
  showYijianRonglian(show: boolean): void {
    this.isTimeToSmelt = show;
    this.showSmeltingHint();
  }

  /** Shows the hint to smelt equipment when the bag is nearly full. It waits until smelting is unlocked. */
  @d_interest(Events.FUNCTION_OPEN_CHANGED, true)
  protected showSmeltingHint(): void {
    const isOpen = upperLayers.checkModuleOpenByPanelID(ScreenId.RECOVERY);
    const hasBag = this.bar.find(ScreenId.BAG) !== undefined;
    this.smeltingHint.show(this.isTimeToSmelt && isOpen && hasBag);
  }

  private openSmelting(): void {
    this.showYijianRonglian(false);
    openPanel2(ScreenId.BAG, 'openHuishou');
  }

  // ---- joint skill

  @d_interest(Events.HERO_ENERGY_CHANGED)
  private showEnergy(): void {
    this.ring.heroEnergrChanged();
    this.checkSkillHint();
  }

  /** Updates the ring a moment after the hero has changed the map, because its pet doesn't follow it into every fight. */
  @d_interest(Events.MAP_ENTERED)
  protected mapChanged(): void {
    this.checkSkillHint();
    Global.callLater(this.showEnergy, PET_ARRIVAL_MS, this);
  }

  private castJointSkill(): void {
    if ($DD.MapLine[Core.mapId]?.jointAttackBan) {
      showClientTips('该地图不能释放合击');
      return;
    }
    if (!RequestLimit.check('heji', CAST_LIMIT_MS)) return;
    if (Core.isPveScene) this.castInOpeningScene();
    else if (!Core.pet) showClientTips('还没有宠物，合击技能未激活');
    else if (Math.trunc(energy()) < maxEnergyNumber) showClientTips('怒气值不足');
    else {
      const { combinationSkill = [] } = upperFeatures.petVo?.cfg ?? {};
      const skill = combinationSkill[Math.floor(Math.random() * combinationSkill.length)];
      if (skill) Core.unitEntity?.useCombinationSkill(skill);
    }
  }

  // ---- joint skill at the end of the opening scene, which needs no energy

  private prepareOpeningScene(): void {
    const { display, m_btnList, width, height, scaleY } = this.skin;
    const notch = resizeMgr.offsetY / scaleY;
    this.dusk.clear().fillRectangle(0, -notch, width, height + notch, 0, 0.5);
    display.addChildAt(this.dusk, 0);
    m_btnList.visible = false;
    this.ring.showFull();
    Global.callLater(this.castInOpeningScene, TAP_TIMEOUT_MS, this);
    once(Events.PROLOGUE_FINISHED, this.leaveOpeningScene, this);
  }

  private castInOpeningScene(): void {
    Global.clearCallLater(this.castInOpeningScene, this);
    upperFeatures.prologue?.heji();
    this.ring.showFull();
    this.dusk.removedFromParent();
  }

  private leaveOpeningScene(): void {
    Global.clearCallLater(this.castInOpeningScene, this);
    this.dusk.removedFromParent();
    this.skin.m_btnList.visible = true;
    this.awake();
  }
}

const faceOfHero = (): string => (Core.hero?.gender === WOMAN ? 'm_heroine' : 'm_hero');

const energy = (): number => Core.hero!.heroAttribute?.energy ?? 0;

function openFeature(screen: number): void {
  const hasPet = Core.hasPetFollow || (upperFeatures.petVo?.templateId ?? 0) > 0;
  if (screen === ScreenId.PET && !hasPet) showClientTips('功能未开启');
  else toggle(screen);
}
