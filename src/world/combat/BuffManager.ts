import { singleton } from '#framework/core/singleton';
import type { BuffDTO } from '#framework/net/messages.generated';
import { FightController } from '../units/FightController';

/** All buffs that the server has announced, by id, including those of units that are not on the map */
export class BuffManager {
  private readonly buffs = new Map<number, BuffDTO>();

  addBuff(buff: BuffDTO): void {
    this.buffs.set(buff.id, buff);
  }

  getBuff(id: number): BuffDTO | undefined {
    return this.buffs.get(id);
  }

  removeBuff(id: number): BuffDTO | undefined {
    const buff = this.buffs.get(id);
    this.buffs.delete(id);
    return buff;
  }

  /** Removes all buffs after the connection was lost: the client doesn't learn of those that have ended since. */
  forgetAll(): void {
    for (const buff of this.buffs.values()) {
      singleton(FightController).getEntity(buff.ownerId)?.removeBuff(buff);
    }
    this.buffs.clear();
  }
}
