/*
 * Fetches a product's pictures and attachments and shows them in one viewer. Without an answer,
 * the children stay in place.
 */
import type { ReactNode } from 'react';
import { getPath } from '@/foundation/helper/paths';
import { runtime } from '@/foundation/state/flags';
import { retrieveItemInfo } from '@/server/pages/products';
import { CustomerAttachment } from '@/widgets/attachment/CustomerAttachment';
import { useAnswer } from '@/widgets/useAnswer';

interface ItemMediaProps {
  productCode: string;
  /** Shown until the back office has replied. */
  children: ReactNode;
}

/** A product's pictures and files from the back office. */
export const ItemMedia = ({ productCode, children }: ItemMediaProps) => {
  const { answer } = useAnswer(productCode, () => retrieveItemInfo(productCode));
  if (!answer) return children;
  const { image, attachment } = answer;
  // Pictures come before attachments. They get the fixed type 'image', while an attachment keeps
  // its own content type.
  const media = [
    ...image.map(({ image_url }) => ({ url: image_url, type: 'image' })),
    ...attachment.map(({ link, content_type }) => ({ url: link, type: content_type })),
  ];
  // A product without media still gets one entry, the placeholder picture from `runtime`.
  const none = [{ url: getPath(runtime.noProductImg ?? ''), type: 'image' }];
  return <CustomerAttachment linksWithTypes={media.length > 0 ? media : none} />;
};
