import type { Profile } from './profile';
import { ownDocument, ownDocumentParts } from './sheets';

/**
 * The second demo company. Its code has capitals, and it differs in many settings: three discounts per line,
 * sales tax, three decimals, goods cut to length, machines with serial numbers. Data that leaks between
 * companies is easy to notice.
 */
export const hardware: Profile = {
  code: 'KinabaluHW',
  name: 'Kinabalu Hardware Supply Sdn Bhd',
  details: {
    sub_name: '201701012345',
    address: 'Lot 7, Jalan Kilang, KKIP',
    zipcode: '88460',
    city: 'Kota Kinabalu',
    state: 'Sabah',
    phone: '088-555 440',
    fax: '088-555 441',
    email: 'sales@kinabaluhw.example',
    website: 'www.kinabaluhw.example',
    extra: '',
    doc_title: '',
  },

  staff: `
    1 | boss  | Jeffrey | 1 |    | BS | runs the shop
    2 | tools | Linah   | 2 | KK | LN | sells hardware in Sabah: another company on the same device`,

  customers: `
    HB-01 | Hup Bee Builders             | Bee Leng | 013-555 0201 | 5 Jalan Kolombong      | 88450 | Kota Kinabalu | TRADE | 30 DAYS | 25000 | 1,2
    KM-02 | Kontraktor Mesra Sdn Bhd     | Jaafar   | 013-555 0202 | Batu 4, Jalan Labuk    | 90000 | Sandakan      | TRADE | 60 DAYS | 80000 | 1,2
    TW-03 | Tawau Tools & Paint          | Ah Chong | 013-555 0203 | 41 Jalan Dunlop        | 91000 | Tawau         |       | 30 DAYS | 12000 | 2
    PP-04 | Papar Plumbing Works         | Dominic  | 013-555 0204 | 2 Jalan Besar          | 89600 | Papar         |       | CASH    | 0     | 2`,

  branches: `
    KM-02 | Site office, Mile 8 | Rosli | 013-555 0211 | Batu 8, Jalan Labuk | 90000 | Sandakan`,

  products: `
    HM-16   | Claw hammer 16 oz           | 羊角锤   | Hand tools  | Teguh | tool   | PCS | 24.500 | BOX | 12  | 10 | Hand tools
    SD-6    | Screwdriver set 6 pcs       | 螺丝刀套装 | Hand tools | Teguh | packet | SET | 18.900 | BOX | 24  | 10 | Hand tools
    SP-12   | Adjustable spanner 12"      | 活动扳手 | Hand tools  | Teguh | tool   | PCS | 32.000 | BOX | 12  | 10 | Hand tools
    DR-750  | Impact drill 750 W          | 冲击钻   | Power tools | Kilat | carton | PCS | 189.00 |     |     | 10 |
    GR-100  | Angle grinder 100 mm        | 角磨机   | Power tools | Kilat | carton | PCS | 145.00 |     |     | 10 |
    CE-50   | Cement 50 kg                | 水泥     | Building    | Batu  | sack   | BAG | 21.800 | PLT | 40  | 5  |
    PT-W7   | Emulsion paint white 7 L    | 白色乳胶漆 | Paint     | Warna | tin    | TIN | 79.900 |     |     | 10 | Paint
    PT-G7   | Emulsion paint grey 7 L     | 灰色乳胶漆 | Paint     | Warna | tin    | TIN | 84.900 |     |     | 10 | Paint
    NL-2    | Wire nails 2" 1 kg          | 铁钉     | Fasteners   | Batu  | packet | KG  | 7.250  | CTN | 25  | 10 |
    SC-114  | Drywall screws 1¼" 1000's   | 石膏板螺丝 | Fasteners | Batu  | packet | BOX | 16.375 | CTN | 20  | 10 |
    PV-20   | PVC pipe 20 mm × 5.8 m      | PVC水管  | Plumbing    | Alir  | tool   | LGT | 9.450  | BDL | 10  | 10 |
    TP-15   | Brass tap ½"                | 铜水龙头 | Plumbing    | Alir  | tool   | PCS | 22.600 | BOX | 20  | 10 |`,

  warehouses: `
    KK  | Kota Kinabalu | Lot 7, Jalan Kilang, 88460 Kota Kinabalu | 1
    SDK | Sandakan      | Batu 4, Jalan Labuk, 90000 Sandakan      | 1`,

  packages: { 'Site starter': 'HM-16 × 2, NL-2 × 5, CE-50 × 20' },

  shops: '',

  settings: {
    app_udf_pdf: ownDocument,
    app_pdf_extra: ownDocumentParts,
    app_bt_printer: { enable: '1', type: '0', rounding: '1', barcode: '1', code: '1', hide_billing: '1' },
    app_search_udf: [
      { field: 'Brand', name: 'Brand', procedure: 'linear' },
      { field: 'Tax', name: 'Tax', procedure: 'words' },
    ],
    app_multi_discount: 1,
    app_decimal_points: 3,
    app_add_product_rule: { has_tax: '1' },
    app_special_price: { enable: '1' },
    app_length_calc: 1,
    app_item_project: { enable: '1' },
    app_item_batch: 1,
    app_item_serial: 1,
  },
  ownSettings: {
    1: { app_fixed_size_pdf: 1, checkout_api: { restrict_save: '1', restrict_delete: '1' } },
  },
};
