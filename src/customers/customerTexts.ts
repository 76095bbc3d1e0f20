import { ownTexts } from '@/foundation/texts/ownTexts';

/** What the customer list says beyond the shared texts. */
export const customerText = ownTexts({
  en: {
    search_branch: 'Search by branch...',
    take_order: 'Take order',
    copy_lines: 'Copy into the document',
    ordered: 'Ori.',
    transferred: 'Tran.',
    outstanding: 'Outs.',
    away: '@distanceKM Away',
    my_position: 'Back to my location',
    find_again: 'Find my location again',
    no_position: 'Your location is not known. Allow location access, then try again.',
  },
  zh: {
    search_branch: '以分行搜索...',
    take_order: '开单',
    copy_lines: '复制到文件',
    ordered: '原订',
    transferred: '已转',
    outstanding: '未交',
    away: '距离 @distance 公里',
    my_position: '回到我的位置',
    find_again: '重新定位',
    no_position: '无法得知您的位置。请允许本应用使用定位，然后重试。',
  },
});
