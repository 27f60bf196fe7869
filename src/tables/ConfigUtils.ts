import { Core } from '#framework/core/Core';
import { platformFlags } from '#framework/core/platform';
import { traceRelease } from '#framework/log/log';
import { upperLayers } from '#framework/upperLayers';
import { nativeResources, packageResources, type ResourceList } from './shippedResources';

/** Settings of the client, from "game.json". */
export interface GameConfig {
  version?: string;
  /** Base address of all resources. "${version}" in it stands for the version of the platform adapter. */
  resPrefixes: string;
  skinPrefixes: string;
  payParam?: { signUrl?: string; payNotifyUrl?: string };
  /** Address of the remote resource configuration. */
  resConfig: string;
  /** Versions of changed files: a tree of folders with a number for each file. */
  hash?: HashTree;
}
export interface HashTree {
  [name: string]: HashTree | number | string;
}

/** Folder of the files that come with the app. */
const LOCAL_ROOT = 'resource/zhcn/';
const PACKAGE_ROOT = 'sub_res/';

/** The client's settings, and the addresses of all resources. */
export class ConfigUtils {
  data: GameConfig | undefined;
  payParam: NonNullable<GameConfig['payParam']> = {};
  version = '';
  /** Base address of the UI packages. */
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

  /** Takes the base addresses from the operator's configuration, on hosts for mini-games. */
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

  /** Returns the address of a resource such as "i/coin.png". */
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

  /**
   * Returns the version of a changed file as a suffix for its address. With a new address, no cache returns the old
   * file.
   */
  private versionOf(path: string): string {
    const hash = this.hashes.get(path);
    return hash ? `?v=${hash}` : '';
  }

  private setRoot(root: string): void {
    const version = globalThis.platform?.version;
    this.root = version ? root.replace(/\$\{version\}/, () => version) : root;
  }
}

/** Returns the complete address inside a path, if one follows a folder's prefix: "p/https://…". */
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

/** Returns addresses of single files, by path, from the operator's configuration. */
function operatorConfig(): Record<string, any> {
  return globalThis.vq?.gg?.extcfg ?? {};
}
