/** Addresses of the game's pictures, set by the game at its start. */
export class GameConstant {
  root = '';
  /** Base address of the pictures in the current version of the game. */
  wxWebResRoot = '';
}
