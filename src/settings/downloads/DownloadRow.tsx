/*
 * Draws the row of one download, with a refresh icon at rest and a spinner during the download. It
 * has no state: the caller switches between the two by passing `progress` or leaving it out.
 */
import { ActivityIndicator } from 'react-native';
import { Icon } from '@/widgets/Icon';
import { ListRow } from '@/widgets/ListRow';
import { Resting } from '@/widgets/Resting';
import { shade } from '@/widgets/theme';

interface DownloadRowProps {
  title: string;
  subtitle?: string;
  /** Replaces the subtitle during the download. */
  progress?: string;
  disabled?: boolean;
  onPress: () => void;
}

/** A row that starts a download. Disabled while it runs. */
export const DownloadRow = ({ title, subtitle, progress, disabled, onPress }: DownloadRowProps) => {
  // An empty text still counts as running. A check for truthiness would let the user start the
  // same download again.
  const isRunning = progress !== undefined;
  return (
    <Resting isResting={disabled} aria-busy={isRunning}>
      <ListRow
        title={title}
        subtitle={progress ?? subtitle}
        end={
          isRunning ? (
            <ActivityIndicator size="small" color={shade.accent} />
          ) : (
            <Icon name="refresh" size={24} color={shade.quiet} />
          )
        }
        onPress={isRunning ? undefined : onPress}
      />
    </Resting>
  );
};
