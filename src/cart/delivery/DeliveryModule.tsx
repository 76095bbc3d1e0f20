/*
 * Lets the user pick one delivery location in a modal and hands its name to the caller. The page
 * is mounted only while `open` is true, so each opening starts again from `presetLocation` and
 * asks for the options again. The options come from a flag, are shown straight away and are
 * replaced once the refresh is through. A tap on a place only marks it; `onSave` gets the name
 * when the button is pressed, and closing is left to the caller.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet } from 'react-native';
import { flags } from '@/foundation/state/flags';
import type { Texts } from '@/foundation/texts/UiTexts';
import { DownloadManager } from '@/server/sync/DownloadManager';
import { Heart } from '@/startup/Heart';
import { EmptyState } from '@/widgets/EmptyState';
import { Icon } from '@/widgets/Icon';
import { ListRow } from '@/widgets/ListRow';
import { BarButton } from '@/widgets/ModalTopBar';
import { ScreenModal } from '@/widgets/ScreenModal';
import { shade, TOUCH } from '@/widgets/theme';
import { cartText } from '../cartTexts';
import { deliveryOptions } from './deliveryOptions';

interface DeliveryModuleProps {
  open: boolean;
  language: Pick<Texts, 'close' | 'save_lower' | 'zavivudodo' | 'no_delivery_loc' | 'no_record'>;
  /** "" for none. */
  presetLocation: string;
  onClose: () => void;
  onSave: (location: string) => void;
}

/** Shows the stored options at once, and keeps them if the download fails. */
const useOptions = (none: string) => {
  const [offered, setOffered] = useState(flags.app_delivery_options);
  const [isAsking, setIsAsking] = useState(true);
  useEffect(() => {
    // The cleanup sets this to false on unmount, so a refresh that ends after the page was closed
    // changes no state.
    let isShown = true;
    const refresh = async () => {
      await DownloadManager.updateMobileSettings_lite();
      await Heart.deliveryModuleRefresh();
      if (!isShown) return;
      // The state holds the value read at mounting, so the flag has to be read again after both
      // calls have finished.
      setOffered(flags.app_delivery_options);
      setIsAsking(false);
    };
    refresh();
    return () => {
      isShown = false;
    };
  }, []);
  return { options: deliveryOptions(offered, none), isAsking };
};

const DeliveryPage = ({ language, presetLocation, onClose, onSave }: Omit<DeliveryModuleProps, 'open'>) => {
  const { options, isAsking } = useOptions(language.no_delivery_loc);
  const [location, setLocation] = useState(presetLocation);
  // Worked out once, from the options stored at mounting: the section that holds the preset place
  // starts open. A preset that is a place of its own, or an empty one, opens none.
  const [openSection, setOpenSection] = useState(
    () => options.find(({ places }) => places?.includes(presetLocation))?.name,
  );

  const place = (name: string, isInside = false) => (
    <ListRow
      key={name}
      title={name}
      start={isInside ? 'subdirectory-arrow-right' : 'place'}
      selected={name === location}
      end={name === location && <Icon name="check" size={24} color={shade.accent} />}
      onPress={() => setLocation(name)}
    />
  );

  return (
    <ScreenModal
      open
      title={language.zavivudodo}
      onClose={onClose}
      actions={
        <>
          {isAsking && <ActivityIndicator color={shade.accent} style={styles.busy} />}
          <BarButton
            text={language.save_lower.toUpperCase()}
            disabled={location === ''}
            onPress={() => onSave(location)}
          />
        </>
      }
    >
      {options.length === 0 && !isAsking && (
        <EmptyState text={language.no_record} why={cartText('no_places')} />
      )}
      <ScrollView>
        {options.map(({ name, places }) => {
          // An option without places can be chosen itself; one with places is only a heading that
          // opens and closes.
          if (!places) return place(name);
          const isOpen = name === openSection;
          return [
            <ListRow
              key={name}
              title={name}
              start="map"
              end={<Icon name={isOpen ? 'expand-more' : 'chevron-right'} size={24} color={shade.quiet} />}
              onPress={() => setOpenSection(isOpen ? undefined : name)}
            />,
            isOpen && places.map((inside) => place(inside, true)),
          ];
        })}
      </ScrollView>
    </ScreenModal>
  );
};

/** The choice of the delivery location, from those that the back office offers. */
export const DeliveryModule = ({ open, ...page }: DeliveryModuleProps) => open && <DeliveryPage {...page} />;

const styles = StyleSheet.create({ busy: { width: TOUCH } });
