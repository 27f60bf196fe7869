/** What the player wants to see of fights. */
export const fightSettings = {
  /** The effects of skills of the hero, its followers and its opponents. */
  showSkillEffect: true,
  /** Those of other players nearby. */
  showOtherSkillEffect: true,
};
