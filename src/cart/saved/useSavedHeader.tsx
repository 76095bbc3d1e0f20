/*
 * Fills the screen's header from the number of selected documents. With none it shows the title
 * and the drawer button; from one on, the title gives way to a close button and the tools. It
 * keeps no selection itself: the caller passes the state in and changes it in the callbacks.
 */
import { StyleSheet } from 'react-native';
import type { IconName } from '@/foundation/iconNames';
import { withCount } from '@/foundation/texts/withCount';
import { DrawerButton } from '@/navigation/DrawerButton';
import { useHeader } from '@/navigation/useHeader';
import { IconButton } from '@/widgets/IconButton';
import { PlainText } from '@/widgets/PlainText';
import { shade, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { savedText } from './savedTexts';

const Tool = ({ name, label, onClick }: { name: IconName; label: string; onClick: () => void }) => (
  <IconButton name={name} aria-label={label} size={26} width={44} color={shade.ink} onClick={onClick} />
);

interface SavedHeader {
  title: string;
  /** The number of selected documents. */
  chosen: number;
  /**
   * Changes the icon of the checkbox only.
   */
  isAllChosen: boolean;
  /**
   * Called whether the box is ticked or not, so telling the two apart is up to the caller.
   */
  onChooseAll: () => void;
  onChooseNone: () => void;
  onTransfer: () => void;
  onConvert: () => void;
  /**
   * Offered for exactly one selected document; with two the button is gone, while transfer and
   * convert stay.
   */
  onCopy: () => void;
}

/** Shows the list's title, or the available actions while documents are selected. */
export const useSavedHeader = ({
  title,
  chosen,
  isAllChosen,
  onChooseAll,
  onChooseNone,
  onTransfer,
  onConvert,
  onCopy,
}: SavedHeader): void => {
  const texts = useTexts();
  // Only the part before the first comma is used: "a,b" gives "a", and a text without a comma is
  // taken whole.
  const [count = ''] = texts.total_qty.split(',');
  useHeader({
    title: chosen > 0 ? '' : title,
    left: chosen > 0 ? <Tool name="close" label={texts.cancel} onClick={onChooseNone} /> : <DrawerButton />,
    right: chosen > 0 && (
      <>
        <Tool
          name={isAllChosen ? 'check-box' : 'check-box-outline-blank'}
          label={savedText('select_all')}
          onClick={onChooseAll}
        />
        <Tool name="send" label={texts.transfer} onClick={onTransfer} />
        <PlainText style={styles.count}>{withCount(count, 'size', chosen)}</PlainText>
        <Tool name="swap-horiz" label={savedText('convert')} onClick={onConvert} />
        {chosen === 1 && <Tool name="content-copy" label={savedText('copy')} onClick={onCopy} />}
      </>
    ),
  });
};

const styles = StyleSheet.create({ count: { ...type.body, fontWeight: '600', color: shade.ink } });
