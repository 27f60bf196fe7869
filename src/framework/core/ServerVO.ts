/** One entry of the server list, with every field that the gate sends. */
export class ServerVO {
  id = 0;
  name = '';
  ip = '';
  port = 0;
  /** 1 under maintenance. */
  inMaintenance = 0;
  /** 1 when many play there. */
  hot = 0;
  isNew = 0;
  /** 1: only game masters see it. */
  isHidden = 0;
  /** Where a second list has brought it. */
  comp = '';
  areaId = 1;
  areaName = '牛气冲天';

  static decodeInfo(entry: object): ServerVO {
    return Object.assign(new ServerVO(), entry);
  }
}

/** One tab of the server list. */
export interface ServerGroup {
  name: string;
  data: ServerVO[];
  /** One of its servers is new. */
  tuijian: boolean;
}
