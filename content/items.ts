/*
 * Builds the rows of the item table and unpacks gifts that open by themselves. The lists are
 * filled while the module loads: small builder functions turn a few arguments into an entry, and
 * links to the ways of getting an item are joined from shared strings. Entries for looks, spirits
 * and mounts are derived from the lists of their names. addItems then gives every entry its
 * defaults and its pictures and adds it to the world. openGifts reads the same entries, so a
 * change to a gift's contents affects both the table and the goods it works out.
 */
import { ScreenId } from '#framework/core/ScreenId';
import { exchangeToken } from '#tables/balance/eventGifts';
import { festival } from '#tables/balance/festival';
import { redGearChest } from '#tables/balance/gear';
import { growthLines } from '#tables/balance/growth';
import { materialGroups, materialsOfDungeon } from '#tables/balance/materials';
import type { ItemCount } from '#tables/columns';
import { BoardMove, boardDie } from '#tables/event/boardMoves';
import { PoolShare } from '#tables/event/PoolShare';
import { Currency } from '#tables/items/Currency';
import { Chest, Gift } from '#tables/items/gifts';
import { identityCards } from '#tables/items/identityCards';
import { BoxCondition, UseKind } from '#tables/items/UseKind';
import { ShopId } from '#tables/shop/ShopId';
import type { ItemPicture } from '#tools/art/icons/items';
import { fromShop } from './events/fromShop';
import {
  loginLooks,
  looks,
  looksOfBreakthroughs,
  looksOfRoad,
  rarestLooks,
} from './growth/lookNames';
import { mounts } from './growth/mountNames';
import { spirits } from './growth/spiritNames';
import { placeOfUse } from './placesOfUse';
import type { NewRow } from './Rows';
import type { World } from './World';

/**
 * Only the material ids of these two growth lines are used below, so the items for the house keep
 * the ids under which its upgrades are paid.
 */
const { house, houseSkill } = growthLines;

/** Chest of rare materials, a prize of the treasure hunt and of the lottery. */
export const HUNT_CHEST = '10034';
/** Item that pays for a draw of the lottery. */
export const SCRATCH_CARD = '10035';

/** Maximum count of a currency, more than any player has. */
const CURRENCY_STACK = 9999999;

/** Common gifts turn into their contents at once, so that the player is not asked to open each of them. */
const openedAtOnce = { type: UseKind.POUCH, useBatch: true } as const;

/**
 * An entry names one picture instead of the two columns url and dropUrl. addItems takes the
 * picture out again and fills both columns with it, so it never reaches the table as a field of
 * its own.
 */
type Item = Omit<NewRow<'Item'>, 'url' | 'dropUrl'> & { picture: ItemPicture };

/**
 * Currencies are kept apart from the other items because addItems gives them a far larger stack
 * and no useUrl. openGifts does not search this list, so a currency found in a gift is counted as
 * it is.
 */
const currencies: Item[] = [
  {
    id: Currency.DIAMOND,
    name: '元宝',
    describe: '可购买珍稀物品。',
    type: UseKind.DIAMONDS,
    rareLevel: 5,
    picture: 'ingot',
  },
  {
    id: Currency.COIN,
    name: '金币',
    describe: '修炼技能所需，也可捐献给宗门。',
    type: UseKind.COINS,
    rareLevel: 2,
    picture: 'coin',
  },
  {
    id: Currency.EXPERIENCE,
    name: '经验',
    describe: '积满即可提升等级。',
    type: UseKind.EXPERIENCE,
    rareLevel: 3,
    picture: 'experience',
  },
  {
    id: Currency.CONTRIBUTION,
    name: '宗门贡献',
    describe: '可在宗门商城兑换物品。',
    type: UseKind.POINTS,
    rareLevel: 4,
    picture: 'contribution',
  },
  {
    id: Currency.ACTIVITY,
    name: '活跃度',
    describe: '完成每日目标获得，可领取活跃奖励。',
    type: UseKind.POINTS,
    rareLevel: 3,
    picture: 'vitality',
  },
  {
    id: Currency.ARENA_POINTS,
    name: '竞技积分',
    describe: '可在竞技商店兑换物品。',
    type: UseKind.POINTS,
    rareLevel: 4,
    picture: 'honour',
  },
];

