/*
 * Builds back-office rows for assorted groups, packages and one promotional event, all from the
 * parsed product sources. The group functions take the same name-to-id map and derive the same
 * code from the id, which is how a group row points to the product sold for it. Packages find
 * their parts by product code, while the event takes its products by position in the list. Ids and
 * codes here come from ids or positions too, so reordering packages or rules renumbers them.
 */
import { day } from './clock';
import { barcode, cents, image, type Source, sum } from './sources';
import type { Row } from './table';

/** Groups, packages and seasonal offers. */

/** A group is sold as a separate product, "Assorted …", with its members as parts. */
export const groupSources = (groups: Map<string, number>, sources: Source[]): Source[] =>
  [...groups].map(([name, id]) => {
    // The cast hides a possible undefined, so the map must come from the same product list as the
    // sources, where an id exists because some product named the group.
    const member = sources.find((source) => source.group === id) as Source;
    // The first member supplies price, unit, tax, picture and category. Group 0 keeps the assorted
    // product from counting as a member of a group, as group ids start at 1.
    return {
      ...member,
      code: `ASST-${String(id).padStart(2, '0')}`,
      name: `Assorted ${name.toLowerCase()}`,
      chinese: '',
      largerUnit: '',
      group: 0,
    };
  });

export const groupRows = (groups: Map<string, number>, sources: Source[]): Row[] =>
  [...groups].map(([name, id]) => {
    // Filtering keeps list order, so the first member supplies the image and the first non-empty
    // brand the description. The filter text keeps repeats and blanks: brands A, none and A give
    // "A,,A".
    const members = sources.filter((source) => source.group === id);
    return {
      grp_id: id,
      grp_name: name,
      grp_description: members.map((source) => source.brand).find(Boolean),
      grp_product_code: `ASST-${String(id).padStart(2, '0')}`,
      grp_image: members[0]?.picture,
      grp_filter: members.map((source) => source.brand).join(','),
      grp_status: 1,
    };
  });

export function packageRows(packages: Record<string, string>, sources: Source[]): Row[] {
  // If two sources share a code, the later one wins.
  const byCode = new Map(sources.map((source) => [source.code, source]));
  return Object.entries(packages).map(([name, content], place) => {
    const code = `SET-${place + 1}`;
    const details = content.split(',').map((part, line) => {
      // The separator is the multiplication sign, not the letter x. "A1 × 3" gives product A1 and
      // quantity 3; a part without the sign counts as one piece.
      const [product = '', quantity = '1'] = part.split('×').map((text) => text.trim());
      // The code must exist in the sources, because reading the price of an unknown product
      // throws.
      const source = byCode.get(product) as Source;
      // The price is rounded before it is multiplied, so that the line total agrees with the unit
      // price shown. A product at 3.33 becomes 3.16, and three cost 9.48. The purchase total is
      // rounded once, after multiplying.
      const price = cents(source.price * 0.95);
      // Each package has room for 20 line ids: the third line of the second package gets 822. A
      // longer package would run into the ids of the next.
      return {
        dtl_id: 800 + place * 20 + line,
        dtl_code: product,
        dtl_parent: code,
        dtl_name: source.name,
        dtl_remark: '',
        dtl_uom: source.unit,
        dtl_mix_discount: '',
        dtl_qty: quantity,
        dtl_unit_price: price,
        dtl_total: cents(price * Number(quantity)),
        dtl_purchase_price: cents(source.price * 0.78),
        dtl_purchase_total: cents(source.price * 0.78 * Number(quantity)),
        sequence_no: line,
        dtl_status: 1,
        dtl_disc_1: 0,
        dtl_disc_2: 0,
        dtl_disc_3: 0,
      };
    });
    const total = sum(details, (line) => line.dtl_total);
    // The purchase total is 80% of the selling total and not the sum of the lines' purchase
    // totals.
    return {
      pkg_code: code,
      pkg_id: 80 + place,
      pkg_name: name,
      pkg_desc: details.map((line) => `${line.dtl_qty} × ${line.dtl_name}`).join(', '),
      pkg_expiry_date: day(120),
      pkg_opening_qty: 100,
      pkg_unit_price: total,
      pkg_limited_qty: 0,
      pkg_soldout_qty: 0,
      pkg_total: total,
      pkg_purchase_total: cents(total * 0.8),
      pkg_purchase_qty: 1,
      pkg_remark: '',
      pkg_qrcode: barcode(900_000 + place),
      pkg_uom: 'SET',
      pkg_status: 1,
      pkg_dtl: details,
    };
  });
}

/** An offer with each type of rule. */
export function eventRows(sources: Source[]): Row[] {
  const rules = [
    { name: 'Cheapest one free', condition: '1', lowest: 1, gifts: 0, bought: 4 },
    { name: 'Buy two, choose a gift', condition: '1.*', lowest: 0, gifts: 1, bought: 2 },
    { name: 'Mix any three', condition: '*.*', lowest: 0, gifts: 2, bought: 5, least: 3 },
    { name: 'Buy any two, one gift', condition: '*.1', lowest: 0, gifts: 2, bought: 4, least: 2 },
    { name: 'One more of the same', condition: '1', lowest: 0, gifts: 0, bought: 3, same: 1 },
  ];
  // Rules start six products apart, but the third takes seven, so the product at index 18 also
  // belongs to the fourth. The last rule ends at index 26; a shorter product list yields fewer
  // items without an error. The first rule alone carries an extra condition.
  const segments = rules.map((rule, place) => ({
    dtl_code: `EV1-${place + 1}`,
    dtl_name: rule.name,
    dtl_desc: '',
    dtl_remark: '',
    dtl_condition: rule.condition,
    dtl_extra_condition: place ? '[]' : JSON.stringify([{ state_name: 'Sabah', cost: 15 }]),
    dtl_image: '',
    dtl_price: 0,
    dtl_discount: 0,
    dtl_max_item: rule.least ?? 0,
    dtl_max_foc_item: rule.gifts,
    dtl_created_at: day(-20),
    dtl_sameitem_foc: rule.same ?? 0,
    dtl_lowest_foc: rule.lowest,
    dtl_individual_price: 0,
    active_status: 1,
    event_sub_dtl: sources.slice(place * 6, place * 6 + rule.bought + rule.gifts).map((source, item) => ({
      sub_code: `EV1-${place + 1}-${item + 1}`,
      sub_desc: source.name,
      sub_pr_code: source.code,
      sub_condition: '[]',
      sub_quantity: rule.condition === '1' ? 0 : 1,
      // The user enters the quantity of gifts without this mark.
      sub_is_foc: item >= rule.bought && rule.condition !== '*.*' ? 1 : 0,
      // The purchased items of the first rule don't have this mark.
      sub_is_parent: rule.condition !== '1' && item < rule.bought ? 1 : 0,
      sub_parent_id: 0,
      active_status: 1,
      created_at: day(-20),
    })),
  }));
  return [
    {
      event_code: 'EV1',
      event_name: 'Festive season deals',
      event_desc: 'Stock up early and save',
      event_image: image('banner-EV1'),
      event_date_from: day(-20),
      event_date_to: day(40),
      created_at: day(-20),
      active_status: 1,
      event_dtl: segments,
    },
  ];
}
