/*
 * Puts the page of a product group together: search field, pictures, member rows, footer and two
 * dialogs. The cart and its totals belong to useCatalogDetails, and changes from the rows, the row
 * for all members and the editor go back through its functions. The page itself keeps only view
 * state, such as the query and the member being edited. Members pass through the search before
 * they reach the list, while the footer shows totals that do not depend on the search.
 */
import { useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { stripHTML } from '@/foundation/helper/html';
import { useHeader } from '@/navigation/useHeader';
import { LastSellingPriceModal } from '@/products/info/LastSellingPriceModal';
import { outstandingQuantities } from '@/storage/readers/outstanding';
import { searchIn } from '@/storage/readers/wordSearch';
import { useStored } from '@/storage/useStored';
import { AboveKeyboard } from '@/widgets/AboveKeyboard';
import { DataList } from '@/widgets/DataList';
import { noMatch } from '@/widgets/noMatch';
import { PlainText } from '@/widgets/PlainText';
import { SearchInput } from '@/widgets/SearchInput';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { DeleteLineButton } from '../DeleteLineButton';
import { AllMembersRow, Legend } from './AllMembersRow';
import { CatalogItemEditor } from './CatalogItemEditor';
import { catalogSettings } from './catalogSettings';
import { GroupFoot } from './GroupFoot';
import { GroupPictures } from './GroupPictures';
import type { Member } from './groupMember';
import { MemberRow } from './MemberRow';
import { PriceHistorySwitch } from './PriceHistorySwitch';
import { type OpenedGroup, useCatalogDetails } from './useCatalogDetails';
import { useLastPrices } from './useLastPrices';

/**
 * Stands in while the outstanding quantities have no result, so each lookup finds nothing and
 * counts as 0.
 */
const NONE: Readonly<Record<string, number>> = {};

/** Searches members by code and name, combined into one text. */
const useFound = (members: readonly Member[], shows: (part: 'code' | 'name') => boolean, query: string) => {
  // Prepares the search once per list of members; typing then runs only the prepared search below.
  const search = useMemo(() => {
    // The name is searched if it is shown, and also if neither name nor code is shown, so the text
    // is not empty just because both are hidden. With both shown, name 'Tea' and code 'T1' give
    // 'TeaT1'; with only the code shown, they give 'T1'.
    const isNamed = shows('name') || !shows('code');
    return searchIn(members, ({ product_name, product_code }) => [
      (isNamed ? (product_name ?? '') : '') + (shows('code') ? product_code : ''),
    ]);
  }, [members, shows]);
  return useMemo(() => search(query), [search, query]);
};

/** The members of a group with their input fields. */
export const GroupPage = (opened: OpenedGroup) => {
  const { document, group, line, isSelling } = opened;
  const texts = useTexts();
  const entry = useCatalogDetails(opened);
  const { cart, members, priceHistory } = entry;
  // Kept in state so that the page uses one settings object until it unmounts. useFound depends on
  // settings.shows, and a new function on each render would prepare the search again each time.
  const [settings] = useState(catalogSettings);
  const [query, setQuery] = useState('');
  // One value for the whole list: pressing the eye in one row reveals the minimum price in the
  // others too.
  const [showsMinPrice, setShowsMinPrice] = useState(false);
  // The member open in the editor; undefined keeps the editor closed.
  const [edited, setEdited] = useState<Member>();
  const lastPrices = useLastPrices(document);
  // The deferred query lets the field react to typing first, so the list may briefly show the
  // result of an earlier text.
  const found = useFound(members, settings.shows, useDeferredValue(query));
  const { cust_code } = document.customer();
  // Memoized because it is a dependency of the read below, where a new array on each render would
  // look like a change.
  const codes = useMemo(() => members.map((member) => member.product_code), [members]);
  const outstanding = useStored((db) => outstandingQuantities(db, cust_code, codes), [cust_code, codes]);

  useHeader({
    title: line ? texts.edit_group : texts.add_group,
    right: isSelling && (
      <>
        {line && <DeleteLineButton onPress={entry.deleteCurrent} />}
        <PriceHistorySwitch
          value={priceHistory.isAutomatic}
          onChange={priceHistory.changePriceHistoryRetrieve}
          onIconPress={priceHistory.retrieve}
        />
      </>
    ),
  });

  // When selling, the figure is looked up by product code in the quantities read for this
  // customer; otherwise it comes from the member itself. With { A: 3 } read, A gives 3 and B gives
  // 0.
  const outstandingOf = (member: Member): number =>
    isSelling
      ? ((outstanding ?? NONE)[member.product_code] ?? 0)
      : Number(member.outstanding_so_quantity ?? 0);

  const description = stripHTML(entry.description);
  // The reason for an empty list is given only if something was typed, since without a query no
  // search has removed anything. The modal for last prices stays open as long as there are sales
  // to show.
  return (
    <AboveKeyboard>
      <View style={styles.search}>
        <SearchInput autoFocus={false} onChangeText={setQuery} onClearText={() => setQuery('')} />
      </View>
      <DataList
        rows={found}
        keyOf={(member) => member.product_code}
        initialNumToRender={10}
        maxToRenderPerBatch={50}
        contentContainerStyle={styles.members}
        emptyText={texts.no_prod}
        emptyWhy={query === '' ? undefined : noMatch()}
        ListHeaderComponent={
          <>
            <GroupPictures pictures={group?.grp_images ?? []} />
            <View style={styles.names}>
              <PlainText style={styles.name}>{entry.name}</PlainText>
              {description !== '' && <PlainText style={styles.quiet}>{description}</PlainText>}
            </View>
            {isSelling && (
              <AllMembersRow
                all={cart.all}
                usualPrice={entry.usualPrice}
                settings={settings}
                onChange={entry.changeAll}
              />
            )}
            <Legend />
          </>
        }
        renderRow={(member) => (
          <MemberRow
            member={member}
            row={cart.rows.get(member.product_code)}
            outstanding={outstandingOf(member)}
            isSelling={isSelling}
            settings={settings}
            showsMinPrice={showsMinPrice}
            onShowMinPrice={setShowsMinPrice}
            onChange={entry.changeMember}
            onEdit={setEdited}
            onLastPrices={lastPrices.checkLastSellingPrice}
          />
        )}
      />
      {isSelling && (
        <GroupFoot
          quantity={entry.totalQty}
          price={entry.totalPrice}
          isEditing={line !== undefined}
          onClear={entry.clear}
          onWrite={entry.addGroup}
        />
      )}
      {edited && (
        <CatalogItemEditor
          item={edited}
          row={cart.rows.get(edited.product_code)}
          settings={settings}
          onClose={(values) => {
            // Closing first does not lose the member: the state update takes effect in the next
            // render, and edited still holds the member here.
            setEdited(undefined);
            // Null means cancelled, so the cart is left untouched.
            if (values) entry.changeMember(edited, values);
          }}
        />
      )}
      <LastSellingPriceModal
        open={lastPrices.sales.length > 0}
        data={lastPrices.sales}
        onClose={lastPrices.close}
      />
    </AboveKeyboard>
  );
};

const styles = StyleSheet.create({
  search: { paddingHorizontal: space.s, backgroundColor: shade.paper },
  members: { paddingBottom: space.l },
  names: { paddingHorizontal: space.m, paddingBottom: space.s },
  name: { ...type.title, color: shade.ink },
  quiet: { ...type.small, color: shade.quiet },
});
