import { TimeVO } from '#framework/time/TimeVO';

/** Describes a column: its value in the record (`Field`), and in the file where that differs (`Cell`). */
export interface Column<Field = any, Cell = Field> {
  /** Value of the column for rows that leave it empty, as in the file. */
  empty: Cell;
  /** Converts a value of the file to that of the record. */
  read?(cell: any): Field;
  /**
   * Table to which the ids in a cell refer ("goods" for all six tables of items). `ids` extracts them. The references
   * are checked when the tables are written.
   */
  target?: string;
  ids?(cell: Cell): readonly (string | number)[];
  /** Folders of `resource/zhcn/` with the pictures that cells name. Checked when the tables are written. */
  folders?: readonly string[];
}

/** An item: template id, count, whether it is bound, and time of expiry. */
export type ItemCount = readonly [id: string, count: number, bind?: number, expiry?: number];
export type Pair = readonly [number, number];
/** A picture that applies from a level on. */
export type Look = readonly [fromLevel: number, picture: string];
/** A price that applies from a level on: an item and its count */
export type LevelCost = readonly [fromLevel: number, item: string, count: number];
/** Key of an effect, its count or position, and its number of repetitions */
export type EffectEntry = readonly [name: string, count?: number, loop?: number];

const column = <T>(empty: T): Column<T> => ({ empty });
const beforeColon = (text: string): string[] => text.split(':', 1);

export const int = column(0);
export const num = int;
export const text = column('');
export const textOrInt = column<string | number>(0);
export const ints = column<readonly number[]>([]);
export const nums = ints;
export const texts = column<readonly string[]>([]);
export const pair = column<Pair>([0, 0]);
export const pairs = column<readonly Pair[]>([]);
/** Column and row in the grid of a map. */
export const cell = pair;
export const list = column<readonly any[]>([]);
export const lists = column<readonly (readonly any[])[]>([]);
export const looks = column<readonly Look[]>([]);
/** A column that the client never reads. */
export const raw = column<any>(0);

/** True for any value that is not empty or 0. */
export const bool: Column<boolean> = { empty: false, read: Boolean };

/** An id as text. Some files contain it as a number. */
export const textId: Column<string> = {
  empty: '',
  read: (id) => (id === undefined || id === null ? id : String(id)),
};

/** The seven attributes that every upgrade can add to the hero's, in the order of the tables */
export const attributes = {
  hp: num,
  atk: num,
  def: num,
  crit: num,
  critDef: num,
  hit: num,
  dodge: num,
};

/** Changes of the damage that the hero deals and takes, as shares. */
export const damageShares = {
  critAdd: num,
  critReduce: num,
  harmAdd: num,
  harmReduce: num,
};

/** A time of day such as "20:30". */
export const clock: Column<TimeVO, string> = { empty: '', read: (time) => new TimeVO(time) };

export const item: Column<ItemCount> = {
  empty: [] as never,
  target: 'goods',
  ids: ([id]) => [id],
};

export const items: Column<readonly ItemCount[]> = {
  empty: [],
  target: 'goods',
  ids: (cells) => cells.map(([id]) => id),
};

export const levels: Column<readonly LevelCost[]> = {
  empty: [],
  target: 'goods',
  ids: (cells) => cells.map(([, id]) => id),
};

/** Item id and count, separated by a colon. */
export const cost: Column<string> = { empty: '', target: 'goods', ids: beforeColon };

/** Target of a tap: a screen id, optionally followed by a method and a tab, separated by colons. */
export const link: Column<string> = { empty: '', target: 'Function', ids: beforeColon };

/** Sources of an item: entries of icon, title, screen, method and tab. */
export const ways: Column<string> = {
  empty: '',
  target: 'Function',
  ids: (entries) => entries.split('|').map((entry) => entry.split(':')[2] ?? ''),
};

export const effect: Column<EffectEntry> = {
  empty: [] as never,
  target: 'ani',
  ids: ([name]) => [name],
};

export const effects: Column<readonly EffectEntry[]> = {
  empty: [],
  target: 'ani',
  ids: (cells) => cells.map(([name]) => name),
};

/** Name of a picture without its extension. Each of the given folders contains a picture with this name. */
export const picture = (...folders: string[]): Column<string> => ({ empty: '', folders });

/** Column with ids of rows in another table. 0 and an empty text stand for none. */
export function ref(target: string): Column<number>;
export function ref<Field, Cell>(target: string, kind: Column<Field, Cell>): Column<Field, Cell>;
export function ref(target: string, kind: Column = int): Column {
  return { ids: (ids) => [ids].flat(), ...kind, target };
}