/**
 * Link to the source of items that monsters on fields drop. It opens the next stage, because later fields drop better
 * items.
 */
export const fromMonsters = `customs:闯关击败怪物:${ScreenId.CUSTOMS}`;
/**
 * A link may offer several ways, separated by "|". Each way consists of parts separated by ":": a
 * key, the text for the player and the screen, optionally followed by setTab and the number of a
 * tab. A text must therefore contain neither of these two signs.
 */
export const fromMonstersAndDungeons = `${fromMonsters}|fubenmaterials:挑战秘境:${ScreenId.FUBEN_MATERIALS}`;
export const fromMonstersAndShop = `${fromMonsters}|${fromShop(ShopId.MALL)}`;
/**
 * This link and the ones to daily goals and achievements open the same screen and differ in the
 * tab: 0 for breakthroughs, 1 for daily goals, 2 for achievements. If the tabs of that screen
 * change their order, all three numbers must change with them.
 */
export const fromBreakthroughs = `vitality:境界突破:${ScreenId.VITALITY}:setTab:0`;
export const fromSmelting = `bag:熔炼装备:${ScreenId.BAG}|${fromShop(ShopId.MALL)}`;
/**
 * Opens the same screen as fromMonsters. Only the text differs, to tell the player that the item
 * comes from a task and not from a fight.
 */
const fromTasks = `customs:主线任务:${ScreenId.CUSTOMS}`;
const fromLogins = `sevenlogin:登录有礼:${ScreenId.SEVEN_LOGIN}`;
const fromDailyGoals = `vitality:每日目标:${ScreenId.VITALITY}:setTab:1`;
export const fromAchievements = `vitality:成就奖励:${ScreenId.VITALITY}:setTab:2`;

/** Materials that heroes also get in the material dungeons. */
const ofDungeons = materialGroups.flatMap((group) => materialsOfDungeon(group, 1));

/** Materials for the hero's growth. */
const materials = [
  material('12001', '升星石', '装备升星的材料。', 3, 'starstone'),
  {
    ...material('12002', '完美升星石', '升星必定成功，个人首领偶尔掉落。', 5, 'refinestone'),
    getUrl: `boss:个人首领:${ScreenId.BOSS}`,
  },
  material('12003', '神装碎片', '打造神装的材料。', 5, 'crystal'),
  material('12004', '淬体丹', '圣体淬体所需的丹药。', 4, 'potion'),
  material('12005', '通脉丹', '打通经脉的丹药。', 4, 'elixir'),
  material('12006', '神武残卷', '解开神武线索所需。', 5, 'weaponbook'),
  material('12011', '灵果', '红颜爱吃的山中灵果，用于培养红颜。', 3, 'peach'),
  material('12012', '幻形石', '提升红颜幻化等阶所需。', 4, 'amulet'),
  material('12021', '驭风草', '蕴含风灵之气的仙草，用于提升坐骑等级。', 3, 'windgrass'),
  material('12022', '流云羽', '提升坐骑幻化星级所需。', 4, 'cloudfeather'),
  material('12023', '龙魂丹', '坐骑吞噬后，等级属性提升百分之一。', 5, 'dragonsoul'),
  material('12024', '凤魄丹', '坐骑吞噬后，增加生命与攻击。', 5, 'phoenixsoul'),
  material('12025', '巽风石', '凝聚山巅长风，坐骑飞升所需。', 4, 'windstone'),
  material('12026', '离火石', '封存地心真火，坐骑飞升所需。', 4, 'firestone'),
  material('12027', '坎水石', '蕴藏深渊寒水，坐骑飞升所需。', 4, 'waterstone'),
  material('12028', '震雷石', '引动九天惊雷，坐骑飞升所需。', 4, 'thunderstone'),
  material('12061', '灵露', '灵宠爱喝的晨露，用于提升灵宠等级。', 3, 'spiritdew'),
  material('12062', '命星', '提升灵宠神星星级所需。', 5, 'fatestar'),
  material('12063', '修悟丹', '用于灵宠修悟，可增加生命，各种灵宠均可服用。', 4, 'insightpill'),
  ...spirits.map(({ soul, name, picture }) =>
    material(soul, `${name}之魂`, `激活和进阶灵宠「${name}」所需。`, 4, picture),
  ),
  material('12007', '器魂', '提升神武等级所需。', 5, 'dragonorb'),
  material('12031', '云锦', '时装进阶的材料。', 4, 'brocade'),
  material('12032', '玄铁', '幻武进阶的材料。', 4, 'darkiron'),
  material('12033', '灵玉', '法宝进阶的材料。', 4, 'spiritjade'),
  material('12034', '淬炼丹', '用于淬炼时装、幻武与法宝，可增加生命。', 4, 'temperpill'),
  material('12035', '阵旗', '法阵升阶的材料。', 5, 'arrayflag'),
  material('12041', '月华令', '可激活和提升称号「月下仙君」。', 5, 'moontoken'),
  material('12042', '百花令', '可激活和提升称号「百花之主」。', 5, 'flowertoken'),
  material('12043', '龙纹令', '可激活和提升称号「御龙真君」。', 5, 'dragontoken'),
  material('12044', '剑心令', '可激活和提升称号「一剑凌霄」。', 5, 'swordtoken'),
  {
    ...material('12045', '论剑令', '可激活和提升称号「论剑称雄」。', 6, 'dueltoken'),
    getUrl: fromShop(ShopId.ARENA),
  },
  {
    ...material('12046', '砥柱令', '可激活和提升称号「宗门砥柱」。', 6, 'crown'),
    getUrl: fromShop(ShopId.CAMP),
  },
];

