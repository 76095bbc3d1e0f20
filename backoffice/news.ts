/*
 * Builds the news page in the requested language. The entries hold ages in days, which become
 * dates on each call, so the news moves along with the clock.
 */
import { day } from './data/clock';
import { card, type PageCall, screenPage } from './screenPages';
import { shownDate } from './words';

/** The company's news, newest first. */

const NEWS = [
  {
    daysAgo: 0,
    en: {
      title: 'Festive season: order by Thursday',
      text: 'Orders that arrive by Thursday noon are delivered before the weekend.',
    },
    zh: { title: '佳节期间：请在星期四前下单', text: '星期四中午前收到的订单，会在周末前送达。' },
  },
  {
    daysAgo: 3,
    en: {
      title: 'New prices',
      text: 'Tap “Update Product List” in Settings before your next visit.',
    },
    zh: { title: '价格已更新', text: '下次拜访客户前，请先在“设置”中更新产品资料。' },
  },
  {
    daysAgo: 8,
    en: {
      title: 'Northern depot open on Saturdays',
      text: 'Goods for Ipoh and Penang can be collected from 8 am to 1 pm.',
    },
    zh: { title: '北部仓库星期六照常开放', text: '怡保和槟城的货品可在早上 8 点至下午 1 点提取。' },
  },
];

/**
 * Nothing is sorted here, so a new entry must be placed in NEWS by its age. Title and text come
 * from the entry's part for the language, so each entry needs both languages.
 */
export const newsPage = ({ language }: Pick<PageCall, 'language'>): string =>
  screenPage(
    'News',
    NEWS.map((item) =>
      card({
        facts: [['date', shownDate(language, day(-item.daysAgo))]],
        ...item[language],
      }),
    ).join(''),
  );
