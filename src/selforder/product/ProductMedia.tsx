/*
 * Asks the back office for a product's pictures and files by its code, and chooses between two
 * views. While there is no answer, or the answer has no entries, the stored pictures are shown
 * instead, so loading and having no media look the same.
 */
import { ProductPictures } from '@/products/info/ProductPictures';
import { v3api_getStockItemInfo } from '@/server/rest/v3api_get';
import type { SelfOrderInfo } from '@/storage/readers/productPages';
import type { Attachment } from '@/widgets/attachment/attachments';
import { CustomerAttachment } from '@/widgets/attachment/CustomerAttachment';
import { useAnswer } from '@/widgets/useAnswer';
import { useIsLow } from '@/widgets/useIsLow';

const mediaOf = async (code: string): Promise<Attachment[]> => {
  const info = await v3api_getStockItemInfo(code);
  // An answer that isn't an object counts as no media, which keeps the stored pictures on screen.
  if (typeof info !== 'object') return [];
  return [
    ...info.images.map(({ image_url }) => ({ url: image_url, type: 'image' })),
    ...info.attachments.map(({ link, content_type }) => ({ url: link, type: content_type })),
  ];
};

interface ProductMediaProps extends Pick<SelfOrderInfo, 'images'> {
  code: string;
}

/** A product's pictures and files from the back office; the stored pictures until they are loaded. */
export const ProductMedia = ({ code, images }: ProductMediaProps) => {
  // The empty default lets the length check below work before an answer exists.
  const { answer = [] } = useAnswer(code, () => mediaOf(code));
  const isLow = useIsLow();
  return answer.length > 0 ? (
    // Price and quantity must be visible below.
    <CustomerAttachment linksWithTypes={answer} share={isLow ? undefined : 0.36} />
  ) : (
    <ProductPictures images={images} />
  );
};
