/*
 * Shows a category as a picture tile with a folder icon and its name, in a grid or a list. A tap
 * hands the whole category back to the parent.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { runtime } from '@/foundation/state/flags';
import { Icon } from '../Icon';
import { PlainText } from '../PlainText';
import { shade, space, type } from '../theme';
import { PictureTile } from './PictureTile';

interface Pictured {
  readonly category_name: string | null;
  /**
   * Null and an empty string both lead to the placeholder from `runtime`.
   */
  readonly category_image_url: string | null;
}

interface CategoryTileProps<Category> {
  category: Category;
  isGrid: boolean;
  onOpen: (category: Category) => void;
}

const Tile = <Category extends Pictured>({ category, isGrid, onOpen }: CategoryTileProps<Category>) => (
  <PictureTile
    isGrid={isGrid}
    picture={category.category_image_url || runtime.noCategoryImg}
    onPress={() => onOpen(category)}
  >
    <View style={styles.title}>
      <Icon name="folder" size={20} color={shade.accent} />
      <PlainText numberOfLines={isGrid ? 2 : 4} style={styles.name}>
        {category.category_name}
      </PlainText>
    </View>
  </PictureTile>
);

/**
 * `memo` skips a render when all props are identical, so `onOpen` should keep its identity between
 * renders. The cast restores the type parameter, which `memo` would lose.
 */
export const CategoryTile = memo(Tile) as typeof Tile;

/**
 * `flexShrink` makes a long name wrap beside the icon instead of running out of the tile.
 */
const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { ...type.body, fontWeight: '600', color: shade.ink, flexShrink: 1 },
});
