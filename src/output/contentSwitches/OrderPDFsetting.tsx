/*
 * Lets the user choose what documents show, with each change stored at once instead of on closing.
 * The component keeps no copy of the choices: it reads them through `pdfSettings` on every render,
 * and a change handler stores the new value and then forces another render. The receipt switches
 * at the end keep their own state.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';
import type { Texts } from '@/foundation/texts/UiTexts';
import { storePreference } from '@/storage/access/userPreferences';
import { ScreenModal } from '@/widgets/ScreenModal';
import { SectionTitle } from '@/widgets/SectionTitle';
import { SwitchRow } from '@/widgets/SwitchRow';
import { BluetoothPrinterPreference } from './BluetoothPrinterPreference';
import { extraFields, PDF_SORTS, PDF_SWITCHES, pdfSettings, turnPdfSwitch } from './pdfSwitches';

interface OrderPDFsettingProps {
  willModalOpen: boolean;
  /** The choices are stored by the time it is called: read them with `pdfSettings`. */
  onBackClick: () => void;
  lang: Texts;
  /** The value of `app_pdf_extra`: fields that the back office offers in addition to the app's own. */
  offered?: unknown;
}

/** The switches for what documents show as PDFs and on receipts. */
export const OrderPDFsetting = ({ willModalOpen, onBackClick, lang, offered }: OrderPDFsettingProps) => {
  // The state's value is never read. A new object differs from the last one by identity, so
  // setting it makes React render again and reread the stored choices.
  const [, drawAgain] = useState({});
  if (!willModalOpen) return null;
  const now = pdfSettings(offered);

  const turn = (key: string) => (on: boolean) => {
    turnPdfSwitch(key, on);
    drawAgain({});
  };
  // The sort rows share one stored value, so turning one on turns the others off. Turning off the
  // active row stores '0'.
  const sortBy = (value: string) => (on: boolean) => {
    storePreference('pdfSort', on ? value : '0');
    drawAgain({});
  };

  // Entries without a section, such as `c_remark`, fail the `in` check and give `false`, which
  // React doesn't draw.
  const own = (section: string) =>
    PDF_SWITCHES.map(
      (entry) =>
        'section' in entry &&
        entry.section === section && (
          <SwitchRow
            key={entry.key}
            title={lang[entry.text]}
            value={now[entry.state]}
            onChange={turn(entry.key)}
          />
        ),
    );
  // The field's name is also its storage key, which must match what `pdfSettings` reads. Labels
  // are shown as offered, without a lookup in `lang`.
  const extra = (section: 'customer' | 'product') =>
    extraFields(offered, section).map(({ name, label }) => (
      <SwitchRow key={name} title={label} value={now.extra_udf[name] ?? false} onChange={turn(name)} />
    ));

  return (
    <ScreenModal open ignoresBack onClose={onBackClick} title={lang.preference}>
      <ScrollView>
        <SectionTitle text={lang.general} />
        {extra('customer')}
        {own('general')}
        <SectionTitle text={lang.sort_product} />
        {PDF_SORTS.map(({ value, text }) => (
          <SwitchRow
            key={value}
            title={lang[text]}
            value={now.item_sort_type === value}
            onChange={sortBy(value)}
          />
        ))}
        <SectionTitle text={lang.product} />
        {own('product')}
        {extra('product')}
        <SectionTitle text={lang.sub_product} />
        {own('sub_product')}
        <BluetoothPrinterPreference language={lang} />
      </ScrollView>
    </ScreenModal>
  );
};
