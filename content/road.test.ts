/*
 * Compares the link of each main task with the places at which screens and tabs open.
 */
import { expect, it } from 'vitest';
import { loadTables } from '#server/rules/tables';
import { openings, placeOf } from './openings';
import { placeOfTask } from './road';

it('no task of the main story needs a feature that is still locked at that point', () => {
  // The first task is skipped, because placeOfTask reads the task before it.
  const [, ...tasks] = Object.values(loadTables().MainTask);
  const closed = tasks.filter((task) => {
    const [screen, , tab] = task!.linkPanel.split(':').map(Number);
    return openings.some((opening) => {
      // An opening without a tab takes the task's own, so it matches every tab.
      const [opened, openedTab = tab] = opening.opens ?? [];
      return opened === screen && openedTab === tab && placeOf(opening) > placeOfTask(task!.id);
    });
  });
  expect(closed.map((task) => task!.name)).toEqual([]);
});
