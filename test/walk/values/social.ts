/*
 * Gives the player company and opens the screens that need it. meetPeople runs once, in
 * walk.begin, and leaves friends, a camp and a private message on which functions of the table
 * rely. Some functions first have the server create messages or envelopes and wait for them, while
 * others put made-up rows into shared models or pass them to a mediator. In page.ts, this table is
 * spread after the general one, so it would win if both had the same id.
 */
import { getProxySync, mediatorCall, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Panel } from '#framework/modules/Panel';
import type { RankDTO } from '#framework/net/messages.generated';
import { CampDungeonModel } from '#social/campdungeon/CampDungeonModel';
import { CampBattleFight } from '#social/campwar/CampBattleFight';
import { CaptureResult } from '#social/capture/captureResults';
import { TreasureModel } from '#social/capture/TreasureModel';
import type { TreasureResultMediator } from '#social/capture/TreasureResultMediator';
import type { TreasureTargetMediator } from '#social/capture/TreasureTargetMediator';
import { Channel } from '#social/chat/ChatProxy';
import type { KuafuPkDayRewardMediator } from '#social/duel/KuafuPkDayRewardMediator';
import { RedEnvelopeModel } from '#social/envelopes/RedEnvelopeModel';
import { FriendModel } from '#social/friends/FriendModel';
import type { MailGiftMediator } from '#social/mail/MailGiftMediator';
import { hasGoods, MailModel } from '#social/mail/MailModel';
import type { MarriageHouseSkillMediator } from '#social/marriage/MarriageHouseSkillMediator';
import type { MarriageProposalMediator } from '#social/marriage/MarriageProposalMediator';
import { KuafuPkDB } from '#tables/arena/KuafuPkDB';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { MapType } from '#tables/map/MapType';
import { MarriageDB } from '#tables/marriage/MarriageDB';
import { EnvelopeType } from '#tables/shop/envelopes';
import { Fights } from '#ui/instance/Fights';
import { answered, order } from '../order';
import { firstOf, give, owned, party, type Values } from './values';

/** Makes the player the head of a camp with friends, a blocked player and requests for friendship. */
export async function meetPeople(): Promise<void> {
  const friends = getProxySync(ServiceId.FRIEND)!;
  // The commands run one by one, because `order` resolves at the next console message without
  // checking which command it belongs to.
  for (const line of ['camp 1', 'head', 'apply 9']) await order(`@ ${line}`);
  friends.friendsApplyInfo_C2S();
  // The list of requests is filled by the answer of the server, so it must not be read earlier.
  await answered();
  // The ids are copied now, so later changes to the list do not affect the steps below. Of nine
  // requests, the first six are accepted and three stay open.
  const ids = singleton(FriendModel).applyList.map(({ id }) => id);
  friends.friendsApplyAgree_C2S(ids.slice(0, 6));
  await answered();
  // The blocked player is one of the six just accepted, so that acceptance has to be answered
  // first.
  friends.friendsAddBlackList_C2S(ids[0]!);
  await order('@ whisper');
}

/** Opens a screen whose pictures are in the package of its parent screen. */
const openFrom = (parent: number, open: () => void): void => mediatorCall(parent, open);

/**
 * Returns a function, so that the state of Panel changes when the screen is opened and not while
 * the table is being built.
 */
const openIn =
  (mapType: number, id: number): (() => void) =>
  () => {
    Panel.changeState(mapType);
    toggle(id, 1);
  };

/**
 * Sends one envelope of each type. Both screens of envelopes call it, so neither depends on the
 * other having been opened before.
 */
async function sendEnvelopes(): Promise<void> {
  for (const type of Object.values(EnvelopeType)) await order(`@ envelope ${type}`);
}

/**
 * Functions that open the screens of friends, camps, couples and fights against other players, with contents to look
 * at.
 */
