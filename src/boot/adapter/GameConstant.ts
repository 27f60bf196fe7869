/** Where the game's pictures lie. The game fills this in at its start. */
export class GameConstant {
  root = '';
  /** The root of the present version. */
  wxWebResRoot = '';
}
