/*
 * Lets the user pick the paper size and the number of letters per line. Both live in one state
 * object, because picking a size also sets the letters that go with it, while the slider changes
 * the letters alone. There is no confirm step: a turn of the slider is stored at once, and closing
 * discards nothing.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { paperSizes } from '@/foundation/constants/lists';
import type { Texts } from '@/foundation/texts/UiTexts';
import { CircularSlider } from '@/widgets/CircularSlider';
import { Icon } from '@/widgets/Icon';
import { ListRow } from '@/widgets/ListRow';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SectionTitle } from '@/widgets/SectionTitle';
import { shade } from '@/widgets/theme';
import {
  choosePaper,
  isLabelPrinter,
  NARROWEST,
  openPaperSettings,
  storeTextWidth,
  WIDEST,
} from './paperSettings';

interface PrinterPaperSetupProps {
  open: boolean;
  language: Texts;
  onClose: () => void;
}

const PaperSettings = ({ language, onClose }: Omit<PrinterPaperSetupProps, 'open'>) => {
  // Passed as a function, so the settings are read once per mount. As the modal's content is
  // mounted only while open, each opening reads them anew.
  const [paper, setPaper] = useState(openPaperSettings);
  // On label printers the width can't be changed, so the slider is disabled and dimmed.
  const isFixed = isLabelPrinter(paper.size);

  // Stores the width first, then updates the screen; the spread keeps the chosen size.
  const turn = (letters: number) => {
    storeTextWidth(letters);
    setPaper({ ...paper, letters });
  };

  return (
    <ScreenModal open onClose={onClose} title={language.printing_setup}>
      <ScrollView>
        <SectionTitle text={language.pdf_format} />
        {paperSizes.map(({ size }) => (
          <ListRow
            key={size}
            title={size}
            selected={size === paper.size}
            end={size === paper.size && <Icon name="check" size={24} color={shade.accent} />}
            onPress={() => setPaper({ size, letters: choosePaper(size) })}
          />
        ))}
        <View style={isFixed && { opacity: 0.5 }}>
          <SectionTitle text={language.printer_spacing} />
          <CircularSlider
            label={language.printer_spacing}
            value={paper.letters}
            min={NARROWEST}
            max={WIDEST}
            disabled={isFixed}
            onChange={turn}
          />
        </View>
      </ScrollView>
    </ScreenModal>
  );
};

/** The paper size of plain text receipts, and the number of letters per line. */
export const PrinterPaperSetup = ({ open, ...others }: PrinterPaperSetupProps) =>
  open ? <PaperSettings {...others} /> : null;
