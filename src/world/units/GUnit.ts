import { DisplayObject } from '#engine/display/DisplayObject';
import type { Point } from '#engine/geometry';
import { removeTweens } from '#engine/time/Tween';
import { Global } from '#framework/clock/Global';
import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { recyclable } from '#framework/core/recyclable';
import { singleton } from '#framework/core/singleton';
import { DepthSprite } from '#framework/layers/DepthSprite';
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
import { HpBar, type HpBarKind } from './head/HpBar';
import { NameplateVisibility, NameRank } from './head/NameplateVisibility';
import { UnitTitlePanel } from './head/UnitTitlePanel';
import { getmountCloth, getRolePst } from './looks';
import { RANK_COLOURS } from './rankColours';
import { mountParts, Unit } from './Unit';
import { UnitDefaultBody } from './UnitDefaultBody';
import { UnitSeparator } from './UnitSeparator';
import type { UnitSetting } from './UnitSetting';
import { type Side, UnitShadow } from './UnitShadow';
import { UnitState } from './UnitState';

/** Buffs of this condition end whatever the unit does. */
const STOPPED = 2;
const DEFAULT_SPEED = 256;
/** Players have so many attacks. */
const POSES = 3;
const DEFAULT_FLIGHT_MS = 600;
/** How much is seen of those who stand before the hero. */
const SEEN_THROUGH = 0.3;
const BOSS_SEEN_THROUGH = 0.6;
/**
 * So often somebody is drawn who has left, or whom nobody sees: what it does goes on as on a slow phone, and its pictures
 * stay in the cache.
 */
const ASLEEP_MS = 200;
/** In a crowd everybody moves with each second frame, unless frames are longer than this. Walking is smooth all the same. */
const IN_CROWD_MS = 25;
const figures: readonly number[] = [Domain.PLAYER, Domain.SPIRIT_PET, Domain.FABAO];
/** Half the width of a body, by its height. */
const HALF_BODY = 0.36;
const HEAD_Y = -110;
const HURT_Y = -70;
/** The hero's name stands out among those of pets. */
const PET_NAME_SCALE = 0.7;
/** Between the bar and the name above it. */
const NAME_GAP = 10;

/**
 * A unit of the game: the hero, another player, a monster, a follower. Around its body it has a halo at the feet and,
 * over the head, a bar of hit points and a plate with its name.
 */
export class GUnit extends Unit {
  type: number = Domain.PLAYER;
  /** The unit's own guid when it follows nobody. */
  ownerId = 0;
  /** Monsters have none, and are against everybody who has one. */
  team: number | undefined;
  camp = '';
  monsterCamp = '';
  gender = 0;
  job = '';
  /** Pixels in 800 milliseconds. */
  speed = DEFAULT_SPEED;
  /** The group of a monster, counted from 1. */
  monsterGroupId = 1;
  moving = false;
  flying = false;
  /** Where another player's unit was last told to walk. */
  walkTarget: Readonly<Point> | undefined;
  hp = 1;
  maxHp = 1;
  monsterCfg: MonsterCfg | undefined;
  playerInfo: PlayerDTO | undefined;
  /** Only the figure of a player who is no longer near. */
  hasLeft = false;
  mountRate = 0;
  /** The heights of head and chest, as negative pixels above the feet. */
  headY = HEAD_Y;
  hurtY = HURT_Y;

  /** Everything over the head. */
  readonly ui = new DepthSprite();
  /** What lies at the feet, under all units. */
  readonly halo = new DisplayObject();
  /** How far name and bar are from their place, with a body that leaps. */
  readonly lift = { x: 0, y: 0, alpha: 1 };
  readonly shadow = new UnitShadow();
  private hpbar: HpBar | undefined;
  private title2: UnitTitlePanel | undefined;
  private defaultBody: UnitDefaultBody | undefined;
  private readonly buffEffects = new BuffEffects(this);
  readonly gestures = new Gestures(this);
  private auraGuid = 0;
  private _name = '';
  /** Nobody would see it do anything in this frame. */
  isResting = false;
  private lastMoveTime = 0;
  /** In a crowd one half has its turn with this frame, the other with the next: no frame has to move them all. */
  private hasTurn = Math.random() < 0.5;

