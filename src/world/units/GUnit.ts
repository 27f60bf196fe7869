import { DisplayObject } from '#engine/display/DisplayObject';
import type { Point } from '#engine/geometry';
import { removeTweens } from '#engine/time/Tween';
import { Global } from '#framework/clock/Global';
import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { recyclable } from '#framework/core/recyclable';
import { singleton } from '#framework/core/singleton';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import type { BuffDTO, PlayerDTO } from '#framework/net/messages.generated';
import { $DD } from '#tables/DD';
import { type MonsterCfg, MonsterType } from '#tables/map/MonsterCfg';
import { grid2Map } from '../map/cells';
import { MapManager } from '../map/MapManager';
import { Animation } from '../render/Animation';
import { AniRender } from '../render/AniRender';
import { DeadAction } from './actions/DeadAction';
import { EmptyAttackAction } from './actions/EmptyAttackAction';
import { FlyAction } from './actions/FlyAction';
import { WalkAction } from './actions/WalkAction';
import { opponentsIn } from './ai/opponents';
import { BuffEffects } from './BuffEffects';
import { EntityController } from './control/EntityController';
import { Domain } from './Domain';
import { Gestures } from './Gestures';
import type { HpBarKind } from './head/HpBar';
import { UnitHead } from './head/UnitHead';
import { getmountCloth, getRolePst } from './looks';
import { RANK_COLOURS } from './rankColours';
import { mountParts, Unit } from './Unit';
import { UnitDefaultBody } from './UnitDefaultBody';
import { UnitSeparator } from './UnitSeparator';
import type { UnitSetting } from './UnitSetting';
import { type Side, UnitShadow } from './UnitShadow';
import { UnitState } from './UnitState';

/** Value of a buff's `condition` if the buff interrupts what the unit is doing. */
const STOPPING_CONDITION = 2;
const DEFAULT_SPEED = 256;
/** Number of attack animations of a player. */
const PLAYER_ATTACKS = 3;
const DEFAULT_FLIGHT_MS = 600;
/** Opacity of units that cover the hero. */
const COVERING_ALPHA = 0.3;
const COVERING_BOSS_ALPHA = 0.6;
/**
 * Interval at which units are updated that have left or are off the screen. Their actions continue, and their pictures
 * stay in the cache.
 */
const IDLE_UPDATE_MS = 200;
/** In a crowd, units are updated in every second frame, unless the last update was longer ago than this. */
const CROWDED_UPDATE_MS = 25;
/** Types of units that may be updated less often, unless they belong to the hero. */
const decorativeTypes: readonly number[] = [Domain.PLAYER, Domain.SPIRIT_PET, Domain.FABAO];
/** Half the width of a body, as a share of its height. */
const HALF_WIDTH = 0.36;
const DEFAULT_HEAD_Y = -110;
const DEFAULT_HURT_Y = -70;

/** A unit on the map: the hero, another player, a monster or a follower, with the displays at its feet and above its head. */
export class GUnit extends Unit {
  type: number = Domain.PLAYER;
  /** The unit's own guid when it follows nobody. */
  ownerId = 0;
  /** Undefined for monsters, which are enemies of every team. */
  team: number | undefined;
  camp = '';
  monsterCamp = '';
  gender = 0;
  job = '';
  /** Pixels per 800 milliseconds. */
  speed = DEFAULT_SPEED;
  /** Number of the group to which a monster belongs, counted from 1. */
  monsterGroupId = 1;
  moving = false;
  flying = false;
  /** Last destination that the server sent for another player's unit, in pixels. */
  walkTarget: Readonly<Point> | undefined;
  hp = 1;
  maxHp = 1;
  monsterCfg: MonsterCfg | undefined;
  playerInfo: PlayerDTO | undefined;
  /** Whether this is the figure of a player who is no longer nearby. */
  hasLeft = false;
  mountRate = 0;
  /** Heights of head and chest, in negative pixels from the feet. */
  headY = DEFAULT_HEAD_Y;
  hurtY = DEFAULT_HURT_Y;

  /** Displays above the head. */
  readonly ui = new UnitHead();
  /** Displays at the feet, below all units. */
  readonly halo = new DisplayObject();
  readonly shadow = new UnitShadow();
  private defaultBody: UnitDefaultBody | undefined;
  private readonly buffEffects = new BuffEffects(this);
  readonly gestures = new Gestures(this);
  private auraGuid = 0;
  private _name = '';
  /** Whether the unit skips this frame to save time. */
  isResting = false;
  private lastUpdateTime = 0;
  /** Alternates with each frame. In a crowd, one half of the units is updated in this frame, the other half in the next. */
  private hasTurn = Math.random() < 0.5;

