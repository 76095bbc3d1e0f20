/*
 * Asks for the paper size, prints one test page per resolution on it, and then asks which page
 * looked best. Both answers are stored as preferences. `demo` asks for the size and hands it to
 * `printDemoWithSize`, which can also be called directly when the size is known.
 */
import { askWhich, tell } from '@/foundation/messages';
import { ownTexts } from '@/foundation/texts/ownTexts';
import { storePreference } from '@/storage/access/userPreferences';
import type { PrinterMarkup } from './markup';
import { PrinterManagerV2, type PrintJob } from './PrinterManagerV2';
import { PAPERS, paperOf, RESOLUTIONS } from './printSettings';

/** Prints test pages for each paper size and resolution to find out which ones suit the printer. */

const WEBSITE = 'https://ventora.app';
/**
 * Milliseconds.
 */
const BETWEEN_PAGES = 1500;

const calibrationText = ownTexts({
  en: {
    choose_size:
      'Choose your printer page size. We will calibrate the printing experience with multiple DPI.In the next settings please choose the DPI that suites your printer.',
    choose_dpi:
      'Choose from the following DPIs which suites your printer the most. Perfect way to choose your DPI is based on the alignment of content printed just now.',
    done: 'All Done ! Lumo to go 🎉',
    cancel: 'Cancel',
  },
  zh: {
    choose_size: '请选择打印纸的宽度。之后会以几种 DPI 各打印一页测试页，请选择最适合您打印机的 DPI。',
    choose_dpi: '请看刚才打印的测试页，选择内容对得最齐的 DPI。',
    done: '设置完成，可以打印了 🎉',
    cancel: '取消',
  },
});

/**
 * The mix of columns, styles, codes and Chinese letters makes a wrong resolution or paper width
 * show up as misaligned or broken rows.
 */
const calibrationPage = (size: number, dpi: number): PrinterMarkup =>
  [
    '[L]Calibrating Printing',
    `[L]Paper Size:: ${size}`,
    `[L]DPI:: ${dpi}`,
    `[L]Characters:: ${paperOf(size).characters}`,
    '[L]LEFT[C]CENTER[R]RIGHT',
    '[L]LEFT[C]CENTER[R]RIGHT[R]RIGHT',
    "[L]<font size='small'>Small Text</font>",
    "[L]<font size='tall'>Tall Text</font>",
    "[L]<font size='normal'>Normal Text</font>",
    "[L]<font size='wide'>Wide Text</font>",
    '[L]<b>Bold Text</b>',
    '[L]<u>Underline Text</u>',
    "[L]<font color='bg-black'>Black Background</font>",
    `[C]<qrcode size='20'>${WEBSITE}</qrcode>`,
    "[C]<barcode type='ean13' height='10'>600377100790</barcode>",
    '[L]简体中文测试',
    '[L]電子發票證明聯',
  ].join('\n');

const pageJob = (size: number, dpi: number): PrintJob => ({
  paper_size: size,
  dpi,
  characters: paperOf(size).characters,
  images: [],
  content: calibrationPage(size, dpi),
});

const pause = (): Promise<void> => new Promise((resolve) => setTimeout(resolve, BETWEEN_PAGES));

/**
 * `size` should be one of `PAPERS`, since the characters per row are looked up by it.
 */
export const printDemoWithSize = async (size: number): Promise<void> => {
  // Stored before anything is printed, so the size is kept even if the later steps fail.
  storePreference('paperWidth', size);
  for (const dpi of RESOLUTIONS) {
    PrinterManagerV2.demoPrint(pageJob(size, dpi));
    // Also waits after the last page, so the question below comes 1.5 seconds after that page was
    // sent.
    await pause();
  }
  const dpi = await askWhich(
    calibrationText('choose_dpi'),
    RESOLUTIONS.map((resolution) => ({ text: `${resolution} dpi`, answer: resolution })),
    'Ventora',
  );
  storePreference('printerDpi', dpi);
  await tell(calibrationText('done'), 'plain', 'Ventora');
};

/** Resolves when the user has finished or cancelled. */
export const demo = async (): Promise<void> => {
  // Cancelling answers 0, which no paper size uses, so the check below leaves the preferences
  // untouched.
  const size = await askWhich<number>(
    calibrationText('choose_size'),
    [
      ...PAPERS.map((paper) => ({ text: `${paper.size}mm`, answer: paper.size })),
      { text: calibrationText('cancel'), answer: 0, style: 'cancel' },
    ],
    'Ventora BT Printer SDK',
  );
  if (size > 0) await printDemoWithSize(size);
};
