import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import type { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { EntryDTO6, PlayerDTO } from '#framework/net/messages.generated';
import { getRealName } from '#framework/text/getRealName';
import { showClientTips } from '#framework/tips/SystemTips';
import { BossDamageProxy } from '#world/combat/BossDamageProxy';
import { mapsWhere } from '#world/map/mapRules';
import { ElementEditer } from '#world/units/ElementEditer';
import { FightController } from '#world/units/FightController';
import { campDamageText } from './campDamage';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.BOSS_DAMAGE]: BossDamageMediator;
  }
}

const POLL_MS = 3000;

interface CampFight {
  readonly damageList: readonly EntryDTO6[];
  getBossDamge(): void;
}

/** Panel in the fight against a boss: damage of the camps, and nearby players who can be attacked */
export class BossDamageMediator extends screen('bossdamage', 'BossDamage', {
  includeIn: mapsWhere(({ countsBossDamage }) => countsBossDamage),
}) {
  private controller: CampFight | undefined;
  private players: readonly PlayerDTO[] = [];

  override afterAllReady(): void {
    const { m_list } = this.skin;
    m_list.itemRenderer = (index, row) => {
      row.m_txtRank.text = String(index + 1);
      row.m_txtName.text = getRealName(this.players[index]!.name);
    };
    m_list.onPartTap('m_btnAttack', (index) => attack(this.players[index]!));
  }

  override awake(): void {
    this.skin.m_txtCamp.text = '';
    this.skin.m_txtSelf.text = '我的伤害:';
    this.showPlayers();
  }

  override sleep(): void {
    timerUtil.remove(POLL_MS, this.poll, this);
  }

  setData(controller: CampFight): void {
    this.controller = controller;
    this.poll();
    timerUtil.add(POLL_MS, this.poll, this);
  }

  private poll(): void {
    this.controller?.getBossDamge();
  }

  @d_interest(Events.PLAYERS_ENTERED)
  @d_interest(Events.PLAYERS_LEFT)
  protected showPlayers(): void {
    this.players = [...singleton(ElementEditer).playerList.values()];
    this.skin.m_list.count = this.players.length;
  }

  @d_interest(Events.MULTI_BOSS_DAMAGE_CHANGED)
  protected showCamps(): void {
    this.skin.m_txtCamp.text = campDamageText(this.controller?.damageList ?? []);
  }

  @d_interest(Events.SELF_BOSS_DAMAGE_CHANGED)
  protected showOwn(): void {
    this.skin.m_txtSelf.text = `我的伤害:${singleton(BossDamageProxy).selfDamage}`;
  }
}

function attack({ id, camp }: PlayerDTO): void {
  const hp = singleton(FightController).getEntity(id)?.hp ?? 0;
  if (camp === Core.hero!.camp) showClientTips('同阵营玩家不可攻击');
  else if (hp <= 0) showClientTips('玩家已死亡');
  else if (Core.unitEntity) Core.unitEntity.target = id;
}
