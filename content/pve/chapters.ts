/*
 * Holds the story as one ordered list and derives two things from it: the columns that tie a
 * stage's row to its chapter, and the rows of the conversations. Both number a chapter by its
 * position in the list, counted from 1, and nothing else connects them. Moving or inserting a
 * chapter therefore renumbers all later ones in both places, along with the names such as text4
 * that chapterBefore builds.
 */
import type { World } from '../World';

/**
 * A chapter has no number of its own. Its stage is the key by which chapterBefore finds it, so two
 * chapters with the same stage would leave the second one unreachable there.
 */
interface Chapter {
  /** Stage before which the chapter starts. */
  stage: number;
  title: string;
  /** Lines of the text before the title. */
  text: string[];
  /** Speakers and their lines. "hero" stands for the player's own hero. */
  talk: [speaker: Speaker, text: string][];
}

/** Portraits by the speaker's name. The client chooses the hero's own. */
const portraits = {
  hero: undefined,
  灵狐: 'pet_01',
  踏云虎尊: 'lord_02',
  摆渡鬼差: 'monster_38',
  霜牙狼后: 'lord_05',
  古国陶妖: 'monster_44',
  赤炎魔君: 'boss_06',
} as const;
/**
 * Derived from the portraits, so that a line of talk can only name a speaker who has an entry
 * there. A new speaker needs a portrait first, or the list does not compile.
 */
type Speaker = keyof typeof portraits;

