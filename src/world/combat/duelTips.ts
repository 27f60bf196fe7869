import { escapeMarkup } from '#engine/text/markup';
import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import type { HarmDTO } from '#framework/net/messages.generated';
import { createColorHtml } from '#framework/text/html';
import { showClientTips } from '#framework/tips/SystemTips';
import { MapManager } from '../map/MapManager';
import { Domain } from '../units/Domain';
import { FightController } from '../units/FightController';
import type { GUnit } from '../units/GUnit';
import { Harm } from './numbers/DmgInfo';

const RED = 0xee2a09;

/**
 * Guids of the players who have attacked the hero on the current map. Each is reported only once, because a tip for
 * every hit would fill the screen.
 */
const attackers = new Set<number>();
export const forgetAttackers = (): void => attackers.clear();

/** Shows tips about fights between the player's hero and other players. */
export function showDuelTips(attacker: GUnit, harms: readonly HarmDTO[]): void {
  if (MapManager.rules.isDuel) return;
  for (const { targetId, type, dead } of harms) {
    const target = singleton(FightController).getEntity(targetId);
    if (!target || type === Harm.HEAL) continue;
    const isHero = target.guid === Core.hero?.id;
    if (isHero && dead !== 1 && attackers.has(attacker.guid)) continue;
    if (isHero) attackers.add(attacker.guid);
    const text = textOf(attacker, target, dead === 1);
    if (text) showClientTips(createColorHtml(text, RED));
  }
}

export function textOf(attacker: GUnit, target: GUnit, isDead: boolean): string | undefined {
  const name = escapeMarkup(attacker.getName());
  const heroId = Core.hero?.id;
  if (target.guid === heroId) return isDead ? `你被${name}玩家击败` : `${name}玩家正在攻击你`;
  const hasWon = attacker.guid === heroId && target.type === Domain.PLAYER && isDead;
  return hasWon ? `你击败了${escapeMarkup(target.getName())}玩家` : undefined;
}
