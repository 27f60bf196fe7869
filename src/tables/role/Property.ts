/** Attribute values by their keys in the table "Attribute": hp, atk, def and so on. A missing one counts as 0. */
export type Property = Partial<Record<string, number>>;
