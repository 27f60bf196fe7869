/*
 * Fills the table `Adventure` with encounters written out as tuples, and adds the one map that its
 * fights use. Questions have their own tuple with two answers, while the other encounters share a
 * second tuple and are grouped by kind. `addEncounters` walks through the questions first and then
 * the groups, and passes each row to a local helper that supplies id, kind and weight. Ids follow
 * from this order, so the position of an entry in the lists matters.
 */
import type { ItemCount } from '#tables/columns';
import { EncounterKind } from '#tables/dungeon/EncounterKind';
import { Chest, Gift } from '#tables/items/gifts';
import { MapType } from '#tables/map/MapType';
import type { MapId } from '#tools/art/maps/places';
import type { EncounterPicture } from '#tools/art/scenes/pve/encounters';
import { addMap } from '../maps';
import type { NewRow } from '../Rows';
import type { World } from '../World';

/**
 * Id of the map shared by the fights. It has to stay clear of other map ids, such as 6201 to 6242
 * of the tower of seven treasures.
 */
const ENCOUNTER_MAP = 6400;
const GROUND: MapId = '1459';

/**
 * One of the two choices in a question. It holds a single reward, which `addEncounters` wraps in a
 * list for the table's column.
 */
interface Answer {
  text: string;
  reply: string;
  reward: ItemCount;
}
/**
 * Fields are told apart by position alone. Name and problem are both plain strings, so the
 * compiler would not notice if they were swapped.
 */
type Question = readonly [
  name: string,
  picture: EncounterPicture,
  problem: string,
  first: Answer,
  second: Answer,
];
/**
 * The rest parameter collects item and count into one pair, so the entries below need no inner
 * brackets: `Gift.COINS, 3` at the end of a call becomes the reward `[Gift.COINS, 3]`.
 */
const answer = (text: string, reply: string, ...reward: ItemCount): Answer => ({
  text,
  reply,
  reward,
});

/**
 * Some replies mention the amount, such as three pills or three bronze chests, so change text and
 * reward together. Inserting an entry anywhere but at the very end of both lists shifts the ids of
 * those after it.
 */
const questions: readonly Question[] = [
  [
    '古亭残局',
    'pavilion',
    '山间古亭里，一位白发老者对着残局皱眉，抬头问你：“小友，这一步该进还是该守？”',
    answer(
      '落子向前',
      '老者抚掌大笑：“锐气可嘉！”当场开了宝箱，里面的东西全归你。',
      Chest.SILVER,
      1,
    ),
    answer('守住中腹', '老者点头：“沉得住气，方能走得远。”说罢赠你一卷悟道卷轴。', Gift.SCROLL, 1),
  ],
  [
    '许愿古树',
    'wishingTree',
    '千年古树上系满红绸，风过时，一条空白的绸带正好落进你手里。',
    answer('许愿天下太平', '红绸化作金光，散落一地铜钱。', Gift.COINS, 3),
    answer('许愿剑道有成', '枝头落下三枚灵丹，入口即化，修为又进一步。', Gift.PILL, 3),
  ],
  [
    '悟道石碑',
    'stele',
    '荒草间立着一块悟道石碑，指尖触上去，隐约有剑意流动。',
    answer('静坐参悟', '碑上剑意汇成一卷悟道卷轴，落入你手中。', Gift.SCROLL, 1),
    answer('拂去尘土', '碑座下露出三只铜匣，匣盖一掀，里面装满了财物。', Chest.BRONZE, 3),
  ],
  [
    '夜宿营帐',
    'tent',
    '夜风骤起，路边的营帐里透出灯火，有人掀开帘子招呼你进去取暖。',
    answer('道谢入帐', '主人是行脚商人，临别时塞给你几袋金币。', Gift.COINS, 3),
    answer('送上干粮', '商人感动不已，打开箱子，把压箱底的财物送给了你。', Chest.SILVER, 1),
  ],
  [
    '山间篝火',
    'campfire',
    '篝火旁，受伤的小狐狸警惕地望着你，爪边压着一只亮闪闪的福袋。',
    answer('替它包扎', '小狐狸蹭了蹭你的手，把爪边的福袋推到你面前。', Gift.DIAMONDS, 1),
    answer('留下食物', '第二天清晨，你的行囊里多了一大包强化石。', Gift.STONE, 30),
  ],
  [
    '剑冢遗锋',
    'sword',
    '一柄古剑斜插在石缝里，剑柄上的红绫仍在飘动，仿佛在等它的主人。',
    answer('拔剑一试', '剑鸣如龙，震落石中藏着的矿石。', Gift.STONE, 40),
    answer('行礼离去', '身后传来一声轻叹，一卷悟道卷轴落在你脚边。', Gift.SCROLL, 1),
  ],
  [
    '飞瀑洗心',
    'waterfall',
    '瀑布之下，一名童子正用木桶接水，却怎么也接不满。',
    answer('帮他提桶', '童子咧嘴一笑，把潭底捞起的宝箱打开，里面的财物都归你。', Chest.SILVER, 1),
    answer('告诉他换桶', '童子恍然大悟，喂你服下三枚聚灵丹，修为又进一步。', Gift.PILL, 3),
  ],
  [
    '竹林迷踪',
    'bamboo',
    '竹林里岔出两条小径，一条传来琴声，一条飘着酒香。',
    answer('循着琴声', '抚琴的女子赠你一卷悟道卷轴，原来琴声里暗藏心法。', Gift.SCROLL, 1),
    answer('循着酒香', '醉汉拉着你对饮，醒来时怀里多了钱袋。', Gift.COINS, 4),
  ],
  [
    '灵晶幽谷',
    'crystals',
    '谷底灵晶闪烁，守谷的石灵缓缓开口：“取一块，还是留一句话？”',
    answer('取一块灵晶', '石灵让开道路，灵晶在你掌心化作升星石。', '12001', 3),
    answer('留一句祝福', '石灵眼中泛起微光，把最亮的那块给了你。', '12001', 4),
  ],
  [
    '古庙香炉',
    'incense',
    '无人的古庙里香炉仍温，炉前摆着两只签筒。',
    answer('抽左边的签', '上上签！签筒底部滚出一只元宝福袋。', Gift.DIAMONDS, 1),
    answer('抽右边的签', '签上写着“厚积薄发”，炉灰里露出强化石。', Gift.STONE, 40),
  ],
  [
    '石灯引路',
    'lantern',
    '夜色里，一盏石灯忽明忽暗，像是在向你招手。',
    answer('添上灯油', '灯光大亮，照出草丛里的宝箱，里面装满了财物。', Chest.BRONZE, 4),
    answer('随光而行', '灯光引你到一处洞府，案上放着一卷悟道卷轴。', Gift.SCROLL, 1),
  ],
  [
    '高塔钟声',
    'pagoda',
    '远处高塔钟声九响，塔下僧人问你：“施主听见了什么？”',
    answer('听见了风', '僧人合十：“心静则明。”你服下他赠的灵丹，修为又进一步。', Gift.PILL, 4),
    answer('听见了自己', '僧人微笑不语，打开一只宝箱，让你把财物都带走。', Chest.SILVER, 1),
  ],
];

