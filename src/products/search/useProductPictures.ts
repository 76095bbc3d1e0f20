/*
 * Collects the picture links of a product, holds them as a preview and shares the one the user
 * picks. Opening waits for the stored pictures and sets the preview only if a link was found.
 * Sharing takes the name and code from that preview, so it does nothing before a product is open
 * or after closing.
 */
import { useState } from 'react';
import { getPath } from '@/foundation/helper/paths';
import { getImagesByProductId } from '@/storage/readers/categories';
import type { Product } from '@/storage/schema/tables';
import type { PreviewImage } from '@/widgets/pictures/ImagePreviewModal';
import { sharePicture } from './sharePicture';

/** Returns all pictures of a product, or its main picture if there are none. */
const picturesOf = async (product: Product, isConnected: boolean): Promise<PreviewImage[]> => {
  const stored = await getImagesByProductId(product.product_id ?? 0);
  const own = stored.map(({ image_url, image_url_web }) =>
    isConnected ? image_url_web : getPath(image_url ?? ''),
  );
  // Offline the first entry is false, so `find` passes over it and takes the local path.
  const standIns = [isConnected && product.search_def_image_web, getPath(product.search_def_image ?? '')];
  // One usable link is enough to keep the stored list, and the blanks are dropped below: [null,
  // 'b'] gives [{ url: 'b' }] without the main picture.
  const links = own.some(Boolean) ? own : [standIns.find(Boolean)];
  return links.flatMap((url) => (url ? [{ url }] : []));
};

/** Controls the full-screen preview of a product's pictures, and shares them. */
export const useProductPictures = (isConnected: boolean) => {
  const [preview, setPreview] = useState<{ product: Product; images: PreviewImage[] }>();

  const open = async (product: Product): Promise<void> => {
    const images = await picturesOf(product, isConnected);
    if (images.length > 0) setPreview({ product, images });
  };

  const share = async (url: PreviewImage | string | null): Promise<void> => {
    if (!preview || typeof url !== 'string') return;
    const { product_name, product_code } = preview.product;
    const caption = `Product: ${product_name ?? ''}\nCode: ${product_code}`;
    await sharePicture(url, caption);
  };

  return { preview, open, share, close: () => setPreview(undefined) };
};
