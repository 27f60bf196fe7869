/** Addresses of the game's pictures, set by the game at its start. */
export class GameConstant {
  root = '';
  /** Base address of the current version. */
  wxWebResRoot = '';
}
