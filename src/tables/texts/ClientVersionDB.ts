import { $DD } from '../DD';

/** Version numbers of the client. */
export const ClientVersionDB = {
  getValue(id: number | string): string | undefined {
    return $DD.ClientVersion?.[id]?.value;
  },
};
