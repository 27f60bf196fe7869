import type { Live } from '#engine/ui/ui';
import { timerUtil } from '#framework/clock/timerUtil';
import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { CodeUtil } from '#framework/tips/CodeUtil';
import type { AdventureCfg } from '#tables/dungeon/AdventureCfg';
import { EncounterKind } from '#tables/dungeon/EncounterKind';
import { EquVO } from '#tables/equipment/EquVO';
import { getResUrl } from '#tables/getResUrl';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { currencyOf } from '#tables/items/MoneyKind';
import { purse } from '#tables/purse';
import { confirm } from '#ui/alert/confirm';
import { EquipProxy } from '#ui/equip/EquipProxy';
import { ignoreLateTap } from '#ui/ignoreLateTap';
import { updateItemSlot } from '#ui/items/itemSlots';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { AdventureProxy } from './AdventureProxy';

type RewardPart = Live<'adventure', 'AdventureItem'>;

const Text = { OPEN_HOURS: 8151, GIVE_UP: 8152 } as const;
const ANSWER_SECONDS = 10;
const Colour = { ENOUGH: 0x7dff8a, SHORT: 0xff7a5c } as const;

const pageOfKind = {
  [EncounterKind.QUESTION]: 'question',
  [EncounterKind.FIGHT]: 'fight',
  [EncounterKind.PURCHASE]: 'trade',
  [EncounterKind.GIFT]: 'reward',
  [EncounterKind.PATRON_GIFT]: 'patron',
  [EncounterKind.PATRON_GIFT_2]: 'patron',
  [EncounterKind.DOUBLED_GIFT]: 'trade',
} as const;

/** An encounter, shown as a letter. The possible actions depend on its kind. */
export class AdventureMediator extends screen('adventure', 'Adventure') {
  /** The shown encounter, even if the next one has arrived in the meantime. */
  private row: AdventureCfg | undefined;
  private rewards: readonly (ItemVO | undefined)[] = [];
  /** Numbers of the two possible answers, in the random order in which they are shown. */
  private answers = [1, 2];
  private answer = 0;
  /** Whether the rewards of an answer are shown. */
  private isAnswered = false;
  private seconds = 0;

  override afterAllReady(): void {
    const { skin } = this;
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('btn_hide', skin.m_btnLingqu);
    this.moduleHelp.vavezReg('btn_answer', skin.m_answerList);
    skin.m_txtTips.text = CodeUtil.getMsg(Text.OPEN_HOURS);
    skin.m_answerList.itemRenderer = (index, button) => {
      const answer = this.answers[index] === 1 ? this.row?.answer1 : this.row?.answer2;
      button.title = `${'AB'[index]}: ${answer}`;
    };
    skin.m_answerList.onItemTap((index) => {
      const answer = this.answers[index]!;
      if (getProxySync(ServiceId.ADVENTURE)?.adventureAnswer_C2S(answer)) this.answer = answer;
    });
    skin.m_list.itemRenderer = (index, slot) => this.showReward(this.rewards[index], slot);
    skin.m_btnLingqu.onClick(() => this.claim(false));
    skin.m_btn_double.onClick(() => this.claim(true));
    skin.m_btnTiaozhan.onClick(this.challenge, this);
    skin.m_btn_giveup.onClick(this.askToGiveUp, this);
  }

  private get adventure(): AdventureProxy {
    return singleton(AdventureProxy);
  }

  override awake(): void {
    this.show();
  }

  override sleep(): void {
    timerUtil.remove(1000, this.countDown, this);
    this.isAnswered = false;
    this.row = undefined;
    this.skin.m_icon.url = '';
    this.skin.m_c1.index = -1;
    this.adventure.showTips();
  }

