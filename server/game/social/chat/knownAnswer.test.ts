import { expect, it } from 'vitest';
import { bed, useOwnServer } from '../../../../test/ownServer';
import { knownAnswer } from './knownAnswer';

useOwnServer(1);

it.each([
  ['世界boss几点开？', '20:00'],
  ['宗门战什么时候打', '21:10'],
  ['坐骑几关开启？', '主线'],
  ['神纹什么时候有', '关就有了'],
  ['法宝怎么开', '2转'],
  ['坐骑怎么升级', undefined],
  ['我喜欢神纹', undefined],
])('answers "%s"', (question, part) => {
  const answer = knownAnswer(bed.game, question);
  if (part) expect(answer).toContain(part);
  else expect(answer).toBeUndefined();
});