/**
 * Builds a material with its links. The list above calls this function before the module reaches
 * this line, which works because function declarations are hoisted. The constants it reads are
 * not: ofDungeons and the links must stay above that list, or loading the module fails with a
 * ReferenceError.
 */
function material(
  id: string,
  name: string,
  describe: string,
  rareLevel: number,
  picture: ItemPicture,
): Item {
  // Only the first element of each entry, the id, is compared. Inside the arrow function,
  // "material" is that id and hides the function of the same name.
  const isOfDungeon = ofDungeons.some(([material]) => material === id);
  const ways = isOfDungeon ? fromMonstersAndDungeons : fromMonsters;
  // A material of the dungeons gets three ways: monsters, dungeons and the mystery shop. Any other
  // gets two, without the dungeons. Entries with a source of their own spread the result first and
  // set getUrl after it, which replaces all of these ways. In the opposite order, their own link
  // would be lost.
  const getUrl = `${ways}|${fromShop(ShopId.MYSTERY)}`;
  return { id, name, describe, rareLevel, picture, type: UseKind.MATERIAL, getUrl };
}

/** Returns an item that couples earn together. */
function ofCouples(id: string, name: string, describe: string, picture: ItemPicture): Item {
  // Both ways are offered for each of these items, so a new item belongs here only if couples can
  // get it from the tasks as well as from the trial.
  const getUrl = `marriage:仙侣任务:${ScreenId.MARRIAGE_TASK}|marriage:同心试炼:${ScreenId.MARRIAGE_FUBEN}`;
  return { id, name, describe, rareLevel: 4, picture, type: UseKind.MATERIAL, getUrl };
}

/**
 * Stands above the list of things because that list reads it while the module loads. It serves
 * both as the link of a single item and as the last argument for pets that come from the tower.
 */
const fromTower = `tower:通天塔:${ScreenId.TOWER}`;
/** Returns an item of which ten pieces unlock a pet. */
function call(
  id: string,
  name: string,
  pet: string,
  picture: ItemPicture,
  getUrl = `challengefuben:组队副本:${ScreenId.CHALLENGE_FUBEN}`,
): Item {
  // The number ten is plain text, and no field of the entry carries it. If a pet should need
  // another number of pieces, this sentence has to be changed as well.
  const describe = `集齐十件，可唤来${pet}。`;
  // Without a fifth argument, the link leads to the group dungeons. A link that is passed replaces
  // this default and is not added to it.
  return { id, name, describe, rareLevel: 5, picture, type: UseKind.MATERIAL, getUrl };
}