  override initialize(pst: string, setting: UnitSetting, hpBarKind: HpBarKind = ''): void {
    super.initialize(pst, setting);
    if (setting.hasShadow) this.halo.addChild(this.shadow);
    this.shadow.side = this.side;
    this.createHead(setting, hpBarKind);
    this.addedToScene();
  }

  private get side(): Side {
    if (this.guid === Core.hero?.id) return 'own';
    const { marksRivals, opponents } = MapManager.rules;
    return marksRivals && this.isRole && opponentsIn(opponents)(this) ? 'foe' : 'none';
  }

  private createHead(setting: UnitSetting, hpBarKind: HpBarKind): void {
    const { ui } = this;
    ui.depth = this.body.depth;
    if (setting.hasHpBar) {
      this.hpbar = new HpBar(hpBarKind);
      ui.addChild(this.hpbar.display);
    }
    this.title2 = recyclable(UnitTitlePanel);
    this.title2.scaleX = this.title2.scaleY = this.isPet ? PET_NAME_SCALE : 1;
    this.title2.rank = this.nameRank;
    ui.addChild(this.title2);
    this.refreshHeadUI();
  }

  // ---- place

  protected override checkPosition(): void {
    super.checkPosition();
    this.halo.x = this.body.x;
    this.halo.y = this.seenY;
    this.placeHead();
  }

  placeHead(): void {
    const { ui, lift } = this;
    ui.x = this.body.x + lift.x;
    ui.y = this.seenY + lift.y;
  }

  /** How much larger the unit is than drawn. */
  get scale(): number {
    return this.body.scaleX;
  }
  set scale(value: number) {
    this.body.scaleX = this.body.scaleY = value;
    this.refreshHeadUI();
  }

  protected override pstInfoChange(): void {
    super.pstInfoChange();
    this.headY = this.pstInfo?.headY ?? HEAD_Y;
    this.hurtY = this.pstInfo?.hurtY ?? HURT_Y;
    this.refreshHeadUI();
  }

  /** On the screen. */
  get bodyHeight(): number {
    return -this.headY * this.scale;
  }

  private refreshHeadUI(): void {
    const y = this.headY * this.scale;
    if (this.hpbar) this.hpbar.y = y;
    if (this.title2) this.title2.y = y - NAME_GAP;
  }

  // ---- name and hit points

  /** The upper edge of name and title, counted from the feet. */
  get nameTop(): number {
    return this.title2!.top - this.title2!.feet;
  }

  /** Monsters show no name, members of a camp that of the camp, too. */
  setName(name: string, colour?: number): void {
    this._name = name;
    if (this.type === Domain.MONSTER) return;
    const camp = this.type === Domain.PLAYER && $DD.TribeType[this.camp];
    this.title2?.setName(camp ? `[${camp.name}]${name}` : name, colour);
  }

  getName(): string {
    return this._name;
  }

  setTitle(id: number): void {
    this.title2?.setTitle(id);
  }

  /** The title that the hero wears until a server time; 0 takes it away. */
  setSpecialTitle(endTime: number): void {
    this.title2?.setSpecialTitle(endTime);
  }

  /** A boss that has been hidden stays so: its hit points stand at the top of the screen. */
  setTitleVisible(visible: boolean): void {
    if (visible && this.isBoss) return;
    if (this.hpbar) this.hpbar.visible = visible;
    this.title2?.setTextsVisible(visible);
  }

  updateHp(hp = 0, maxHp = 1): void {
    this.hp = Math.max(0, hp);
    this.maxHp = Math.max(1, maxHp);
    this.hpbar?.update(this.hp, this.maxHp);
  }

  // ---- look

  /** The halo that a unit may have. */
  setWing(effect: string): void {
    AniRender.recycleByGuid(this.auraGuid);
    const ani = AniRender.getAni(effect, { parent: this.halo, play: true, loop: -1 });
    this.auraGuid = ani?.guid ?? 0;
  }

  /** Each one that a hero has behind it widens the ring of light at its feet, and lights up its weapon. */
  showBreakthroughs(count: number): void {
    if (!this.isRole) return;
    const rank = Math.min(count, RANK_COLOURS.length);
    this.setWing(rank > 0 ? `rankring${rank}` : '');
    this.shineOnWeapon(rank);
  }

  /** All players of a gender move alike, whatever they wear. */
  changeCloth(id: string): void {
    this.pst = this.type === Domain.PLAYER ? getRolePst(this.gender) : id;
    this.setCloth(id);
  }

