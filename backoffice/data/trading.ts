import type { Profile } from './profile';
import { ownDocument } from './sheets';

/** The first demo company: food and household goods for shops, restaurants and canteens. */
export const trading: Profile = {
  code: 'serimaju',
  name: 'Seri Maju Trading Sdn Bhd',
  details: {
    sub_name: '201901034567',
    address: 'Lot 18, Jalan Perusahaan 3, Kawasan Perindustrian Hicom',
    zipcode: '40150',
    city: 'Shah Alam',
    state: 'Selangor',
    phone: '03-5550 1180',
    fax: '03-5550 1181',
    email: 'jualan@serimaju.example',
    website: 'www.serimaju.example',
    extra: '',
    doc_title: '',
  },

  staff: `
    1 | manager | Rosnah      | 1 |         | MG | sees the whole team's customers and the cost prices
    2 | sales   | Aisha       | 2 | HQ,VAN1 | SA | sells in the Klang Valley
    3 | sales2  | Kah Seng    | 2 |         | KS | sells up north; shares some of Aisha's customers
    4 | driver  | Muthu       | 3 | VAN1    | VN | sells from the van; chooses driver and warehouse first
    5 | merch   | Siew Ling   | 4 |         | ML | visits shelves by appointment
    6 | tech    | Hafiz       | 5 |         | TC | looks after chillers and coffee machines
    7 | locked  | Locked user | 2 |         | LK | may not use this device`,

  customers: `
    300-A001 | Kedai Runcit Pak Mat          | Ahmad        | 012-555 0101 | 14 Jalan Plumbum 7/102, Seksyen 7   | 40000 | Shah Alam      | RETAIL    | 30 DAYS | 5000   | 1,2,4,5
    300-A002 | Ah Seng & Sons Mini Market    | Ah Seng      | 012-555 0102 | 27 Jalan SS 2/64                    | 47300 | Petaling Jaya  | RETAIL    | 30 DAYS | 8000   | 1,2,4,5,6
    300-A003 | D'Warung Mama                 | Salmah       | 012-555 0103 | 3A Jalan Kristal 7/64               | 40000 | Shah Alam      | HORECA    | COD     | 1500   | 1,2,4
    300-B001 | Bintang Hypermart (Klang)     | Mei Yee      | 03-5550 2210 | 88 Jalan Kapar                      | 41400 | Klang          | WHOLESALE | 60 DAYS | 150000 | 1,2,5,6
    300-B002 | Bakeri Bunga Raya             | Noraini      | 012-555 0105 | 9 Jalan USJ 10/1E                   | 47620 | Subang Jaya    | HORECA    | 14 DAYS | 6000   | 1,2,4,6
    300-C001 | 源发贸易 Guan Huat Trading    | 陈源发       | 012-555 0106 | 61 Jalan Pudu                       | 55100 | Kuala Lumpur   | WHOLESALE | 45 DAYS | 60000  | 2,3
    300-C002 | Cahaya Pasar Mini             | Zulkifli     | 012-555 0107 | 12 Jalan Reko                       | 43000 | Kajang         | RETAIL    | 30 DAYS | 4000   | 2,5
    300-D001 | Dewi Catering Services        | Dewi         | 012-555 0108 | 5 Jalan Telawi 3, Bangsar           | 59100 | Kuala Lumpur   | HORECA    | 14 DAYS | 12000  | 2,6
    300-E001 | Eight Happiness Kopitiam      | Uncle Lim    | 012-555 0109 | 8 Jalan Gasing                      | 46000 | Petaling Jaya  | HORECA    | 7 DAYS  | 3500   | 2,4,6
    300-F001 | Fajar Maju Enterprise         | Faridah      | 012-555 0110 | 33 Jalan Batu Tiga Lama             | 41300 | Klang          | RETAIL    | 30 DAYS | 7000   | 2,4
    300-G001 | Green Lane Grocer             | Priya        | 012-555 0111 | 21 Jalan SS 15/4                    | 47500 | Subang Jaya    | RETAIL    | 30 DAYS | 9000   | 2,5
    300-H001 | Hock Lee Provision Store      | Hock Lee     | 012-555 0112 | 45 Jalan Ipoh                       | 51200 | Kuala Lumpur   | RETAIL    | CASH    | 0      | 2,4
    300-I001 | Indah Cafe & Bistro           | Sofea        | 012-555 0113 | G-12 Plaza Damas, Sri Hartamas      | 50480 | Kuala Lumpur   | HORECA    | 14 DAYS | 5000   | 2,6
    300-J001 | Jaya Borong Sdn Bhd           | Encik Rahman | 03-5550 2214 | Lot 5, Jalan Industri 2             | 48000 | Rawang         | WHOLESALE | 60 DAYS | 90000  | 2,5
    300-K001 | Kantin Sekolah Kebangsaan Taman Melati Indah Permai (Fasa 2, Blok C, sebelah Surau An-Nur) | Puan Hasnah  | 012-555 0115 | Jalan Taman Melati 2                | 53100 | Kuala Lumpur   | HORECA    | 30 DAYS | 2500   | 2
    300-K002 | Kedai Kopi Sin Fatt           | Ah Fatt      | 012-555 0116 | 17 Lorong Tengku Kelana             | 41000 | Klang          | HORECA    | COD     | 1000   | 2,4,6
    300-L001 | Lucky Star Supermarket        | Wei Ming     | 03-5550 2217 | 100 Jalan Kenari 5, Bandar Puchong  | 47100 | Subang Jaya    | WHOLESALE | 45 DAYS | 45000  | 2,5
    300-M001 | Restoran Maju Jaya (24 Jam)   | Basheer      | 012-555 0118 | 2 Jalan PJU 1/37                    | 47301 | Petaling Jaya  | HORECA    | 14 DAYS | 10000  | 2,3,6
    300-N001 | Ninety-Nine Corner            | Suresh       | 012-555 0119 | 99 Jalan Tun Sambanthan             | 50470 | Kuala Lumpur   | RETAIL    | 30 DAYS | 4000   | 2,3
    300-P001 | Pasar Segar Seremban          | Azman        | 06-555 0120  | 40 Jalan Dato Bandar Tunggal        | 70000 | Seremban       | RETAIL    | 30 DAYS | 12000  | 2,3
    300-P002 | Penang Road Coffee House      | Chee Keong   | 04-555 0121  | 164 Jalan Penang                    | 10000 | George Town    | HORECA    | 30 DAYS | 8000   | 3
    300-R001 | Rezeki Barokah Minimart       | Ustaz Kamal  | 04-555 0122  | 7 Jalan Arumugam Pillai             | 14000 | Bukit Mertajam | RETAIL    | 30 DAYS | 5000   | 3
    300-S001 | Sun Wah Provision (Ipoh)      | Sun Wah      | 05-555 0123  | 55 Jalan Sultan Iskandar            | 30000 | Ipoh           | WHOLESALE | 45 DAYS | 30000  | 3
    300-S002 | Selera Kampung Restoran       | Kak Long     | 05-555 0124  | 11 Jalan Leong Sin Nam              | 30300 | Ipoh           | HORECA    | 14 DAYS | 4000   | 3
    300-T001 | Tanjung Bunga Grocers         | Jonathan     | 04-555 0125  | 3 Jalan Tanjung Bungah              | 11200 | George Town    | RETAIL    | 30 DAYS | 6000   | 3
    300-U001 | Usaha Ria Cash & Carry        | Ganesh       | 06-555 0126  | 28 Jalan Hang Tuah                  | 75300 | Melaka         | WHOLESALE | 60 DAYS | 40000  | 3
    300-W001 | Wong Kee Roasted Delights     | Wong Kee     | 07-555 0127  | 30 Jalan Wong Ah Fook               | 80000 | Johor Bahru    |           | 30 DAYS | 3000   | 3
    300-Z001 | Zam Zam Mart Kuantan          | Zamri        | 09-555 0128  | 19 Jalan Besar                      | 25000 | Kuantan        | RETAIL    | 30 DAYS | 5000   | 3`,

  branches: `
    300-B001 | Gudang Meru            | Pn Lina    | 03-5550 2231 | Lot 3, Jalan Meru           | 41050 | Klang
    300-B001 | Cawangan Shah Alam     | En Faizal  | 03-5550 2232 | 2 Persiaran Perbandaran     | 40000 | Shah Alam
    300-L001 | Lucky Star USJ         | Jia Hui    | 03-5550 2233 | 12 Jalan USJ 21/10          | 47640 | Subang Jaya
    300-L001 | Lucky Star Kinrara     | Vikram     | 03-5550 2234 | 40 Jalan BK 5A/2            | 47180 | Subang Jaya
    300-D001 | Dapur Pusat            | Dewi       | 012-555 0131 | 8 Jalan Kemajuan            | 46200 | Petaling Jaya
    300-J001 | Jaya Borong Sungai Buloh | En Hamid | 03-5550 2235 | 17 Jalan Hospital           | 47000 | Rawang`,

  products: `
    KOPI01   | Kopi-O Kampung 2-in-1 20's      | 甘榜咖啡乌     | Beverages > Coffee & Tea | Dapur Desa  | packet   | PKT | 12.90  | CTN | 24 | 0 | Hot drinks
    KOPI02   | Kopi Susu Kaw 3-in-1 15's       | 特浓三合一咖啡 | Beverages > Coffee & Tea | Dapur Desa  | packet   | PKT | 14.50  | CTN | 24 | 0 | Hot drinks
    TEH01    | Teh Tarik Kurang Manis 15's     | 少糖拉茶       | Beverages > Coffee & Tea | Seri Bayu   | packet   | PKT | 13.80  | CTN | 24 | 0 | Hot drinks
    TEH02    | Teh Uncang Highland 100's       | 高原茶包       | Beverages > Coffee & Tea | Seri Bayu   | carton   | BOX | 9.20   | CTN | 36 | 0 | Hot drinks
    COKLAT1  | Minuman Coklat Malt 1 kg        | 麦芽巧克力饮料 | Beverages > Coffee & Tea | Seri Bayu   | sack     | PKT | 18.90  | CTN | 12 | 0 | Hot drinks
    SIRAP1   | Sirap Ros 2 L                   | 玫瑰糖浆       | Beverages > Cold drinks  | Bunga Ros   | bottle   | BTL | 8.50   | CTN | 6  | 0 |
    SOYA01   | Air Soya 250 ml                 | 豆奶           | Beverages > Cold drinks  | Nyaman      | carton   | PKT | 1.35   | CTN | 24 | 5 | Packet drinks
    KRIS01   | Teh Bunga Kekwa 250 ml          | 菊花茶         | Beverages > Cold drinks  | Nyaman      | carton   | PKT | 1.35   | CTN | 24 | 5 | Packet drinks
    LYCI01   | Minuman Laici 250 ml            | 荔枝饮料       | Beverages > Cold drinks  | Nyaman      | carton   | PKT | 1.35   | CTN | 24 | 5 | Packet drinks
    AIR500   | Air Mineral 500 ml              | 矿泉水         | Beverages                | Nyaman      | bottle   | BTL | 0.75   | CTN | 24 | 0 |
    AIR1500  | Air Mineral 1.5 L               | 矿泉水大瓶     | Beverages                | Nyaman      | bottle   | BTL | 1.60   | CTN | 12 | 0 |
    BISK01   | Biskut Kering Tawar 700 g       | 苏打饼干       | Biscuits & Snacks        | Rangup      | tin      | TIN | 11.20  | CTN | 12 | 0 | Biscuits
    BISK02   | Biskut Mentega Klasik 200 g     | 牛油饼干       | Biscuits & Snacks        | Rangup      | packet   | PKT | 4.60   | CTN | 24 | 5 | Biscuits
    BISK03   | Wafer Coklat 150 g              | 巧克力威化     | Biscuits & Snacks        | Rangup      | packet   | PKT | 3.90   | CTN | 24 | 5 | Biscuits
    KERO01   | Keropok Udang 60 g              | 虾饼           | Biscuits & Snacks        | Ombak       | packet   | PKT | 2.20   | CTN | 40 | 5 | Crackers
    KERO02   | Keropok Ikan Pedas 60 g         | 辣鱼饼         | Biscuits & Snacks        | Ombak       | packet   | PKT | 2.20   | CTN | 40 | 5 | Crackers
    KACA01   | Kacang Tumbuk 300 g             | 花生糖         | Biscuits & Snacks        | Ombak       | packet   | PKT | 6.80   | CTN | 20 | 5 |
    BERAS5   | Beras Tempatan Super 5 kg       | 本地特级米     | Rice & Noodles           | Sawah Emas  | sack     | BAG | 16.50  | BDL | 5  | 0 | Rice
    BERAS10  | Beras Wangi Import 10 kg        | 进口香米       | Rice & Noodles           | Sawah Emas  | sack     | BAG | 48.00  | BDL | 3  | 0 | Rice
    BERAS25  | Beras Basmathi 25 kg            | 巴斯马蒂米     | Rice & Noodles           | Sawah Emas  | sack     | BAG | 165.00 |     |    | 0 | Rice
    MEE01    | Mi Kering 400 g                 | 干面           | Rice & Noodles           | Tiga Helai  | packet   | PKT | 3.40   | CTN | 30 | 0 | Noodles
    MEE02    | Mi Segera Kari 5's              | 咖喱快熟面     | Rice & Noodles           | Tiga Helai  | packet   | PKT | 5.20   | CTN | 12 | 5 | Noodles
    MEE03    | Mi Segera Tom Yam 5's           | 冬炎快熟面     | Rice & Noodles           | Tiga Helai  | packet   | PKT | 5.20   | CTN | 12 | 5 | Noodles
    BIHUN1   | Bihun Jagung 3 kg               | 玉米粉         | Rice & Noodles           | Tiga Helai  | packet   | PKT | 13.90  | CTN | 6  | 0 | Noodles
    KICAP01  | Kicap Manis 650 ml              | 甜酱油         | Sauces & Spices          | Dapur Desa  | bottle   | BTL | 6.40   | CTN | 12 | 0 | Soy sauce
    KICAP02  | Kicap Masin 650 ml              | 生抽           | Sauces & Spices          | Dapur Desa  | bottle   | BTL | 5.90   | CTN | 12 | 0 | Soy sauce
    SOSCI1   | Sos Cili 500 g                  | 辣椒酱         | Sauces & Spices          | Dapur Desa  | bottle   | BTL | 4.80   | CTN | 12 | 0 | Bottled sauces
    SOSTO1   | Sos Tomato 500 g                | 番茄酱         | Sauces & Spices          | Dapur Desa  | bottle   | BTL | 4.80   | CTN | 12 | 0 | Bottled sauces
    SOSTI1   | Sos Tiram 510 g                 | 蚝油           | Sauces & Spices          | Ombak       | bottle   | BTL | 7.30   | CTN | 12 | 0 | Bottled sauces
    REMP01   | Serbuk Kari Daging 250 g        | 肉类咖喱粉     | Sauces & Spices          | Kebun Rempah | packet  | PKT | 5.10   | CTN | 40 | 0 |
    REMP02   | Serbuk Kunyit 125 g             | 黄姜粉         | Sauces & Spices          | Kebun Rempah | packet  | PKT | 2.70   | CTN | 60 | 0 |
    GULA01   | Gula Pasir 1 kg                 | 白糖           | Sauces & Spices          | Sawah Emas  | packet   | PKT | 2.85   | CTN | 24 | 0 |
    GARAM1   | Garam Halus 400 g               | 细盐           | Sauces & Spices          | Sawah Emas  | packet   | PKT | 0.90   | CTN | 50 | 0 |
    MINYAK1  | Minyak Masak 1 kg               | 食油           | Sauces & Spices          | Dapur Desa  | bottle   | BTL | 7.10   | CTN | 17 | 0 | Cooking oil
    MINYAK5  | Minyak Masak 5 kg               | 食油大瓶       | Sauces & Spices          | Dapur Desa  | bottle   | BTL | 32.90  | CTN | 4  | 0 | Cooking oil
    SARDIN1  | Sardin Sos Tomato 425 g         | 番茄沙丁鱼     | Canned Food              | Ombak       | tin      | TIN | 7.60   | CTN | 24 | 0 | Canned fish
    SARDIN2  | Sardin Sos Tomato 155 g         | 小罐沙丁鱼     | Canned Food              | Ombak       | tin      | TIN | 3.70   | CTN | 50 | 0 | Canned fish
    TUNA01   | Tuna Mayonis 185 g              | 蛋黄酱金枪鱼   | Canned Food              | Ombak       | tin      | TIN | 6.90   | CTN | 24 | 0 | Canned fish
    SUSUP1   | Susu Pekat Manis 500 g          | 炼奶           | Canned Food              | Seri Bayu   | tin      | TIN | 3.95   | CTN | 48 | 0 | Canned milk
    SUSUC1   | Susu Cair 390 g                 | 淡奶           | Canned Food              | Seri Bayu   | tin      | TIN | 3.60   | CTN | 48 | 0 | Canned milk
    KACANG2  | Kacang Panggang Dalam Sos Tomato Organik Tanpa Gula Tambahan, Tin Mudah Buka 425 g × 2 Percuma 1 | 焗豆           | Canned Food              | Kebun Rempah | tin     | TIN | 4.20   | CTN | 24 | 0 |
    SABUN1   | Sabun Cuci Pinggan Limau 900 ml | 柠檬洗碗液     | Household                | Bersih      | bottle   | BTL | 5.40   | CTN | 12 | 10 | Cleaning
    SABUN2   | Serbuk Pencuci 2.2 kg           | 洗衣粉         | Household                | Bersih      | sack     | PKT | 15.80  | CTN | 6  | 10 | Cleaning
    TISU01   | Tisu Muka 4 × 150's             | 面纸           | Household                | Bersih      | carton   | PKT | 8.90   | CTN | 15 | 10 |
    PLASTIK1 | Beg Plastik 8" × 10" 500 g      | 塑料袋         | Household                | Bersih      | packet   | PKT | 0.00   | CTN | 30 | 10 |
    GELAS01  | Mug Seramik "Kopitiam"          | 咖啡店杯       | Household                | Dapur Desa  | carton   | PCS | 7.50   | BOX | 12 | 10 |`,

  warehouses: `
    HQ   | Main warehouse, Shah Alam | Lot 18, Jalan Perusahaan 3, 40150 Shah Alam     | 1
    NORTH | Northern depot, Ipoh     | 6 Lengkok Perindustrian Ipoh, 30200 Ipoh        | 1
    VAN1 | Van WXY 1234              | on the road                                     | 1
    OLD  | Former store, Klang       | 3 Jalan Pasar, 41400 Klang                      | 0`,

  packages: {
    'Breakfast set': 'KOPI01 × 2, BISK01 × 1, SUSUP1 × 3, GULA01 × 2',
    'New shop starter': 'MEE02 × 12, SARDIN2 × 10, GULA01 × 24, GARAM1 × 20, MINYAK1 × 17, SABUN1 × 6',
    'Raya hamper': 'SIRAP1 × 2, KERO01 × 5, BISK03 × 4, KACA01 × 2, TEH01 × 1',
  },

  shops: `
    shop   | 300-A001 | a customer who orders by himself
    market | 300-L001 | a customer with branches who pays online`,

  settings: {
    discount_method: 1,
    app_add_product_rule: { has_tax: '1' },
    app_special_price: { enable: '1', cust_depended: '1', show_qty: '1' },
  },
  ownSettings: {
    1: { app_ageing_debtor: 1 },
    4: {
      app_drivers: { drivers: ['Muthu', 'Rahim'], assistant: ['Kumar', 'Ah Boy'] },
      app_warehouse: { wh_first: 'VAN1' },
    },
    3: { app_barcode: { enable: '1', scan_pkg: '1', fast_add: '1' } },
    901: { app_cart_req: ['signature'] },
    902: {
      app_display_qty: {
        hide: ['available', 'ready'],
        available_title: 'A',
        ready_title: 'R',
        restrict_qty: 'ready_qty',
      },
      app_qty_rule: ['available'],
      app_delivery_charge: {
        item_base: 'grandTotal >= 200 ? 0 : 12',
        address_base: 'shipping_state == "Sabah" ? 25 : ""',
      },
      app_cart_req: ['delivery_date'],
      app_payment: {
        enable: '1',
        online_payment: '1',
        selforder: { cust_filter: [{ termcode: ['CASH', '45 DAYS'] }] },
      },
      app_self_statement: { enable: '1', sign_monthly: '1', overall_statement: '1' },
      app_selforder_pdf: ownDocument,
    },
  },
};
