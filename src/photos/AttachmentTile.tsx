/*
 * Wraps PhotoTile and, when onSelect is given, lays a round mark over its top right corner. The
 * two take separate taps: the picture calls onPress, the mark calls onSelect.
 */
import { StyleSheet, View } from 'react-native';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { IconButton } from '@/widgets/IconButton';
import { shade, TOUCH } from '@/widgets/theme';
import { PhotoTile } from './PhotoTile';
import { photoTexts } from './photoTexts';
import type { AttachedPhoto } from './useAttachments';

interface AttachmentTileProps {
  photo: AttachedPhoto;
  /**
   * Not visible on the tile: PhotoTile uses it as the aria-label.
   */
  label: string;
  width: number;
  onPress: () => void;
  /**
   * Has no effect without onSelect, because the mark that shows it is then left out.
   */
  isSelected: boolean;
  /** Only for photos without a type. */
  onSelect?: () => void;
}

export const AttachmentTile = ({
  photo,
  label,
  width,
  onPress,
  isSelected,
  onSelect,
}: AttachmentTileProps) => (
  <View>
    <PhotoTile
      name={photo.upload_filename}
      label={label}
      content={photo.content}
      width={width}
      onPress={onPress}
    />
    {onSelect && (
      <IconButton
        name={isSelected ? 'check-circle' : 'radio-button-unchecked'}
        aria-label={inCurrentLanguage(photoTexts).choose}
        aria-selected={isSelected}
        size={26}
        width={TOUCH}
        color={shade.accent}
        onClick={onSelect}
        style={styles.mark}
      />
    )}
  </View>
);

/**
 * Absolute positioning takes the mark out of the layout, so the tile keeps the same height with or
 * without it.
 */
const styles = StyleSheet.create({ mark: { position: 'absolute', top: 0, right: 0 } });
