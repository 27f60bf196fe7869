import type { Canvas } from '@napi-rs/canvas';

/** A picture or sound file, with its path below `resource/zhcn/`. */
export interface ArtFile {
  path: string;
  data: Uint8Array;
}

/**
 * A row of a game table that describes a picture: its frames and their timing, the walkable cells of a map, or the
 * position of a head.
 */
export interface ArtRow {
  table: 'pst' | 'ani' | 'maps';
  id: string;
  row: unknown[];
}

/**
 * Files that are painted together. They are painted again only when one of the sources or the definition has changed.
 */
export interface ArtJob {
  name: string;
  /**
   * Scripts that paint the files, as paths from `tools/art/`. If they or any local script that they import change, the
   * files are painted again.
   */
  sources: readonly string[];
  /**
   * Parameters with which the scripts paint these files, such as colours. If they change, the files are painted again.
   */
  definition?: unknown;
  /** Paths of all files, which are known before they are painted. */
  files: readonly string[];
  /**
   * Returns small versions of the pictures, for jobs whose scripts also paint many other pictures. If a script changes
   * but these small versions do not, nothing is painted again.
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
