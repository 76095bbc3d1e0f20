/*
 * Lets the user enter a job's address by typing it or by picking a place on the map. Both values
 * belong to the parent, which receives partial changes; only the search mode and the latest pick
 * are kept here. A pick needs a second request for its details, so an answer is used only if that
 * pick is still the latest.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { notify } from '@/foundation/messages';
import { getPlaceDetails, type PlaceSuggestion } from '@/server/pages/maps';
import { PlainText } from '@/widgets/PlainText';
import { LocationPreview } from '@/widgets/place/LocationPreview';
import { TextField } from '@/widgets/TextField';
import { Toggle } from '@/widgets/Toggle';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { jobText } from './jobTexts';
import { PlaceSearch } from './PlaceSearch';
import { type SitePlaceDesc, sitePlaceDesc } from './placeDesc';

/**
 * The two are independent, so a site can have a typed address, a map place, both or neither.
 */
interface Site {
  /** The address as typed. */
  readonly siteAddress: string;
  /** The place as found on the map. */
  readonly siteAddressDesc?: SitePlaceDesc;
}

interface SiteAddressProps extends Site {
  onChange: (site: Partial<Site>) => void;
  /** Called with a typed address instead of `onChange`. */
  onType?: (address: string) => void;
  /** Tells whether the details of a place are still being fetched. */
  onFinding?: (isFinding: boolean) => void;
}

/** The address of a job, typed or found on the map. */
export const SiteAddress = ({
  siteAddress,
  siteAddressDesc,
  onChange,
  onType,
  onFinding,
}: SiteAddressProps) => {
  const texts = useTexts();
  // Begins with the text field even if the site already has a map place, whose preview is shown in
  // either mode.
  const [isSearching, setSearching] = useState(false);
  const lastPick = useRef<PlaceSuggestion>(undefined);

  const pick = async (place: PlaceSuggestion): Promise<void> => {
    // Without an id there are no details to ask for, so the pick is ignored and an earlier one
    // stays valid.
    if (!place.place_id) return;
    // Compared by reference after the wait. If A is picked and then B, the answer for A is dropped
    // and the parent still counts as finding until B is answered.
    lastPick.current = place;
    onFinding?.(true);
    const details = await getPlaceDetails(place.place_id);
    // The user may have picked another place or cleared it since.
    if (lastPick.current !== place) return;
    onFinding?.(false);
    if (details) onChange({ siteAddressDesc: sitePlaceDesc(details) });
    else {
      // Falls back to the suggestion's own text as the typed address, so the pick isn't lost.
      onChange({ siteAddress: place.description });
      notify(jobText('no_details'), { tone: 'bad' });
    }
  };
  const turn = (isOn: boolean): void => {
    setSearching(isOn);
    // Makes a lookup that is still running give up when it returns. Such a lookup no longer
    // reports its end, which is why the next line does so.
    lastPick.current = undefined;
    onFinding?.(false);
    // Switching the search on changes no value, while switching it off removes the map place and
    // keeps the typed address.
    onChange(isOn ? {} : { siteAddressDesc: undefined });
  };
  return (
    <View style={styles.site}>
      <View style={styles.choice}>
        <PlainText style={styles.question}>{texts.search_addr}</PlainText>
        <Toggle aria-label={texts.search_addr} value={isSearching} onValueChange={turn} />
      </View>
      {isSearching ? (
        <PlaceSearch onPlace={pick} />
      ) : (
        <TextField
          aria-label={texts.site_addr}
          placeholder={texts.site_addr}
          multiline
          value={siteAddress}
          onChangeText={(address) => (onType ? onType(address) : onChange({ siteAddress: address }))}
        />
      )}
      {siteAddressDesc && (
        <LocationPreview previewData={LocationPreview.MakePreviewModel({ model: siteAddressDesc })} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  site: { gap: space.s },
  choice: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: space.s,
  },
  question: { ...type.small, color: shade.quiet },
});
