/*
 * Checks which chat questions get a specific answer about an hour or an unlock condition, and
 * which texts yield undefined.
 */
import { expect, it } from 'vitest';
import { bed, useOwnServer } from '../../../../test/ownServer';
import { knownAnswer } from './knownAnswer';

useOwnServer(1);

it.each([
  ['世界boss几点开？', '20:00'],
  ['宗门战什么时候打', '21:10'],
  ['坐骑几关开启？', '主线'],
  ['神纹什么时候有', '第52关'],
  ['世界首领什么时候解锁', '第44关'],
  ['vip boss几级开', '第38关'],
  ['法宝怎么开', '2转'],
  ['法宝怎么才能解锁', '2转'],
  ['世界首领开始时间', '20:00'],
  ['有没有人知道宗门战几点', '21:10'],
])('answers "%s" with the hour or the condition', (question, part) => {
  expect(knownAnswer(bed.game, question)).toContain(part);
});

// Near misses among these share words with the questions above, such as 世界首领 with the hour of its
// end.
it.each([
  '坐骑怎么升级',
  '没有打世界首领的时间',
  '世界首领开始了，快来',
  '世界首领结束是几点',
  '世界首领怎么打',
  '怎么加好友',
  '竞技场怎么才能进前十',
  '我的神纹开启了！',
  '竞技场排名奖励什么时候发',
])('leaves "%s" to the general replies', (text) => {
  expect(knownAnswer(bed.game, text)).toBeUndefined();
});
