import type { Live } from '#engine/ui/ui';
import { UBB } from '#framework/text/UBB';
import { attributesIn } from '#tables/role/attributesIn';
import type { Property } from '#tables/role/Property';

const GREEN = 0x088108;

/** Shows a row for each attribute that pills give, in the order of the table. */
export function listGains(
  list: Live<'fashiontunshi', 'FashionTunshi'>['m_shuxingList'],
  gains: Property,
): void {
  const rows = attributesIn(gains, true);
  list.itemRenderer = (index, row) => {
    const { name, describe } = rows[index]!;
    row.m_txtShuxing.text = `${describe}:${UBB.color(` +${gains[name]}`, GREEN)}`;
  };
  list.count = rows.length;
}
