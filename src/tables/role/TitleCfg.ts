import { singleton } from '#framework/core/singleton';
import { attributes, bool, int, list, ref, text, textOrInt } from '../columns';
import { record } from '../record';
import type { Property } from './Property';
import { RoleDB } from './RoleDB';

export class TitleCfg extends record({
  id: int,
  sort: int,
  limit: int,
  value: list,
  timeLimit: int,
  url: text,
  effect: ref('ani', text),
  titleActivate: textOrInt,
  ...attributes,
  special: bool,
}) {
  state = 0;
  level = 1;
  time = 0;
  isEquip = false;
  guid: number | undefined;

  /** Attributes that one level of the title gives. */
  get base(): Property {
    const base: Property = {};
    singleton(RoleDB).addProperties(base, this);
    return base;
  }

  /** Returns the attributes that the title gives at its current level. */
  getProperty(): Property {
    return this.getPropertyAt(this.level);
  }

  getPropertyAt(level: number): Property {
    const granted = Object.entries(this.base).map(([name, value]) => [name, value! * level]);
    return Object.fromEntries(granted);
  }
}