/** Returns the item that stands for a special square of the board game. */
const boardSign = (id: string, name: string, picture: ItemPicture, describe: string): Item => {
  // The picture comes before the description here, unlike in the other builders. A sign gets
  // neither a type nor a link to a source. This is a constant and not a hoisted function, so it
  // must stay above the list that calls it.
  return { id, name, describe, rareLevel: 3, picture };
};

/** Returns a prize that is a share of the lottery's pool. */
function shareOfPool(id: string, name: string, share: string, rareLevel: number): Item {
  // The share is a piece of text, such as "15%", and the entry holds no number to calculate with.
  // It has to agree with the part of the pool that the prize really pays.
  return { id, name, describe: `赢得奖池中${share}的元宝。`, rareLevel, picture: 'ingot' };
}

/**
 * openGifts takes the first entry with a matching id, so ids must be unique here. Each entry of
 * type POUCH needs a useDrop, because openGifts reads it without a check, and its contents must
 * never lead back to itself, or the recursion would not end. At present, pouches hold only
 * currencies and strengthening stones, so one step unpacks them.
 */
const things: Item[] = [
  {
    id: '11401',
    name: '刷新令',
    describe: '免费刷新一次神秘商店。',
    rareLevel: 4,
    picture: 'turntoken',
    getUrl: fromShop(ShopId.TREASURES),
  },
  {
    id: '11321',
    name: '小免战牌',
    describe: '两小时内，神纹碎片不会被他人夺走。',
    rareLevel: 3,
    picture: 'shieldtoken',
    getUrl: fromShop(ShopId.TREASURES),
  },
  {
    id: '11331',
    name: '大免战牌',
    describe: '八小时内，神纹碎片不会被他人夺走。',
    rareLevel: 5,
    picture: 'greatshield',
    getUrl: fromShop(ShopId.TREASURES),
  },
  {
    id: Gift.STONE,
    name: '强化石',
    describe: '强化装备的材料，熔炼装备可得。',
    getUrl: fromSmelting,
    type: UseKind.MATERIAL,
    rareLevel: 2,
    picture: 'ore',
  },
  ...materials,
  {
    id: Chest.BRONZE,
    name: '青铜宝箱',
    describe: '到手后自动打开，获得金币与强化石。',
    ...openedAtOnce,
    rareLevel: 3,
    picture: 'chest3',
    useDrop: [
      [Currency.COIN, 1000],
      [Gift.STONE, 5],
    ],
  },
  {
    id: Chest.SILVER,
    name: '白银宝箱',
    describe: '到手后自动打开，获得金币与大量强化石。',
    ...openedAtOnce,
    rareLevel: 4,
    picture: 'chest4',
    useDrop: [
      [Currency.COIN, 3000],
      [Gift.STONE, 20],
    ],
  },
  {
    id: Chest.GOLD,
    name: '黄金宝箱',
    describe: '打开后可获得大量金币、强化石与升星石。',
    type: UseKind.BOX,
    rareLevel: 5,
    picture: 'chest5',
    useDrop: [
      [Currency.COIN, 8000],
      [Gift.STONE, 80],
      [growthLines.star.material, 2],
    ],
    useBatch: true,
  },
  {
    id: redGearChest,
    name: '赤霄宝匣',
    describe: '打开后可获得一件当前等级的红色装备，优先补强最弱的部位。',
    type: UseKind.BOX,
    rareLevel: 6,
    picture: 'redbox',
    useBatch: true,
  },
  {
    id: Gift.PILL,
    name: '聚灵丹',
    describe: '到手后自动服下，获得经验。',
    ...openedAtOnce,
    rareLevel: 3,
    picture: 'spiritpill',
    useDrop: [[Currency.EXPERIENCE, 500]],
  },
  {
    id: Gift.COINS,
    name: '钱袋',
    describe: '到手后自动打开，获得金币。',
    ...openedAtOnce,
    rareLevel: 3,
    picture: 'moneybag',
    useDrop: [[Currency.COIN, 2000]],
  },
  {
    id: Gift.SCROLL,
    name: '悟道卷轴',
    describe: '参悟后获得大量经验。',
    type: UseKind.SCROLL,
    rareLevel: 4,
    picture: 'scroll',
    useDrop: [[Currency.EXPERIENCE, 5000]],
    useBatch: true,
  },
  {
    id: Gift.DIAMONDS,
    name: '元宝福袋',
    describe: '打开后获得元宝。',
    type: UseKind.CHOSEN,
    rareLevel: 5,
    picture: 'redenvelope',
    useDrop: [[Currency.DIAMOND, 50]],
    useBatch: true,
  },
  {
    id: '10015',
    name: '玄铁钥匙',
    describe: '可开启玄铁宝箱。',
    type: UseKind.MATERIAL,
    rareLevel: 3,
    picture: 'oldkey',
  },
  {
    id: '10016',
    name: '玄铁宝箱',
    describe: '用一把玄铁钥匙开启，可获得金币与强化石。',
    type: UseKind.LOCKED_BOX,
    conditionType: BoxCondition.ITEM,
    condition: ['10015', 1],
    rareLevel: 4,
    picture: 'chest2',
    useDrop: [
      [Currency.COIN, 8000],
      [Gift.STONE, 30],
    ],
  },
  {
    id: '10017',
    name: '贵宾礼盒',
    describe: 'VIP1可开启，内有两只黄金宝箱。',
    type: UseKind.LOCKED_BOX,
    conditionType: BoxCondition.VIP_LEVEL,
    condition: [1],
    rareLevel: 5,
    picture: 'gift',
    useDrop: [[Chest.GOLD, 2]],
    useBatch: true,
  },
  {
    id: '10018',
    name: '成长宝箱',
    describe: '达到20级可开启，内有金币与悟道卷轴。',
    type: UseKind.LOCKED_BOX,
    conditionType: BoxCondition.LEVEL,
    condition: [20],
    rareLevel: 4,
    picture: 'greenbox',
    useDrop: [
      [Currency.COIN, 10000],
      [Gift.SCROLL, 2],
    ],
    useBatch: true,
  },
  {
    id: '10019',
    name: '聚宝盆',
    describe: '消耗100元宝开启，获得大量金币与强化石。',
    type: UseKind.LOCKED_BOX,
    conditionType: BoxCondition.DIAMONDS,
    condition: [100],
    rareLevel: 6,
    picture: 'treasurebowl',
    useDrop: [
      [Currency.COIN, 50000],
      [Gift.STONE, 200],
    ],
  },
  {
    id: '10020',
    name: '七宝令',
    describe: '可重置一次七宝塔，击败通天塔洞主可得。',
    getUrl: fromTower,
    type: UseKind.MATERIAL,
    rareLevel: 5,
    picture: 'medal',
  },
  {
    id: boardDie,
    name: '玲珑骰',
    describe: '棋盘活动期间，击败首领所得，可掷一次骰子。',
    getUrl: `boss:击败首领:${ScreenId.BOSS}`,
    type: UseKind.MATERIAL,
    rareLevel: 4,
    picture: 'dice',
  },
  {
    id: festival.money,
    name: '庆典灯笼',
    describe: '挑战年兽所得，可在庆典中兑换礼包，下次庆典仍可使用。',
    getUrl: `vqfestival:挑战年兽:${ScreenId.VQ_FESTIVAL}`,
    type: UseKind.MATERIAL,
    rareLevel: 4,
    picture: 'lantern',
  },
  {
    id: festival.card,
    name: '庆典双倍卡',
    describe: '本次庆典中，每个目标奖励可领取两次。',
    rareLevel: 5,
    picture: 'doublecard',
  },
  boardSign(BoardMove.FORWARD, '前行', 'forward', '踏上后再进数格。'),
  boardSign(BoardMove.BACK, '后退', 'back', '踏上后退回数格。'),
  boardSign(BoardMove.JUMP, '飞跃', 'leap', '踏上后跃过数格。'),
  boardSign(BoardMove.GOTO, '传送', 'gate', '踏上后传送到别处。'),
  {
    id: exchangeToken,
    name: '伏妖令',
    describe: '击败关卡首领所得，可在精彩活动中兑换好礼。',
    getUrl: fromMonsters,
    type: UseKind.MATERIAL,
    rareLevel: 4,
    picture: 'demontoken',
  },
  {
    id: '10031',
    name: '屠魔券',
    describe: '进入地宫寻宝的凭证，远古派遣可得。',
    getUrl: `fubenmaterials:远古派遣:${ScreenId.FUBEN_MATERIALS}:setTab:1`,
    rareLevel: 5,
    picture: 'ticket',
  },
  {
    id: '10032',
    name: '地宫宝箱',
    describe: '地宫首领守护的宝箱，藏有各种修炼材料。',
    type: UseKind.BOX,
    rareLevel: 6,
    picture: 'chest6',
    useDrop: [
      [Currency.COIN, 8000],
      [Gift.STONE, 30],
      ['12001', 2],
      ['12004', 3],
      ['12005', 4],
    ],
    useBatch: true,
  },
  call('10004', '凤凰之羽', '浴火凤凰', 'feather'),
  call('12013', '竹海玉笛', '竹海灵熊', 'bambooflute'),
  call('12014', '白虎玉符', '镇岳白虎', 'tigertoken'),
  call('12015', '昆仑雪莲', '昆仑雪狐', 'lotus'),
  call('12016', '玄豹骨珠', '幽影玄豹', 'beads'),
  call('12017', '月宫桂枝', '月华仙子', 'herb', fromTower),
  call('12018', '赤霞剑穗', '赤霞剑姬', 'swordtassel', fromTower),
  {
    id: '10005',
    name: '同心戒',
    describe: '向心上人求亲的信物，由各境域之主守护。',
    rareLevel: 5,
    picture: 'weddingring',
    getUrl: `customs:击败境域之主:${ScreenId.CUSTOMS}`,
  },
  ofCouples('10006', '喜糕', '赠予仙侣，可提升亲密度。', 'mooncake'),
  ofCouples(house.material, '灵木', '提升洞府等级所需。', 'spiritwood'),
  ofCouples(houseSkill.material, '锦书', '记着二人心意，可提升洞府技能。', 'loveletter'),
  {
    id: Gift.COMPASS,
    name: '寻宝罗盘',
    describe: '寻宝一次所需。',
    rareLevel: 4,
    picture: 'compass',
    getUrl: fromDailyGoals,
  },
  {
    id: Gift.LOT,
    name: '天机签',
    describe: '在天机阁抽签一次所需。',
    rareLevel: 5,
    picture: 'lot',
    getUrl: fromDailyGoals,
  },
  {
    id: identityCards.name,
    name: '改名卡',
    describe: '可修改一次角色名。',
    type: UseKind.MATERIAL,
    rareLevel: 5,
    picture: 'quill',
    getUrl: fromShop(ShopId.TREASURES),
  },
  {
    id: identityCards.gender,
    name: '逆转阴阳卡',
    describe: '可改变角色性别，有仙侣者不可使用。',
    type: UseKind.MATERIAL,
    rareLevel: 5,
    picture: 'yinyang',
    getUrl: fromShop(ShopId.TREASURES),
  },
  {
    id: SCRATCH_CARD,
    name: '刮刮卡',
    describe: '刮刮乐活动期间，击败首领所得，可抽奖一次。',
    getUrl: `boss:击败首领:${ScreenId.BOSS}`,
    type: UseKind.MATERIAL,
    rareLevel: 4,
    picture: 'scratchcard',
  },
  shareOfPool(PoolShare.HALF, '半池元宝', '一半', 6),
  shareOfPool(PoolShare.SMALL, '奖池一成半', '15%', 5),
  {
    id: HUNT_CHEST,
    name: '寻宝秘匣',
    describe: '寻宝所得的稀世宝匣，藏有大量珍稀材料。',
    type: UseKind.BOX,
    rareLevel: 5,
    picture: 'chest7',
    // The contents of this box are worth 300 diamonds.
    useDrop: [
      ['12003', 10],
      ['12006', 1],
      ['12007', 7],
      ['12035', 1],
      ['12051', 6],
    ],
    useBatch: true,
  },
];

