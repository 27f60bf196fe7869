type KeyCallback = (
  keyCode: number,
  callback: Function,
  receiver?: unknown,
  shift?: boolean,
  ctrl?: boolean,
  alt?: boolean,
) => void;

const ignore: KeyCallback = () => {};

/**
 * Registers the keys that screens handle. No key is ever passed to them, because phones have keyboards only for typing.
 */
export class KeyBoardManage {
  readonly regKeyDown = ignore;
  readonly removeKeyDown = ignore;
  readonly regKeyUp = ignore;
  readonly removeKeyUp = ignore;
}
