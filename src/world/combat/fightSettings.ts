/** Effects that the player wants to see in fights */
export const fightSettings = {
  /** Skill effects of the hero, its followers and its opponents */
  showSkillEffect: true,
  /** Skill effects of other players nearby */
  showOtherSkillEffect: true,
};
