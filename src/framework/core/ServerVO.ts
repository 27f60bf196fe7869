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
  /** Name of the second list that contains the server, if any. */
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
  /** Whether one of the servers is new. */
  tuijian: boolean;
}
