/*
 * Loads tiles through `read`, lets the user drag or exchange them, and saves their keys under
 * `name`. `tiles` is the single working copy: a drag replaces it if `accepts` agrees, and a tap
 * exchanges one entry through `replace`. Nothing is written before `close`, which saves first and
 * then calls `onClose`.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { YES } from '@/foundation/constants/values';
import { tell } from '@/foundation/messages';
import type { Texts } from '@/foundation/texts/UiTexts';
import { type ArrangedEntry, saveArrangement } from '@/storage/access/arrangedPreferences';
import { DragList } from '@/widgets/drag/DragList';
import { BarButton } from '@/widgets/ModalTopBar';
import { PlainText } from '@/widgets/PlainText';
import { Resting } from '@/widgets/Resting';
import { ScreenModal } from '@/widgets/ScreenModal';
import { Touch } from '@/widgets/Touch';
import { shade, space, type } from '@/widgets/theme';

interface OrderedTilesProps {
  /** The name under which the order is stored. */
  name: string;
  /**
   * Must be the same function in each render, for example one defined at module level. A new one
   * would load the tiles again and discard the unsaved order.
   */
  read: () => Promise<ArrangedEntry[]>;
  onClose: () => void;
  lang: Texts;
  help: string;
  /** Validates a new order. Without it, any order is allowed. */
  accepts?: (tiles: readonly ArrangedEntry[]) => boolean;
  /** Returns the replacement for a tapped tile. */
  replace?: (tile: ArrangedEntry) => Promise<ArrangedEntry>;
  disabled?: boolean;
  /** Shown above the tiles. */
  children?: ReactNode;
}

/**
 * Both the row height given to `DragList` and the height of the tile itself; the two must agree
 * for dragging to match what is drawn.
 */
const TILE = 100;

/** Tiles that the user can reorder. The order is saved when the page closes. */
export const OrderedTiles = ({
  name,
  read,
  onClose,
  lang,
  help,
  accepts = () => true,
  replace,
  disabled,
  children,
}: OrderedTilesProps) => {
  const [tiles, setTiles] = useState<readonly ArrangedEntry[]>([]);
  const [showsHelp, setShowsHelp] = useState(false);
  useEffect(() => {
    read().then(setTiles);
  }, [read]);

  // Saves the keys in their current order, whether or not it changed.
  const close = async () => {
    const keys = tiles.map(({ key }) => key);
    // An empty list has not been loaded yet.
    if (keys.length > 0 && (await saveArrangement(name, keys)) !== YES) {
      const failed = 'Action saving failed. Please try again later.';
      await tell(failed, 'plain', 'Ventora');
    }
    // Also reached after a failed save, once the message has been answered, so a failure doesn't
    // keep the user on the page.
    onClose();
  };
  // Without `replace`, the tile stands for itself and nothing changes. The answer may take a
  // while, so the updater looks for the tapped key in the current list instead of remembering a
  // position: exchanging A for C turns [B, A] into [B, C].
  const tap = async (tile: ArrangedEntry) => {
    const next = (await replace?.(tile)) ?? tile;
    setTiles((shown) => shown.map((other) => (other.key === tile.key ? next : other)));
  };

  // An order that `accepts` rejects isn't put into state, so `tiles` keeps the previous one.
  return (
    <ScreenModal
      open
      ignoresBack
      onClose={close}
      title={lang.actions}
      actions={<BarButton text={lang.help.toUpperCase()} onPress={() => setShowsHelp(!showsHelp)} />}
    >
      {children}
      <Resting isResting={disabled} style={styles.tiles}>
        <DragList
          rows={tiles}
          keyOf={({ key }) => key}
          rowHeight={TILE}
          onOrder={(next) => accepts(next) && setTiles(next)}
          renderRow={(tile, _index, isHeld) => (
            <Touch
              onPress={() => tap(tile)}
              style={[styles.tile, { backgroundColor: isHeld ? shade.accent : tile.backgroundColor }]}
            >
              <PlainText numberOfLines={2} adjustsFontSizeToFit style={styles.label}>
                {tile.label}
              </PlainText>
            </Touch>
          )}
        />
      </Resting>
      {showsHelp && <PlainText style={styles.help}>{help}</PlainText>}
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  tiles: { flex: 1 },
  tile: { height: TILE, alignItems: 'center', justifyContent: 'center', paddingHorizontal: space.m },
  label: { fontSize: 32, lineHeight: 40, fontWeight: '700', textAlign: 'center', color: 'white' },
  help: { ...type.small, minHeight: 120, padding: space.m, color: shade.ink, backgroundColor: shade.ground },
});
