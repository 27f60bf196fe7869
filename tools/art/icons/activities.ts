import { menu } from './menu';
import type { IconPainter } from './painters';

/** One line an event of the calendar, whose time the main screen announces: `p/activitytime/NAME.png`. */
export const activities = {
  arena: menu.arena,
  boss: menu.boss,
  beast: menu.camp,
  war: menu.campbattle,
} satisfies Record<string, IconPainter>;
