import { DisplayObject } from '#engine/display/DisplayObject';
import type { Texture } from '#engine/display/Texture';
import type { Point } from '#engine/geometry';
import { Global } from '#framework/clock/Global';
import { tickMgr } from '#framework/clock/tickMgr';
import { Core } from '#framework/core/Core';
import { recyclable } from '#framework/core/recyclable';
import { DepthSprite } from '#framework/layers/DepthSprite';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { ResPrefix } from '#framework/util/resourceNames';
import { $DD } from '#tables/DD';
import { Animation } from '../render/Animation';
import type { ActionInfo } from '../render/frames/ActionInfo';
import type { PstInfo } from '../render/frames/PstInfo';
import { ResBitmap } from '../render/ResBitmap';
import { type RenderedUnit, UnitRender } from '../render/UnitRender';
import { StandByAction } from './actions/StandByAction';
import type { UnitAction } from './actions/UnitAction';
import { MountFront } from './MountFront';
import type { UnitSetting } from './UnitSetting';
import { UnitState } from './UnitState';
import { WeaponShine } from './WeaponShine';

/**
 * Parts of a figure: the mount, the body, the weapon, the light on the weapon, and the part of the mount in front of
 * the rider
 */
export type PartKind = 'flysword' | 'cloth' | 'weapon' | 'shine' | 'flyfront';
export const mountParts: readonly PartKind[] = ['flysword', 'flyfront'];

const partClasses: Partial<Record<PartKind, new () => ResBitmap>> = {
  shine: WeaponShine,
  flyfront: MountFront,
};

/** The figure of a unit on the map: its parts, position and actions. Knows no rules of the game. */
export class Unit implements RenderedUnit {
  guid = 0;
  state: number = UnitState.BUILT;
  unitSetting!: UnitSetting;
  /** Animations of the figure */
  pstInfo: PstInfo | undefined;
  /** Display object on the map that contains the figure */
  readonly body = new DepthSprite();
  /** Contains the parts of the figure, and mirrors them together */
  readonly uModel = new DisplayObject();
  readonly resDict = new Map<PartKind, ResBitmap>();
  uRender: UnitRender | undefined;

  /** Parts of the figure from the back to the front */
  protected readonly partList: readonly PartKind[] = [
    'flysword',
    'cloth',
    'weapon',
    'shine',
    'flyfront',
  ];
  protected currentAction: UnitAction | undefined;
  private nextAction: UnitAction | undefined;
  private aStandBy!: StandByAction;
  /** Number of the current animation */
  protected action: number = Animation.STAND;
  private readonly looks: Partial<Record<PartKind, string>> = {};
  private place = { x: 0, y: 0, z: 0 };
  private shine = 0;
  private bandDepth = 0;
  private _adjustDepth = 0;
  private _offsetX = 0;
  private _offsetY = 0;

  declare recycle: () => void;

  /** Prepares a unit that has been taken from the pool. */
  initialize(pst: string, setting: UnitSetting): void {
    this.state = UnitState.BUILT;
    this.unitSetting = setting;
    this.bandDepth = setting.getDepth();
    this.aStandBy = recyclable(StandByAction);
    this.uRender = recyclable(UnitRender);
    this.uRender.initialize(this, this.uModel);
    this.body.addChild(this.uModel);
    this.checkPosition();
    this.pst = pst;
  }

  // ---- appearance

  /** Changes the animations of the figure. A key that the table lacks changes nothing. */
  set pst(key: string) {
    const info = $DD.pst[key];
    if (!info || info === this.pstInfo) return;
    this.pstInfo = info;
    this.pstInfoChange();
  }

  protected pstInfoChange(): void {
    if (!this.uRender) return;
    this.uRender.actionInfo = this.pstInfo?.frames[this.action];
    this.uRender.resetTime(Global.now);
  }

  setCloth(id: string, pst = $DD.pst[id]): void {
    this.setLook('cloth', ResPrefix.Cloth, id, pst);
  }

  /** Changes the weapon, which uses the animations of the body. */
  setWeapon(id: string): void {
    this.setLook('weapon', ResPrefix.Weapon, id, this.pstInfo);
    this.shineOnWeapon(this.shine);
  }

