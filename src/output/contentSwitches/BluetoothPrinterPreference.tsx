/*
 * Shows one switch row per entry of `RECEIPT_SWITCHES` and keeps the choices both in component
 * state and in the stored preference. Each change is written to storage and to state together, so
 * the rows and the stored value stay in step.
 */
import { useState } from 'react';
import { flags, isOn } from '@/foundation/state/flags';
import type { Texts } from '@/foundation/texts/UiTexts';
import { SectionTitle } from '@/widgets/SectionTitle';
import { SwitchRow } from '@/widgets/SwitchRow';
import { RECEIPT_SWITCHES, receiptSwitches, storeReceiptSwitches } from './receiptSwitches';

/** The switches for what receipts show. Hidden where the company doesn't use receipt printers. */
export const BluetoothPrinterPreference = ({ language }: { language: Texts }) => {
  // Stays above the early return, because React needs the same hooks on every render, even if the
  // flag changes.
  const [switches, setSwitches] = useState(receiptSwitches);
  if (!isOn(flags.app_bt_printer)) return null;
  const turn = (name: string, on: boolean) => {
    // The stored value is replaced as a whole, so the copy carries the other choices along.
    const changed = { ...switches, [name]: on };
    storeReceiptSwitches(changed);
    setSwitches(changed);
  };
  return (
    <>
      <SectionTitle text={language.bt_printer_pref} />
      {RECEIPT_SWITCHES.map(({ name, title, subtitle }) => (
        <SwitchRow
          key={name}
          title={language[title]}
          subtitle={language[subtitle]}
          value={switches[name] === true}
          onChange={(on) => turn(name, on)}
        />
      ))}
    </>
  );
};
