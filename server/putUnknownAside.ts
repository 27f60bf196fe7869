import type { ItemDTO } from '#framework/net/messages.generated';
import { ShengtiDB } from '#tables/body/ShengtiDB';
import type { TableKey } from '#tables/DD';
import type { Game } from './Game';
import { PARTS } from './game/growth/equipment';
import type { StoredRole } from './Store';

/** What roles own, by its id or by the place where it is worn. */
type Shelf = Record<string, unknown>;
type Knows = (game: Game, id: string) => unknown;

const item: Knows = ({ goods }, id) => goods.getRow(id);
const row =
  (...names: TableKey[]): Knows =>
  ({ tables }, id) =>
    names.some((name) => tables[name][id]);

/** The shelves among the records of a role, and who knows what lies there. */
const shelves: Readonly<Record<string, Knows>> = {
  equipment: item,
  'fashions.levels': row('Fashion', 'Phantommartial'),
  'fashions.pills': row('FashionDevelop', 'PhantommartialDevelop'),
  ...Object.fromEntries(PARTS.map((part) => [`gems.${part}`, item])),
  godBook: row('Godbook'),
  holyBody: (game, type) => game.index(ShengtiDB).getCfg(Number(type), 0),
  'mounts.stars': row('MountChange'),
  'pets.looks': row('PetChange'),
  runes: item,
  'spiritPets.fates': ({ tables }, group) =>
    Object.values(tables.SpiritPetFate).some((fate) => fate!.group === Number(group)),
  'spiritPets.stages': row('SpiritPetDevelop'),
  'titles.owned': row('Title'),
  'treasures.levels': row('Fabao'),
  'treasures.pills': row('FabaoDevelop'),
};

/**
 * Tables change between two runs of the server, and features rely on their rows. So what no table knows any more is out
 * of their sight, until it is known again and its place is free. In the bag, `Goods` passes over it.
 */
export function putUnknownAside(game: Game, stored: StoredRole): void {
  const unknown = (stored.unknown ??= {});
  for (const [path, knows] of Object.entries(shelves)) {
    const shelf = path.split('.').reduce<any>((holder, name) => holder?.[name], stored.records);
    if (!shelf) continue;
    const things = [...Object.entries(shelf as Shelf), ...(unknown[path] ?? [])];
    for (const place in shelf) delete shelf[place];
    const aside = things.filter(([place, thing]) => {
      if (place in shelf || !knows(game, idOf(place, thing))) return true;
      shelf[place] = thing;
      return false;
    });
    unknown[path] = aside.length > 0 ? aside : undefined;
  }
}

const idOf = (place: string, thing: unknown): string =>
  typeof thing === 'string' ? thing : ((thing as ItemDTO).itemId ?? place);
