import type { Button } from '#engine/ui/Button';
import type { Slider } from '#engine/ui/Slider';
import type { UITextField } from '#engine/ui/UITextField';

interface Parts {
  m_btn_add: Button;
  m_btn_mul: Button;
  m_slider: Slider;
  m_txt_count: UITextField;
}

/** Part of a dialogue in which the player chooses a number from 1 up, with buttons or a slider. */
export class CountChoice {
  count = 1;
  private most = 1;

  constructor(
    private readonly parts: Parts,
    private readonly chosen: (count: number) => void = () => {},
  ) {
    const { m_btn_add, m_btn_mul, m_slider } = parts;
    m_btn_add.onClick(() => this.choose(this.count + 1));
    m_btn_mul.onClick(() => this.choose(this.count - 1));
    m_slider.on('change', () => this.choose(m_slider.value + 1));
  }

  offer(most: number, count: number): void {
    const { m_slider } = this.parts;
    this.most = most;
    m_slider.max = Math.max(most - 1, 1);
    m_slider.touchable = most > 1;
    this.choose(count);
  }

  private choose(count: number): void {
    const { m_btn_add, m_btn_mul, m_slider, m_txt_count } = this.parts;
    this.count = count;
    m_slider.value = count - 1;
    m_txt_count.text = `${count}/${this.most}`;
    m_btn_add.enabled = count < this.most;
    m_btn_mul.enabled = count > 1;
    this.chosen(count);
  }
}
