/*
 * Turns sections of photos into one flat list of lines for a DataList: a title line for each
 * section, followed by lines of up to `columns` photos. One function renders both kinds and tells
 * them apart by whether the line has photos. The caller decides through renderPhoto and
 * renderAction what a photo looks like and what stands beside a title.
 */
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useColumnWidth } from '@/widgets/column';
import { DataList } from '@/widgets/DataList';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, TOUCH, type } from '@/widgets/theme';
import type { Section } from './sections';

interface PhotoSectionsProps<Photo> {
  /** Undefined while loading. */
  sections: readonly Section<Photo>[] | undefined;
  /**
   * Has to be at least 1: it is the step of the loop in linesOf, which would not end with 0, and
   * the divisor of the width.
   */
  columns: number;
  /**
   * Meant for a list without sections. A section without photos still yields its title line, so
   * the rows aren't empty then.
   */
  emptyText: string;
  emptyAction?: { text: string; onPress: () => unknown };
  /**
   * Changes the displayed title alone; keys, renderAction and renderPhoto get the raw one.
   */
  labelOf?: (title: string) => string;
  /** Shown beside a section's title. */
  renderAction?: (title: string) => ReactNode;
  /** `width` is the width of the column. */
  renderPhoto: (photo: Photo, width: number, title: string) => ReactElement;
}

/**
 * `photos` is empty on a title line and holds 1 to `columns` photos on the others.
 */
interface Line<Photo> extends Section<Photo> {
  readonly key: string;
}

/** Splits the sections into lines, so that only visible photos are read and rendered. */
const linesOf = <Photo,>(sections: readonly Section<Photo>[], columns: number): Line<Photo>[] =>
  sections.flatMap(({ title, photos }) => {
    const lines: Line<Photo>[] = [{ key: title, title, photos: [] }];
    // With 3 columns, 7 photos give lines that start at 0, 3 and 6, the last with a single photo.
    // The start index keeps the keys of a section's lines apart, but titles themselves have to be
    // unique.
    for (let first = 0; first < photos.length; first += columns) {
      lines.push({ key: `${title}\n${first}`, title, photos: photos.slice(first, first + columns) });
    }
    return lines;
  });

/** A grid of photos with section titles. */
export const PhotoSections = <Photo extends { readonly upload_filename: string }>({
  sections,
  columns,
  emptyText,
  emptyAction,
  labelOf = (title) => title,
  renderAction,
  renderPhoto,
}: PhotoSectionsProps<Photo>) => {
  const width = useColumnWidth();
  // Each photo gets a fixed share of the width, so those on a line that isn't full keep their size
  // instead of stretching.
  const renderLine = ({ title, photos }: Line<Photo>) =>
    photos.length === 0 ? (
      <View style={styles.header}>
        <PlainText role="heading" numberOfLines={1} style={styles.title}>
          {labelOf(title)}
        </PlainText>
        {renderAction?.(title)}
      </View>
    ) : (
      <View style={styles.photos}>
        {photos.map((photo) => (
          <View key={photo.upload_filename} style={{ width: width / columns }}>
            {renderPhoto(photo, width / columns, title)}
          </View>
        ))}
      </View>
    );
  return (
    <DataList
      rows={sections && linesOf(sections, columns)}
      keyOf={(line) => line.key}
      renderRow={renderLine}
      emptyText={emptyText}
      emptyAction={emptyAction}
      style={styles.list}
    />
  );
};

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: shade.paper },
  header: { minHeight: TOUCH, flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.m },
  title: { ...type.body, flex: 1, fontWeight: '700', color: shade.quiet },
  photos: { flexDirection: 'row' },
});
