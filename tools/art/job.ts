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

export interface ArtOutput {
  files: ArtFile[];
  rows?: ArtRow[];
}

/** A group of files that is painted together, and anew only when one of its sources or its definition changes. */
export interface ArtJob {
  name: string;
  /** The scripts that the painting is made of, as paths from `tools/art/`; all their local imports count too. */
  sources: string[];
  /** What else decides the result, for instance the colours of one look. */
  definition?: unknown;
  paint(): Promise<ArtOutput> | ArtOutput;
}

/** A picture to look at while drawing: `npm run art sheets` writes one for each. */
export interface ContactSheet {
  name: string;
  /** A PNG file. */
  paint(): Promise<Uint8Array> | Uint8Array;
}
