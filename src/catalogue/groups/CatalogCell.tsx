/*
 * Draws one product group as a tile with a picture, a name and, if there is one, a short
 * description. Pressing it hands the whole group to onOpen.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { stripHTML } from '@/foundation/helper/html';
import { runtime } from '@/foundation/state/flags';
import type { Row } from '@/storage/schema/tables';
import { tileColumns } from '@/widgets/column';
import { PlainText } from '@/widgets/PlainText';
import { RemoteImage } from '@/widgets/pictures/RemoteImage';
import { Touch } from '@/widgets/Touch';
import { corner, raised, shade, space, type } from '@/widgets/theme';

const PICTURE = 136;

interface CatalogCellProps {
  group: Row<'product_group_table_v2'>;
  onOpen: (group: Row<'product_group_table_v2'>) => void;
}

/**
 * A tile is drawn again only if its group or onOpen is a different object, so callers should keep
 * the handler the same between renders. Its width follows the number of columns: 2 columns give
 * 50%.
 */
export const CatalogCell = memo(({ group, onOpen }: CatalogCellProps) => {
  // The test for an empty description comes after the tags are removed, so a description without
  // any text takes up no space.
  const description = stripHTML(group.grp_description);
  return (
    <View style={{ width: `${100 / tileColumns()}%`, padding: space.xs }}>
      <Touch onPress={() => onOpen(group)} style={styles.cell}>
        <View style={styles.picture}>
          <RemoteImage link={group.grp_image || runtime.noCategoryImg} height={PICTURE} width={PICTURE} />
        </View>
        <View style={styles.texts}>
          <PlainText numberOfLines={2} style={styles.name}>
            {group.grp_name}
          </PlainText>
          {description !== '' && (
            <PlainText numberOfLines={2} style={styles.description}>
              {description}
            </PlainText>
          )}
        </View>
      </Touch>
    </View>
  );
});

/**
 * Hidden overflow clips the picture to the rounded corners of the tile.
 */
const styles = StyleSheet.create({
  cell: {
    flex: 1,
    borderRadius: corner.m,
    overflow: 'hidden',
    backgroundColor: shade.paper,
    ...raised,
  },
  picture: { height: PICTURE },
  texts: { gap: 2, padding: space.s },
  name: { ...type.body, fontWeight: '600', color: shade.ink },
  description: { ...type.small, color: shade.quiet },
});
