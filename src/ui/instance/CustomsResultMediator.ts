import type { UIObject } from '#engine/ui/UIObject';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { openPanel2 } from '#framework/modules/openPanel';
import { screen } from '#framework/modules/screen';
import { holdGainTips, removeGainTips } from '#framework/tips/SystemTips';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import type { ResultCfg } from '#tables/dungeon/ResultCfg';
import { getResUrl } from '#tables/getResUrl';
import { BagType } from '#tables/items/BagType';
import type { ItemVO } from '#tables/items/ItemVO';
import { updateItemSlot } from '#ui/items/itemSlots';
import { popIn } from '#ui/popIn';
import { ControlState } from '#world/units/control/UnitEntity';
import { figure, heroFigure } from '#world/units/figures';
import type { ImageUnit } from '#world/units/ImageUnit';
import { upperFeatures } from '#world/upperFeatures';
import { ignoreLateTap } from '../ignoreLateTap';
import type { Fight } from './Fight';
import { RewardChest } from './RewardChest';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.CUSTOMS_RESULT]: CustomsResultMediator;
  }
}

const MOST_REWARDS = 12;
const SECONDS = 10;
/** Maximum number of rewards whose pictures are enlarged. If there are more, all pictures keep their normal size. */
const MAX_LARGE_REWARDS = 4;
const LARGE = 1.4;
/** Milliseconds until the rewards or the ways to become stronger appear, after the title. */
const LIST_AFTER_MS = 250;
/** `faceTo` of a unit that faces to the left. */
const FACING_LEFT = 7;

/**
 * Result of a fight, with its rewards after a victory, or ways to become stronger after a defeat. Afterwards `fight`
 * starts the next floor or returns the hero to its field.
 */
export class CustomsResultMediator extends screen('customsresult', 'CustomsResult') {
  private fight: Fight | undefined;
  private isWin = false;
  private hasNext = false;
  private rewards: ItemVO[] = [];
  private ways: readonly ResultCfg[] = [];
  private seconds = 0;
  private readonly figures: ImageUnit[] = [];
  private chest!: RewardChest;

  override afterAllReady(): void {
    const { m_btnOk, m_btnNext, m_btnBag, m_chest, m_rewards, m_ways } = this.skin;
    this.chest = new RewardChest(m_chest);
    m_btnOk.onClick(this.leave, this);
    m_btnNext.onClick(this.goOn, this);
    m_btnBag.onClick(() => {
      toggle(ScreenId.VQ_CHARGE_BAG, 1);
      this.leave();
    });
    m_rewards.itemRenderer = (index, slot) => updateItemSlot(this.rewards[index], slot);
    m_ways.itemRenderer = (index, way) => {
      way.m_icon.url = getResUrl(`p/result/${this.ways[index]!.icon}.png`);
    };
    m_ways.onItemTap((index) => {
      const { link } = this.ways[index]!;
      if (link) openPanel2(link);
      this.leave();
    });
  }

  override awake(): void {
    this.seconds = SECONDS;
    removeGainTips();
    holdGainTips(this, true);
    Core.unitEntity?.changeState(ControlState.WAIT);
  }

  showData(
    isWin: boolean | number,
    fight: Fight,
    rewards: readonly ItemVO[] = [],
    hasNext = false,
  ): void {
    this.fight = fight;
    this.isWin = Boolean(isWin);
    this.hasNext = this.isWin && hasNext;
    const { m_c1, m_hero, m_verdict, m_btnOk, m_btnNext } = this.skin;
    m_hero.url = this.isWin ? '' : getResUrl(`p/result/beaten${Core.hero!.gender}.png`);
    m_c1.page = this.isWin ? 'win' : 'lose';
    const verdict = this.isWin ? (fight.verdict ?? 'win') : 'lose';
    m_verdict.url = getResUrl(`p/result/${verdict}.png`);
    m_btnNext.visible = this.hasNext;
    if (this.hasNext) m_btnOk.title = '离开';
    this.clearFigures();
    if (this.isWin) {
      this.addFigure(heroFigure(Core.hero!), this.skin.m_winner);
      this.showRewards(rewards, fight.hasChest);
    } else this.showWays();
    this.showPet();
    this.eachSecond();
    if (this.isWin) this.eachSecond();
  }

  /** Shows the pet that fought beside the hero. */
  private showPet(): void {
    const pet = Core.pet && upperFeatures.petVo?.cfg?.pak;
    if (!pet) return;
    const friend = figure(`${pet}_ui`);
    friend.faceTo = FACING_LEFT;
    this.addFigure(friend, this.skin.m_pet);
  }

  private addFigure(unit: ImageUnit, { display }: UIObject): void {
    unit.addToContainer(display);
    this.figures.push(unit);
  }

  private clearFigures(): void {
    for (const unit of this.figures.splice(0)) unit.recycle();
  }

  private showRewards(rewards: readonly ItemVO[], hasChest = false): void {
    const isGear = ({ cfg }: ItemVO) => Number(cfg.itemType === BagType.EQUIPMENT);
    this.rewards = rewards
      .slice(0, MOST_REWARDS)
      .sort((one, other) => isGear(other) - isGear(one) || other.rareLevel - one.rareLevel);
    const { m_rewards, m_txtWon } = this.skin;
    const { length } = this.rewards;
    m_rewards.count = length;
    m_rewards.scale = length <= MAX_LARGE_REWARDS ? LARGE : 1;
    m_txtWon.text = length > 0 ? '获得奖励' : '这次没有收获';
    const opening = hasChest && length > 0 ? this.chest.open(LIST_AFTER_MS) : 0;
    popIn(m_rewards.children, LIST_AFTER_MS + opening);
  }

  private showWays(): void {
    const { m_btnBag, m_ways } = this.skin;
    const offersBag =
      Core.firstOneCharge === 0 && upperLayers.checkModuleOpenByPanelID(ScreenId.VQ_CHARGE_BAG);
    m_btnBag.visible = offersBag;
    if (offersBag) m_btnBag.m_icon.url = getResUrl('p/result/chargebag.png');
    m_ways.visible = !offersBag;
    const { level } = Core.hero!;
    const rows = Object.values($DD.Result) as ResultCfg[];
    this.ways = rows.filter(
      ({ lvl: [from, to], link }) =>
        level >= from &&
        level <= to &&
        upperLayers.checkModuleOpenByPanelID(link) &&
        !(link === ScreenId.FIRST_CHARGE && Core.firstChargeState),
    );
    m_ways.count = this.ways.length;
    popIn(m_ways.children, LIST_AFTER_MS);
  }

  /** Counts down to 0. A second later the screen continues by itself, as if the player had tapped the button. */
  override eachSecond(): void {
    if (this.seconds < 0) {
      if (this.hasNext) this.goOn();
      else this.leave();
      return;
    }
    const { m_btnOk, m_btnNext } = this.skin;
    if (this.hasNext) m_btnNext.title = `下一关(${this.seconds})`;
    else m_btnOk.title = `确定(${this.seconds})`;
    this.seconds--;
  }

  private goOn(): void {
    this.fight?.next?.();
    this.close();
  }

  private leave(): void {
    this.fight?.exit();
    this.close();
  }

  override sleep(): void {
    ignoreLateTap();
    holdGainTips(this, false);
    this.chest.hide();
    const { m_rewards, m_ways } = this.skin;
    for (const item of [...m_rewards.children, ...m_ways.children]) Global.removeTweens(item);
    Core.unitEntity?.changeState(ControlState.STANDBY);
    this.clearFigures();
    this.fight = undefined;
    this.seconds = 0;
  }
}
