import type { Point } from '#engine/geometry';
import { Animation } from '../Animation';
import { FACE_POS, getMirrorFace, isMirrored } from '../FaceToUtils';
import { type ActionEntry, ActionInfo } from './ActionInfo';
import { FrameInfo } from './FrameInfo';
import { SubPackage } from './SubPackage';
import { UnitRes } from './UnitRes';

type ActionTable = Readonly<Record<string, ActionEntry>>;
/** Starting points of projectiles: for each action, one for each direction that has pictures */
type CastPoints = Readonly<Record<string, readonly (readonly [x: number, y: number])[]>>;
type Extras = readonly [headY?: number, hurtY?: number, castPoints?: CastPoints];
export type PstEntry =
  | readonly [pakType: number, actions: ActionTable, extras?: Extras]
  | readonly [actions: ActionTable, extras?: Extras];

/** The actions of a figure, and the positions of its head, chest and hand */
export class PstInfo {
  key = '';
  subPackage = new SubPackage(0);
  /** Actions by their number */
  frames: Record<number, ActionInfo> = {};
  /** Vertical offsets of head and chest from the feet, as negative pixels */
  headY: number | undefined;
  hurtY: number | undefined;
  /** Starting points of projectiles, by action and face */
  private readonly castPt = new Map<number, Readonly<Point>>();
  /** Pictures by folder. Several figures with different pictures may use the same actions. */
  private readonly _ress = new Map<string, UnitRes>();

  init(key: string, entry: PstEntry): void {
    const [pakType, actions, extras = []] = hasPakType(entry) ? entry : ([0, ...entry] as const);
    this.key = key;
    this.subPackage = new SubPackage(pakType);
    this.frames = parseFrameData(actions);
    this.subPackage.isMountInfo = !actions[Animation.STAND] && !actions[Animation.WALK];
    const [headY, hurtY, castPoints = {}] = extras;
    this.headY = headY;
    this.hurtY = hurtY;
    for (const [action, points] of Object.entries(castPoints)) {
      this.setCastPoints(Number(action), points);
    }
  }

  /** Returns the starting point of a projectile, relative to the feet. */
  getCastPt(action: number, face: number): Readonly<Point> | undefined {
    return this.castPt.get(SubPackage.getADKey(action, face));
  }

  /** Returns the pictures of a folder, and starts to load them. */
  getUnitRes(folder: string): UnitRes {
    let res = this._ress.get(folder);
    if (!res) {
      res = new UnitRes(folder, this.subPackage);
      this._ress.set(folder, res);
    }
    res.loadData();
    return res;
  }

  private setCastPoints(action: number, points: CastPoints[string]): void {
    for (let face = 0; face < FACE_POS.length; face++) {
      const point = points[getMirrorFace(face)];
      if (!point) continue;
      const [x, y] = point;
      this.castPt.set(SubPackage.getADKey(action, face), { x: isMirrored(face) ? -x : x, y });
    }
  }
}

const hasPakType = (entry: PstEntry): entry is Extract<PstEntry, readonly [number, ...any]> =>
  typeof entry[0] === 'number';

function parseFrameData(actions: ActionTable): Record<number, ActionInfo> {
  const infos: Record<number, ActionInfo> = {};
  for (const [key, entry] of Object.entries(actions)) {
    infos[Number(key)] = ActionInfo.fromData(entry, Number(key));
  }
  const fly = infos[Animation.FLY];
  if (fly?.frames.length === 4) {
    infos[Animation.FLY] = new ActionInfo(
      Animation.FLY,
      [...fly.frames, ...fly.frames],
      fly.isLoop,
    );
  }
  const model = infos[Animation.STAND] ?? infos[Animation.FLY];
  if (!infos[Animation.RIDE] && model) infos[Animation.RIDE] = copyAs(Animation.RIDE, model);
  return infos;
}

const copyAs = (key: number, { frames, isLoop }: ActionInfo): ActionInfo =>
  new ActionInfo(
    key,
    frames.map((frame) => Object.assign(new FrameInfo(), frame, { a: key })),
    isLoop,
  );
