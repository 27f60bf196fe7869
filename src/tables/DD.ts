import type { MapInfo } from '#world/map/MapInfo';
import type { AniInfo } from '#world/render/frames/AniInfo';
import type { PstInfo } from '#world/render/frames/PstInfo';
import type { recordClasses } from './recordClasses';

type RecordClasses = typeof recordClasses;

/** Records by id. Loops visit them by ascending id. */
export type Table<Row> = Partial<Record<string, Row>>;

export type Tables = {
  [Key in keyof RecordClasses]: Table<InstanceType<RecordClasses[Key]>>;
} & { maps: Table<MapInfo>; pst: Table<PstInfo>; ani: Table<AniInfo> };

export type TableKey = keyof Tables;
export type RowOf<Key extends TableKey> = NonNullable<Tables[Key][string]>;

/**
 * All game data, such as `$DD.Monster[101]`. Complete after the login; before that, it only contains the tables of
 * "basic.json".
 */
export const $DD: Tables = Object.create(null);
