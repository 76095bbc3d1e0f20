/*
 * Runs the scanning screen in one of two modes: codes are either handed over through useHandOver
 * or turned into document lines at once through useFastAdd. Both modes share one reader, which
 * takes codes from the camera or from a hardware scanner and passes them to the mode's read
 * function. In fast adding, the hook's state decides what lies over the reader: the goods just
 * added, a request for a remark, or a list to choose from.
 */
import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FROM_STOCKTRANSFER, SALES } from '@/foundation/constants/values';
import { tell } from '@/foundation/messages';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { flags, isOn } from '@/foundation/state/flags';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { useScreen } from '@/navigation/useScreen';
import { Camera } from '@/widgets/camera/Camera';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { AddedItem } from './AddedItem';
import { CameraBar } from './CameraBar';
import { HardwareField } from './HardwareField';
import { ItemListToChoose } from './ItemListToChoose';
import { ScannerViewFinder } from './ScannerViewFinder';
import { addSome, nameOf } from './scannedGoods';
import { scannerTexts } from './scannerTexts';
import { useFastAdd } from './useFastAdd';
import { useHandOver } from './useHandOver';
import { useScannerDevice } from './useScannerDevice';

interface CodeReaderProps {
  onCode: (code: string) => void;
  /** True while something covers the screen. */
  isCovered?: boolean;
  /** Whether codes are accepted; the camera then shows a frame to aim with. */
  isReady?: boolean;
  children?: ReactNode;
}

/**
 * Camera and hardware field exclude each other through device.isUsed. The camera is unmounted
 * while the screen is out of focus or covered, so it can't report codes then. The hardware field
 * stays mounted when covered and is told so, as it must take the focus back afterwards. isReady
 * affects only the aiming frame here.
 */
const CodeReader = ({ onCode, isCovered = false, isReady = true, children }: CodeReaderProps) => {
  const own = inCurrentLanguage(scannerTexts);
  const device = useScannerDevice();
  const isInView = useIsFocused();
  return (
    <View style={[styles.screen, device.isUsed ? styles.light : styles.dark]}>
      {isInView && !isCovered && !device.isUsed && device.isExplained && <Camera onCode={onCode} />}
      <CameraBar
        isLight={device.isUsed}
        icon={device.isUsed ? 'barcode-scan' : 'camera'}
        label={device.isUsed ? own.with_camera : own.with_device}
        onPress={device.toggle}
      />
      {isInView && device.isUsed && <HardwareField onCode={onCode} isCovered={isCovered} />}
      {isReady && !device.isUsed && (
        <ScannerViewFinder width={280} height={220} borderColor="white" borderWidth={3} />
      )}
      {children}
    </View>
  );
};

const HandingOver = () => {
  const { read, isCovered } = useHandOver();
  return <CodeReader onCode={read} isCovered={isCovered} />;
};

const FastAdding = () => {
  const own = inCurrentLanguage(scannerTexts);
  const documentId = useScreen<'CameraView'>().getParam('order')?.order_id;
  // The initializer runs once, so the target stays the same object for as long as this screen is
  // mounted, even if the current document type changes meanwhile. An empty type counts as a sale.
  const [into] = useState(() => ({ documentType: currentDocumentType() || SALES, documentId }));
  const { read, added, hideAdded, choice, needsRemark } = useFastAdd(into);
  return (
    <CodeReader onCode={read} isCovered={choice !== undefined} isReady={!added}>
      {added && !needsRemark && <AddedItem added={added} onEnd={hideAdded} />}
      {needsRemark && (
        <PlainText role="status" style={styles.remark}>
          {`${own.next_is_remark} ${nameOf(needsRemark)}`}
        </PlainText>
      )}
      {choice && (
        <ItemListToChoose
          listOfItems={choice.found.list}
          onPress={(goods, difference) => {
            // addSome returns a text if the document refuses the change and undefined otherwise.
            // The negated result tells the row whether to move its count.
            const refusal = addSome(into, choice.found, goods, difference);
            if (refusal) tell(refusal);
            return !refusal;
          }}
          onDismiss={choice.close}
        />
      )}
    </CodeReader>
  );
};

/** Scans barcodes for a document or a stock transfer. */
export const Scanner = () => {
  // A stock transfer hands its codes over even if fast adding is switched on.
  const isForTransfer = useScreen<'CameraView'>().getParam('toScanner') === FROM_STOCKTRANSFER;
  return isOn(flags.app_barcode_fast_add) && !isForTransfer ? <FastAdding /> : <HandingOver />;
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  dark: { backgroundColor: 'black' },
  light: { backgroundColor: shade.paper },
  remark: {
    ...type.title,
    padding: space.m,
    textAlign: 'center',
    color: shade.ink,
    backgroundColor: shade.paper,
  },
});
