import { beforeEach, expect, it, vi } from 'vitest';
import { faults } from '#engine/faults';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { stepFrame, useSteppedClock } from '../../../test/frames';
import { stage } from '../../../test/screens';
import { BadgeIcon } from './BadgeIcon';
import { badgeManage } from './BadgeManage';
import { Badge } from './badges';

/** Badges in the order in which they were checked. */
const asked: number[] = [];
const due = new Set<number>();

useSteppedClock();
badgeManage.init();
for (const id of Object.values(Badge)) {
  badgeManage.registUpdate(id, () => {
    asked.push(id);
    return due.has(id);
  });
}

beforeEach(() => {
  stage.removeChildren();
  due.clear();
});

function dot(...ids: number[]): BadgeIcon {
  const icon = new BadgeIcon(ids);
  stage.addChild(icon);
  asked.length = 0;
  return icon;
}

it('after a change of the bag, updates one red dot in each frame, every dot once and in a fixed order', () => {
  const icons = Object.values(Badge).map((id) => dot(id));
  dispatch(Events.BAG_CHANGED);
  dispatch(Events.FASHION_WORN);
  due.add(Badge.PALACE_FUBEN);
  for (let frame = 1; frame <= 32; frame++) {
    stepFrame();
    expect(asked).toHaveLength(frame);
  }
  expect(asked).toEqual([
    104, 105, 106, 103, 6, 116, 130, 119, 135, 134, 161, 131, 132, 140, 141, 144, 146, 160, 147,
    149, 11, 10, 151, 156, 159, 162, 138, 9, 163, 8, 153, 145,
  ]);
  expect(icons.filter(({ visible }) => visible)).toHaveLength(2);
  stepFrame();
  expect(asked).toHaveLength(32);
});

it('checks the reasons for a red dot in ascending order until one applies', () => {
  due.add(Badge.MULTI_BOSS);
  const icon = dot(Badge.VIP_BOSS, Badge.MULTI_BOSS, Badge.PERSONAL_BOSS);
  expect(icon.update()).toBe(true);
  expect(asked).toEqual([111, 112]);
});

it('updates a red dot only while it is part of the visible page, and when it returns there', () => {
  const icon = dot(Badge.MAIL);
  icon.removedFromParent();
  due.add(Badge.MAIL);
  dispatch(Events.MAIL_LIST_CHANGED);
  stepFrame();
  expect([icon.visible, asked]).toEqual([false, []]);
  stage.addChild(icon);
  expect(icon.visible).toBe(true);
  icon.dispose();
  due.clear();
  dispatch(Events.MAIL_LIST_CHANGED);
  stepFrame();
  expect(icon.visible).toBe(true);
});

it('if the check for a red dot throws an error, hides this dot and still runs the other checks', () => {
  const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
  const first = dot(Badge.MAIL);
  const second = dot(Badge.MAIL, Badge.PET);
  due.add(Badge.PET);
  vi.spyOn(due, 'has').mockImplementationOnce(() => {
    throw new Error('no mails');
  });
  dispatch(Events.MAIL_LIST_CHANGED);
  stepFrame();
  expect([first.visible, second.visible]).toEqual([false, true]);
  expect(report).toHaveBeenCalledTimes(1);
  report.mockRestore();
});
