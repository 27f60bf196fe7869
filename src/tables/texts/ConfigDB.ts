import { $DD } from '../DD';

/** Settings of the game from their table. Each feature knows the ids of its own settings. */
export const ConfigDB = {
  getValue(id: number | string): string | undefined {
    return $DD.Config?.[id]?.value;
  },

  /** Returns a setting as a number, or 0 if it does not exist. */
  getNumber(id: number): number {
    return Number(ConfigDB.getValue(id) ?? 0);
  },
};
