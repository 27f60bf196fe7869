/*
 * Plays the stage ladder as a client would: each test gets a new server bed and a newly joined
 * player, sends requests with ask, and reads what the server pushed with told. Request 1404 starts
 * the fight for a stage, 1407 leaves it, and 1408 tells the next stage with its cleared waves,
 * while 1406 carries the result of a fight. Typed commands such as "@ stage" and "@ win" take the
 * place of long play, so a test can begin high on the ladder and end a fight at will.
 */
import { beforeEach, expect, it } from 'vitest';
import type { MailDTO } from '#framework/net/messages.generated';
import { features } from '#server/features';
import { bots } from '#server/game/social/bots';
import { refused, ServerBed, type TestPlayer } from '../../../../test/serverBed';

let bed: ServerBed;
let yun: TestPlayer;

beforeEach(() => {
  bed = new ServerBed(features);
  yun = bed.join();
});

const enter = (guanqiaId: number) => yun.ask(1404, { guanqiaId }).code;
const nextStage = () => yun.ask(1408, {}).customId;
const place = () => yun.told(1201).at(-1)?.mapId;
function reconnect(): void {
  yun.leave();
  yun.login();
}

it('after a victory in a stage, sends the reward before the result, and unlocks the next stage', () => {
  expect(yun.ask(1404, { guanqiaId: 1 })).toMatchObject({ guanqiaId: 1, mapTime: 60 });
  // The answer has to come before the change of map, although the handler moves the player before
  // it returns the answer.
  expect(yun.received.map(({ cmd }) => cmd).slice(0, 2)).toEqual([1404, 1201]);
  expect(place()).toBe(2001);
  yun.type('@ win');
  const commands = yun.received.map(({ cmd }) => cmd);
  expect(commands.indexOf(1060)).toBeLessThan(commands.indexOf(1406));
  expect(yun.told(1406)).toEqual([{ result: true }]);
  expect(yun.ask(1407, {}).code).toMatchObject({ ok: true });
  // The victory has already stored the next field, so leaving the fight leads there.
  expect([place(), nextStage()]).toEqual([1001, 2]);
  yun.ask(1407, {});
  expect(yun.told(1201)).toEqual([]);
});

it('a developer command can send a hero back to the first stage', () => {
  yun.type('@ stage 5');
  yun.type('@ stage 1');
  expect(nextStage()).toBe(1);
});

// Only a death and the time limit push a result. 61 seconds is one more than the limit of this
// stage. Whoever leaves or reconnects gets no 1406, because the fight then ends without its
// callback.
it.each([
  ['the hero dies', () => void yun.type('@ lose'), [{ result: false }]],
  ['the time is up', () => bed.pass(61_000), [{ result: false }]],
  ['the player leaves', () => {}, []],
  ['the connection is lost', reconnect, []],
])('loses a stage when %s, and allows another attempt', (_, end, results) => {
  enter(1);
  end();
  expect(yun.told(1406)).toEqual(results);
  yun.ask(1407, {});
  bed.pass(1000);
  expect(bed.game.maps.isOnField(yun.player)).toBe(true);
  expect(nextStage()).toBe(1);
  expect(enter(1)).toMatchObject({ ok: true });
});

it('counts a victory in a stage even if the connection is lost before the hero moves on', () => {
  yun.type('@ stage 10');
  yun.type('@ waves');
  enter(10);
  yun.type('@ win');
  // No 1407 comes before this, so the field after login can only come from what the victory
  // stored.
  yun.leave();
  yun.login();
  expect([place(), nextStage()]).toEqual([1002, 11]);
});

it('most stages open only after the hero has beaten some waves of any monsters of the field', () => {
  yun.type('@ stage 25');
  expect(enter(25)).toMatchObject(refused(1012));
  const { preMonster } = bed.game.tables.Customs[25]!;
  const [[firstKind]] = preMonster as [[number, number]];
  const told = preMonster.map(([, count]) => {
    // Reports the first wave's kind for the second wave too, which counts because the listener
    // ignores the kind of monster.
    for (let fallen = 0; fallen < count; fallen++) {
      bed.game.actionCounter.report(yun.player, 'killed', firstKind);
    }
    return yun.told(1408).at(-1)!.count;
  });
  // Each wave pushes its own 1408 once its last monster has fallen, so two waves give the counts 1
  // and 2.
  expect(told).toEqual([1, 2]);
  expect(enter(25)).toMatchObject({ ok: true });
});

