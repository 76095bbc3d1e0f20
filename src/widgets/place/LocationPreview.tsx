/*
 * Shows a place as a card with its texts, links, map button, opening hours and photos, leaving out
 * the parts without data. It expects the shape that `MakePreviewModel` returns, where missing
 * texts are empty strings, because the card compares them with ''. A place without content becomes
 * a blank strip. Since `url` may hold a link or plain text, the platform is first asked whether it
 * can open it, and the answer picks between opening the link and looking the text up on the map.
 */
import { useEffect, useState } from 'react';
import { Image, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { IconName } from '@/foundation/iconNames';
import { canOpenLink, openLink, openMap } from '@/platform/links';
import { FText } from '../FText';
import { Icon } from '../Icon';
import { PlainText } from '../PlainText';
import { pictureSource } from '../pictures/pictureSource';
import { Touch } from '../Touch';
import { corner, raised, shade, space, type } from '../theme';
import { useTexts } from '../useTexts';
import {
  Compose,
  ComposeModel,
  isEmptyPlace,
  MakePreviewModel,
  type OpeningDay,
  type Place,
  PreviewModel,
} from './place';

const useCanOpen = ({ url }: Place): boolean => {
  // Starts as false, so a link first appears as a map row and turns into a link row once the
  // answer arrives. An empty `url` isn't asked about.
  const [canOpen, setCanOpen] = useState(false);
  useEffect(() => {
    if (!url) return;
    // Drops an answer that arrives after unmounting or belongs to an earlier `url`, which could
    // otherwise replace the newer one.
    let isShown = true;
    canOpenLink(url).then((answer) => isShown && setCanOpen(answer));
    return () => {
      isShown = false;
    };
  }, [url]);
  return canOpen;
};

interface ActionRowProps {
  icon: IconName;
  text: string;
  /**
   * Underlines the text and cuts it to one line; other texts may take three.
   */
  isLink?: boolean;
  onPress: () => void;
}

const ActionRow = ({ icon, text, isLink, onPress }: ActionRowProps) => (
  <Touch onPress={onPress} style={styles.action}>
    <Icon name={icon} size={20} color={shade.accent} />
    <PlainText numberOfLines={isLink ? 1 : 3} style={[styles.actionText, isLink && styles.link]}>
      {text}
    </PlainText>
  </Touch>
);

/**
 * `day` serves as the key, so the days of one place must differ.
 */
const OpeningDays = ({ days }: { days: readonly OpeningDay[] }) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
    {days.map(({ day, hour }) => (
      <View key={day} style={styles.pair}>
        <PlainText style={[styles.cell, styles.day]}>{day}</PlainText>
        <PlainText style={[styles.cell, styles.hour]}>{hour}</PlainText>
      </View>
    ))}
  </ScrollView>
);

interface LocationPreviewProps {
  /**
   * Defaults to the empty model, which gives the blank strip.
   */
  previewData?: Place;
  style?: StyleProp<ViewStyle>;
}

const PlaceCard = ({ previewData = PreviewModel, style }: LocationPreviewProps) => {
  const texts = useTexts();
  // Must stay above the early return, since hooks have to run in the same order on every render.
  const canOpen = useCanOpen(previewData);
  if (isEmptyPlace(previewData)) return <View style={styles.empty} />;
  const { name, formatted_address, website, url, geometry, operating_days, photos } = previewData;
  // Coordinates may be texts: '5.3' becomes 5.3, while missing or unreadable values become 0. A
  // latitude of 0 leaves out the navigation row, whereas a longitude of 0 doesn't.
  const latitude = Number(geometry?.latitude) || 0;
  const longitude = Number(geometry?.longitude) || 0;
  return (
    <View style={[styles.card, style]}>
      {name !== '' && <FText style={styles.name}>{name}</FText>}
      {formatted_address !== '' && <FText style={styles.address}>{formatted_address}</FText>}
      {website !== '' && <ActionRow icon="web" text={website} isLink onPress={() => openLink(website)} />}
      {url !== '' &&
        (canOpen ? (
          <ActionRow icon="link" text={url} isLink onPress={() => openLink(url)} />
        ) : (
          <ActionRow icon="navigation" text={url} onPress={() => openMap(url)} />
        ))}
      {latitude !== 0 && (
        <ActionRow
          icon="location-history"
          text={texts.navigate.toUpperCase()}
          onPress={() => openMap(name, { latitude, longitude })}
        />
      )}
      {operating_days?.length > 0 && <OpeningDays days={operating_days} />}
      {photos?.length > 0 && (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
          {[...photos].map((photo) => (
            <Image key={photo} source={pictureSource(photo)} resizeMode="cover" style={styles.photo} />
          ))}
        </ScrollView>
      )}
    </View>
  );
};

/** Shows a place with buttons for directions. */
export const LocationPreview = Object.assign(PlaceCard, {
  PreviewModel,
  ComposeModel,
  Compose,
  MakePreviewModel,
});

const styles = StyleSheet.create({
  empty: { height: 30 },
  card: {
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: corner.m,
    backgroundColor: shade.paper,
    ...raised,
  },
  name: { ...type.body, fontWeight: 'bold', color: shade.ink },
  address: { ...type.small, color: 'grey' },
  action: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: space.s },
  actionText: { ...type.body, flex: 1, color: shade.accent },
  link: { textDecorationLine: 'underline' },
  strip: { gap: space.s, paddingTop: space.s },
  pair: { flexDirection: 'row' },
  cell: { ...type.small, paddingHorizontal: space.s, paddingVertical: space.xs, borderWidth: 1 },
  day: { borderColor: shade.accent, color: shade.accent },
  hour: { borderColor: shade.accent, backgroundColor: shade.accent, color: 'white' },
  photo: { width: 100, height: 100, borderRadius: corner.s },
});
