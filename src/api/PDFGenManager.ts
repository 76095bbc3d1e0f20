/*
 * Offers the PDF conversion as a method of one object.
 */
import { convert } from '@/output/pdf/convert';

export const PDFGenManager = { convert };
