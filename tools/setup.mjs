// Installs what a fresh machine lacks: the project's packages and, with `--browser`, Chromium and a font for Chinese.
// It runs before anything is installed, so it uses only Node's own modules.
import { execFileSync } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { delimiter, dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const LEAST_NODE = [20, 19];
const INSTALL_LOCK_SECONDS = 300;
const MAX_UPDATE_ATTEMPTS = 12;
const UPDATE_RETRY_MS = 5000;

const root = join(dirname(fileURLToPath(import.meta.url)), '..');
const run = (command, args) =>
  execFileSync(command, args, { cwd: root, stdio: 'inherit', shell: process.platform === 'win32' });

/** Blocks for a time in milliseconds. */
const pause = (ms) => Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, ms);

/** Ends the set-up with an error message that tells the user what to do. */
function stop(advice) {
  console.error(advice);
  process.exit(1);
}

function checkNode() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  const [leastMajor, leastMinor] = LEAST_NODE;
  if (major > leastMajor || (major === leastMajor && minor >= leastMinor)) return;
  const { node } = process.versions;
  stop(
    `This needs Node ${LEAST_NODE.join('.')} or newer, not ${node}: get it from https://nodejs.org`,
  );
}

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
  const advice = `Please install ${missing.join(' and ')} (or set CHROMIUM to a browser's path).`;
  if (!onPath('apt-get')) stop(advice);
  const sudo = process.getuid?.() === 0 ? [] : ['sudo'];
  const apt = (...args) => {
    const [command, ...rest] = [...sudo, 'apt-get', ...args];
    run(command, rest);
  };
  try {
    updatePackageLists(apt);
    // Let apt wait if another program is installing packages at the same time.
    const wait = `DPkg::Lock::Timeout=${INSTALL_LOCK_SECONDS}`;
    apt('install', '-y', '-q', '-o', wait, '--no-install-recommends', ...missing);
  } catch {
    stop(`apt-get failed, see above. ${advice}`);
  }
}

/**
 * Updates apt's lists of packages. Tries again while another program updates them, because `apt-get update` can't wait
 * by itself.
 */
function updatePackageLists(apt) {
  for (let attempt = 1; ; attempt++) {
    try {
      apt('update', '-q');
      return;
    } catch (error) {
      if (attempt === MAX_UPDATE_ATTEMPTS) throw error;
      pause(UPDATE_RETRY_MS);
    }
  }
}

/** Returns whether the process that wrote the lock file has ended without removing it. */
function isLeftBehind(file) {
  try {
    process.kill(Number(readFileSync(file, 'utf8')), 0);
    return false;
  } catch (error) {
    return error.code === 'ESRCH';
  }
}

/** Waits while another command is installing packages, because two must not install into the same folder at once. */
function takeTurn() {
  const turn = join(root, '.cache', 'installing');
  mkdirSync(dirname(turn), { recursive: true });
  for (;;) {
    try {
      writeFileSync(turn, String(process.pid), { flag: 'wx' });
      process.on('exit', () => rmSync(turn, { force: true }));
      return;
    } catch (error) {
      if (error.code !== 'EEXIST') throw error;
    }
    pause(500);
    if (isLeftBehind(turn)) rmSync(turn, { force: true });
  }
}

function installPackages() {
  takeTurn();
  if (packagesAreCurrent()) return;
  try {
    run('npm', ['ci', '--no-audit', '--no-fund']);
  } catch {
    stop('The packages could not be installed. Is there a network? Then try "npm ci".');
  }
}

checkNode();
if (!packagesAreCurrent()) installPackages();
if (process.argv.includes('--browser')) installBrowser();
