import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Icon } from '@/widgets/Icon';
import { ListRow } from '@/widgets/ListRow';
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
export const DownloadRow = ({ title, subtitle, progress, disabled = false, onPress }: DownloadRowProps) => {
  const isRunning = progress !== undefined;
  return (
    <View aria-busy={isRunning} aria-disabled={disabled} style={disabled && styles.disabled}>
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
        onPress={isRunning || disabled ? undefined : onPress}
      />
    </View>
  );
};

const styles = StyleSheet.create({ disabled: { opacity: 0.5 } });
