import type { Canvas } from '@napi-rs/canvas';

/** A picture or sound file, with its path below `resource/zhcn/`. */
export interface ArtFile {
  path: string;
  data: Uint8Array;
}

/** A table row that belongs to a picture: frames and timing, walkable cells, positions of heads. */
export interface ArtRow {
  table: 'pst' | 'ani' | 'maps';
  id: string;
  row: unknown[];
}

/** Files that are painted together, and again only when one of the sources or the definition has changed. */
export interface ArtJob {
  name: string;
  /** Scripts that paint the files, as paths from `tools/art/`. All their local imports count, too. */
  sources: readonly string[];
  /** Further parameters of the result, such as the colours of a look. */
  definition?: unknown;
  /** Paths of all files, which are known before they are painted. */
  files: readonly string[];
  /**
   * Returns a small version of the pictures. For jobs whose scripts contain many others, too: nothing is painted again
   * if the scripts change but this does not.
   */
  sketch?(): Promise<readonly Canvas[]> | readonly Canvas[];
  /** Returns the table rows. This must be fast, because the game cannot start before they are written. */
  rows?(): Promise<ArtRow[]> | ArtRow[];
  paint(): Promise<ArtFile[]> | ArtFile[];
}

/** An overview of pictures for the person who draws them. `npm run art sheets` writes all of them. */
export interface ContactSheet {
  name: string;
  /** Returns a PNG file. */
  paint(): Promise<Uint8Array> | Uint8Array;
}
