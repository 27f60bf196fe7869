import { beforeEach, expect, it } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { ModuleState } from '#framework/modules/ModuleState';
import { DateUtils } from '#framework/time/DateUtils';
import type { BossDamageMediator2 } from '#pve/boss/BossDamageMediator2';
import { boss } from '#pve/boss/feature';
import { MapType } from '#tables/map/MapType';
import { Fights } from '#ui/instance/Fights';
import { instance } from '#ui/instance/feature';
import { BossDamageProxy } from '#world/combat/BossDamageProxy';
import { line } from '../../../test/field';
import { stepFrame, stepFrames } from '../../../test/frames';
import { register, startPlaying } from '../../../test/playing';
import { goTo, modules, openScreen } from '../../../test/screens';
import { CampBeastFight } from './CampBeastFight';
import type { CampBufferMediator } from './CampBufferMediator';
import type { CampCallBossMediator } from './CampCallBossMediator';
import { CampCallBossModel } from './CampCallBossModel';
import { campBeast } from './feature';

const { BOSS_DAMAGE_2, CAMP_CALL_BOSS, CAMP_BUFFER, REVIVE_2 } = ScreenId;

await register(instance, boss, campBeast);

let model: CampCallBossModel;

beforeEach(() => {
  startPlaying([]);
  Core.hero!.camp = '1';
  goTo(MapType.FIELD);
  model = singleton(CampCallBossModel);
});

function push(cmd: number, record: object): void {
  line.push(cmd as never, { code: { ok: true }, ...record } as never);
  stepFrame();
}

const tellState = (value2: string, tribeId = 1) =>
  push(2178, { entry: { key: 1, value2 }, tribeId });

function enterFight(): void {
  push(2173, { fubenId: 1 });
  goTo(MapType.CAMP_BOSS);
  stepFrames(600);
}

it("lets the hero fight the beast of its camp at fixed hours, even if another camp's fight is over already", async () => {
  const { skin } = await openScreen<CampCallBossMediator>(CAMP_CALL_BOSS);
  tellState('2');
  DateUtils.initServerTime(model.worldBossOpenTimer + 1000);
  stepFrames(1000);
  expect([skin.m_btn_enter.title, skin.m_btn_enter.enabled]).toEqual(['点击进入', true]);
  tellState('3', 2);
  expect(skin.m_btn_enter.enabled).toBe(true);
  DateUtils.initServerTime(model.worldBossOverTimer + 1000);
  stepFrames(1000);
  expect([skin.m_btn_enter.title, skin.m_btn_enter.enabled]).toEqual(['已结束', false]);
});

it("each revival of a hero who fights the camp's beast takes longer, and the countdown closes when the fight ends", async () => {
  tellState('2');
  enterFight();
  const fight = singleton(Fights).find(CampBeastFight)!;
  push(2177, {});
  push(2177, {});
  push(2179, { reviveTime: 10_000 });
  const { skin } = await openScreen(REVIVE_2);
  expect((skin as { m_txtTime: { text: string } }).m_txtTime.text).toContain('20');
  expect(fight.reviviedCount).toBe(2);
  push(2174, { fubenId: 1, bossState: 2 });
  expect(modules[REVIVE_2]!.showState).toBe(ModuleState.HIDDEN);
  expect(model.curBoss.state).toBe(3);
});

it("keeps damage bonuses against the camp's beast for one evening", async () => {
  tellState('2');
  enterFight();
  push(2181, { wholeCount: 2, personalCount: 5 });
  push(2181, { wholeCount: 3 });
  expect(model.damageBonus).toBe(80);
  const { skin } = await openScreen<CampBufferMediator>(CAMP_BUFFER);
  expect([skin.m_btn_yellow.enabled, skin.m_btn_blue.enabled]).toEqual([true, false]);
  enterFight();
  expect(model.damageBonus).toBe(80);
  model.worldBossOverTimer += 86_400_000;
  enterFight();
  expect(model.damageBonus).toBe(0);
});

it("when a hero comes back to the fight against the camp's beast, adds new damage to the damage done before", async () => {
  tellState('2');
  enterFight();
  const { skin } = await openScreen<BossDamageMediator2>(BOSS_DAMAGE_2);
  push(2176, { playerList: [{ value: Core.hero!.id, key: 900 }] });
  singleton(BossDamageProxy).selfDamage += 100;
  dispatch(Events.SELF_BOSS_DAMAGE_CHANGED);
  expect(skin.m_txtSelf.text).toBe('我的伤害:1000');
});
