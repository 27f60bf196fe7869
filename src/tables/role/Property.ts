/** Attribute values by their keys in the table "Attribute", such as hp, atk and def. A missing one counts as 0. */
export type Property = Partial<Record<string, number>>;
