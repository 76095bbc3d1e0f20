/*
 * Shows the camera in a window, and on the first code vibrates and passes the code on. It doesn't
 * close itself, so the caller has to do that in onCode.
 */
import { useRef } from 'react';
import { StyleSheet, Vibration, View } from 'react-native';
import { ScannerViewFinder } from '@/products/scanner/ScannerViewFinder';
import { Camera } from '@/widgets/camera/Camera';
import { ScreenModal } from '@/widgets/ScreenModal';
import { transferText } from './transferTexts';

interface RemarkScannerProps {
  /** Called with the first code that is read. */
  onCode: (code: string) => void;
  onClose: () => void;
}

/**
 * In milliseconds. iOS uses a fixed length instead.
 */
const VIBRATION = 500;

/** Scans a serial number, a batch or a storage location. */
export const RemarkScanner = ({ onCode, onClose }: RemarkScannerProps) => {
  // A ref changes at once, while state would change with the next render and could let a second
  // reading through. It isn't reset, so another scan needs a newly mounted scanner.
  const isRead = useRef(false);
  const read = (code: string) => {
    if (isRead.current) return;
    isRead.current = true;
    Vibration.vibrate(VIBRATION);
    onCode(code);
  };
  return (
    <ScreenModal open title={transferText('aim')} onClose={onClose}>
      <View style={styles.place}>
        <Camera onCode={read} />
        <ScannerViewFinder width={280} height={220} borderColor="white" borderWidth={3} />
      </View>
    </ScreenModal>
  );
};

const styles = StyleSheet.create({ place: { flex: 1 } });
