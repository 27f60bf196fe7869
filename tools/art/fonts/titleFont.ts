import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import subsetFont from 'subset-font';
import { createWorld } from '#content/index';
import { ByPage } from '#engine/ui/ByPage';
import type { Children, Def } from '#engine/ui/layout';
import { Motion } from '#engine/ui/Motion';
import { Pages } from '#engine/ui/Pages';
import { isComponent } from '#engine/ui/packages';
import type { TitleFontFile } from '#engine/ui/titleFont';
import { layoutFiles } from '#tools/layouts';
import { BRUSH_FILE } from '../common/fonts';
import { lettersOf } from './lettersOf';

/** Characters of titles that the code composes: numbers, and words that are combined with them or with a name. */
const WRITTEN =
  '0123456789一二三四五六七八九十百第层关波章阶级转重：！+-/[]获得聚元之路强化大师龙魂凤魄';
/** Titles of mails, which the server writes. */
const MAILS =
  '系统奖励公告背包已满仙途初启飞鸽传书今日看点充值补偿势如破竹多余的信物好友赠礼碎片被夺礼包码红包退还竞技场排名跨服对决段位' +
  '万杀阵世界首领黑暗深渊宗门战争宗门神兽归属排行年兽每日';

/** Returns the brush font with only the letters of the game's titles, which is a tenth of its size. */
export async function titleFont(): Promise<TitleFontFile> {
  const wanted = [WRITTEN, MAILS, ...(await titles()), ...names()].join('');
  const whole = readFileSync(createRequire(import.meta.url).resolve(BRUSH_FILE));
  const known = lettersOf(await subsetFont(whole, wanted, { targetFormat: 'truetype' }));
  const letters = [...new Set(wanted)]
    .filter((letter) => known.has(letter))
    .sort()
    .join('');
  const font = await subsetFont(whole, letters, { targetFormat: 'woff2' });
  return { letters, font: font.toString('base64') };
}

/** Returns the names from the game's tables that can be the title of a screen. */
function names(): string[] {
  const world = createWorld();
  const tables = [
    'Adventure',
    'Fabao',
    'FabaoFate',
    'Godbook',
    'Monster',
    'MountChange',
    'PetChange',
    'Replica',
    'Skill',
    'SpiritPetChange',
    'Tower',
  ] as const;
  return [
    ...tables.flatMap((table) => world.of(table).map(({ name }) => name)),
    ...world.of('AchieveGoalsReward').map(({ levelName }) => levelName),
    ...world.of('Materials').map(({ nam }) => nam),
    ...world.of('FourteenLogin').map(({ reward: [gift] }) => world.get('Item', gift![0])!.name),
  ];
}

async function titles(): Promise<string[]> {
  const layouts = await Promise.all(layoutFiles().map((file) => import(`../../../src/${file}`)));
  const items = layouts.flatMap((layout) => Object.values(layout)).filter(isComponent);
  const found: string[] = [];
  const seen = new Set<Children>();
  const visit = (children: Children) => {
    if (seen.has(children)) return;
    seen.add(children);
    for (const part of Object.values(children)) {
      if (part instanceof Pages || part instanceof Motion) continue;
      found.push(...titlesOf(part));
      visit(part.children ?? part.component?.children ?? {});
    }
  };
  for (const item of items) visit(item.children);
  return found;
}

/**
 * Returns the texts of a layout's element if it is written in the brush font, as titles are. If the element is a
 * component such as a button, its caption counts.
 */
function titlesOf({ props, component }: Def<unknown>): string[] {
  const { brush, text, title } = props as Record<string, unknown>;
  if (brush) return textsOf(text);
  const caption = component?.children.title;
  return caption && 'props' in caption && 'brush' in caption.props ? textsOf(title) : [];
}

const textsOf = (value: unknown): string[] =>
  value instanceof ByPage ? [value.normal, ...Object.values(value.others)] : [String(value ?? '')];
