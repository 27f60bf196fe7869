import { d_dependProxy } from '#framework/core/FHost';
import { ServiceId } from '#framework/core/ServiceId';
import { screen } from '#framework/modules/screen';
import { WordFilter } from '#framework/text/WordFilter';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { LONGEST_WISH } from '../chat/ChatProxy';
import type { MarriageService } from './MarriageService';

const PROMPT = 4451;

/** Popup for writing a wish for the wall. An empty field sends the suggested text. */
export class MarriageSeekingMediator extends screen('marriage', 'MarriageSeeking', {
  hasMaskShape: true,
}) {
  @d_dependProxy(ServiceId.MARRIAGE) service!: MarriageService;

  override afterAllReady(): void {
    const { m_txtInput, m_btnFabu } = this.skin;
    const prompt = CodeUtil.getMsg(PROMPT);
    m_txtInput.prompt = prompt;
    m_txtInput.maxLength = LONGEST_WISH;
    m_btnFabu.onClick(() => {
      const context = WordFilter.wordCensor(m_txtInput.text.trim()) || prompt;
      this.service.marriageSeeking_C2S({ context });
    });
  }
}