  /** Sets the rank of the light on the weapon, from 1 to 6; 0 for none. */
  protected shineOnWeapon(rank: number): void {
    this.shine = rank;
    const id = rank > 0 ? (this.looks.weapon ?? '') : '';
    this.setLook('shine', ResPrefix.Weapon, id, this.pstInfo);
    const part = this.resDict.get('shine');
    if (part instanceof WeaponShine) part.rank = rank;
  }

  setMountCloth(id: string): void {
    for (const kind of mountParts) this.setLook(kind, ResPrefix.Cloth, id, $DD.pst[id]);
  }

  /** Changes the pictures of a part. An empty id removes the part. */
  private setLook(kind: PartKind, prefix: string, id: string, pst: PstInfo | undefined): void {
    if (id === (this.looks[kind] ?? '')) return;
    this.looks[kind] = id;
    const folder = prefix + id;
    if (kind === 'cloth' && this.guid === Core.hero?.id) Core.mainRoleUseRes = folder;
    if (id) this.partOf(kind).take(pst?.getUnitRes(folder));
    else this.dropPart(kind);
    this.arrangeParts();
  }

  private partOf(kind: PartKind): ResBitmap {
    const part = this.resDict.get(kind) ?? recyclable(partClasses[kind] ?? ResBitmap);
    this.resDict.set(kind, part);
    return part;
  }

  private dropPart(kind: PartKind): void {
    this.resDict.get(kind)?.recycle();
    this.resDict.delete(kind);
  }

  private arrangeParts(): void {
    this.uModel.removeChildren();
    for (const kind of this.partList) {
      const part = this.resDict.get(kind);
      if (part?.res) this.uModel.addChild(part);
    }
  }

  /** Returns the current picture of the body. */
  getBodyTexture(): Texture | null {
    return this.resDict.get('cloth')?.texture ?? null;
  }

  // ---- position

  get x(): number {
    return this.place.x;
  }
  set x(value: number) {
    const x = Math.trunc(value);
    if (x === this.place.x) return;
    this.place.x = x;
    this.checkPosition();
  }

  get y(): number {
    return this.place.y;
  }
  set y(value: number) {
    const y = Math.trunc(value);
    if (y === this.place.y) return;
    this.place.y = y;
    layerTree.invalidateSort();
    this.checkPosition();
  }

  /** Height above the ground, as negative pixels */
  get z(): number {
    return this.place.z;
  }
  set z(value: number) {
    const z = Math.trunc(value);
    if (z === this.place.z) return;
    this.place.z = z;
    this.checkPosition();
  }

  /** Pixels by which the unit is drawn to the right of its position, so that others don't cover it */
  get offsetX(): number {
    return this._offsetX;
  }

  /** Pixels by which the unit is drawn below its position */
  get offsetY(): number {
    return this._offsetY;
  }

  setOffset(offsetX: number, offsetY: number): void {
    const isLower = Math.round(offsetY) !== Math.round(this._offsetY);
    const isSeen = isLower || Math.round(offsetX) !== Math.round(this._offsetX);
    this._offsetX = offsetX;
    this._offsetY = offsetY;
    if (isLower) layerTree.invalidateSort();
    if (isSeen) this.checkPosition();
  }

  /** Position at which the unit is drawn */
  get seenAt(): Point {
    return { x: this.seenX, y: this.seenY };
  }

  get seenX(): number {
    return this.place.x + Math.round(this._offsetX);
  }

  get seenY(): number {
    return this.place.y + Math.round(this._offsetY);
  }

  /** Number that is added to the depth of the unit, to bring it in front of others */
  get adjustDepth(): number {
    return this._adjustDepth;
  }
  set adjustDepth(value: number) {
    this._adjustDepth = value;
    layerTree.invalidateSort();
    this.checkPosition();
  }

  get alpha(): number {
    return this.body.alpha;
  }
  set alpha(value: number) {
    this.body.alpha = value;
  }

  get faceTo(): number {
    return this.uRender?.faceTo ?? 0;
  }
  set faceTo(value: number) {
    if (this.uRender) this.uRender.faceTo = Math.trunc(value);
  }

  protected checkPosition(): void {
    const { body, place, seenY } = this;
    body.x = this.seenX;
    body.y = seenY + place.z;
    body.depth = this.bandDepth + seenY + this._adjustDepth;
  }

  // ---- actions

