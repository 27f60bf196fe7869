import { $DD } from '../DD';

/** What the client is told of its versions. */
export const ClientVersionDB = {
  getValue(id: number | string): string | undefined {
    return $DD.ClientVersion?.[id]?.value;
  },
};
