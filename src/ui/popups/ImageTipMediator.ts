import type { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.IMAGE_TIP]: ImageTipMediator;
  }
}

export interface ImageHelp {
  title: string;
  imgUrl: string;
  /** Label of the button. Without one it keeps its last label. */
  btnName?: string;
  /** Called by the button in place of closing the popup. */
  callback?: Function;
  thisObj?: unknown;
}

/** Popup that explains a feature with a picture. */
export class ImageTipMediator extends screen('imagetip', 'ImageTip', {
  hasMaskShape: true,
  hideByClieckOutSelf: true,
}) {
  private help: ImageHelp | undefined;

  override afterAllReady(): void {
    this.skin.m_mainBtn.onClick(() => {
      const { callback, thisObj } = this.help ?? {};
      if (callback) callback.call(thisObj);
      else this.close();
    });
  }

  override sleep(): void {
    this.help = undefined;
  }

  showHelp(help: ImageHelp): void {
    const { m_title, m_contentImg, m_mainBtn } = this.skin;
    this.help = help;
    m_title.text = help.title;
    m_contentImg.url = help.imgUrl;
    if (help.btnName) m_mainBtn.title = help.btnName;
  }
}
