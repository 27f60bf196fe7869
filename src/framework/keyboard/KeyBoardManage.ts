type KeyCallback = (
  keyCode: number,
  callback: Function,
  receiver?: unknown,
  shift?: boolean,
  ctrl?: boolean,
  alt?: boolean,
) => void;

const ignore: KeyCallback = () => {};

/** Accepts the keyboard shortcuts that screens register, but ignores them: phones show a keyboard only for typing. */
export class KeyBoardManage {
  readonly regKeyDown = ignore;
  readonly removeKeyDown = ignore;
  readonly regKeyUp = ignore;
  readonly removeKeyUp = ignore;
}