export const social: Values = {
  // Needs a mail with goods in the box; otherwise showMail receives undefined.
  [ScreenId.MAIL_GIFT]: () =>
    give<MailGiftMediator>(ScreenId.MAIL_GIFT, (gift) =>
      gift.showMail(singleton(MailModel).mailDTO.find(hasGoods)!),
    ),
  [ScreenId.CHAT]: async () => {
    for (const channel of [Channel.CROSS_SERVER, Channel.SERVER, Channel.CAMP]) {
      await order(`@ talk ${channel}`);
    }
    toggle(ScreenId.CHAT, 1);
  },
  [ScreenId.PRIVATE_CHAT]: () => {
    const model = singleton(FriendModel);
    // Chooses a friend with whom there is already a conversation, such as the one begun by the
    // whisper in meetPeople.
    model.chatTarget = model.friends.find(({ id }) => model.chatSteak(id));
    toggle(ScreenId.PRIVATE_CHAT, 1);
  },
  [ScreenId.RED_ENVELOPE_ICON]: async () => {
    await sendEnvelopes();
    toggle(ScreenId.RED_ENVELOPE_ICON, 1);
  },
  [ScreenId.RED_ENVELOPE_OPENED]: async () => {
    await sendEnvelopes();
    // The camp envelope sent just before keeps this list from being empty. Nothing is toggled
    // here: the request is sent, and walk.open waits for the screen to appear.
    const { id } = singleton(RedEnvelopeModel).getList(EnvelopeType.CAMP)[0]!;
    getProxySync(ServiceId.RED_ENVELOPE)!.openRedEnvelopeById(id);
  },

  // ---- camps

  [ScreenId.CAMP_FUBEN_RANK]: () => {
    // Ranks start at 1 while places start at 0. The values halve from place to place: 1,234,567,
    // 617,283, 308,641. Only some fields of a RankDTO are filled, hence the cast below.
    const harms: object[] = party.map(({ id, name }, place) => ({
      guid: id,
      name,
      rank: place + 1,
      val: 1_234_567 >> place,
    }));
    singleton(CampDungeonModel).setRanks(1, harms as RankDTO[], party[0]!.name!);
    toggle(ScreenId.CAMP_FUBEN_RANK, 1);
  },
  [ScreenId.CAMP_BUFFER]: openIn(MapType.CAMP_BOSS, ScreenId.CAMP_BUFFER),
  [ScreenId.IN_CAMP_CALL_BOSS]: openIn(MapType.CAMP_BOSS, ScreenId.IN_CAMP_CALL_BOSS),
  [ScreenId.IN_CAMP_BATTLE]: openIn(MapType.CAMP_BATTLE, ScreenId.IN_CAMP_BATTLE),
  [ScreenId.CAMP_BATTLE_CHOOSE]: () => {
    const war = new CampBattleFight();
    war.startAutoChoose();
    singleton(Fights).enter(war);
    // openIn only returns a function, so the last pair of parentheses runs it. The fight has been
    // entered by then.
    openIn(MapType.CAMP_BATTLE, ScreenId.CAMP_BATTLE_CHOOSE)();
  },

  // ---- fights against other players

  [ScreenId.TREASURE_TARGET]: () =>
    openFrom(ScreenId.ARENA, () =>
      give<TreasureTargetMediator>(ScreenId.TREASURE_TARGET, (targets) => {
        // The first part needed to compose the first rune. It is only an id, which the next line
        // turns into the row that setData takes.
        const [fragment] = firstOf($DD.GodRune).compose;
        targets.setData(singleton(GoodsConfigParse).getDaojuConfigByID(fragment!)!);
      }),
    ),
  [ScreenId.TREASURE_RESULT]: () =>
    give<TreasureResultMediator>(ScreenId.TREASURE_RESULT, (result) => {
      const goods = owned().slice(0, 5);
      // The item goes through the model, since setData receives just the outcome and the goods.
      // With an empty bag, this line throws.
      singleton(TreasureModel).item = goods[0]!.cfg;
      result.setData(CaptureResult.SWEPT, goods);
    }),
  [ScreenId.KUAFU_PK_REWARD]: () =>
    openFrom(ScreenId.ARENA, () => toggle(ScreenId.KUAFU_PK_REWARD, 1)),
  [ScreenId.KUAFU_PK_DAY_REWARD]: () =>
    give<KuafuPkDayRewardMediator>(ScreenId.KUAFU_PK_DAY_REWARD, (chest) =>
      chest.updateReward(singleton(KuafuPkDB).integralList[0]!),
    ),

  // ---- couples

  [ScreenId.MARRIAGE_PROPOSAL]: () =>
    give<MarriageProposalMediator>(ScreenId.MARRIAGE_PROPOSAL, (proposal) =>
      proposal.updateProposal({ id: 1, name: '风观澜', level: 60, sex: 0 }),
    ),
  [ScreenId.MARRIAGE_HOUSE_SKILL]: () =>
    give<MarriageHouseSkillMediator>(ScreenId.MARRIAGE_HOUSE_SKILL, (skill) =>
      skill.updateSkill(singleton(MarriageDB).marryHouseSkillList[0]!),
    ),
};
