import type { Canvas } from '@napi-rs/canvas';
import { encodeDrawing, encodeScene } from '../common/canvas';
import { loadCast } from '../figures/cast';
import type { ArtJob } from '../job';
import { paintWideName } from './growth/petNames';
import { type Landscape, paintLandscape } from './places/landscape';
import { type PlaceName, paintPlace } from './places/places';
import { paintTerrace } from './places/terrace';
import { paintSpeaker, type Speaker } from './speakers';

type Painter = () => Canvas | Promise<Canvas>;

export const cast = await loadCast();

/** Size of a background that fills the whole screen. */
export const page = { width: 720, height: 1280 };

export const FIRST_QUALITY = 50;

export function drawing(path: string, script: string, paint: Painter): ArtJob {
  return {
    name: path.replace(/^\.\.\/|\.\w+$/g, '').replaceAll('/', '-'),
    sources: [`scenes/${script}.ts`],
    files: [path],
    paint: async () => [{ path, data: await encodeDrawing(await paint()) }],
  };
}

/**
 * Returns one job for each picture of a table. A new entry does not cause the others to be painted again. `texts` is
 * what the pictures take from the game's content, because only the scripts of the art are checked for changes.
 */
export function drawings(
  folder: string,
  script: string,
  table: Readonly<Record<string, (size: number) => Canvas | Promise<Canvas>>>,
  size = 0,
  texts?: unknown,
): ArtJob[] {
  return Object.entries(table).map(([name, paint]) => ({
    ...drawing(`${folder}/${name}.png`, script, () => paint(size)),
    definition: texts ? [size, texts] : size,
    sketch: async () => [await paint(size)],
  }));
}

/** Returns the job for the name of a mount or pet, which is written above its figure. */
export function paintedName(path: string, name: string): ArtJob {
  return { ...drawing(path, 'growth/petNames', () => paintWideName(name)), definition: name };
}

export function scene(path: string, script: string, paint: Painter): ArtJob {
  return {
    ...drawing(path, script, paint),
    paint: async () => [{ path, data: await encodeScene(await paint()) }],
  };
}

export function landscape(path: string, land: Landscape): ArtJob {
  return { ...scene(path, 'places/landscape', () => paintLandscape(land)), definition: land };
}

export function place(path: string, name: PlaceName): ArtJob {
  return { ...scene(path, 'places/places', () => paintPlace(name)), definition: name };
}

export function terrace(path: string, name: Parameters<typeof paintTerrace>[0]): ArtJob {
  return { ...scene(path, 'places/terrace', () => paintTerrace(name)), definition: name };
}

/** Returns the job for a picture that every new player has to load, and whose quality is therefore low. */
export function seenFirst(path: string, script: string, paint: Painter): ArtJob {
  return {
    ...drawing(path, script, paint),
    definition: FIRST_QUALITY,
    paint: async () => [{ path, data: await encodeScene(await paint(), FIRST_QUALITY) }],
  };
}

/**
 * Returns the job of a picture that shows some figures. The picture is painted again if one of these figures changes,
 * but not if another figure does.
 */
export function withCast(job: ArtJob, definition: unknown, names: readonly string[]): ArtJob {
  const members = names.map((name) => cast.get(name)!);
  return {
    ...job,
    sources: [...job.sources, ...members.flatMap((member) => member.sources)],
    definition: [definition, ...members.map((member) => member.definition)],
  };
}

export function portraits(folder: string, persons: Readonly<Record<string, Speaker>>): ArtJob[] {
  return Object.entries(persons).map(([name, person]) =>
    withCast(
      drawing(`${folder}/${name}.png`, 'speakers', () => paintSpeaker(person)),
      person,
      [person.name],
    ),
  );
}
