/*
 * Renames one hero through requests while a second hero on the same map records what it is told.
 */
import { expect, it } from 'vitest';
import { identityCards } from '#tables/items/identityCards';
import { bed, useOwnServer, yun } from '../../../test/ownServer';
import { refused } from '../../../test/serverBed';

useOwnServer();

it('lets a player rename the hero in exchange for a special card, and shows the new name to everybody on the map', () => {
  const ming = bed.join('明');
  // The name itself is fine. The request fails because the card is missing.
  expect(yun.ask(1017, { newName: '清风' }).code).toMatchObject(refused(1005));
  yun.item(identityCards.name);
  // Drops what arrived while joining, so that only messages after this point count.
  ming.received.length = 0;
  expect(yun.ask(1017, { newName: '清风' }).code).toMatchObject({ ok: true });
  expect(ming.told(1019)).toEqual([{ roleId: yun.player.id, newName: '清风' }]);
  expect(yun.count(identityCards.name)).toBe(0);
});
