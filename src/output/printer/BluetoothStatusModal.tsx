/*
 * Lays a dark band with a spinner and the current message over the screen. The parent owns the
 * visibility: tapping outside or pressing Android's back button just calls `onClose`, and the
 * modal stays until `btShowStatus` turns false.
 */
import { ActivityIndicator, Modal, Pressable, StyleSheet, View } from 'react-native';
import { controlName } from '@/widgets/controlNames';
import { PlainText } from '@/widgets/PlainText';
import { space, type } from '@/widgets/theme';

interface BluetoothStatusModalProps {
  btShowStatus: boolean;
  /**
   * Also read out by screen readers as the name of the modal.
   */
  btMessage: string;
  /** Called when the user taps outside. */
  onClose: () => void;
}

/** Shows the printer's progress while the user waits. */
export const BluetoothStatusModal = ({ btShowStatus, btMessage, onClose }: BluetoothStatusModalProps) => (
  <Modal
    visible={btShowStatus}
    aria-label={btMessage}
    transparent
    animationType="fade"
    onRequestClose={onClose}
  >
    <Pressable role="button" aria-label={controlName('close')} onPress={onClose} style={styles.outside} />
    <View style={styles.band}>
      <ActivityIndicator color="white" />
      <PlainText style={styles.message}>{btMessage}</PlainText>
    </View>
  </Modal>
);

/**
 * `outside` takes all the height that the band leaves, which keeps the band at the bottom and
 * makes the area above it close the modal. Taps on the band itself do nothing.
 */
const styles = StyleSheet.create({
  outside: { flex: 1 },
  band: {
    height: 150,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    padding: space.m,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  message: { ...type.body, fontSize: 14, color: 'whitesmoke', flexShrink: 1 },
});