/**
 * Unlike an answer, `goods` may hold several rewards. `more` carries the columns that only some
 * kinds need, such as a cost or a price; fights and plain gifts leave it out.
 */
type Other = readonly [
  name: string,
  picture: EncounterPicture,
  problem: string,
  goods: readonly ItemCount[],
  more?: Partial<NewRow<'Adventure'>>,
];
const patron = (answer1: string) => ({ answer1 });

/**
 * A list of pairs keeps the kinds in the written order, whereas an object with numeric keys would
 * be walked in ascending order of the keys.
 */
const others: readonly (readonly [kind: number, encounters: readonly Other[]])[] = [
  [
    EncounterKind.FIGHT,
    [
      // The table names no monster, because it depends on the hero's progress.
      ['拦路妖物', 'ambush', '林子里蹿出一头妖物，龇牙挡住去路：“留下行囊！”', [[Chest.SILVER, 2]]],
      ['林中低吼', 'ambush', '林中传来一声低吼，一头妖物正虎视眈眈地盯着你。', [[Gift.SCROLL, 2]]],
      ['树影伏妖', 'ambush', '树影一晃，埋伏已久的妖物猛地扑了出来。', [[Gift.STONE, 60]]],
    ],
  ],
  [
    EncounterKind.PURCHASE,
    [
      [
        '行脚商人',
        'tent',
        '“走过路过！这批货今日只卖有缘人。”',
        [[Chest.GOLD, 1]],
        trade('1:14400', 8),
      ],
      [
        '竹林酒客',
        'drinker',
        '酒客晃着空酒壶：“请我喝一壶，这几只箱子都归你。”',
        [[Chest.SILVER, 3]],
        trade('2:20', 5),
      ],
      [
        '古亭棋友',
        'pavilion',
        '棋友赢了一只福袋，却急着赶路，想便宜让给你。',
        [[Gift.DIAMONDS, 1]],
        trade('2:30', 6),
      ],
    ],
  ],
  [
    EncounterKind.GIFT,
    [
      [
        '树下馈赠',
        'wishingTree',
        '古树轻轻摇晃，落下几件前人许愿时留下的东西。',
        [
          [Gift.COINS, 2],
          [Gift.PILL, 2],
        ],
      ],
      [
        '瀑底沉箱',
        'waterfall',
        '童子从潭里拖出三只沉了多年的木箱，锁早已锈断。',
        [[Chest.BRONZE, 3]],
      ],
      ['灯下遗物', 'lantern', '石灯下压着一张字条：“留给后来人。”', [[Gift.STONE, 30]]],
    ],
  ],
  [
    EncounterKind.PATRON_GIFT,
    [
      [
        '塔中贵客',
        'pagoda',
        '塔中摆好了宴席，知客僧躬身相迎。',
        [[Chest.GOLD, 1]],
        patron('贵客请上座，薄礼一份，不成敬意。'),
      ],
      [
        '香客还愿',
        'pilgrim',
        '一位富商前来还愿，见你气度不凡，想与你结个善缘。',
        [[Gift.DIAMONDS, 1]],
        patron('凡是结过善缘的贵客，都有一份谢礼。'),
      ],
      [
        '灵晶谷主',
        'crystals',
        '谷主打量着你：“贵客临门，自当厚待。”',
        [['12001', 6]],
        patron('只赠贵客的灵晶，请收下。'),
      ],
    ],
  ],
  [
    EncounterKind.PATRON_GIFT_2,
    [
      [
        '仙商秘会',
        'tent',
        '帐中正举行一场秘会，只有贵客才能入内。',
        [[Chest.GOLD, 1]],
        patron('出示信物，即可领取会上的珍品。'),
      ],
      [
        '竹馆雅集',
        'bamboo',
        '竹林里的雅集刚刚散去，主人仍为贵客留了一份雅礼。',
        [[Gift.SCROLL, 2]],
        patron('主人笑道：“贵客的那份，早已备好。”'),
      ],
      [
        '剑阁珍藏',
        'sword',
        '剑阁今日开阁，为贵客备下一批上好的强化石。',
        [[Gift.STONE, 80]],
        patron('守阁人侧身让开：“贵客请。”'),
      ],
    ],
  ],
  [
    EncounterKind.DOUBLED_GIFT,
    [
      [
        '聚宝石灵',
        'crystals',
        '石灵吐出宝物，又眨眨眼：“给我些甜头，我再吐一份。”',
        [[Chest.SILVER, 1]],
        { price: '2:10' },
      ],
      [
        '灵泉古树',
        'wishingTree',
        '古树的枝头落下一卷卷轴。再浇一瓢灵泉，还会落下一卷。',
        [[Gift.SCROLL, 1]],
        { price: '1:10000' },
      ],
      [
        '古炉炼宝',
        'incense',
        '香炉里宝光流转，多添一把火，便能多出一炉。',
        [[Gift.STONE, 40]],
        { price: '2:10' },
      ],
    ],
  ],
];