/**
 * Returns the link to the source of a look. The first match wins: a login gift keeps its link even
 * if another list names it, too. A look that is in none of the lists falls through to
 * achievements, so a look with a new kind of source needs a case of its own here.
 */
const wayTo = (look: string): string => {
  if (look === loginLooks.weapon.item || look === loginLooks.robe.item) return fromLogins;
  if (looksOfRoad.includes(look)) return fromTasks;
  return looksOfBreakthroughs.includes(look) ? fromBreakthroughs : fromAchievements;
};

/**
 * Ids that raise a look from rare level 5 to 6. The type is plain string so that includes accepts
 * any item id, even where the ids of the list are typed more narrowly.
 */
const rarestItems: readonly string[] = rarestLooks.map(({ item }) => item);

/**
 * Items that unlock an outfit, weapon skin or treasure. The game offers to use them at once, except for those from main
 * tasks, because the next task leads to the right screen.
 */
const keepsakes = looks.flatMap(({ kind, list }) =>
  list.map(({ item, name, picture }): Item => {
    const describe = `可激活${kind}「${name}」。`;
    // Type and link are chosen separately from the same id. A look of the road becomes a MATERIAL,
    // and wayTo sends it to the main tasks unless it is also a login gift. Moving a look into or
    // out of looksOfRoad thus changes both how it is used and where its link leads.
    return {
      id: item,
      name,
      describe,
      rareLevel: rarestItems.includes(item) ? 6 : 5,
      picture,
      type: looksOfRoad.includes(item) ? UseKind.MATERIAL : UseKind.CHOSEN,
      getUrl: wayTo(item),
    };
  }),
);

