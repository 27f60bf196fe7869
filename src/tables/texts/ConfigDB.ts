import { $DD } from '../DD';

/** Settings of the game. Each feature knows the ids of its own. */
export const ConfigDB = {
  getValue(id: number | string): string | undefined {
    return $DD.Config?.[id]?.value;
  },

  /** Returns 0 if the setting does not exist. */
  getNumber(id: number): number {
    return Number(ConfigDB.getValue(id) ?? 0);
  },
};
