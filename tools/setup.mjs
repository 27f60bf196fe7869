// Makes a fresh machine ready: the packages, and for `--browser` a Chromium with Chinese letters.
// Runs before anything is installed, so it uses Node's own modules only.
import { execFileSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';
import { delimiter, dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');
const run = (command, args) =>
  execFileSync(command, args, { cwd: root, stdio: 'inherit', shell: process.platform === 'win32' });

function packagesAreCurrent() {
  const installed = join(root, 'node_modules', '.package-lock.json');
  if (!existsSync(installed)) return false;
  return statSync(installed).mtimeMs >= statSync(join(root, 'package-lock.json')).mtimeMs;
}

const onPath = (name) =>
  (process.env.PATH ?? '').split(delimiter).some((folder) => existsSync(join(folder, name)));

function installBrowser() {
  const missing = [];
  if (!process.env.CHROMIUM && !['chromium', 'chromium-browser', 'google-chrome'].some(onPath)) {
    missing.push('chromium');
  }
  const hasFont = ['/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc'].some(existsSync);
  if (process.platform === 'linux' && !hasFont) missing.push('fonts-noto-cjk');
  if (missing.length === 0) return;
  if (!onPath('apt-get')) {
    console.error(`Please install ${missing.join(' and ')} (or set CHROMIUM to a browser's path).`);
    process.exit(1);
  }
  const sudo = process.getuid?.() === 0 ? [] : ['sudo'];
  const apt = (...args) => {
    const [command, ...rest] = [...sudo, 'apt-get', ...args];
    run(command, rest);
  };
  apt('update', '-q');
  apt('install', '-y', '-q', '--no-install-recommends', ...missing);
}

if (!packagesAreCurrent()) run('npm', ['ci', '--no-audit', '--no-fund']);
if (process.argv.includes('--browser')) installBrowser();
