import type { ItemDTO, MailDTO } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import { MINUTE } from '#server/rules/Clock';
import { sumUp } from '#server/rules/Goods';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Gift } from '#tables/items/gifts';

const Refusal = { NO_ROOM: 1006, NO_MAIL: 2401, CLAIMED: 2402 } as const;
const State = { NEW: 0, DONE: 1 } as const;

/** Number of mails that clients show. */
const MAX_MAILS = 100;
/** Time for which drops without room in the bag are collected, so that not every monster causes a mail. */
const COLLECTING_MS = 10 * MINUTE;

interface Letter {
  title: string;
  content: string;
  goods?: readonly ItemCount[];
}

const box = roleRecord(
  'mail',
  () => ({
    /** Mails in the mailbox, the newest first. */
    mails: [] as MailDTO[],
    lastId: 0,
    /** Mails waiting for room in the mailbox, the oldest first. */
    waiting: [] as MailDTO[],
    /** Drops without room in the bag that have not been mailed yet. */
    found: [] as ItemCount[],
  }),
  // Earlier versions kept more mails in the mailbox. Those that no longer fit wait for room.
  ({ mails, waiting }) => waiting.unshift(...mails.splice(MAX_MAILS).reverse()),
);

/** Sends a mail to a player, who may be offline. */
export function sendMail(game: Game, player: Player, { title, content, goods = [] }: Letter): void {
  const record = box(player);
  const itemDTO = [...sumUp(goods)].map(([itemId, count]): ItemDTO => ({ itemId, count }));
  const mailId = ++record.lastId;
  const mail = { mailId, title, content, itemDTO, type: State.NEW, addTime: game.clock.now };
  record.waiting.push(mail);
  deliver(player);
}

/** Moves waiting mails into the mailbox. Old mails are deleted for them, but none with unclaimed items. */
function deliver(player: Player): void {
  const { mails, waiting } = box(player);
  while (waiting.length > 0) {
    const old = mails.length < MAX_MAILS ? -1 : mails.findLastIndex((mail) => !hasGoods(mail));
    if (mails.length >= MAX_MAILS && old < 0) return;
    // Without this message, the client would remove its oldest mail, even one with items.
    if (old >= 0) player.push(1703, { ...ok, mailIds: [mails.splice(old, 1)[0]!.mailId!] });
    const mail = waiting.shift()!;
    mails.unshift(mail);
    player.push(1704, { ...ok, mailDTO: mail });
  }
}

const hasGoods = ({ type, itemDTO = [] }: MailDTO): boolean =>
  type === State.NEW && itemDTO.length > 0;

export const mail = (game: Game): ServerFeature => {
  const { goods, players, clock } = game;

  /** Returns the items of a mail. Those without a table row are left out, because they would block the others. */
  const goodsOf = ({ itemDTO = [] }: MailDTO): ItemCount[] =>
    itemDTO
      .filter(({ itemId }) => goods.getRow(itemId!))
      .map(({ itemId, count }) => [itemId!, count]);

  const sendHomeless = (player: Player, things: readonly ItemCount[]) =>
    sendMail(game, player, {
      title: '背包已满',
      content: '背包空间不足，以下物品已为您妥善保管，请整理背包后领取。',
      goods: things,
    });
  const sendFound = (player: Player) => {
    const record = box(player);
    if (record.found.length > 0) sendHomeless(player, record.found);
    record.found = [];
  };
  goods.overflow = (player, things, isPickUp) => {
    if (isPickUp) box(player).found.push(...things);
    else sendHomeless(player, things);
  };
  clock.every(COLLECTING_MS, () => players.online.forEach(sendFound));

  return {
    answers: {
      1701: (player) => ({ ...ok, mailDTO: box(player).mails.slice(0, MAX_MAILS) }),

      1702: (player, { mailIds = [] }) => {
        if (mailIds.length === 0) refuse(Refusal.CLAIMED);
        const wanted = box(player).mails.filter(({ mailId }) => mailIds.includes(mailId!));
        if (wanted.length === 0) refuse(Refusal.NO_MAIL);
        const open = wanted.filter(({ type }) => type === State.NEW);
        if (open.length === 0) refuse(Refusal.CLAIMED);
        const claimed = open.filter((each) => {
          const things = goodsOf(each);
          if (!goods.hasRoom(player, things)) return false;
          each.type = State.DONE;
          goods.give(player, things);
          return true;
        });
        if (claimed.length === 0) refuse(Refusal.NO_ROOM);
        player.after(() => deliver(player));
        return { ...ok, mailDTO: claimed };
      },

      1703: (player) => {
        const record = box(player);
        const done = record.mails.filter(({ type }) => type !== State.NEW);
        record.mails = record.mails.filter((each) => !done.includes(each));
        player.after(() => deliver(player));
        return { ...ok, mailIds: done.map(({ mailId }) => mailId!) };
      },
    },

    created(player) {
      sendMail(game, player, {
        title: '仙途初启',
        content: '道友，欢迎踏上仙途！薄礼一份，愿您早日得道飞升。',
        goods: [
          [Currency.COIN, 2000],
          [Currency.DIAMOND, 50],
        ],
      });
    },

    entered: sendFound,

    commands: {
      mails: {
        help: 'Send many mails with an item each: @ mails 100',
        run(player, count = '100') {
          for (let number = 1; number <= Number(count); number++) {
            const goods: ItemCount[] = [[Gift.STONE, 1]];
            sendMail(game, player, { title: `飞鸽传书之${number}`, content: '请查收。', goods });
          }
        },
      },

      mail: {
        help: 'Send a mail, with items if named: @ mail 10002 5',
        run(player, id, count = '1') {
          const things: ItemCount[] = id && goods.getRow(id) ? [[id, Number(count) || 1]] : [];
          sendMail(game, player, {
            title: '飞鸽传书',
            content: '这是一封测试邮件。',
            goods: things,
          });
        },
      },
    },

    rich(player) {
      const reward: ItemCount[] = [[Gift.STONE, 20]];
      sendMail(game, player, { title: '系统奖励', content: '请查收。', goods: reward });
      sendMail(game, player, { title: '系统公告', content: '今日无事，宜修炼。' });
    },
  };
};