/** Chapters: three for the first region, and one for each of the others. */
export const chapters: readonly Chapter[] = [
  {
    stage: 3,
    title: '初醒青云',
    text: [
      '那一战，天地失色。',
      '你在青云山下醒来，剑心已碎，名已忘。',
      '唯有一只狐狸，悄悄跟了你一路。',
    ],
    talk: [
      ['灵狐', '等等我！你真的不记得我了吗？'],
      ['hero', '我只记得漫天的火，和一个红色的影子。'],
      ['灵狐', '是赤炎魔君。他打碎你的剑心，分给了九位妖主。'],
      ['灵狐', '第一片在黑风狼王那里，他守着云隐古道的尽头。我陪你去取。'],
      ['hero', '好，从今往后，我们并肩而战。'],
    ],
  },
  {
    stage: 11,
    title: '竹海遗音',
    text: ['翠竹深处，有人在吹一支旧曲。', '调子很熟，名字却想不起来。'],
    talk: [
      ['hero', '这支曲子……我好像听过。'],
      ['灵狐', '你下山那天，师父吹的就是它。'],
      ['hero', '师父还在山上吗？'],
      ['灵狐', '他在云隐古道留了一块碑，说只等带狐狸的人来看。'],
      ['hero', '黑风狼王也在那条路上。走吧，一并去会会他。'],
    ],
  },
  {
    stage: 21,
    title: '古道旧约',
    text: ['云隐古道上，车辙早已长满青苔。', '石碑背面，刻着两个人的名字。'],
    talk: [
      ['灵狐', '这是你的名字。旁边那个，被火烧掉了。'],
      ['hero', '是赤炎魔君？'],
      ['灵狐', '百年前，他也是青云山的弟子，和你同一天拜师。'],
      ['hero', '先取回剑心。有些话，我要当面问他。'],
    ],
  },
  {
    stage: 31,
    title: '云海问道',
    text: ['狼王倒下，一片剑心归来。', '云海之上，有人在等。'],
    talk: [
      ['hero', '这片剑心里，有海潮的声音。'],
      ['灵狐', '踏云虎尊守着第二片。当年他也曾与你同席饮酒。'],
      ['踏云虎尊', '故人？我只认得手里的剑。上来吧！'],
      ['hero', '那便用剑叙旧。'],
    ],
  },
  {
    stage: 61,
    title: '幽冥摆渡',
    text: ['云海尽头，是没有日光的山谷。', '渡河的人，都要留下一段记忆。'],
    talk: [
      ['摆渡鬼差', '要过河？拿记忆来换。'],
      ['hero', '我已经没有什么可忘的了。'],
      ['灵狐', '他骗你的。无面鬼母拿走的，一样也能拿回来。'],
      ['hero', '那就去见见这位没有脸的主人。'],
    ],
  },
  {
    stage: 91,
    title: '赤焰余烬',
    text: ['这里的火，烧了整整一百年。', '那是旧日一战留下的。'],
    talk: [
      ['hero', '我来过这里。就是在这里，我败了。'],
      ['灵狐', '你为了护住身后的人，才没有躲开那一击。'],
      ['hero', '熔心炎将，是当年点火的人？'],
      ['灵狐', '是他。这次，轮到他躲了。'],
    ],
  },
  {
    stage: 121,
    title: '霜雪故人',
    text: ['火原以北，雪落无声。', '冰下封着许多熟悉的脸。'],
    talk: [
      ['hero', '冰里的人，穿着和我一样的道袍。'],
      ['灵狐', '是你的同门。霜牙狼后冻住了他们，也护住了他们。'],
      ['霜牙狼后', '魔君在一天，他们就不能醒。证明你能赢他。'],
      ['hero', '如何证明？'],
      ['霜牙狼后', '先赢我。'],
    ],
  },
  {
    stage: 151,
    title: '沙海古国',
    text: ['黄沙之下，埋着一座不肯醒来的城。', '城里的人，仍在等他们的王。'],
    talk: [
      ['古国陶妖', '陛下？是陛下回来了吗？'],
      ['hero', '我不是你们的王。'],
      ['灵狐', '沙漏妖皇把时间倒了过来，他们才一直在等。'],
      ['hero', '那就让时间重新往前走。'],
    ],
  },
  {
    stage: 181,
    title: '惊雷潜蛟',
    text: ['雷声一响，泽中万物低头。', '只有一道影子，迎着雷往上游。'],
    talk: [
      ['灵狐', '惊雷蛟君就快化龙了，他要用你的剑心渡劫。'],
      ['hero', '借我的东西，总要还的。'],
      ['灵狐', '小心，他每挨一道雷，就强一分。'],
      ['hero', '那就在下一道雷之前结束。'],
    ],
  },
  {
    stage: 211,
    title: '千面妖王',
    text: ['万妖岭上，人人戴着面具。', '其中一张，是你自己的脸。'],
    talk: [
      ['hero', '那个人……长得和我一模一样。'],
      ['灵狐', '千面妖王。他用你的脸，骗走了许多人的信任。'],
      ['hero', '你怎么分得清我们？'],
      ['灵狐', '他从来不给我留鱼。'],
    ],
  },
  {
    stage: 241,
    title: '破碎天墟',
    text: ['剑心只差两片。', '其中一片，是你断掉的那把剑。'],
    talk: [
      ['hero', '堕天剑灵……是我的剑？'],
      ['灵狐', '它恨你当年松了手。'],
      ['hero', '我没有松手，是它替我挡了那一击。'],
      ['灵狐', '那就亲口告诉它。不过，它大概只肯听剑说话。'],
    ],
  },
  {
    stage: 271,
    title: '决战魔渊',
    text: ['十片剑心，只剩最后一片。', '它在赤炎魔君的胸口跳动。'],
    talk: [
      ['赤炎魔君', '一百年了，你还是带着那只狐狸。'],
      ['hero', '一百年了，你还是只会放火。'],
      ['灵狐', '这一次，我不会再让你一个人站在前面。'],
      ['hero', '走吧。把故事讲完，我们就回青云山。'],
    ],
  },
];

/** Returns the columns about a chapter for the row of the stage at which it starts, and none for other stages. */
export function chapterBefore(before: number): object {
  // The search gives -1 for a stage without a chapter, which becomes 0 and so fails the test
  // below. For stage 31 it gives 3, so the number is 4 and the columns are 4, 4 and "text4".
  const number = 1 + chapters.findIndex(({ stage }) => stage === before);
  return number > 0 ? { playId: number, conversationId: number, playUrl: `text${number}` } : {};
}

/**
 * Adds one row for each line of talk. The position of a row is the chapter's number, the same
 * value that chapterBefore returns as conversationId.
 */
export function addChapters(world: World): void {
  chapters.forEach(({ talk }, chapter) => {
    // The ids leave room for 99 lines in a chapter: the third line of the second chapter gets 203.
    // A hundredth line would get 200, 300 and so on, and a line after it would take the first id
    // of the next chapter.
    talk.forEach(([speaker, text], line) => {
      // Undefined only for the hero, whose row then gets the placeholder {0} as its name and an
      // empty url.
      const url = portraits[speaker];
      world.add('Conversation', {
        id: 100 * (chapter + 1) + line + 1,
        position: chapter + 1,
        name: url ? speaker : '{0}',
        url: url ?? '',
        talk: text,
      });
    });
  });
}
