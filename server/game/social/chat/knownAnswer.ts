import type { Game } from '#server/Game';
import { UnlockRule } from '#tables/screens/UnlockRule';

const asksForHour =
  /^(?!.*(结束|刷新|解锁|奖励)).*(几点|几时|[什啥]么?时候|何时|开始时间)|^(?!.*没).*的时间$/;
/** Words for unlocking, but not those in 开始 (begin), 进阶 (upgrade), 进前十 (reach the top ten) and 有第二 (have a second) */
const unlocking = '(开(?!始)|解锁|进(?![阶化前第]))';
const asksForUnlocking = new RegExp(
  `((几|多少)[级关转]|[什啥]么?时候|何时)(才|就)?(能|可以)?(${unlocking}|打|加|参加|有(?!第))|怎么(才|就)?(能|可以)?${unlocking}`,
);

/** Short names that players use for activities, each with the full name */
const shortNames: readonly (readonly [RegExp, string])[] = [
  [/vip\s*(boss|首领)/i, 'VIP首领'],
  [/boss/i, '首领'],
  [/宗门战(?!争)/, '宗门战争'],
  [/(?<!宗门)神兽/, '宗门神兽'],
];

/** Conditions under which features are unlocked, as players say them */
const conditions: Partial<Record<number, (value: number) => string>> = {
  [UnlockRule.STAGE]: (stage) => `打过第${stage}关就有了`,
  [UnlockRule.LEVEL]: (level) => `升到${level}级就有了`,
  [UnlockRule.BREAKTHROUGH]: (count) => `${count}转以后就有了`,
  [UnlockRule.MAIN_TASK]: () => '跟着主线走，很快就开',
};

/**
 * Answers a question about the hour of an activity or about the condition that unlocks a feature. Returns undefined if
 * the text asks for nothing of this kind.
 */
export function knownAnswer({ tables }: Game, text: string): string | undefined {
  const question = shortNames.reduce((line, [short, name]) => line.replace(short, name), text);
  const mentioned = <T extends { name: string }>(rows: Partial<Record<string, T>>) =>
    (Object.values(rows) as T[])
      .filter(({ name }) => question.includes(name))
      .sort((one, other) => other.name.length - one.name.length);

  const hours = mentioned(tables.ActivityTime).map(({ time }) => time.strTime);
  if (hours.length > 0 && asksForHour.test(question)) {
    return `${[...new Set(hours)].join('和')}开始，别迟到#60`;
  }
  const [feature] = mentioned(tables.FunctionOpen);
  if (!feature || !asksForUnlocking.test(question)) return undefined;
  return conditions[feature.limit]?.(feature.value);
}
