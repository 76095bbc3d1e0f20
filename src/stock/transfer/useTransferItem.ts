/*
 * Holds what the user enters for one product, per unit, and turns it into transfer lines. The
 * units come from the stored product, the typed text lies over the quantity of an edited line, and
 * `save` either adds lines to the transfer or changes the one being edited. If the serial remark
 * setting is on, saving takes a detour through a question and perhaps the scanner.
 */
import { useState } from 'react';
import { isSameCode } from '@/foundation/helper/isSameCode';
import { ask } from '@/foundation/messages';
import { flags, isOn } from '@/foundation/state/flags';
import { companyDB } from '@/storage/files/companyDB';
import type { Product } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { useTexts } from '@/widgets/useTexts';
import {
  addLines,
  changeLine,
  deleteLine,
  isTransferable,
  type Places,
  type TransferLine,
  transferAmount,
  type WhichTransfer,
} from './transferData';
import { transferText } from './transferTexts';
import { unitsToMove } from './unitsToMove';

/**
 * Without `line` the window adds, with `line` it edits. If both are given, the code comes from
 * `product` but saving still changes the line.
 */
export interface TransferItem {
  readonly which: WhichTransfer;
  /** The product to add. */
  readonly product?: Product;
  /** The line to edit. */
  readonly line?: TransferLine;
  readonly places: Places;
  readonly onClose: () => void;
}

const NO_UNITS = { product: undefined, units: [] };

/** The state of the window for one product. */
export const useTransferItem = ({ which, product: given, line, places, onClose }: TransferItem) => {
  const texts = useTexts();
  const code = given?.product_code ?? line?.product_code ?? '';
  const { product, units } =
    useStored((db) => {
      const known = db.get('product_table', code);
      const all = unitsToMove(db, known, places.to);
      // An edited line keeps its unit, so the other units are dropped. If the product no longer
      // has that unit, the list is empty and just the remarks can be saved.
      return {
        product: known,
        units: line ? all.filter(({ unit }) => isSameCode(unit, line.unit_uom)) : all,
      };
    }) ?? NO_UNITS;
  const [typed, setTyped] = useState<Readonly<Record<string, string>>>({});
  const [note, setNote] = useState(line?.note ?? '');
  const [serial, setSerial] = useState(line?.serial_no ?? '');
  const [hasNone, setHasNone] = useState(false);
  const [isScanning, setIsScanning] = useState(false);

  // A missing key means untouched and an empty string means cleared, hence `??`. For a line of 5,
  // an untouched field shows "5" and a cleared one stays empty instead of jumping back to 5.
  const textOf = (unit: string): string => typed[unit] ?? (line?.quantity ? String(line.quantity) : '');
  const entries = units.filter(({ unit }) => textOf(unit) !== '');

  // The serial number is a parameter because a `setSerial` just before this call shows up only in
  // the next render.
  const save = (serial_no: string) => {
    const remarks = { note: note.toUpperCase(), serial_no };
    const lines = entries
      .map(({ unit, price }) => ({
        product_code: code,
        product_name: product?.product_name,
        from_location: places.from,
        to_location: places.to,
        quantity: Number(textOf(unit)),
        unit_uom: unit,
        unit_price: price,
        ...remarks,
      }))
      .filter(isTransferable);
    // An edit without a quantity passes on the note and serial number alone. An entry that
    // `isTransferable` rejects does count as an entry, so it leads to the error instead.
    const isNoteAlone = line !== undefined && entries.length === 0;
    if (lines.length === 0 && !isNoteAlone) {
      setHasNone(true);
      return;
    }
    const [changed] = lines;
    if (!line) addLines(companyDB(), which, lines);
    else if (!changed) changeLine(companyDB(), which, line.random_id, remarks);
    else changeLine(companyDB(), which, line.random_id, { ...changed, sub_total: transferAmount(changed) });
    onClose();
  };

  return {
    title: { code, name: product?.product_name ?? line?.product_name ?? '' },
    product,
    units,
    textOf,
    type: (unit: string, value: string) => {
      setHasNone(false);
      setTyped((before) => ({ ...before, [unit]: value }));
    },
    note,
    setNote,
    serial,
    error: hasNone ? texts.zero_qty : undefined,
    canSave: entries.length > 0 || (line !== undefined && note !== ''),
    save: async () => {
      if (!isOn(flags.app_barcode_scan_serial_remark)) return save(serial);
      const scans = await ask(transferText('scan_remark'), {
        yes: texts.yes_caps,
        no: texts.no_caps,
      });
      // Yes saves nothing yet: `takeRemark` does so after a scan, and closing the scanner leaves
      // the window open and unsaved.
      if (scans) setIsScanning(true);
      else save(serial);
    },
    isScanning,
    closeScanner: () => setIsScanning(false),
    takeRemark: (scanned: string) => {
      setIsScanning(false);
      setSerial(scanned);
      save(scanned);
    },
    remove: () => {
      if (line) deleteLine(companyDB(), which, line.random_id);
      onClose();
    },
  };
};
