import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';

type Form = Live<'preloader', 'Denglu'>;

const NO_ACCOUNT = '请输入账号';
const environments = ['release', 'test', 'dev', 'bt'];

/** Shows a login form on pages that belong to no distribution channel. Resolves when it has been submitted. */
export function askDeveloper(form: Form): Promise<void> {
  const { other } = globalThis.platform!;
  const { m_txtName, m_txtPid, m_txtEnv, m_txtTips, m_btn } = form;
  m_txtName.text = other.getLocalStorage('uid') ?? '';
  m_txtPid.text = other.getLocalStorage('pid') ?? 'dev';
  m_txtEnv.text = other.getLocalStorage('env') ?? 'test';
  const showHint = (hasFocus: boolean) => {
    m_txtTips.visible = !hasFocus && !m_txtName.text;
  };
  showHint(false);
  m_txtName.on('focus', () => showHint(true));
  m_txtName.on('blur', () => showHint(false));
  form.visible = true;
  return new Promise((resolve) => {
    m_btn.onClick(() => {
      const [uid, pid, env] = [m_txtName.text, m_txtPid.text, m_txtEnv.text];
      const fault = faultOf(uid, pid, env);
      if (fault) {
        globalThis.alert?.(fault);
        return;
      }
      for (const [key, value] of Object.entries({ uid, pid, env })) {
        other.setLocalStorage(key, value);
      }
      Object.assign(Core.externalParams!, { uid, pid, env });
      globalThis.platform!.updateEnv?.(env);
      form.visible = false;
      resolve();
    });
  });
}

function faultOf(uid: string, pid: string, env: string): string | undefined {
  if (!uid || uid === NO_ACCOUNT) return NO_ACCOUNT;
  if (!pid) return '请输入平台';
  return environments.includes(env) ? undefined : `环境只能是${environments.join(',')}中的一个`;
}
