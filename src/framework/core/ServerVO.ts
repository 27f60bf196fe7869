/** An entry of the server list, with all fields that the gate sends. */
export class ServerVO {
  id = 0;
  name = '';
  ip = '';
  port = 0;
  /** 1 during maintenance. */
  inMaintenance = 0;
  /** 1 if many players are online. */
  hot = 0;
  isNew = 0;
  /** 1 if only game masters see the server. */
  isHidden = 0;
  /** Source of the entry if two server lists were merged: "vq" for the second list, otherwise empty. */
  comp = '';
  areaId = 1;
  areaName = '牛气冲天';

  static decodeInfo(entry: object): ServerVO {
    return Object.assign(new ServerVO(), entry);
  }
}

/** A tab of the server list. */
export interface ServerGroup {
  name: string;
  data: ServerVO[];
  /** Whether the tab contains a newly opened server. */
  tuijian: boolean;
}
