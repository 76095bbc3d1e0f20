/*
 * Defines the downloads of categories, products, prices, packages and product pictures. Most
 * requests carry a date to ask for changes, and the large lists are also requested in pages.
 * Products, unit prices and special prices can arrive from a worker already packed, and
 * `storeLarge` then writes them without the usual writer. Each of these three exists in an
 * ordinary and a probed variant built from the same definition. Data sets with picture fields hand
 * the addresses to `work.pictures`, while `images` also fetches the files in its `finish` step.
 */
import {
  REQ_EVENT_ITEMS,
  REQ_PRODUCT_BATCH,
  REQ_PRODUCT_CATEGORY,
  REQ_PRODUCT_GROUP,
  REQ_PRODUCT_IMAGES,
  REQ_PRODUCT_PACKAGE,
  REQ_PRODUCT_PURCHASE_PRICE,
  REQ_PRODUCT_UOM_BATCH,
  REQ_SPECIAL_PRICE,
} from '@/foundation/constants/endpoints';
import { EVENT_NATIVE_DOWNLOAD } from '@/foundation/constants/events';
import {
  TBL_CATEGORY,
  TBL_EVENT,
  TBL_PRODUCT,
  TBL_PRODUCT_GROUP_V2,
  TBL_PRODUCT_IMAGELIST,
  TBL_PRODUCT_PACKAGE,
  TBL_PRODUCT_PURCHASE_PRICE,
  TBL_SPECIAL_PRICE,
  TBL_UOM_PRICE,
} from '@/foundation/constants/tables';
import { downloadProgress } from '@/foundation/state/downloadProgress';
import { EventBus } from '@/foundation/state/EventBus';
import { among } from '@/storage/engine/conditions';
import {
  storeCategories,
  storeEvents,
  storeGroups,
  storePackages,
  storePurchasePrices,
} from '../../writers/catalogue';
import { storePictures, storeProducts, storeSpecialPrices, storeUnitPrices } from '../../writers/products';
import { type DataSet, type DownloadRequest, dataSet } from '../dataSet';
import { fetchPictures, isMissing } from '../fetchPictures';
import type { Job } from '../Job';
import { by, byAction, byLargeReply, listIn, storeLarge, withPictures } from './parts';

/** Products, prices, packages and bundles. */

const changes = ({ date }: DownloadRequest) => ({ date });
const ownChanges = ({ date, own }: DownloadRequest) => ({ date, salesperson_id: own });
const page = ({ date, start, size }: DownloadRequest) => ({ date, start, size });
const ownPage = (asked: DownloadRequest) => ({ ...page(asked), salesperson_id: asked.own });

export const categories = dataSet({
  label: 'dwn_opt_8',
  request: byAction(REQ_PRODUCT_CATEGORY, ownChanges),
  rowsIn: listIn('categoryList'),
  store: withPictures('category_image_url', storeCategories),
  log: TBL_CATEGORY,
});

export const groups = dataSet({
  label: 'dwn_opt_8',
  request: byAction(REQ_PRODUCT_GROUP, changes),
  rowsIn: listIn('productGroupList'),
  store: withPictures('grp_image', storeGroups),
  log: TBL_PRODUCT_GROUP_V2,
});

export const events = dataSet({
  label: 'dwn_opt_8',
  request: byAction(REQ_EVENT_ITEMS, changes),
  rowsIn: listIn('eventItemsList'),
  store: by(storeEvents),
  log: TBL_EVENT,
});

/**
 * Kept as a plain definition so that `probed` can copy it. Packed rows bypass `storeProducts`, so
 * a change to that writer doesn't affect them. With weights of 100, 12 and 30, products make up
 * 100 of 142, about 70 percent, of the progress of the three large lists.
 */
const productPages: DataSet = {
  label: 'dwn_opt_8',
  weight: 100,
  request: byLargeReply(REQ_PRODUCT_BATCH, ownPage),
  rowsIn: listIn('productList'),
  store: storeLarge(withPictures('image_url', storeProducts)),
  pageSize: 1000,
  log: TBL_PRODUCT,
  notice: 'Downloading products by date of ',
};

/**
 * `productUOMProceList` is the key looked up in the reply, so its spelling has to stay as it is.
 */