  changeMountCloth(mountId: number): void {
    this.mountRate = mountId;
    this.setMountCloth(getmountCloth(mountId));
  }

  isShowMountDisplay(visible: boolean): void {
    for (const kind of mountParts) {
      const part = this.resDict.get(kind);
      if (part) part.visible = visible;
    }
  }

  /** While it is far from its rider, one shall not see a rider who sits in the air. */
  fadeMount(alpha: number): void {
    for (const kind of mountParts) {
      const part = this.resDict.get(kind);
      if (part) part.alpha = alpha;
    }
  }

  /** Puts back what a jump has moved. */
  restorePosition(): void {
    for (const part of this.resDict.values()) {
      part.x = part.y = 0;
      part.alpha = 1;
    }
    this.lift.x = this.lift.y = 0;
    this.adjustDepth = 0;
  }

  setBodyVisible(visible = false): void {
    this.body.visible = this.halo.visible = visible;
  }

  // ---- effects

  /** The blow of a boss does more than to hit. */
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

  /** The place of the display counts from the head. */
  addToHeadBuff(display: DisplayObject): void {
    if (!Core.isActivity) return;
    display.y += this.headY * this.scale;
    this.ui.addChild(display);
  }

  addBuff(buff: BuffDTO): void {
    const cfg = $DD.Buff[buff.templateId];
    if (!cfg?.special) return;
    this.buffEffects.add(buff.id, cfg);
    if (cfg.condition === STOPPED) this.toStand();
  }

  removeBuff(buff: BuffDTO): void {
    this.buffEffects.remove(buff.id);
  }

  // ---- what the unit does

  /** The unit is at a point, in pixels, wherever it was going. */
  standAt({ x, y }: Readonly<Point>): void {
    this.stopTravel();
    this.walkTarget = undefined;
    this.x = x;
    this.y = y;
  }

  /** The unit is where it was going last, should it still be on its way. */
  arrive(): void {
    const destination = this.walkTarget ?? this.getCurrentAction()?.destination;
    if (destination) this.standAt({ ...destination });
  }

  /** Walks to a point in pixels. False when the unit does not: it is walking, or busy. */
  moveTo(x: number, y: number, type: typeof WalkAction = WalkAction): boolean {
    if (this.moving || (x <= 0 && y <= 0)) return false;
    return this.startUnitAction(recyclable(type).aim(x, y));
  }

  moveToCell(column: number, row: number, type?: typeof WalkAction): boolean {
    const { x, y } = grid2Map({ x: column, y: row });
    return this.moveTo(x, y, type);
  }

  /** Flies over cells, in so many milliseconds unless on its mount. */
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

  /** Whoever is stopped in the middle of an attack looks for something else to do. */
  toStand(): void {
    this.startUnitAction(undefined, Global.now, true);
    singleton(EntityController).getEntity(this.guid)?.attackEnded();
  }

  /** Strikes a pose, but nobody. */
  toAttack(): void {
    const pose = this.isRole ? Math.floor(POSES * Math.random()) : 0;
    const animation = Animation.ATTACK + pose;
    this.gestures.strike(animation);
    this.startUnitAction(recyclable(EmptyAttackAction).play(animation), Global.now, true);
  }

  /** Tells whether the unit has died only now. What falls where it lies shall be read. */
  dead(): boolean {
    this.gestures.standStill();
    singleton(NameplateVisibility).remove(this.title2!);
    // Nobody walks over the fallen hero, and the others stay where they are.
    if (this.guid !== Core.hero?.id) singleton(UnitSeparator).remove(this);
    return this.startUnitAction(recyclable(DeadAction), Global.now, true);
  }

  revival(): void {
    this.alpha = 1;
    this.state = UnitState.LIVE;
    singleton(NameplateVisibility).add(this.title2!);
    singleton(UnitSeparator).add(this);
    this.toStand();
  }

  /** Where a shot starts, seen from the feet. */
  getCastPoint(action = this.action, face = this.faceTo): Readonly<Point> | undefined {
    return this.pstInfo?.getCastPt(action, face);
  }

  // ---- what the unit is

  get isMonster(): boolean {
    return this.type === Domain.MONSTER && this.monsterCfg !== undefined;
  }

  get isBoss(): boolean {
    return this.isMonster && this.monsterCfg!.type === MonsterType.BOSS;
  }

