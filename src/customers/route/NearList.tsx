/*
 * Draws the contents of the sliding panel: a heading, buttons for the saved places and a
 * searchable list of customers. It keeps no choice of its own. Taps are reported through `onTag`
 * and `onChoose`, and the parent moves the map and passes the new `tag` back down.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/widgets/IconButton';
import { ListRow } from '@/widgets/ListRow';
import { PlainText } from '@/widgets/PlainText';
import { SearchableList } from '@/widgets/SearchableList';
import { TagButton } from '@/widgets/TagButton';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { customerText } from '../customerTexts';
import type { NearCustomer, PlaceTag } from './nearest';

interface NearListProps {
  /**
   * Shown in the order given, so the caller must sort them by distance.
   */
  customers: readonly NearCustomer[];
  tags: readonly PlaceTag[];
  /**
   * The place chosen last, which stays marked when a customer is chosen afterwards. While it is
   * undefined, the button that returns to the user's position is hidden.
   */
  tag: PlaceTag | undefined;
  /** Called without a place to return the map to the user's position. */
  onTag: (tag?: PlaceTag) => void;
  /**
   * Called both for a tap on a row and when the search opens a customer.
   */
  onChoose: (customer: NearCustomer) => void;
}

/**
 * The line break keeps code and name apart: C01 and Ace become two lines, so the text doesn't
 * contain "1A". A missing name adds nothing.
 */
const searchedText = ({ customer: { cust_code, cust_company_name } }: NearCustomer): string =>
  `${cust_code}\n${cust_company_name ?? ''}`;

/** The customers by distance, and the places to which the map can be moved. */
export const NearList = ({ customers, tags, tag, onTag, onChoose }: NearListProps) => {
  const texts = useTexts();
  // `onTag` is wrapped in a function for the position button, because passing it directly could
  // hand it the click event as a place. Places are compared by name, so two with the same name
  // would both appear tapped.
  return (
    <View style={styles.panel}>
      <View style={styles.heading}>
        <PlainText role="heading" style={styles.title}>
          {texts.filter_cust_route}
        </PlainText>
        {tag && (
          <IconButton
            name="my-location"
            aria-label={customerText('my_position')}
            size={22}
            width={TOUCH}
            color={shade.accent}
            onClick={() => onTag()}
          />
        )}
      </View>
      {tags.length > 0 && (
        <View style={styles.tags}>
          {tags.map((place) => (
            <TagButton
              key={place.name}
              text={place.name}
              tapped={place.name === tag?.name}
              onPress={() => onTag(place)}
              style={styles.tag}
            />
          ))}
        </View>
      )}
      <SearchableList
        keepsRows
        rows={customers}
        textOf={searchedText}
        placeholder={`${texts.search_cust}...`}
        keyOf={({ customer }) => customer.cust_code}
        onOpen={onChoose}
        renderRow={(near) => (
          <ListRow
            title={near.customer.cust_company_name ?? near.customer.cust_code}
            subtitle={near.customer.cust_code}
            end={<PlainText style={styles.distance}>{`~ ${near.distance.toFixed(1)}KM`}</PlainText>}
            onPress={() => onChoose(near)}
          />
        )}
        initialNumToRender={12}
      />
    </View>
  );
};

/**
 * The heading's minimum height keeps the list from jumping when the position button appears or
 * goes.
 */
const styles = StyleSheet.create({
  panel: { flex: 1 },
  heading: { minHeight: TOUCH, flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.m },
  title: { ...type.body, flex: 1, fontWeight: '700', color: shade.ink },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s, paddingHorizontal: space.m },
  tag: { width: 'auto', minWidth: 64, height: 32 },
  distance: { ...type.small, fontWeight: '600', color: shade.ink },
});
