import { useEffect, useState } from 'react';
import { openCurrentDocument } from '@/documents/openDocument';
import type { CartListObj } from '@/documents/records';
import { FROM_NAVIGATION } from '@/foundation/constants/values';
import { tell } from '@/foundation/messages';
import { useScreen } from '@/navigation/useScreen';
import { groupDetails } from '@/storage/readers/catalogue';
import type { Row } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { EmptyState } from '@/widgets/EmptyState';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { GroupPage } from './GroupPage';

type Group = Pick<Row<'product_group_table_v2'>, 'grp_code' | 'grp_name' | 'grp_description'>;

declare module '@/navigation/params' {
  interface ScreenParams {
    CatalogDetails: {
      /** A group, or an existing line to edit. */
      catalog: Group | CartListObj;
      edit?: boolean;
      /** The saved document that contains the line. */
      order_id?: string;
      /** `FROM_NAVIGATION` for a read-only view. */
      from?: string;
    };
  }
}

const isLine = (catalog: Group | CartListObj): catalog is CartListObj => 'cart_id' in catalog;

/** Shown if the group has no products, or no main product to sell it under. */
const NothingToSell = () => {
  const texts = useTexts();
  const { goBack } = useScreen();
  const tellEmpty = useLatest(() => tell(texts.no_group_item, 'warning').then(goBack));
  useEffect(() => {
    tellEmpty();
  }, [tellEmpty]);
  return <EmptyState text={texts.no_group_item} />;
};

/** Shows a product group, to view it, sell it or edit its line in a document. */
export const CatalogDetails = () => {
  const { getParam } = useScreen<'CatalogDetails'>();
  const catalog = getParam('catalog');
  const line = catalog && isLine(catalog) ? catalog : undefined;
  const code = (line ? line.product_code : (catalog as Group | undefined)?.grp_code) ?? '';
  const isSelling = getParam('from') !== FROM_NAVIGATION;
  const [document] = useState(() => openCurrentDocument(getParam('order_id')));
  const group = useStored((db) => groupDetails(db, code), [code]);
  const leader = useStored((db) => db.get('product_table', code), [code]);
  const isOffered = group !== undefined && (leader !== undefined || !isSelling);
  if (!document || !(line || isOffered)) return <NothingToSell />;
  return <GroupPage key={line?.cart_id ?? code} {...{ document, group, leader, line, isSelling }} />;
};
