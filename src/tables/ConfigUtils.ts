import { Core } from '#framework/core/Core';
import { platformFlags } from '#framework/core/platform';
import { traceRelease } from '#framework/log/log';
import { upperLayers } from '#framework/upperLayers';
import { nativeResources, packageResources, type ResourceList } from './shippedResources';

/** The client's settings, from "game.json". */
export interface GameConfig {
  version?: string;
  /** The root of all resources; "${version}" in it stands for the platform adapter's version. */
  resPrefixes: string;
  skinPrefixes: string;
  payParam?: { signUrl?: string; payNotifyUrl?: string };
  /** The address of the remote resource configuration. */
  resConfig: string;
  /** Versions of changed files: a tree of folders with a number for each file. */
  hash?: HashTree;
}
export interface HashTree {
  [name: string]: HashTree | number | string;
}

/** Where the app's own files lie. */
const LOCAL_ROOT = 'resource/zhcn/';
const PACKAGE_ROOT = 'sub_res/';

/** The client's settings, and the address of every resource. */
export class ConfigUtils {
  data: GameConfig | undefined;
  payParam: NonNullable<GameConfig['payParam']> = {};
  version = '';
  /** The root of the screens' packages. */
  domain = '';
  resConfig = '';
  private root = '';
  private readonly hashes = new Map<string, number>();

  init(): void {
    upperLayers.getResUrl = (path) => this.getResUrl(path);
  }

  setData(data: GameConfig): void {
    this.data = data;
    this.version = data.version || '1.0.0';
    this.setRoot(globalThis.platform?.isLocal ? LOCAL_ROOT : data.resPrefixes);
    this.resConfig = data.resConfig;
    this.domain = data.skinPrefixes;
    this.payParam = data.payParam ?? {};
    if (data.hash) this.setHash(data.hash);
    traceRelease(`ConfigUtils resPrefixes: ${this.root}`);
  }

  /** On mini-game hosts the operator's configuration names the roots. */
  cfgFromVqfw(): void {
    const { resPrefixes, skinPrefixes, resCfgUrl, imgScale } = operatorConfig();
    this.setRoot(resPrefixes);
    this.domain = skinPrefixes;
    this.resConfig = resCfgUrl;
    Core.imgScale = imgScale || 1;
  }

  setHash(tree: HashTree, folder = ''): void {
    for (const [name, entry] of Object.entries(tree)) {
      const path = folder + name;
      if (Number(entry) > 0) this.hashes.set(path, Number(entry));
      else if (typeof entry === 'object') this.setHash(entry, `${path}/`);
    }
  }

  /** From where a resource such as "i/coin.png" is loaded. */
  getResUrl(path: string): string {
    const address = wholeAddress(path);
    if (address) return address;
    const { isAndroidMicro, isAndroidNative, isIOSMicro, hasSub } = platformFlags();
    if (isIOSMicro) return LOCAL_ROOT + path;
    const override = operatorConfig()[path];
    if (override) return override;
    const isNative = isAndroidMicro || isAndroidNative;
    if (isNative && isShipped(path, nativeResources)) return LOCAL_ROOT + path;
    if (!isNative && hasSub && isShipped(path, packageResources)) return PACKAGE_ROOT + path;
    return this.root + path + this.versionOf(path);
  }

  /** A changed file gets a new address, past every cache. */
  private versionOf(path: string): string {
    const hash = this.hashes.get(path);
    return hash ? `?v=${hash}` : '';
  }

  private setRoot(root: string): void {
    const version = globalThis.platform?.version;
    this.root = version ? root.replace(/\$\{version\}/, () => version) : root;
  }
}

/** An address behind a folder's prefix counts alone. */
function wholeAddress(path: string): string | undefined {
  const scheme = ['http://', 'https://'].find((each) => path.includes(each));
  return scheme && path.slice(path.lastIndexOf(scheme));
}

function isShipped(path: string, list: ResourceList): boolean {
  const folders = path.split('/');
  const kind = folders.length > 1 ? folders[0]! : '';
  const names = list[kind];
  const name = folders[kind === 'n' ? 2 : 1]!;
  return names !== undefined && (names.length === 0 || names.includes(name));
}

/** The operator may give single files, by their path, another address. */
function operatorConfig(): Record<string, any> {
  return globalThis.vq?.gg?.extcfg ?? {};
}
