/*
 * Provides a dimmed full-screen layer and a search card to put on it. The layer has no state: the
 * parent sets `open` and gets `onDismiss` for an outside tap or the phone's back action. The card
 * passes its callbacks on to `SearchInput`, which keeps the typed text itself.
 */
import type { ReactNode } from 'react';
import { Modal, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CARD } from './column';
import { controlName } from './controlNames';
import { SearchInput } from './SearchInput';
import { raised } from './theme';

interface SearchModalProps {
  open: boolean;
  /** Called for a tap outside the children. Without it such taps are ignored. */
  onDismiss?: () => void;
  /**
   * Applied after the backdrop's own style, so it can replace the top padding of 150, for example.
   */
  style?: StyleProp<ViewStyle>;
  /**
   * Rendered after the tap area and so above it, which keeps taps on them from dismissing the
   * window.
   */
  children?: ReactNode;
}

/** Dims the screen behind a floating search field. */
export const SearchModal = ({ open, onDismiss, style, children }: SearchModalProps) => (
  <Modal
    visible={open}
    aria-label={controlName('search')}
    transparent
    animationType="fade"
    statusBarTranslucent
    onRequestClose={onDismiss}
  >
    <View style={[styles.backdrop, style]}>
      {onDismiss && (
        <Pressable
          role="button"
          aria-label={controlName('close')}
          onPress={onDismiss}
          style={StyleSheet.absoluteFill}
        />
      )}
      {children}
    </View>
  </Modal>
);

interface TransparentSearchProps {
  preset?: string;
  onSearch: (text: string) => void;
  /**
   * The clear button calls only this and not `onSearch` with an empty text, so old results must be
   * reset here.
   */
  onClear?: () => void;
  onSubmit?: () => void;
  isLoading?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The search field of a `SearchModal`. */
export const TransparentSearch = ({
  preset,
  onSearch,
  onClear,
  onSubmit,
  isLoading,
  style,
}: TransparentSearchProps) => (
  <View style={[styles.card, style]}>
    <SearchInput
      preset={preset}
      onChangeText={onSearch}
      onClearText={onClear}
      onSubmit={onSubmit}
      showLoading={isLoading}
    />
  </View>
);

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', paddingTop: 150, backgroundColor: 'rgba(0,0,0,0.2)' },
  card: {
    width: '90%',
    maxWidth: CARD,
    borderRadius: 3,
    paddingHorizontal: 2,
    backgroundColor: 'white',
    ...raised,
  },
});