  override initialize(pst: string, setting: UnitSetting, hpBarKind: HpBarKind = ''): void {
    super.initialize(pst, setting);
    if (setting.hasShadow) this.halo.addChild(this.shadow);
    this.shadow.side = this.side;
    this.ui.initialize(this, hpBarKind);
    this.refreshHeadUI();
    this.addedToScene();
  }

  private get side(): Side {
    if (this.guid === Core.hero?.id) return 'own';
    const { marksRivals, opponents } = MapManager.rules;
    return marksRivals && this.isRole && opponentsIn(opponents)(this) ? 'foe' : 'none';
  }

  // ---- position

  protected override checkPosition(): void {
    super.checkPosition();
    this.gestures.place();
    this.placeHead();
  }

  placeHead(): void {
    this.ui.moveTo(this.seenX, this.seenY);
  }

  /** Size of the unit relative to its pictures. */
  get scale(): number {
    return this.body.scaleX;
  }
  set scale(value: number) {
    this.body.scaleX = this.body.scaleY = value;
    this.refreshHeadUI();
  }

  protected override pstInfoChange(): void {
    super.pstInfoChange();
    this.headY = this.pstInfo?.headY ?? DEFAULT_HEAD_Y;
    this.hurtY = this.pstInfo?.hurtY ?? DEFAULT_HURT_Y;
    this.refreshHeadUI();
  }

  /** Height of the body on the screen, in pixels */
  get bodyHeight(): number {
    return -this.headY * this.scale;
  }

  private refreshHeadUI(): void {
    this.ui.setHeadY(this.headY * this.scale);
  }

  // ---- name and hit points

  /**
   * Sets the name above the unit. The name of the unit's camp (guild) is shown in front of it. Monsters show no name.
   */
  setName(name: string, colour?: number): void {
    this._name = name;
    if (this.type === Domain.MONSTER) return;
    const camp = this.type === Domain.PLAYER && $DD.TribeType[this.camp];
    this.ui.setName(camp ? `[${camp.name}]${name}` : name, colour);
  }

  getName(): string {
    return this._name;
  }

  setTitle(id: number): void {
    this.ui.setTitle(id);
  }

  /** Shows the hero's timed title until a server time. 0 removes it. */
  setSpecialTitle(endTime: number): void {
    this.ui.setSpecialTitle(endTime);
  }

  /**
   * Shows or hides the name and the hit-point bar. Those of a boss stay hidden, because the top of the screen shows its
   * hit points.
   */
  setTitleVisible(visible: boolean): void {
    if (visible && this.isBoss) return;
    this.ui.setTitleVisible(visible);
  }

  updateHp(hp = 0, maxHp = 1): void {
    this.hp = Math.max(0, hp);
    this.maxHp = Math.max(1, maxHp);
    this.ui.updateHp(this.hp, this.maxHp);
  }

  // ---- appearance

  /** Plays an effect at the unit's feet, in place of the previous one. An empty key only ends the previous one. */
  setWing(effect: string): void {
    AniRender.recycleByGuid(this.auraGuid);
    const ani = AniRender.getAni(effect, { parent: this.halo, play: true, loop: -1 });
    this.auraGuid = ani?.guid ?? 0;
  }

  /** Shows a hero's number of breakthroughs as a ring of light at its feet and a glow on its weapon. */
  showBreakthroughs(count: number): void {
    if (!this.isRole) return;
    const rank = Math.min(count, RANK_COLOURS.length);
    this.setWing(rank > 0 ? `rankring${rank}` : '');
    this.shineOnWeapon(rank);
  }

  /** Changes the outfit. The animations of players depend only on their gender. */
  changeCloth(id: string): void {
    this.pst = this.type === Domain.PLAYER ? getRolePst(this.gender) : id;
    this.setCloth(id);
  }

  changeMountCloth(mountId: number): void {
    this.mountRate = mountId;
    this.setMountCloth(getmountCloth(mountId));
    const action = this.getCurrentAction();
    if (action instanceof FlyAction) action.mount();
  }

  /** Animation on the unit's mount: astride if the mount's animations include that, otherwise standing. */
  get ridingAnimation(): number {
    const mount = $DD.pst[getmountCloth(this.mountRate)];
    return mount?.frames[Animation.ASTRIDE] ? Animation.ASTRIDE : Animation.RIDE;
  }

  isShowMountDisplay(visible: boolean): void {
    for (const kind of mountParts) {
      const part = this.resDict.get(kind);
      if (part) part.visible = visible;
    }
  }

  /** Sets the opacity of the mount. Flights make it invisible while it isn't below its rider. */
  fadeMount(alpha: number): void {
    for (const kind of mountParts) {
      const part = this.resDict.get(kind);
      if (part) part.alpha = alpha;
    }
  }

