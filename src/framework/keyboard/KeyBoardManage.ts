type KeyCallback = (
  keyCode: number,
  callback: Function,
  receiver?: unknown,
  shift?: boolean,
  ctrl?: boolean,
  alt?: boolean,
) => void;

const ignore: KeyCallback = () => {};

/** Where screens ask for keys. The game is played on phones, whose keyboards only type, so no key reaches a screen. */
export class KeyBoardManage {
  readonly regKeyDown = ignore;
  readonly removeKeyDown = ignore;
  readonly regKeyUp = ignore;
  readonly removeKeyUp = ignore;
}