/**
 * Has to remain a function declaration: `others` calls it while the module is still loading, and a
 * `const` defined down here could not be used yet at that point.
 */
function trade(cost: string, discount: number): Partial<NewRow<'Adventure'>> {
  return { cost, discount };
}

/**
 * Chances of single encounters relative to each other, by kind; 2 by default. Questions come up as often as all other
 * encounters together.
 */
const weights: Partial<Record<number, number>> = { [EncounterKind.QUESTION]: 3 };

/**
 * Meant to run once per world, since a second run would append all encounters again under new ids.
 */
export function addEncounters(world: World): void {
  addMap(world, { id: ENCOUNTER_MAP, resPath: GROUND, mapType: MapType.ADVENTURE });
  const add = (kind: number, row: Omit<NewRow<'Adventure'>, 'id'>) => {
    // Counts the rows present so far, so each row must be added before the next id is taken. In an
    // empty table, the twelve questions get 1 to 12 and the first fight gets 13.
    const id = world.of('Adventure').length + 1;
    // Twelve questions of weight 3 make 36, as do the eighteen other encounters of weight 2.
    // Adding or removing an entry upsets this balance unless the weights change too.
    world.add('Adventure', { id, pretype: kind, weight: weights[kind] ?? 2, ...row });
  };
  for (const [name, question, problem, first, second] of questions) {
    // The column `question` receives the picture, not the text of the question, which goes into
    // `problem`.
    add(EncounterKind.QUESTION, {
      name,
      question,
      problem,
      answer1: first.text,
      questionReply1: first.reply,
      reward1: [first.reward],
      answer2: second.text,
      questionReply2: second.reply,
      reward2: [second.reward],
    });
  }
  for (const [kind, encounters] of others) {
    for (const [name, question, problem, reward, more] of encounters) {
      const map = kind === EncounterKind.FIGHT ? ENCOUNTER_MAP : 0;
      // `more` is spread last, so its columns would win over the shared ones. Where it is
      // undefined, the spread adds nothing.
      add(kind, { name, question, problem, reward, map, ...more });
    }
  }
}
