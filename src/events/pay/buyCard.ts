import { singleton } from '#framework/core/singleton';
import { excutePayWay } from '#framework/pay/excutePayWay';
import { ChargeDB } from '#tables/shop/ChargeDB';
import { PayType } from '#tables/shop/PayType';
import type { PrivilegeCardCfg } from '#tables/shop/PrivilegeCardCfg';

export function buyCard({ id, rmb, max }: PrivilegeCardCfg): void {
  excutePayWay(rmb, singleton(ChargeDB).getTeQuanID(id), `购买${max}`, PayType.CARD, id);
}
