const words = (text: string): string[] => text.trim().split(/\s+/);

/** Returns a word in lower case, with a capital letter, and in upper case. The filter distinguishes them. */
const spellings = (word: string): string[] => {
  const lower = word.toLowerCase();
  return [lower, lower.replace(/[a-z]/, (first) => first.toUpperCase()), word.toUpperCase()];
};

/** Words that role names and chat lines may not contain: abuse, crime, and posing as the game's staff. */
export const bannedWords = [
  ...new Set(
    words(`
      客服 管理员 系统公告 GM
      代充 外挂 私服 刷元宝 卖元宝 加微信 加QQ
      赌博 赌场 博彩 六合彩 网赌 毒品 海洛因 冰毒 大麻 摇头丸 枪支 假钞 假币 发票代开 高利贷 裸聊 援交 嫖娼 色情 黄片
      傻逼 傻屄 煞笔 智障 脑残 白痴 废物 操你 草你 干你娘 你妈的 他妈的 草泥马 尼玛 滚蛋 贱人 贱货 婊子 杂种 王八蛋 狗日的 狗东西 去死
      fuck shit bitch asshole`).flatMap(spellings),
  ),
];

/** Parts of role names: family names, then given names of men and of women. */
export const nameParts = {
  a: words(`
    叶 林 萧 沈 顾 陆 苏 秦 楚 江 白 云 燕 谢 裴 柳 温 洛 宁 墨 风 凌 祁 容 姜 季 唐 韩 薛 程 严 方 孟 纪 赵 周 夏 傅 贺 宋
    许 卫 花 乔 慕容 上官 欧阳 司徒 东方 南宫 诸葛 令狐 皇甫 独孤 轩辕 百里 公孙 端木`),
  c1: words(`
    长风 清玄 逸尘 云起 星河 惊鸿 无涯 子墨 天行 明远 怀瑾 思远 承影 凌霄 青阳 若虚 临渊 听松 观澜 行舟 飞羽 景行 玄策 浩然
    修远 知秋 千寻 孤城 问天 落川 北辰 南星 归尘 寒江 墨染 鸿轩 止水 沉舟 凌云 御风 拂剑 秋白 霁月 踏雪 流云 少卿 慕白 怀远
    九歌 扶摇 昭明 停云 破晓 无尘`),
  c2: words(`
    清歌 若雪 采薇 灵犀 浅月 初晴 映雪 含烟 素心 婉清 如梦 青鸾 落樱 凝霜 梦蝶 晚晴 霓裳 听雨 疏影 月华 兰芷 云舒 轻寒 飞雪
    沁雪 冰凝 思瑶 瑶光 锦瑟 流萤 幽兰 清荷 晓星 碧落 红绡 绮罗 素衣 南枝 明珠 朝颜 星眠 未央 花影 羽衣 静姝 舒窈 知意 春晓
    白露 若水 晴岚 梨落 归晚 望舒`),
};
