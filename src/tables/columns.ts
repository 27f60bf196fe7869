import { TimeVO } from '#framework/time/TimeVO';

/** A column's value in the record, and in the file where that differs. */
export interface Column<Field = any, Cell = Field> {
  /** What the file holds when nobody gives a value. */
  empty: Cell;
  /** Makes the record's value of the file's. */
  read?(cell: any): Field;
  /**
   * The table whose rows the cell names ("goods" for all six tables of items), and the ids in the cell. Checked when
   * the tables are written.
   */
  target?: string;
  ids?(cell: Cell): readonly (string | number)[];
  /** The folders of `resource/zhcn/` that hold the pictures which the cell names. Checked at the same time. */
  folders?: readonly string[];
}

/** An item by template id, how many, whether they are bound, and when they expire. */
export type ItemCount = readonly [id: string, count: number, bind?: number, expiry?: number];
export type Pair = readonly [number, number];
/** From this level on, this picture. */
export type Look = readonly [fromLevel: number, picture: string];
/** From this level on, this many of this item. */
export type LevelCost = readonly [fromLevel: number, item: string, count: number];
/** An effect's key, how many or where, and how often. */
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
/** A column and a row of a map's grid. */
export const cell = pair;
export const list = column<readonly any[]>([]);
export const lists = column<readonly (readonly any[])[]>([]);
export const looks = column<readonly Look[]>([]);
/** The client carries it and never looks inside. */
export const raw = column<any>(0);

/** Any value that is not empty or 0 counts as true. */
export const bool: Column<boolean> = { empty: false, read: Boolean };

/** Decimal digits. Some files hold them as a number. */
export const textId: Column<string> = {
  empty: '',
  read: (id) => (id === undefined || id === null ? id : String(id)),
};

/** The seven attributes that every growing thing adds to the hero's, in the order of the tables. */
export const attributes = {
  hp: num,
  atk: num,
  def: num,
  crit: num,
  critDef: num,
  hit: num,
  dodge: num,
};

/** How much harder the hero hits and how much less it is hurt, as shares of the damage. */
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

/** An item and its count, joined by a colon. */
export const cost: Column<string> = { empty: '', target: 'goods', ids: beforeColon };

/** What a tap opens: a screen's id, then a method and a page if there are any, joined by colons. */
export const link: Column<string> = { empty: '', target: 'Function', ids: beforeColon };

/** Where to get something: entries of icon, title, screen, method and page. */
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

/** The name of a picture, without the ending; each of these folders has one. */
export const picture = (...folders: string[]): Column<string> => ({ empty: '', folders });

/** A column of ids of another table; 0 and an empty text name nothing. */
export function ref(target: string): Column<number>;
export function ref<Field, Cell>(target: string, kind: Column<Field, Cell>): Column<Field, Cell>;
export function ref(target: string, kind: Column = int): Column {
  return { ids: (ids) => [ids].flat(), ...kind, target };
}
