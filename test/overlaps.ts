/*
 * Finds layout faults between screens that are open together. `findOverlaps` resizes the shared
 * stage, turns buttons, texts, small pictures and bar icons of the shown screens into rectangles,
 * and compares those of different screens. It adds the faults that `tapFaults` reports for the
 * visible parts, and then gives the stage its former height back, so that calls for several
 * heights can follow one another.
 */
import type { DisplayObject } from '#engine/display/DisplayObject';
import { Button } from '#engine/ui/Button';
import { Loader } from '#engine/ui/Loader';
import type { UIComponent } from '#engine/ui/UIComponent';
import type { UIObject } from '#engine/ui/UIObject';
import { UITextField } from '#engine/ui/UITextField';
import { facade } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { isShown } from '#framework/modules/isShown';
import type { Mediator } from '#framework/modules/Mediator';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { GongNengDB } from '#tables/screens/GongNengDB';
import { Bar } from '#ui/main/IconBar';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { partsOf } from './partsOf';
import { tapFaults } from './walk/tapFaults';

/** Pixels by which texts may overlap, because letters have some space around them. */
const TOLERANCE = 5;
/**
 * Height at which a picture stops counting as a sign: one of 99 is compared, one of 100 is not.
 */
const LARGEST_SIGN = 100;

interface Piece {
  screen: string;
  name: string;
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/**
 * Returns overlapping buttons and texts of different screens that are visible together, and parts whose taps another
 * screen receives, on a stage of the given height.
 */
export function findOverlaps(height: number): string[] {
  const { stage } = resizeMgr;
  const { width, height: before } = stage;
  stage.setWindowSize(width, height);
  const screens = shownScreens();
  const pieces = screens.flatMap(piecesOf);
  // Each piece is compared only with those after it, so a pair is reported once.
  const overlaps = pieces.flatMap((one, index) =>
    pieces
      .slice(index + 1)
      .filter((other) => one.screen !== other.screen && overlap(one, other))
      .map((other) => `${nameOf(other)} lies on ${nameOf(one)}`),
  );
  // This has to happen before the stage gets its old height back, because the positions depend on
  // the size.
  const lostTaps = screens.flatMap(([screen, skin]) =>
    [...partsOf(skin)].flatMap((seen) =>
      tapFaults(seen, skin, stage, stage).map((fault) => `${screen} ${seen.path}: ${fault}`),
    ),
  );
  stage.setWindowSize(width, before);
  return [...overlaps, ...lostTaps].map((fault) => `${fault} (at ${height})`);
}

type NamedSkin = [name: string, skin: UIComponent];

function shownScreens(): NamedSkin[] {
  return Object.entries(ScreenId).flatMap(([name, id]): NamedSkin[] => {
    const { view, skin } = facade.getMediatorSync<Mediator>(id) ?? {};
    return isShown(id) && view?.isShown ? [[name, skin!]] : [];
  });
}

function piecesOf([screen, skin]: NamedSkin): Piece[] {
  const parts = [...partsOf(skin)].map(({ part }) => part).filter(isPiece);
  const pieces = parts.map((part) => {
    const name = part instanceof UITextField ? `"${part.text}"` : part.name;
    return { screen, name, ...areaOf(part) };
  });
  return [...pieces, ...iconsOf(screen)];
}

/** Returns the visible icons of a screen's bars. They are not among the parts of its layout. */
function* iconsOf(screen: string): Generator<Piece> {
  // Without an entry for the screen, no button is found below and nothing is yielded.
  const help = ModuleStateHelp.helps.get(ScreenId[screen as keyof typeof ScreenId]);
  const rows = Object.values(Bar).flatMap((bar) => singleton(GongNengDB).getIconGroupByType(bar));
  for (const { icon } of rows) {
    const button = help?.getModuleStateVO(icon)?.view;
    if (button && isVisible(button.display)) yield { screen, name: icon, ...areaOf(button) };
  }
}

/**
 * An icon inside a hidden container still has its own `visible` set, so all its ancestors are
 * asked too.
 */
const isVisible = ({ visible, parent }: DisplayObject): boolean =>
  visible && (!parent || isVisible(parent));

function isPiece(part: UIObject): boolean {
  if (part instanceof UITextField) return part.text !== '';
  if (part instanceof Button) return part.children.length > 0;
  // Larger pictures are backgrounds, which other parts may cover.
  return part instanceof Loader && part.url !== '' && part.height < LARGEST_SIGN;
}

/**
 * Both corners are converted to global coordinates, because pieces of different screens have
 * different parents and could not be compared otherwise.
 */
function areaOf({ display, width, height }: UIObject) {
  const from = display.localToGlobal(0, 0);
  const to = display.localToGlobal(width, height);
  return { left: from.x, top: from.y, right: to.x, bottom: to.y };
}

/**
 * The shared width and the shared height must both exceed the tolerance. Spans of 0 to 100 and 95
 * to 200 share 5 and are accepted; starting at 94, they share 6 and count. Pieces that lie apart
 * give a negative number.
 */
const overlap = (one: Piece, other: Piece): boolean =>
  Math.min(one.right, other.right) - Math.max(one.left, other.left) > TOLERANCE &&
  Math.min(one.bottom, other.bottom) - Math.max(one.top, other.top) > TOLERANCE;

const nameOf = ({ screen, name }: Piece): string => `${screen} ${name}`;