  /** Puts the parts of the figure, such as body and mount, back in place after `mountJump` has moved them. */
  restorePosition(): void {
    for (const part of this.resDict.values()) {
      part.x = part.y = 0;
      part.alpha = 1;
    }
    this.ui.lift.x = this.ui.lift.y = 0;
    this.adjustDepth = 0;
  }

  setBodyVisible(visible = false): void {
    this.body.visible = this.halo.visible = visible;
  }

  // ---- effects

  /** Handles an event of the current animation. The attacks of bosses also raise dust. */
  override dispatchEvent(event: number, now: number): void {
    if (this.isBoss) this.gestures.hitGround();
    super.dispatchEvent(event, now);
  }

  addToHalo(display: DisplayObject): void {
    if (Core.isActivity) this.halo.addChild(display);
  }

  addToBodyBuff(display: DisplayObject): void {
    if (Core.isActivity) this.body.addChild(display);
  }

  /** Adds a display whose position is relative to the head. */
  addToHeadBuff(display: DisplayObject): void {
    if (!Core.isActivity) return;
    display.y += this.headY * this.scale;
    this.ui.addChild(display);
  }

  addBuff(buff: BuffDTO): void {
    const cfg = $DD.Buff[buff.templateId];
    if (!cfg?.special) return;
    this.buffEffects.add(buff.id, cfg);
    if (cfg.condition === STOPPING_CONDITION) this.toStand();
  }

  removeBuff(buff: BuffDTO): void {
    this.buffEffects.remove(buff.id);
  }

  // ---- actions

  /** Ends any walk or flight and puts the unit at a point, in pixels. */
  standAt({ x, y }: Readonly<Point>): void {
    this.stopTravel();
    this.walkTarget = undefined;
    this.x = x;
    this.y = y;
  }

  /** Puts a moving unit at its destination. */
  arrive(): void {
    const destination = this.walkTarget ?? this.getCurrentAction()?.destination;
    if (destination) this.standAt({ ...destination });
  }

  /** Starts to walk to a point in pixels. Returns false if the unit is already walking or busy. */
  moveTo(x: number, y: number, type: typeof WalkAction = WalkAction): boolean {
    if (this.moving || (x <= 0 && y <= 0)) return false;
    return this.startUnitAction(recyclable(type).aim(x, y));
  }

  moveToCell(column: number, row: number, type?: typeof WalkAction): boolean {
    const { x, y } = grid2Map({ x: column, y: row });
    return this.moveTo(x, y, type);
  }

  /** Flies along cells. `time` is the duration in milliseconds, which only applies without a mount. */
  flyTo(
    cells: readonly Readonly<Point>[],
    time: number,
    type: typeof FlyAction = FlyAction,
    withMount = false,
    withTakeOff = true,
  ): void {
    const points = cells.map((cell) => grid2Map({ ...cell }));
    const flight = recyclable(type).aim(points, time || DEFAULT_FLIGHT_MS);
    flight.hasZuoqi = withMount;
    flight.isFlyStart = withTakeOff;
    this.startUnitAction(flight);
  }

  /** Interrupts the current action. After an interrupted attack, the controller chooses the next action. */
  toStand(): void {
    this.startUnitAction(undefined, Global.now, true);
    singleton(EntityController).getEntity(this.guid)?.attackEnded();
  }

  /** Plays an attack animation without attacking. */
  toAttack(): void {
    const index = this.isRole ? Math.floor(PLAYER_ATTACKS * Math.random()) : 0;
    const animation = Animation.ATTACK + index;
    this.gestures.strike(animation);
    this.startUnitAction(recyclable(EmptyAttackAction).play(animation), Global.now, true);
  }

  /** Starts the unit's death. Returns false if it was dead already. */
  dead(): boolean {
    this.gestures.standStill();
    // The name of a dead unit must not hide those of the drops.
    this.ui.stopNameLayout();
    // A dead hero keeps its place among the fighters. Otherwise all others would move when it dies.
    if (this.guid !== Core.hero?.id) singleton(UnitSeparator).remove(this);
    return this.startUnitAction(recyclable(DeadAction), Global.now, true);
  }

  revival(): void {
    this.alpha = 1;
    this.state = UnitState.LIVE;
    this.ui.startNameLayout();
    singleton(UnitSeparator).add(this);
    this.toStand();
  }

  /** Returns the point where a shot starts, relative to the feet. */
  getCastPoint(action = this.action, face = this.faceTo): Readonly<Point> | undefined {
    return this.pstInfo?.getCastPt(action, face);
  }

  // ---- type of the unit

  get isMonster(): boolean {
    return this.type === Domain.MONSTER && this.monsterCfg !== undefined;
  }

  get isBoss(): boolean {
    return this.isMonster && this.monsterCfg!.type === MonsterType.BOSS;
  }

