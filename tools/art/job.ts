import type { Canvas } from '@napi-rs/canvas';

/** One picture or sound file, its path counted from `resource/zhcn/`. */
export interface ArtFile {
  path: string;
  data: Uint8Array;
}

/** A row that the game's tables need beside the pictures: frames and timing, walk grids, head heights. */
export interface ArtRow {
  table: 'pst' | 'ani' | 'maps';
  id: string;
  row: unknown[];
}

/** Files that are painted together, and anew only when one of the sources or the definition changes. */
export interface ArtJob {
  name: string;
  /** The scripts that the painting is made of, as paths from `tools/art/`; all their local imports count too. */
  sources: readonly string[];
  /** What else decides the result, for instance the colours of one look. */
  definition?: unknown;
  /** The paths of all that it paints. They are known before it does. */
  files: readonly string[];
  /**
   * A small version of the pictures, for jobs whose scripts hold many others, too: when those change and this does
   * not, nothing is painted anew.
   */
  sketch?(): Promise<readonly Canvas[]> | readonly Canvas[];
  /** What the tables say of it. Nobody can play before they are written, so it has to be quick. */
  rows?(): Promise<ArtRow[]> | ArtRow[];
  paint(): Promise<ArtFile[]> | ArtFile[];
}

/** A picture to look at while drawing: `npm run art sheets` writes one for each. */
export interface ContactSheet {
  name: string;
  /** A PNG file. */
  paint(): Promise<Uint8Array> | Uint8Array;
}
