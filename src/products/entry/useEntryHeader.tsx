/*
 * Sets the header of the entry screen through the navigation options. The product's name is the
 * title, the info button is always on the right, and a button to the cart joins it on the main
 * page unless the user came from the product list. The options are set again when one of the
 * values they use changes.
 */
import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { ADD_ORDER, ADD_PRODUCT_FROM_LIST } from '@/foundation/constants/values';
import { useScreen } from '@/navigation/useScreen';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { Pulse } from '@/widgets/Pulse';
import { shade, TOUCH } from '@/widgets/theme';
import { useLatest } from '@/widgets/useLatest';
import type { LineContext } from './lineEntry';

const InfoButton = ({ onPress }: { onPress: () => void }) => (
  <Pulse>
    <IconButton name="info" size={26} width={TOUCH} color={shade.accent} onClick={onPress} />
  </Pulse>
);

/** Shows the product's name with an info button and, on the main page, the navigation buttons. */
export const useEntryHeader = (
  { product, document }: LineContext,
  isMainPage: boolean,
  onInfo: () => void,
): void => {
  const navigation = useNavigation();
  const { navigate, getParam } = useScreen<'AddProduct'>();
  const name = product.product_name ?? '';
  // The effect depends on showInfo instead of onInfo, which a caller may create anew with each
  // render.
  const showInfo = useLatest(onInfo);
  const hasWayToCart = isMainPage && getParam('from') !== ADD_PRODUCT_FROM_LIST;
  // A new order and a document being edited have different cart screens.
  const cart = document.mode === ADD_ORDER ? 'Cart' : 'EditCart';
  // A layout effect sets the options before the screen is painted, so the header doesn't first
  // appear with old contents.
  useLayoutEffect(() => {
    navigation.setOptions({
      title: name,
      // A plain title can't wrap to two lines in this style, so the name is also drawn as a
      // component.
      headerTitle: () => (
        <PlainText role="heading" numberOfLines={2} style={styles.title}>
          {name}
        </PlainText>
      ),
      // `undefined` shows the default back button.
      headerLeft: isMainPage ? undefined : () => null,
      headerRight: () => (
        <View style={styles.buttons}>
          <InfoButton onPress={showInfo} />
          {hasWayToCart && (
            <IconButton
              name="first-page"
              size={28}
              width={TOUCH}
              color={shade.ink}
              onClick={() => navigate(cart)}
            />
          )}
        </View>
      ),
    });
  }, [navigation, name, isMainPage, hasWayToCart, cart, navigate, showInfo]);
};

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', alignItems: 'center' },
  title: { fontSize: 15, lineHeight: 19, fontWeight: '600', color: shade.ink },
});