/** Items of which ten pieces unlock a mount. */
const mountCalls = mounts.slice(1).map(({ item, call, name, picture }): Item => {
  // The mount's name appears only in this text, while the item is named by the mount's field
  // "call", which hides the function of that name here. The first mount is skipped by slice(1) and
  // gets no such item.
  const describe = `集齐十件，可唤来坐骑「${name}」。`;
  return {
    id: item,
    name: call,
    describe,
    rareLevel: 5,
    picture,
    type: UseKind.MATERIAL,
    getUrl: fromMonsters,
  };
});

/** Replaces common gifts with their contents, which the hero receives at once. */
export function openGifts(goods: readonly ItemCount[]): ItemCount[] {
  // Adds up counts by id, so that goods which occur several times, or both loose and inside a
  // gift, end as one entry. For example, two silver chests and 5 stones become 2 × 3000 = 6000
  // coins and 2 × 20 + 5 = 45 stones.
  const sums = new Map<string, number>();
  // Calls itself for the contents of a gift, so a gift within a gift would be opened, too, with
  // the counts multiplied at each level.
  const add = ([id, count]: ItemCount): void => {
    // The type matters as much as the id: a golden chest is a BOX and stays closed, because the
    // player opens it. Ids that are not in this list are no error and pass through unchanged.
    const gift = things.find((thing) => thing.id === id && thing.type === UseKind.POUCH);
    if (gift) for (const [inside, each] of gift.useDrop!) add([inside, each * count]);
    else sums.set(id, (sums.get(id) ?? 0) + count);
  };
  goods.forEach(add);
  // A map keeps the order in which ids were first added, so the result follows the order of the
  // goods and of their contents. The pairs are new, and neither the goods nor the gifts' own lists
  // are changed.
  return [...sums];
}

export function addItems(world: World): void {
  // Taking the picture out of the entry leaves a rest that has only columns of the table.
  for (const { picture, ...item } of currencies) {
    // The entry is spread last, so a level or stack of its own would win over the defaults above
    // it.
    world.add('Item', {
      level: 1,
      maxStack: CURRENCY_STACK,
      url: picture,
      dropUrl: picture,
      ...item,
    });
  }
  for (const { picture, ...item } of [...things, ...keepsakes, ...mountCalls]) {
    const look = { url: picture, dropUrl: picture };
    // Looked up by id for every entry of the three lists, so the place of use is kept in one table
    // and not repeated in the entries.
    const useUrl = placeOfUse(item.id);
    // Here, too, the entry comes last and could replace any default, including useUrl. None of the
    // present entries does so, which means that all of them stack up to 9999.
    world.add('Item', { level: 1, maxStack: 9999, ...look, useUrl, ...item });
  }
}
