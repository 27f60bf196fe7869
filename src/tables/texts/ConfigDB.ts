import { $DD } from '../DD';

/** The game's settings. Each feature names its own rows. */
export const ConfigDB = {
  getValue(id: number | string): string | undefined {
    return $DD.Config?.[id]?.value;
  },

  /** 0 when there is none. */
  getNumber(id: number): number {
    return Number(ConfigDB.getValue(id) ?? 0);
  },
};
