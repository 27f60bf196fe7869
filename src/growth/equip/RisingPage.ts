import { singleton } from '#framework/core/singleton';
import { EquipProxy } from '#ui/equip/EquipProxy';
import type { EquipScreen, EquipSkin } from './EquipPage';

/** Base class of the tabs that upgrade equipment slots step by step. A table row contains the bonus of each step. */
export abstract class RisingPage<Row> {
  protected readonly skin: EquipSkin;

  constructor(protected readonly screen: EquipScreen) {
    this.skin = screen.skin;
  }

  protected get part(): number {
    return this.screen.part;
  }

  /** Table rows by equipment slot and step. */
  protected abstract readonly rows: Partial<Record<number, Partial<Record<number, Row>>>>;
  protected abstract readonly atTop: string;
  abstract levelOf(part: number): number;
  protected abstract gainOf(row: Row): string;

  protected rowOf(part: number, level = this.levelOf(part)): Row | undefined {
    return this.rows[part]?.[level];
  }

  protected nextOf(part: number): Row | undefined {
    return this.rowOf(part, this.levelOf(part) + 1);
  }

  /** Whether all equipment slots have reached the highest step. */
  protected get isDone(): boolean {
    return singleton(EquipProxy).equipPartOrder.every((part) => !this.nextOf(part));
  }

  /** Shows the current bonus of the selected equipment slot, and its bonus after the next upgrade. */
  protected showGains(): void {
    const { skin, part } = this;
    const row = this.rowOf(part);
    const next = this.nextOf(part);
    skin.m_txtNow.text = `当前属性：${row ? this.gainOf(row) : '无'}`;
    skin.m_txtNext.text = next ? `下级属性：${this.gainOf(next)}` : '';
    skin.m_txtMax.text = next ? '' : this.atTop;
    skin.m_gains.visible = next !== undefined;
  }
}