  /** Shows the next encounter. After an answer it waits until the player has seen the rewards. */
  @d_interest(Events.ADVENTURE_DATA_CHANGED)
  protected show(): void {
    if (this.isAnswered) return;
    const { skin } = this;
    const row = this.adventure.encounter;
    // The answers must not change places under the player's finger.
    if (row !== this.row) this.answers = Math.random() < 0.5 ? [1, 2] : [2, 1];
    if (this.row && row !== this.row) ignoreLateTap();
    this.row = row;
    if (!row) {
      this.close();
      return;
    }
    const { pretype } = row;
    skin.m_txtName.text = row.name;
    skin.m_txtQuestion.text = row.problem;
    skin.m_txt_first.text = row.answer1;
    skin.m_btn_giveup.visible = pretype !== EncounterKind.DOUBLED_GIFT;
    skin.m_btn_double.visible = pretype === EncounterKind.DOUBLED_GIFT;
    skin.m_txtDouble.visible = pretype === EncounterKind.DOUBLED_GIFT;
    skin.m_btnLingqu.title = pretype === EncounterKind.PURCHASE ? '购买' : '领取';
    skin.m_icon.url = row.question && getResUrl(`p/adventure/${row.question}.png`);
    skin.m_c1.page = pageOfKind[pretype as keyof typeof pageOfKind];
    skin.m_answerList.count = this.answers.length;
    this.showPrice(pretype === EncounterKind.PURCHASE ? row.cost : row.price);
    this.showRewards();
  }

  private showPrice(price: string): void {
    const { m_costIcon, m_txtCost } = this.skin;
    const [kind, amount] = price.split(':').map(Number);
    const currency = currencyOf[kind!] ?? '';
    m_costIcon.url = currency && `ui://libbasic/${currency}`;
    m_txtCost.text = String(amount ?? '');
    m_txtCost.color = purse.canPay([currency, amount ?? 0]) ? Colour.ENOUGH : Colour.SHORT;
  }

  private showRewards(): void {
    this.rewards = singleton(GoodsConfigParse).getItemsByItemDTOs(this.adventure.rewardList);
    this.skin.m_list.count = this.rewards.length;
  }
  private showReward(item: ItemVO | undefined, part: RewardPart): void {
    const { discount = 0, pretype } = this.row ?? {};
    updateItemSlot(item, part.m_slot);
    part.m_txtName.text = item?.getName() ?? '';
    part.m_discount.visible = discount > 0;
    part.m_discount.m_txt.text = `${discount}折`;
    const isTrade = pretype === EncounterKind.PURCHASE || pretype === EncounterKind.DOUBLED_GIFT;
    part.m_mark.url = isTrade && item instanceof EquVO ? markOf(item) : '';
  }

  // ---- actions of the player

  /** Claims the reward of the encounter and closes the screen. Rewards for an answer need no claim. */
  private claim(isDoubled: boolean): void {
    const { pretype = 0 } = this.row ?? {};
    if (!this.isAnswered && pretype >= EncounterKind.PURCHASE) {
      getProxySync(ServiceId.ADVENTURE)?.adventureGetReward_C2S(isDoubled);
    }
    this.close();
  }

  private challenge(): void {
    getProxySync(ServiceId.ADVENTURE)?.adventureChallenge_C2S(this.adventure.adventureID);
    this.close();
  }

  private askToGiveUp(): void {
    confirm(CodeUtil.getMsg(Text.GIVE_UP), () => {
      this.adventure.adventureID = 0;
      this.close();
    });
  }

  // ---- result of an answer

  @d_interest(Events.ADVENTURE_ANSWERED)
  protected showAnswer(): void {
    const { row, skin } = this;
    if (!row) return;
    this.isAnswered = true;
    skin.m_c1.page = 'reward';
    skin.m_txtQuestion.text = this.answer === 1 ? row.questionReply1 : row.questionReply2;
    skin.m_btn_giveup.visible = false;
    this.showRewards();
    this.seconds = ANSWER_SECONDS;
    this.showSeconds();
    timerUtil.add(1000, this.countDown, this);
  }

  private countDown(): void {
    if (this.seconds <= 0) {
      this.close();
      return;
    }
    this.seconds--;
    this.showSeconds();
  }

  private showSeconds(): void {
    this.skin.m_btnLingqu.title = `关闭(${this.seconds}s)`;
  }
}

/** Returns the name of the arrow that marks a piece of equipment as better or worse than the worn one. */
function markOf({ eqpart, zdl }: EquVO): string {
  const worn = singleton(EquipProxy).slotEquips[eqpart]?.zdl ?? -1;
  if (zdl === worn) return '';
  return zdl > worn ? 'ui://adventure/up' : 'ui://adventure/down';
}
