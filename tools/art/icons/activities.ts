import { menu } from './menu';
import type { IconPainter } from './painters';

/** Icons of the scheduled activities, one a line: `p/activitytime/NAME.png`. */
export const activities = {
  arena: menu.arena,
  boss: menu.boss,
  beast: menu.camp,
  war: menu.campbattle,
} satisfies Record<string, IconPainter>;
