/*
 * Shows the office's page of deliveries and offers the open one as a PDF. The page posts the
 * delivery as text, which the hook collects and which makes the share button appear. A press
 * combines that text with the stored template, the company's details and the logo, and passes the
 * resulting promise to the PDF opener.
 */
import { wv_DeliveryStatus } from '@/foundation/constants/endpoints';
import type { PdfSource } from '@/output/pdf/convert';
import { openPdf } from '@/output/pdf/openPdf';
import { readPicture } from '@/output/pdf/readPicture';
import { printedCompany } from '@/output/printedDocument';
import { pageAddress } from '@/server/pages/client';
import { v3db_getPdfImage } from '@/storage/access/readsForPrinting';
import { companyDB } from '@/storage/files/companyDB';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { usePageData } from '@/widgets/officePage/usePageData';
import { useTexts } from '@/widgets/useTexts';
import { ServerPageScreen } from '../serverPages/ServerPageScreen';
import { deliveryPdf } from './deliveryPdf';

/**
 * Given to the screen as a function, so company and salesperson are looked up when it is called.
 */
const jobsAddress = (): string =>
  pageAddress(wv_DeliveryStatus, { client: activeCompany(), userId: activeSalesperson() });

/**
 * Without a template the promise is rejected before the logo is read, so `openPdf` gets the error
 * and not an empty document.
 */
const pdfOf = async (job: string): Promise<PdfSource> => {
  const template = v3db_getPdfImage('delivery_status');
  if (!template) throw new Error('The office has given no template for deliveries');
  return deliveryPdf(job, {
    template,
    company: printedCompany(companyDB()),
    companyCode: activeCompany(),
    logo: await readPicture(template.pdf_header),
  });
};

/** The company's deliveries. An open one can be exported as a PDF. */
export const DeliveryStatus = () => {
  const texts = useTexts();
  // `watch` must be spread into the page screen below, since it connects the page to `data`.
  const { data, watch } = usePageData('getJobDetailsView.php', ['job_data']);
  const { job_data } = data;
  return (
    <ServerPageScreen
      {...watch}
      title={texts.delivery_status}
      address={jobsAddress}
      actions={
        job_data && (
          <HeaderIcon
            name="picture-as-pdf"
            label={texts.share_pdf}
            onPress={() => openPdf(pdfOf(job_data))}
          />
        )
      }
    />
  );
};
