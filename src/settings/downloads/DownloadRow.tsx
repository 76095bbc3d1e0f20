import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Icon } from '@/widgets/Icon';
import { ListRow } from '@/widgets/ListRow';
import { shade } from '@/widgets/theme';

interface DownloadRowProps {
  title: string;
  subtitle?: string;
  /** What is said instead of the subtitle while it runs. */
  progress?: string;
  disabled?: boolean;
  onPress: () => void;
}

/** Fetches data anew. It takes no tap while it runs. */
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
