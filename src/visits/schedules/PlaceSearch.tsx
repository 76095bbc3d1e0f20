/*
 * Suggests places for what the user types and hands the chosen one to the parent. The typed text
 * turns into a search only after a pause, and the suggestions stay visible only while the field
 * has text.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type PlaceSuggestion, searchPlaces } from '@/server/pages/maps';
import { ListRow } from '@/widgets/ListRow';
import { PlainText } from '@/widgets/PlainText';
import { SearchInput } from '@/widgets/SearchInput';
import { shade, space, type } from '@/widgets/theme';
import { useAnswer } from '@/widgets/useAnswer';
import { jobText } from './jobTexts';

/**
 * In milliseconds, counted from the last change. Three letters typed 100 ms apart lead to one
 * search, 400 ms after the third.
 */
const PAUSE = 400;

/** Searches for a place on the map while the user types. */
export const PlaceSearch = ({ onPlace }: { onPlace: (place: PlaceSuggestion) => void }) => {
  const [text, setText] = useState('');
  const [picked, setPicked] = useState(0);
  const [sought, setSought] = useState('');
  useEffect(() => {
    const timer = setTimeout(() => setSought(text.trim()), PAUSE);
    // Cancels the waiting search when the text changes again or the component goes away.
    return () => clearTimeout(timer);
  }, [text]);
  const { answer: places, isAsking } = useAnswer(sought || undefined, () => searchPlaces(sought));
  return (
    <View>
      <SearchInput
        // A new key clears the field after each pick.
        key={picked}
        autoFocus={false}
        placeholder={jobText('search_place')}
        showLoading={isAsking}
        onChangeText={setText}
        onClearText={() => setText('')}
      />
      {text !== '' &&
        places?.map((place) => (
          <ListRow
            key={place.place_id ?? place.description}
            start="place"
            title={place.description}
            onPress={() => {
              // Hides the suggestions at once, whereas `sought` keeps the old text until the pause
              // is over.
              setText('');
              setPicked(picked + 1);
              onPlace(place);
            }}
          />
        ))}
      {text !== '' && places?.length === 0 && (
        <PlainText style={styles.none}>{jobText('no_place')}</PlainText>
      )}
    </View>
  );
};

const styles = StyleSheet.create({ none: { ...type.body, padding: space.s, color: shade.quiet } });
