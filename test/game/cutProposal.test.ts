/*
 * Proposes marriage twice and cuts the connection both times: first the client's request never
 * leaves, then the request arrives but the server's answers are swallowed. After each reconnect,
 * the spouse ids and the purse are compared with the state before. The first loss must change
 * nothing, the second must leave one marriage and one payment.
 */
import { expect, it } from 'vitest';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { MarriageProxy } from '#social/marriage/MarriageProxy';
import { purse } from '#tables/purse';
import { bed } from '../gameBed';

const [RING, DIAMONDS] = ['10005', '10101'] as const;

it('if the connection is lost during a marriage proposal, the player marries and pays exactly once or not at all', async () => {
  await bed.enterAsNewPlayer();
  for (const line of ['level 40', `item ${RING} 2`, `item ${DIAMONDS} 2000`]) bed.type(`@ ${line}`);
  const service = getProxySync(ServiceId.MARRIAGE)!;
  service.marriageWallList_C2S();
  await bed.live(1000);
  const { players } = bed.server!.game;
  const [player] = players.online;
  const targetId = singleton(MarriageProxy).marriageSeekingList[0]!.id!;

  const owned = () => [purse.count(RING), purse.count(DIAMONDS)];
  // The first id is what the client believes, the other two are what the server holds for both
  // partners, so a disagreement between the two sides shows as well.
  const couple = () => [
    bed.core.hero!.dto?.id,
    player!.role.dto?.id,
    players.get(targetId)!.role.dto?.id,
  ];
  const proposeAndLose = async (end: { send(bytes: Uint8Array): void }) => {
    const connections = bed.sockets.length;
    // The end must be silenced before the request goes out, otherwise the message would slip
    // through before the cut.
    end.send = () => {};
    service.marrying_C2S({ targetId });
    bed.cutLine();
    await bed.until(() => bed.sockets.length > connections && players.online.length > 0);
    await bed.live(3000);
  };

  const [rings, diamonds] = owned() as [number, number];
  await proposeAndLose(bed.sockets.at(-1)!);
  expect([couple(), owned()]).toEqual([
    [undefined, undefined, undefined],
    [rings, diamonds],
  ]);
  await proposeAndLose(bed.sockets.at(-1)!.serverEnd);
  // One proposal costs one ring and 520 diamonds, so a repeated payment would show as 2 and 1040.
  expect([couple(), owned()]).toEqual([
    [targetId, targetId, player!.id],
    [rings - 1, diamonds - 520],
  ]);
});
