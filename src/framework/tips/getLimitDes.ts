import { CodeUtil } from './CodeUtil';

const REBIRTH = 6056;
const LEVEL = 6057;

/** Returns the required number of breakthroughs and level as text, such as "2转30级". */
export function getLimitDes(level: number, rebirth: number): string {
  const levelText = CodeUtil.getMsg(LEVEL, level);
  if (level > 0 && !(rebirth > 0)) return levelText;
  return CodeUtil.getMsg(REBIRTH, rebirth) + (level > 0 ? levelText : '');
}