  get isPet(): boolean {
    return this.type === Domain.PET;
  }

  private get nameRank(): number {
    if (this.guid === Core.hero?.id) return NameRank.HERO;
    if (this.isBoss) return NameRank.BOSS;
    if (this.isRole) return NameRank.PLAYER;
    return this.type === Domain.MONSTER ? NameRank.MONSTER : NameRank.FOLLOWER;
  }

  get isTeamRobot(): boolean {
    return this.type === Domain.TEAM_ROBOT;
  }

  /** Looks and fights like a player. */
  get isRole(): boolean {
    return this.type === Domain.PLAYER || this.type === Domain.ARENA_PLAYER || this.isTeamRobot;
  }

  // ---- life

  override addedToScene(): void {
    layerTree.getLayer(LayerId.HALOS)?.addChild(this.halo);
    layerTree.getLayer(LayerId.HEADS)?.addChild(this.ui);
    singleton(NameplateVisibility).add(this.title2!);
    singleton(UnitSeparator).add(this);
    super.addedToScene();
  }

  /** What floats at somebody's side takes no room. */
  get floats(): boolean {
    return this.type === Domain.SPIRIT_PET || this.type === Domain.FABAO;
  }

  /** The player is no longer near. The figure stands where it was, without a name. */
  leave(): void {
    this.hasLeft = true;
    this.toStand();
    this.buffEffects.clear();
    this.setTitle(0);
    singleton(NameplateVisibility).remove(this.title2!);
    singleton(UnitSeparator).remove(this);
    this.ui.removedFromParent();
    this.stopRender();
    timerUtil.add(ASLEEP_MS, this.$render, this);
  }

  override removedFromScene(): void {
    super.removedFromScene();
    if (this.hasLeft) timerUtil.remove(ASLEEP_MS, this.$render, this);
    singleton(NameplateVisibility).remove(this.title2!);
    singleton(UnitSeparator).remove(this);
    this.halo.removedFromParent();
    this.ui.removedFromParent();
  }

  protected override $render(): void {
    const { now } = Global;
    this.hasTurn = !this.hasTurn;
    this.isResting = this.mayRest(now - this.lastMoveTime);
    if (this.isResting) return;
    this.lastMoveTime = now;
    super.$render();
    const cloth = this.resDict.get('cloth');
    this.showDefaultBody(cloth !== undefined && cloth.texture === null);
    this.uModel.alpha = this.hidesHero() ? this.seenThrough : 1;
    if (this.state === UnitState.LIVE) this.gestures.move();
  }

  /** Whether nobody would see it keep still until the next frame. */
  private mayRest(ms: number): boolean {
    const isLate = this.hasTurn || ms >= IN_CROWD_MS;
    if (!isLate && singleton(UnitSeparator).isCrowded && this.isOrdinary) return true;
    return this.body.isFar && ms < ASLEEP_MS && this.isOnlySeen;
  }

  private get isOrdinary(): boolean {
    return !this.isBoss && this.guid !== Core.hero?.id;
  }

  /** This client answers for the blows of the hero's side, and for those at it: they have to come in time. */
  private get isOnlySeen(): boolean {
    return figures.includes(this.type) && this.ownerId !== Core.hero?.id;
  }

  private get seenThrough(): number {
    return this.isBoss ? BOSS_SEEN_THROUGH : SEEN_THROUGH;
  }

  /** Whether the unit stands so close before the hero that one would not see it. */
  private hidesHero(): boolean {
    const hero = Core.unitEntity?.unit;
    if (!hero || hero === this) return false;
    const rise = this.seenY - hero.y;
    if (rise <= 0) return false;
    const height = this.bodyHeight;
    return rise < height && Math.abs(this.body.x - hero.body.x) < HALF_BODY * height;
  }

  private showDefaultBody(isNeeded: boolean): void {
    if (isNeeded === (this.defaultBody !== undefined)) return;
    this.defaultBody?.recycle();
    this.defaultBody = undefined;
    // A name and a bar over nobody would puzzle the player.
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
    this.hpbar?.release();
    this.hpbar = undefined;
    this.title2?.recycle();
    this.title2 = undefined;
    for (const each of [this.halo, this.ui, this.body]) each.removeChildren();
    this.halo.visible = true;
    this.scale = 1;
    this.forgetIdentity();
  }

  private forgetIdentity(): void {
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