  get isPet(): boolean {
    return this.type === Domain.PET;
  }

  get isTeamRobot(): boolean {
    return this.type === Domain.TEAM_ROBOT;
  }

  /** Whether the unit looks and fights like a player. */
  get isRole(): boolean {
    return this.type === Domain.PLAYER || this.type === Domain.ARENA_PLAYER || this.isTeamRobot;
  }

  // ---- entering and leaving the map

  override addedToScene(): void {
    layerTree.getLayer(LayerId.HALOS)?.addChild(this.halo);
    this.ui.addToScene();
    singleton(UnitSeparator).add(this);
    super.addedToScene();
  }

  /** Whether the unit floats beside its owner and takes no space of its own. */
  get floats(): boolean {
    return this.type === Domain.SPIRIT_PET || this.type === Domain.FABAO;
  }

  /** Keeps the figure of a player who is no longer nearby in its place, without a name. */
  leave(): void {
    this.hasLeft = true;
    this.toStand();
    this.buffEffects.clear();
    this.setTitle(0);
    this.ui.removeFromScene();
    singleton(UnitSeparator).remove(this);
    this.stopRender();
    timerUtil.add(IDLE_UPDATE_MS, this.$render, this);
  }

  override removedFromScene(): void {
    super.removedFromScene();
    if (this.hasLeft) timerUtil.remove(IDLE_UPDATE_MS, this.$render, this);
    this.ui.removeFromScene();
    singleton(UnitSeparator).remove(this);
    this.halo.removedFromParent();
  }

  protected override $render(): void {
    const { now } = Global;
    this.hasTurn = !this.hasTurn;
    this.isResting = this.canRest(now - this.lastUpdateTime);
    if (this.isResting) return;
    this.lastUpdateTime = now;
    super.$render();
    const cloth = this.resDict.get('cloth');
    this.showDefaultBody(cloth !== undefined && cloth.texture === null);
    this.uModel.alpha = this.coversHero() ? this.coveringAlpha : 1;
    if (this.state === UnitState.LIVE) this.gestures.move();
  }

  /** Returns whether the unit can skip this frame unnoticed, when its last update was `ms` milliseconds ago. */
  private canRest(ms: number): boolean {
    const isLate = this.hasTurn || ms >= CROWDED_UPDATE_MS;
    if (!isLate && singleton(UnitSeparator).isCrowded && this.isOrdinary) return true;
    return this.body.isFar && ms < IDLE_UPDATE_MS && this.isDecorative;
  }

  private get isOrdinary(): boolean {
    return !this.isBoss && this.guid !== Core.hero?.id;
  }

  /**
   * Whether the unit may be updated late without affecting a fight. The hero's own units may not, because this client
   * times their attacks.
   */
  private get isDecorative(): boolean {
    return decorativeTypes.includes(this.type) && this.ownerId !== Core.hero?.id;
  }

  private get coveringAlpha(): number {
    return this.isBoss ? COVERING_BOSS_ALPHA : COVERING_ALPHA;
  }

  /** Returns whether the unit is so close in front of the hero that it covers it. */
  private coversHero(): boolean {
    const hero = Core.unitEntity?.unit;
    if (!hero || hero === this) return false;
    const rise = this.seenY - hero.y;
    if (rise <= 0) return false;
    const height = this.bodyHeight;
    return rise < height && Math.abs(this.body.x - hero.body.x) < HALF_WIDTH * height;
  }

  private showDefaultBody(isNeeded: boolean): void {
    if (isNeeded === (this.defaultBody !== undefined)) return;
    this.defaultBody?.recycle();
    this.defaultBody = undefined;
    // Hides the name and the hit-point bar until the body has loaded, or they would hang in the air.
    this.ui.visible = !isNeeded;
    if (!isNeeded) return;
    this.defaultBody = recyclable(UnitDefaultBody);
    this.defaultBody.show();
    this.halo.addChild(this.defaultBody);
  }

  override onRecycle(): void {
    removeTweens(this);
    super.onRecycle();
    this.setWing('');
    this.buffEffects.clear();
    this.showDefaultBody(false);
    this.gestures.stop();
    this.ui.clear();
    this.halo.removeChildren();
    this.body.removeChildren();
    this.halo.visible = true;
    this.scale = 1;
    this.resetIdentity();
  }

  private resetIdentity(): void {
    this.type = Domain.PLAYER;
    this.team = undefined;
    this.monsterCfg = undefined;
    this.playerInfo = undefined;
    this.hasLeft = false;
    this.walkTarget = undefined;
    this.monsterGroupId = 1;
    this.mountRate = 0;
    this.speed = DEFAULT_SPEED;
    this.moving = false;
    this.flying = false;
    this.isResting = false;
  }
}
