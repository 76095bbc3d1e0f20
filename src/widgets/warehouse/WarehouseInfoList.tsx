/*
 * Loads the allowed warehouses once, lists them with a search, and reports the tapped one through
 * `onEvent`. When `preset` is given, a bar above the list names that warehouse, and tapping the
 * bar reports an empty object. Neither action changes anything here: the bar follows `preset`, so
 * the owner has to pass the new code or close the list.
 */
import { useEffect, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { COLOR_BLUE } from '@/foundation/constants/colours';
import { AppWrapper } from '../ForceInset';
import { Icon } from '../Icon';
import { PlainText } from '../PlainText';
import { SearchableList } from '../SearchableList';
import { Touch } from '../Touch';
import { raised, shade, space, TOUCH } from '../theme';
import { allowedWarehouses, type Warehouse } from './allowedWarehouses';

/**
 * The result of clearing. Callers that expect a code can tell it by its being an object; with
 * `asObject`, it is the one without any fields.
 */
type Nothing = Record<string, never>;

interface WarehouseInfoListProps {
  /** The code of the warehouse chosen so far. */
  preset?: string;
  /** Gets the chosen warehouse, or an empty object when the choice is taken back. */
  onEvent?: (result: string | Warehouse | Nothing) => void;
  onDismiss?: () => void;
  hideBack?: boolean;
  /** Hands over the whole warehouse instead of its code. */
  asObject?: boolean;
  /** Draws the back button in the cart's colour. */
  fromCartExtra?: boolean;
}

const LONGEST = 45;

/**
 * The dots count towards the limit: a name of 50 characters keeps its first 42 and ends up with
 * 45, while one of exactly 45 stays whole.
 */
const cut = (name: string): string => (name.length > LONGEST ? `${name.slice(0, LONGEST - 3)}...` : name);

/**
 * Tolerates case and outer spaces, so a preset of " a01" still finds "A01".
 */
const isSame = (one: string, other: string): boolean =>
  one.trim().toLowerCase() === other.trim().toLowerCase();

/**
 * The whole bar is the touch target, not just the cross.
 */
const ChosenBar = ({ name, onClear }: { name: string; onClear: () => void }) => (
  <View style={styles.chosen}>
    <Touch onPress={onClear} style={styles.bar}>
      <PlainText style={styles.chosenName}>{cut(name)}</PlainText>
      <Icon name="close" size={17} color="white" />
    </Touch>
  </View>
);

/** Searches and picks one of the person's warehouses; its owner closes it. */
export const WarehouseInfoList = ({
  preset = '',
  onEvent,
  onDismiss,
  hideBack = false,
  asObject = false,
  fromCartExtra = false,
}: WarehouseInfoListProps) => {
  // Undefined until the reply arrives, unlike an empty list, which means that no warehouse is
  // allowed.
  const [warehouses, setWarehouses] = useState<Warehouse[]>();
  // Runs once per mount, so a later change of the permitted warehouses shows only when the list is
  // mounted again.
  useEffect(() => {
    allowedWarehouses().then(setWarehouses);
  }, []);
  // Not found while loading or when the preset isn't among the allowed warehouses. The bar then
  // appears without a name, but can still be used to clear the choice.
  const chosen = warehouses?.find(({ wh_code }) => isSame(wh_code ?? '', preset));

  const list = (
    <View style={styles.page}>
      <SearchableList
        autoFocus
        rows={warehouses}
        keyOf={({ wh_code }) => wh_code ?? ''}
        textOf={searchText}
        contentContainerStyle={hideBack ? undefined : styles.aboveBack}
        header={preset !== '' && <ChosenBar name={chosen?.wh_name ?? ''} onClear={() => onEvent?.({})} />}
        renderRow={(warehouse) => (
          <Touch
            onPress={() => onEvent?.(asObject ? warehouse : (warehouse.wh_code ?? ''))}
            style={styles.row}
          >
            <PlainText style={styles.name}>{warehouse.wh_name}</PlainText>
            <PlainText style={styles.code}>{warehouse.wh_code}</PlainText>
          </Touch>
        )}
      />
      {!hideBack && (
        <Touch
          aria-label="back"
          onPress={onDismiss}
          hitSlop={BACK_AREA}
          style={[styles.back, { backgroundColor: fromCartExtra ? COLOR_BLUE : 'coral' }]}
        >
          <Icon name="chevron-left" size={22} color="white" />
        </Touch>
      )}
    </View>
  );
  return Platform.OS === 'ios' ? <AppWrapper>{list}</AppWrapper> : list;
};

/** Code and name are searched one by one: no word may span both. */
const searchText = ({ wh_code, wh_name }: Warehouse): string => `${wh_code}\n${wh_name}`;

/**
 * Widens the round button of 40 points to a touch area of 56 in both directions, above the minimum
 * of TOUCH.
 */
const BACK_AREA = { top: 8, bottom: 8, left: 8, right: 8 };

/**
 * `aboveBack` and `back` belong together: the button covers the range from 25 to 65 points above
 * the bottom, so the padding of 80 lets the last row scroll clear of it. Change them together.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: shade.paper },
  chosen: { padding: 5, borderBottomWidth: 1, borderBottomColor: 'lightgrey' },
  bar: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.s,
    borderRadius: 3,
    backgroundColor: COLOR_BLUE,
    ...raised,
  },
  chosenName: { color: 'white', fontSize: 15, flexShrink: 1 },
  row: {
    minHeight: TOUCH,
    justifyContent: 'center',
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderBottomWidth: 1,
    borderBottomColor: 'lightgrey',
  },
  name: { fontSize: 15, color: 'rgba(0,0,0,0.8)' },
  code: { fontSize: 12, color: 'grey' },
  aboveBack: { paddingBottom: 80 },
  back: {
    position: 'absolute',
    bottom: 25,
    right: 20,
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    ...raised,
  },
});
