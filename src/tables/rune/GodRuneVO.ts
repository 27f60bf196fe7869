import { singleton } from '#framework/core/singleton';
import { PartVO } from '../items/PartVO';
import type { Property } from '../role/Property';
import { RoleDB } from '../role/RoleDB';
import type { GodRuneCfg } from './GodRuneCfg';
import { GodRuneDB } from './GodRuneDB';
import type { GodRuneRefineCfg } from './GodRuneRefineCfg';
import type { GodRuneStrengthenCfg } from './GodRuneStrengthenCfg';

/** A god rune. Its attributes are those of its strengthen level and of its refine level. */
export class GodRuneVO extends PartVO<GodRuneCfg> {
  override strengthenExp = 0;
  /** The place in the selection to devour. */
  index = 0;
  /** The part on which it is worn; 0 in the bag. */
  slot = 0;
  private strengthen = 1;
  private refine = 0;

  override get strengthenlevel(): number {
    return this.strengthen;
  }

  override set strengthenlevel(level: number) {
    this.strengthen = level;
    this.forgetPower();
  }

  override get refinelevel(): number {
    return this.refine;
  }

  override set refinelevel(level: number) {
    this.refine = level;
    this.forgetPower();
  }

  override get itemId(): string {
    return this.cfg.id;
  }

  /** The experience that devouring this rune gives. */
  get devourExp(): number {
    return this.cfg.devourExp;
  }

  get strengthenInfo(): GodRuneStrengthenCfg | undefined {
    return this.strengthenAt(this.strengthen);
  }

  get nextStrengthenInfo(): GodRuneStrengthenCfg | undefined {
    return this.strengthenAt(this.strengthen + 1);
  }

  get refineInfo(): GodRuneRefineCfg | undefined {
    return this.refineRow(this.refine);
  }

  get nextRefineInfo(): GodRuneRefineCfg | undefined {
    return this.refineRow(this.refine + 1);
  }

  override getBaseProperty(): Property {
    const bag: Property = {};
    for (const row of [this.strengthenInfo, this.refineInfo]) {
      if (row) singleton(RoleDB).addProperties(bag, row);
    }
    return bag;
  }

  /** What it has at a level; nothing above the top. */
  strengthenAt(level: number): GodRuneStrengthenCfg | undefined {
    return singleton(GodRuneDB).runeStrengthenData[`${this.itemId}_${level}`];
  }

  private refineRow(level: number): GodRuneRefineCfg | undefined {
    return singleton(GodRuneDB).runeRefineData[`${this.itemId}_${this.rareLevel}_${level}`];
  }
}
