/*
 * Lists the names of the stored and built-in receipt layouts in two columns and highlights the one
 * that was tapped. The names are read from storage and split once, when the screen mounts; after
 * that a tap changes just the chosen name, which decides the highlight. The headings and the paper
 * below the list don't depend on that choice.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { COLOR_GREEN, COLOR_RED, COLOR_WARNING } from '@/foundation/constants/colours';
import { useHeader } from '@/navigation/useHeader';
import { v3db_getBTPrintLayouts } from '@/storage/access/readsForPrinting';
import { Icon } from '@/widgets/Icon';
import { PlainText } from '@/widgets/PlainText';
import { Touch } from '@/widgets/Touch';
import { corner, shade, space, TOUCH, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { LayoutPreview } from './LayoutPreview';

const OWN_LAYOUTS = ['Template - 1', 'Template - 2', 'Template - 3'];
/**
 * Names of up to 18 letters are shown whole. A longer one keeps 15 letters and gets three dots,
 * which makes 18 again.
 */
const LONGEST = 18;

const shortened = (name: string): string => (name.length > LONGEST ? `${name.slice(0, 15)}...` : name);

/** The stored layouts, then the built-in ones, in two columns. The first column gets the odd one. */
const layoutColumns = (stored: readonly string[]): readonly (readonly string[])[] => {
  // The built-in names guarantee at least three entries, so neither column is ever empty.
  const names = [...stored, ...OWN_LAYOUTS];
  // Rounded up: two stored layouts make five names, which split into 3 and 2; with none stored the
  // split is 2 and 1.
  const half = Math.ceil(names.length / 2);
  return [names.slice(0, half), names.slice(half)];
};

/** The list of receipt layouts. */
export const BTPrintLayout = () => {
  const texts = useTexts();
  // The initialiser runs on the first render alone, so taps don't read the storage again. A layout
  // that is stored while the screen is open appears after the next mount.
  const [columns] = useState(() =>
    layoutColumns(v3db_getBTPrintLayouts().map((layout) => layout.layout_name)),
  );
  // Holds the full name, not the shortened one, so two long names that look the same after cutting
  // are still told apart.
  const [chosen, setChosen] = useState('');
  useHeader({ title: texts.print_layout });
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.heading}>
        <PlainText style={styles.title}>{texts.templates}</PlainText>
        <View style={styles.add}>
          <Icon name="add" size={24} color="white" />
        </View>
      </View>
      <View style={styles.columns}>
        {columns.map((names) => (
          <View key={names.join()} style={styles.column}>
            {names.map((name) => (
              <Touch
                key={name}
                aria-selected={name === chosen}
                onPress={() => setChosen(name)}
                style={styles.layout}
              >
                <PlainText style={[styles.name, name === chosen && styles.chosen]}>
                  {shortened(name).toUpperCase()}
                </PlainText>
                <Icon name="chevron-right" size={20} color={shade.quiet} />
              </Touch>
            ))}
          </View>
        ))}
      </View>
      <View style={styles.heading}>
        <PlainText style={styles.title}>{texts.preview.toUpperCase()}</PlainText>
        <PlainText style={[styles.action, { color: COLOR_RED }]}>{texts.delete.toUpperCase()}</PlainText>
        <PlainText style={[styles.action, { color: COLOR_WARNING }]}>{texts.edit.toUpperCase()}</PlainText>
      </View>
      <LayoutPreview />
    </ScrollView>
  );
};

/**
 * `chosen` must come after `name` where both are applied, because its colour and size override
 * those of `name`. The `flex: 1` of `title` and `name` pushes what follows them in the row to the
 * right edge.
 */
const styles = StyleSheet.create({
  page: { padding: space.m, gap: space.s },
  heading: { minHeight: TOUCH, flexDirection: 'row', alignItems: 'center', gap: space.s },
  title: { ...type.body, flex: 1, fontWeight: '600', color: shade.ink },
  add: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLOR_GREEN,
  },
  action: {
    ...type.small,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderWidth: 1,
    borderColor: shade.line,
    borderRadius: corner.s,
  },
  columns: { flexDirection: 'row', gap: space.m },
  column: { flex: 1 },
  layout: { minHeight: TOUCH, flexDirection: 'row', alignItems: 'center' },
  name: { ...type.small, flex: 1, color: shade.quiet },
  chosen: { fontSize: type.small.fontSize + 1, fontWeight: '700', color: 'black' },
});