  /**
   * Starts an action, or standing by default. It starts at once if the current action has ended or can be stopped, or
   * with `force`; otherwise after it. Returns whether it has started.
   */
  startUnitAction(action: UnitAction = this.aStandBy, now = Global.now, force = false): boolean {
    const { currentAction: current } = this;
    if (this.state !== UnitState.LIVE) {
      this.release(action);
      return false;
    }
    if (action === current) return true;
    if (current && !current.isEnd) {
      if (!force && !current.canStop) {
        this.queue(action);
        return false;
      }
      current.terminate(this);
    }
    this.release(current);
    this.currentAction = action;
    action.start(this, now);
    action.playAction(this, now);
    return true;
  }

  getCurrentAction(): UnitAction | undefined {
    return this.currentAction;
  }

  /** Whether the current action, such as a cast, has to end before another one can start */
  get isBusy(): boolean {
    return this.currentAction?.canStop === false;
  }

  stopCurrentAction(): void {
    this.release(this.currentAction);
    this.currentAction = undefined;
  }

  /** Ends a walk or flight, including one that has not started yet. */
  protected stopTravel(): void {
    if (this.currentAction?.destination) this.stopCurrentAction();
    if (!this.nextAction?.destination) return;
    this.release(this.nextAction);
    this.nextAction = undefined;
  }

  /** Changes the animation. With `frame`, it starts at that frame. */
  doAction(now: number, action: number, frame?: number): void {
    const { uRender } = this;
    if (action !== this.action) {
      this.action = action;
      if (uRender) uRender.actionInfo = this.pstInfo?.frames[action];
      this.resetRenderTime(now);
    }
    if (uRender && frame !== undefined) uRender.idx = frame;
  }

  resetRenderTime(now: number): void {
    this.uRender?.resetTime(now);
  }

  /** Returns the frames of the current animation, or by default those of standing. */
  getActionInfo(): ActionInfo | undefined {
    const frames = this.pstInfo?.frames;
    return frames?.[this.action] ?? frames?.[Animation.STAND];
  }

  playComplete(now: number): void {
    const { currentAction: current } = this;
    current?.playComplete(this, now);
    if (current && !current.isEnd) current.playAction(this, now);
    else this.startNextAction(now);
  }

  onRenderFrame(now: number): void {
    if (!this.currentAction || this.currentAction.isEnd) this.startNextAction(now);
  }

  dispatchEvent(event: number, now: number): void {
    this.currentAction?.dispatchEvent(this, event, now);
  }

  private startNextAction(now: number): void {
    const next = this.nextAction;
    this.nextAction = undefined;
    this.startUnitAction(next, now);
  }

  private queue(action: UnitAction): void {
    this.release(this.nextAction);
    this.nextAction = action;
  }

  /** Recycles an action, but not the unit's own stand-by action. */
  private release(action: UnitAction | undefined): void {
    if (action !== this.aStandBy) action?.recycle();
  }

  // ---- entering and leaving the map

  addedToScene(): void {
    layerTree.getLayer(LayerId.UNITS)?.addChild(this.body);
    this.startRender();
  }

  removedFromScene(): void {
    this.body.removedFromParent();
    this.stopRender();
    this.state = UnitState.OFF_SCENE;
  }

  startRender(): void {
    tickMgr.add(this.$render, this);
    this.state = UnitState.LIVE;
    this.startUnitAction();
  }

  stopRender(): void {
    tickMgr.remove(this.$render, this);
  }

  protected $render(): void {
    const { now } = Global;
    this.currentAction?.doData(this, now);
    this.uRender?.doData(now);
    this.uRender?.render(now);
  }

  onRecycle(): void {
    this.removedFromScene();
    this.stopCurrentAction();
    this.release(this.nextAction);
    this.nextAction = undefined;
    this.aStandBy.recycle();
    this.uRender?.recycle();
    this.uRender = undefined;
    for (const kind of [...this.resDict.keys()]) this.dropPart(kind);
    for (const kind of this.partList) this.looks[kind] = '';
    this.shine = 0;
    this.pstInfo = undefined;
    this.action = Animation.STAND;
    this.place = { x: 0, y: 0, z: 0 };
    this._adjustDepth = this._offsetX = this._offsetY = 0;
    this.body.alpha = 1;
    this.body.visible = true;
    this.guid = 0;
    this.state = UnitState.POOLED;
  }
}
