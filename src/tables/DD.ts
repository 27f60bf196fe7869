import type { MapInfo } from '#world/map/MapInfo';
import type { AniInfo } from '#world/render/frames/AniInfo';
import type { PstInfo } from '#world/render/frames/PstInfo';
import type { recordClasses } from './recordClasses';

type RecordClasses = typeof recordClasses;

/** Records by id. Walking a table visits them by ascending id. */
export type Table<Row> = Partial<Record<string, Row>>;

export type Tables = {
  [Key in keyof RecordClasses]: Table<InstanceType<RecordClasses[Key]>>;
} & { maps: Table<MapInfo>; pst: Table<PstInfo>; ani: Table<AniInfo> };

export type TableKey = keyof Tables;
export type RowOf<Key extends TableKey> = NonNullable<Tables[Key][string]>;

/** All game data: `$DD.Monster[101]`. Complete from the login on; before it only what "basic.json" carries. */
export const $DD: Tables = Object.create(null);
