/*
 * Sends every known request with extreme field values to a well-equipped hero and expects that
 * none of them throws. The message descriptions supply the fields, so new request types are
 * covered without changes here.
 */
import { expect, it } from 'vitest';
import type { Requests } from '#framework/net/messages.generated';
import { PBMsgDict } from '#framework/net/PBMsgDict';
import { features } from '#server/features';
import { bots } from '#server/game/social/bots';
import { requestTypes } from '#server/sockets/commands';
import { ServerBed } from '../../test/serverBed';

/** Creates a record of a type with the same text and the same number in all fields. */
function fill(type: string, text: string, number: number): object {
  const fields = PBMsgDict[type]!.map(([, name, fieldType, label]) => {
    const isText = fieldType === 'string' || fieldType === 'bytes';
    const plain = isText ? text : fieldType === 'bool' || number;
    // Nested messages are filled by recursion, which ends only if no type contains itself.
    const value = PBMsgDict[fieldType] ? fill(fieldType, text, number) : plain;
    return [name, label === 'repeated' ? [value, value] : value];
  });
  return Object.fromEntries(fields);
}

// The first two texts are names that plain objects inherit, which can upset lookups by key. The
// last number is the largest signed 32-bit integer.
it.each([
  ['constructor', -1],
  ['__proto__', 1],
  ['', 2 ** 31 - 1],
])(
  'survives requests of every kind with "%s" in all their texts and %i in all their numbers',
  (text, number) => {
    const bed = new ServerBed([...features, bots]);
    const yun = bed.join('云起', 90);
    // Gives the hero a camp, possessions and more, so that requests get past the first checks.
    for (const line of ['@ camp 1', '@ rich', '@ gods', '@ event']) yun.type(line);
    for (const [cmd, type] of requestTypes) {
      const ask = () => yun.ask(cmd as keyof Requests, fill(type, text, number) as never);
      expect(ask, `${cmd}, ${type}`).not.toThrow();
      // A request may end the session, and the following ones need one again.
      if (!yun.player.session) yun.login();
    }
  },
);
