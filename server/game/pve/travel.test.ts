/*
 * Checks which maps request 1201 opens: by the hero's stage, by the current task, and not at all
 * during a fight.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { ServerBed } from '../../../test/serverBed';

const [FIRST_FIELD, SECOND_FIELD, THIRD_FIELD, LAST_FIELD] = [1001, 1002, 1003, 1030];
const STAGE = 2001;

it.each([
  ['an earlier field', FIRST_FIELD, true],
  ["the field of the hero's next stage", SECOND_FIELD, true],
  ['the field after that', THIRD_FIELD, false],
  ['the last field', LAST_FIELD, false],
  ['the map of a stage', STAGE, false],
  ['an unknown map', 77, false],
])('decides whether the hero may travel to %s (map %i): %s', (_, mapId, isOpen) => {
  // The command leaves the hero on SECOND_FIELD, which is why a refused request must end there.
  const yun = new ServerBed(features).join();
  yun.type('@ stage 11');
  const code = isOpen ? { ok: true } : { ok: false, code: 2201 };
  expect(yun.ask(1201, { mapId })).toMatchObject({ code, mapId });
  expect(yun.player.stored.mapId).toBe(isOpen ? mapId : SECOND_FIELD);
});

it('refuses travelling to another map during a fight', () => {
  const yun = new ServerBed(features).join();
  yun.type('@ stage 11');
  yun.type('@ level 20');
  yun.ask(1832, { curId: 1 });
  // FIRST_FIELD is open at this stage in the cases above, so only the fight can cause the refusal.
  expect(yun.ask(1201, { mapId: FIRST_FIELD }).code).toEqual({ ok: false, code: 2201 });
  expect(yun.player.stored.mapId).toBe(SECOND_FIELD);
});

it('allows travelling to the field of the current task', () => {
  const bed = new ServerBed(features);
  const yun = bed.join();
  const task = Object.values(bed.game.tables.MainTask).at(-1)!;
  const { mapid } = task;
  // Changes the table row in place to a field that stage 11 does not open. The finally block
  // restores it even when an expectation fails, so nothing else that reads the row sees the
  // change.
  task.mapid = THIRD_FIELD;
  try {
    yun.type(`@ task ${task.id}`);
    expect(yun.ask(1201, { mapId: THIRD_FIELD }).code).toEqual({ ok: true });
  } finally {
    task.mapid = mapid;
  }
});