const unitPricePages: DataSet = {
  label: 'dwn_opt_9',
  weight: 12,
  request: byLargeReply(REQ_PRODUCT_UOM_BATCH, ownPage),
  rowsIn: listIn('productUOMProceList'),
  store: storeLarge(by(storeUnitPrices)),
  pageSize: 5000,
  log: TBL_UOM_PRICE,
  notice: 'Downloading price info by date of ',
};

const specialPricePages: DataSet = {
  label: 'dwn_opt_9',
  weight: 30,
  request: byLargeReply(REQ_SPECIAL_PRICE, ownPage),
  rowsIn: listIn('productPriceList'),
  store: storeLarge(by(storeSpecialPrices)),
  pageSize: 5000,
  log: TBL_SPECIAL_PRICE,
  notice: 'Downloading price tag by date of ',
};

export const products = dataSet(productPages);
export const unitPrices = dataSet(unitPricePages);
export const specialPrices = dataSet(specialPricePages);

/** Variant for syncing everything: it first requests a single row to learn the total. */
const probed = (set: DataSet): Job => dataSet({ ...set, pageSize: 1000, isProbed: true, notice: undefined });

/**
 * The probed variants keep the request, writer, weight and log of the ordinary ones. Prices come
 * in pages of 1000 rows instead of 5000; for products the size stays the same.
 */
export const probedProducts = probed(productPages);
export const probedUnitPrices = probed(unitPricePages);
export const probedSpecialPrices = probed(specialPricePages);

export const purchasePrices = dataSet({
  label: 'dwn_opt_9',
  request: byAction(REQ_PRODUCT_PURCHASE_PRICE, ownPage),
  rowsIn: listIn('productList'),
  store: by(storePurchasePrices),
  pageSize: 5000,
  log: TBL_PRODUCT_PURCHASE_PRICE,
});

export const packages = dataSet({
  label: 'dwn_opt_8',
  request: byAction(REQ_PRODUCT_PACKAGE, page),
  rowsIn: listIn('packageList'),
  store: by(storePackages),
  pageSize: 5000,
  log: TBL_PRODUCT_PACKAGE,
  notice: 'Downloading package info by date of ',
});

/** Includes the image files. Other data sets don't wait for them. */
export const images = dataSet({
  label: 'dwn_opt_11',
  weight: 30,
  request: byAction(REQ_PRODUCT_IMAGES, changes),
  // Rows without an address are dropped. The address is copied to `image_url_web` first, because
  // `withPictures` then works on `image_url`, and `finish` needs the web address to look up
  // missing pictures. An invalid reply stays `undefined`.
  rowsIn: (reply) =>
    listIn('productImageList')(reply)
      ?.filter((row) => row.image_url)
      .map((row) => ({ ...row, image_url_web: row.image_url })),
  store: withPictures('image_url', storePictures),
  finish: async ({ db, watchdog }, sent, onShare) => {
    const shown = db.from('product_image_table').where({ active_status: 1 }).valuesOf('image_url_web');
    // Only missing pictures that an active row still shows are tried again.
    const missing = db.from('missing_picture').where(among('address', shown)).pick('address');
    // The set counts an address once: a and b just sent, with b and c missing, make three
    // pictures. The total and the progress rely on this.
    const pictures = new Set([...sent, ...missing.map(({ address }) => address)]);
    // Pictures that were just sent are always fetched, even if they aren't noted as missing. The
    // others are checked again when this is called.
    const isNeeded = (address: string) => sent.has(address) || isMissing(db, address);
    downloadProgress.set_totalNumOfImages(pictures.size);
    // Shared by all calls of `onDone`. After 3 of 12 pictures the share is 0.25.
    let count = 0;
    const onDone = (_address: string, size: string): void => {
      count += 1;
      EventBus.emit(EVENT_NATIVE_DOWNLOAD, { size, count });
      onShare?.(count / pictures.size);
    };
    const all = fetchPictures(db, pictures, onDone, watchdog.isAborted, isNeeded);
    // An abort ends the wait at once, even if a picture is still loading. Losing the race doesn't
    // stop `fetchPictures`, which is why it is also given `isAborted`. Any value other than `true`
    // counts as unfinished.
    return (await Promise.race([all, watchdog.aborted])) === true;
  },
  log: TBL_PRODUCT_IMAGELIST,
  notice: 'Downloading product image by date of ',
});
