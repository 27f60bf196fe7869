import { Shape } from '#engine/display/Shape';
import { RADIANS } from '#engine/geometry';
import type { Live } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { queueOverlay } from '#world/overlayQueue';
import { AniRender } from '#world/render/AniRender';
import { upperFeatures } from '#world/upperFeatures';

/** Maximum energy of the hero, which a joint skill needs. */
export const maxEnergyNumber = 100;
const FILL_MS = 500;
/** Scale of the button while it becomes available. */
const FLARE = 1.5;
const FLARE_MS = 600;
/**
 * An animation celebrates a new companion only if the hero has been without one for this many milliseconds. Otherwise
 * it would also run after each login, when the present companion arrives a little later than the hero.
 */
const COMPANION_DELAY_MS = 5000;
const CENTER = 55;
const RADIUS = 100;
const SPARK_RADIUS = 44;
/** Angle in degrees at which the ring begins. */
const TOP = -90;

/** Ring around the button of the joint skill, which fills with the hero's energy. */
export class HejiSkillBar {
  private readonly sector = new Shape();
  private value = maxEnergyNumber;
  private spark = 0;
  private full = 0;
  private aloneSince = Infinity;

  constructor(private readonly button: Live<'mainui', 'HejiBtn'>) {
    const { m_skillBar } = button;
    m_skillBar.display.addChild(this.sector);
    m_skillBar.display.mask = this.sector;
    m_skillBar.value = m_skillBar.max;
  }

  heroEnergrChanged(): void {
    const { hasPetFollow, hero } = Core;
    Global.removeTweens(this);
    this.showRing(hasPetFollow);
    if (!hasPetFollow) {
      this.value = maxEnergyNumber;
      this.removeEffects();
      return;
    }
    const energy = hero?.heroAttribute?.energy ?? 0;
    if (energy === 0 || Global.isBackgrounder()) this.maskShapeRect = energy;
    else Global.getTween(this).to({ maskShapeRect: energy }, FILL_MS);
  }

  /** Shows a full ring, whatever the hero's energy is. */
  showFull(): void {
    Global.removeTweens(this);
    this.showRing(true);
    this.maskShapeRect = maxEnergyNumber;
  }

  private showRing(show: boolean): void {
    const { m_skillBar, m_grayIcon } = this.button;
    m_skillBar.visible = show;
    m_grayIcon.visible = !show;
    this.welcomeCompanion(show);
  }

  /** Plays an animation on the button when the hero's first companion arrives, which makes joint skills possible. */
  private welcomeCompanion(isThere: boolean): void {
    const { aloneSince } = this;
    if (isThere) this.aloneSince = Infinity;
    else if (!upperFeatures.petVo?.templateId) this.aloneSince = Math.min(aloneSince, Global.now);
    if (isThere && Global.now - aloneSince > COMPANION_DELAY_MS) queueOverlay(() => this.flareUp());
  }

  private flareUp(): void {
    const { button } = this;
    const place = { parent: button.display, x: CENTER, y: CENTER };
    AniRender.getAni('notice', { ...place, scale: 1.6, loop: 1, play: true });
    Global.removeTweens(button);
    button.scale = FLARE;
    Global.getTween(button).to({ scale: 1 }, FLARE_MS);
  }

  /** Energy that the ring shows, from 0 to 100. */
  get maskShapeRect(): number {
    return this.value;
  }
  set maskShapeRect(value: number) {
    this.value = value;
    const angle = Math.trunc((value / maxEnergyNumber) * 360);
    // The ring always shows at least one degree, because a mask without an area cannot be drawn.
    const end = TOP + Math.max(angle, 1);
    this.sector.clear().fillSector(CENTER, CENTER, RADIUS, TOP, end, 0xffffff);
    if (angle === 360) this.showFullEffect();
    else this.showSpark(TOP + angle);
  }

  private showFullEffect(): void {
    AniRender.recycleByGuid(this.spark);
    if (!AniRender.getRunningAni(this.full)) this.full = this.play('heji_full');
  }

  private showSpark(angle: number): void {
    AniRender.recycleByGuid(this.full);
    if (!Core.hasPetFollow) return;
    if (!AniRender.getRunningAni(this.spark)) this.spark = this.play('heji_point');
    const display = AniRender.getRunningAni(this.spark)?.display;
    if (!display) return;
    display.x = CENTER + SPARK_RADIUS * Math.cos(angle * RADIANS);
    display.y = CENTER + SPARK_RADIUS * Math.sin(angle * RADIANS);
  }

  private play(effect: string): number {
    const parent = this.button.display;
    // Behind the title, which would be hard to read otherwise.
    const childIdx = parent.children.indexOf(this.button.getChild('title')!.display);
    const options = { parent, childIdx, x: CENTER, y: CENTER, play: true, loop: -1 };
    return AniRender.getAni(effect, options)?.guid ?? 0;
  }

  private removeEffects(): void {
    AniRender.recycleByGuid(this.spark);
    AniRender.recycleByGuid(this.full);
  }
}
