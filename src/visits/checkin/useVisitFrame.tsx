/*
 * Connects a visit screen with the app around it: the header with its title and buttons, the
 * shared check-in mode and the customer shortcut. Whether an id is given decides between new and
 * saved throughout, from the title to the photo screen. The photo count comes from storage, so the
 * header follows the stored uploads.
 */
import { StyleSheet } from 'react-native';
import { visitText } from '@/fieldwork/visitTexts';
import {
  ADD_CHECK_IN,
  BIND_TYPE_CI,
  EDIT_CHECK_IN,
  EMPTY,
  NOT_AVAILABLE,
} from '@/foundation/constants/values';
import { runtime } from '@/foundation/state/flags';
import { navigate } from '@/navigation/go';
import { useCustomerShortcut } from '@/navigation/useCustomerShortcut';
import { useHeader } from '@/navigation/useHeader';
import { useOnFocus } from '@/navigation/useScreen';
import { Heart } from '@/startup/Heart';
import { activeSalesperson } from '@/storage/files/companyList';
import { useStored } from '@/storage/useStored';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { Icon } from '@/widgets/Icon';
import { Pulse } from '@/widgets/Pulse';
import { Touch } from '@/widgets/Touch';
import { shade, TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';

interface VisitFrameOptions {
  /** Only set for a saved visit. */
  id?: string;
  cust_code: string;
  /** Without it, no documents are offered. */
  onAddDocument?: () => void;
}

/** Sets up the header buttons of a new or saved visit. */
export const useVisitFrame = ({ id, cust_code, onAddDocument }: VisitFrameOptions): void => {
  const texts = useTexts();
  // Photos of a visit that has no id yet are counted under this placeholder. openPhotos passes
  // EMPTY for the same case, so the two values aren't interchangeable here.
  const upload_bind_id = id ?? NOT_AVAILABLE;
  const photos = useStored((db) =>
    db
      .from('salesperson_upload_v2')
      .where({ upload_salesperson_id: activeSalesperson(), upload_bind_type: BIND_TYPE_CI, upload_bind_id })
      .count(),
  );

  // The mode is shared by the whole app, so it is set when the screen gains focus and not once at
  // mounting: another visit screen may have changed it in between.
  useOnFocus(() => {
    runtime.CheckInType = id ? EDIT_CHECK_IN : ADD_CHECK_IN;
    Heart.refresh();
  });
  useCustomerShortcut(cust_code);

  const openPhotos = () => {
    const owner = { bind_id: id ?? EMPTY, bind_type: BIND_TYPE_CI };
    navigate(id ? 'EditPhotosCheckIn' : 'PhotosCheckIn', owner);
  };
  // The document button exists only with a handler. The camera's label includes the count when
  // there is one, such as the photo text followed by ": 3". With no photos it is the text alone
  // and the icon is paler.
  useHeader({
    title: id ? texts.edit_check : texts.n_check,
    right: (
      <>
        {onAddDocument && (
          <Touch aria-label={visitText('add_document')} onPress={onAddDocument} style={styles.add}>
            <Pulse beat={500}>
              <Icon name="note-add" size={24} color={shade.accent} />
            </Pulse>
          </Touch>
        )}
        <HeaderIcon
          name="photo-camera"
          label={`${visitText('photos')}${photos ? `: ${photos}` : ''}`}
          color={photos ? shade.ink : '#a5b1b8'}
          onPress={openPhotos}
        />
      </>
    ),
  });
};

const styles = StyleSheet.create({
  add: { width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center' },
});
