import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { facade, once } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { startModules } from '#framework/modules/startModules';
import { Battlefield } from '#server/fight/Battlefield';
import { Hero } from '#server/fight/Hero';
import { Monster } from '#server/fight/Monster';
import { Realm } from '#server/fight/Realm';
import { newRole } from '#server/game/boot/newRole';
import { $DD } from '#tables/DD';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { requestCast } from '#world/combat/requestCast';
import { SkillService } from '#world/combat/SkillService';
import { HeroVO } from '#world/HeroVO';
import { MapSceneService } from '#world/map/MapSceneService';
import { MapService } from '#world/map/MapService';
import { FACE_POS } from '#world/render/FaceToUtils';
import { FightController } from '#world/units/FightController';
import type { GUnit } from '#world/units/GUnit';
import { Line } from './Line';

const MAP = 1001;
const CLEARING = { x: 27, y: 21 };
/** Offsets of the dummies from the hero, in cells. */
const steps = [
  { x: 2, y: 0 },
  { x: 3, y: 3 },
  { x: -3, y: 1 },
  { x: 0, y: -5 },
];
const DUMMY = 101;
const FIRST_OPERATOR = 9001;
const STRANGER_ID = 2_000_000_000;
const ADVANCE_MS = 100;

const role = newRole({ id: 1_000_000_000, name: '云起' });

/** An idle hero, four dummies that never die, and a server for them. */
export class TrainingGround {
  readonly line = new Line();
  readonly skills = Object.values($DD.Skill) as SkillCfg[];
  private readonly field: Battlefield;
  private readonly realm = new Realm($DD, () => Date.now(), Math.random);

  constructor() {
    prepareClient();
    this.prepareTables();
    this.field = new Battlefield(this.realm, MAP, $DD.maps[$DD.MapLine[MAP]!.resPath]!);
    const stored = { userId: '', serverId: 1, role, petId: 101, coin: 0, diamond: 0 };
    this.line.enter(this.field, new Hero(this.realm, stored));
    steps.forEach(this.addDummy, this);
    once(Events.MAP_ENTERED, () => Core.unitEntity!.changeAITick(false));
    setInterval(() => this.line.deliver(this.field.advance()), ADVANCE_MS);
  }

  get hero(): GUnit {
    return Core.unitEntity!.unit!;
  }

  /** The dummy that the hero attacks. */
  get dummy(): GUnit {
    const [{ id }] = this.field.find(Monster) as [Monster];
    return singleton(FightController).getEntity(id)!;
  }

  cast(skill: SkillCfg): void {
    requestCast(this.hero, skill, this.dummy);
  }

  /** Places the dummy on another side of the hero. */
  turnTo(face: number): void {
    const { x, y } = FACE_POS[face]!;
    const { place } = this.field.find(Monster)[0]!;
    place.standOn({ x: CLEARING.x + 2 * x, y: CLEARING.y + 4 * y });
    Object.assign(this.dummy, place.at(Date.now()));
  }

  /** Reports each message about a cast skill or a hit, in both directions. */
  watch(tell: (text: string) => void): void {
    const { line } = this;
    const { answer } = line;
    const push = line.push.bind(line);
    const note = (arrow: string, cmd: number, record: object) => {
      if (cmd === 1301 || cmd === 1302) tell(`${arrow} ${cmd} ${JSON.stringify(record)}`);
    };
    line.answer = (cmd, record) => {
      note('→', cmd, record);
      answer(cmd, record);
    };
    line.push = (cmd, record) => {
      note('←', cmd, record);
      push(cmd, record);
    };
  }

  /** Kills a dummy and puts a new one in its place. */
  kill(): void {
    const [dummy] = this.field.find(Monster);
    this.field.units.delete(dummy!.id);
    this.line.push(1304, { dto: { guid: dummy!.id, curHp: 0 } });
    this.addDummy(steps[0]!);
  }

  poison(): void {
    const [row] = Object.values($DD.Buff).filter((buff) => buff!.special);
    const buff = { id: 1, templateId: row!.id, duration: 0, layer: 1, ownerId: this.dummy.guid };
    this.line.push(1311, { buffDTOs: [buff] });
    setTimeout(() => this.line.push(1313, { guids: [buff.id] }), 3000);
  }

  /** Lets another player appear beside the hero and attack the dummy. */
  strikeByStranger(): void {
    const pos = { x: CLEARING.x + 4, y: CLEARING.y - 1 };
    const player = {
      ...role,
      id: STRANGER_ID,
      name: '路人',
      curHp: 1,
      maxHp: 1,
      pos,
      xiuxianTitle: 0,
    };
    this.line.push(1101, { playerDTOs: [player] });
    const targetIds = [this.dummy.guid];
    const record = { code: { ok: true }, attackerId: STRANGER_ID, targetIds };
    this.line.push(1302, { ...record, skillType: String(FIRST_OPERATOR) });
  }

  /**
   * Changes the game's tables: the map has no other monsters, there are no pets, and all skills are unlocked and have
   * no cooldown.
   */
  private prepareTables(): void {
    const map = $DD.maps[$DD.MapLine[MAP]!.resPath]!;
    Object.assign(map, { birthPoint: [CLEARING.x, CLEARING.y], groups: [] });
    for (const cfg of this.skills) cfg.cd1 = 0;
    for (const row of Object.values($DD.Role)) {
      Object.assign(row!, { skill: this.skills.map(({ id }) => id) });
    }
    $DD.PetChange = {};
  }

  private addDummy({ x, y }: { x: number; y: number }): void {
    const cell = { x: CLEARING.x + x, y: CLEARING.y + y };
    const dummy = new Monster(this.realm.nextId(), $DD.Monster[DUMMY]!, cell);
    dummy.hp = 1e9;
    dummy.act = () => {};
    this.field.addMonsters([dummy]);
    this.line.deliver(this.field.advance());
  }
}

function prepareClient(): void {
  startModules($DD.Function);
  facade.registerInlineProxy(MapService, ServiceId.MAP);
  facade.registerInlineProxy(MapSceneService, ServiceId.MAP_SCENE);
  facade.registerInlineProxy(SkillService, ServiceId.SKILL);
  Core.hero = new HeroVO();
  Core.hero.takeRole(role);
}
