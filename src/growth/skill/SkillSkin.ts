import type { Live } from '#engine/ui/ui';

export type SkillSkin = Live<'skill', 'Skill'>;
