import { singleton } from '#framework/core/singleton';
import { PartVO } from '../items/PartVO';
import type { Property } from '../role/Property';
import { RoleDB } from '../role/RoleDB';
import type { GodRuneCfg } from './GodRuneCfg';
import { GodRuneDB } from './GodRuneDB';
import type { GodRuneRefineCfg } from './GodRuneRefineCfg';
import type { GodRuneStrengthenCfg } from './GodRuneStrengthenCfg';

/** A god rune. Its attributes depend on its strengthen level and its refine level. */
export class GodRuneVO extends PartVO<GodRuneCfg> {
  override strengthenExp = 0;
  /** Position among the runes that the player has selected to be devoured */
  index = 0;
  /** Rune slot in which the hero wears the rune, or 0 in the bag */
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

  /** Experience gained by devouring this rune. */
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

  /** Returns the table row of a strengthen level, or undefined above the highest. */
  strengthenAt(level: number): GodRuneStrengthenCfg | undefined {
    return singleton(GodRuneDB).runeStrengthenData[`${this.itemId}_${level}`];
  }

  private refineRow(level: number): GodRuneRefineCfg | undefined {
    return singleton(GodRuneDB).runeRefineData[`${this.itemId}_${this.rareLevel}_${level}`];
  }
}
