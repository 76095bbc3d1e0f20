import type { PdfViewProps } from './PdfView';
import { WebPage } from './WebPage';

/** The pages of a PDF document, in the browser's own viewer. */
export const PdfView = ({ link, style }: PdfViewProps) => <WebPage source={{ uri: link }} style={style} />;