it('after a victory, sends the next stage only when the hero has left the fight, even if the level has risen', () => {
  yun.type('@ stage 3');
  yun.type('@ level 10');
  yun.type('@ item 10301 600');
  enter(3);
  // Drops the 1408 that the stage command pushed. Otherwise the check for an empty list below
  // would find it.
  yun.received.length = 0;
  yun.type('@ win');
  expect(yun.told(1011).at(-1)!.level).toBe(11);
  expect(yun.told(1408)).toEqual([]);
  yun.ask(1407, {});
  expect(yun.told(1408)).toMatchObject([{ customId: 4 }]);
});

it('a hero who is much stronger than the boss of a stage skips the waves before the boss, and the next stages', () => {
  yun.type('@ stage 45');
  expect(enter(45)).toMatchObject(refused(1012));
  yun.type('@ level 40');
  // The rise in level alone pushes this message, and an outgrown stage reports all its waves as
  // cleared without a kill.
  expect(yun.told(1408).at(-1)!.count).toBe(bed.game.tables.Customs[45]!.preMonster.length);
  expect(enter(45)).toMatchObject({ ok: true });
  yun.type('@ win');
  const [{ mailDTO }] = yun.told(1704) as [{ mailDTO: MailDTO }];
  expect(mailDTO.content).toContain('第46、47、48关');
  const [reward] = bed.game.tables.Customs[46]!.itemOrder;
  // Stage 46 alone would give exactly this number, so a higher one shows that rewards of several
  // stages were added up.
  expect(yun.count(reward![0])).toBeGreaterThan(reward![1]);
  expect(nextStage()).toBe(49);
  yun.ask(1407, {});
  // Winning stage 49 takes stage 50 along, which makes 51 the next.
  enter(49);
  yun.type('@ win');
  // Stages on the next field are not skipped, because it begins with a chapter of its own.
  expect(nextStage()).toBe(51);
});

const pets = () => yun.told(1106).flatMap(({ petDTOs = [] }) => petDTOs);

it('lets the pet join the hero after the second stage, with full energy', () => {
  yun.ask(1404, { guanqiaId: 1 });
  yun.type('@ win');
  yun.ask(1407, {});
  // One cleared stage is too few for the pet, which needs two.
  expect(pets()).toEqual([]);
  yun.ask(1404, { guanqiaId: 2 });
  yun.type('@ win');
  expect(yun.told(1013).at(-1)!.dto).toEqual({ energy: 100 });
  yun.ask(1407, {});
  expect(pets()).toMatchObject([{ templateId: 101, ownerId: yun.player.id }]);
});

it('refuses any stage but the next, and a stage during a fight', () => {
  expect([enter(2), enter(0)]).toMatchObject([refused(1012), refused(1012)]);
  enter(1);
  // Stage 1 is still the next one, so it passes the check for 1012, and the refusal comes from the
  // rule that a fight starts on a field.
  expect(enter(1)).toMatchObject(refused(2603));
  expect(yun.ask(1409, { guanqiaId: 1 }).code).toMatchObject(refused(1014));
});

it('after the last stage, reports that all stages are finished, and does not allow another fight', () => {
  yun.type('@ stage 300');
  yun.type('@ waves');
  enter(300);
  yun.type('@ win');
  yun.ask(1407, {});
  // No stage follows the last, so its id stays the next one, and only the finish flag makes the
  // server refuse it.
  expect(yun.ask(1408, {})).toMatchObject({ customId: 300, finish: 1 });
  expect(enter(300)).toMatchObject(refused(1012));
});

it('ranks bots from the start, and a new player after its first stage', () => {
  // Replaces the bed from beforeEach, because this test needs the bots as well.
  bed = new ServerBed([...features, bots]);
  yun = bed.join();
  const { dtos, myrank, level } = yun.ask(1405, {});
  // The list is cut to 20 entries, and rank 0 means that the player is not in the ranking yet.
  expect([dtos!.length, myrank, level]).toEqual([20, 0, 0]);
  yun.type('@ stage 4');
  const after = yun.ask(1405, {});
  expect([after.myrank > 0, after.level]).toEqual([true, 3]);
});
