/** A font whose letters are the pictures of a sprite sheet, identified by the sheet's address. */
export class ArtFont {
  constructor(readonly sheet: string) {}
}
