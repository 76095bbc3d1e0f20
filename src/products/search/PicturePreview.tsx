/*
 * Shows the picture window while `preview` is set, and closes by having the hook that supplied
 * these props clear it through `close`.
 */
import { ImagePreviewModal } from '@/widgets/pictures/ImagePreviewModal';
import { useTexts } from '@/widgets/useTexts';
import type { useProductPictures } from './useProductPictures';

/** The full-screen preview of a product's pictures. */
export const PicturePreview = ({ preview, share, close }: ReturnType<typeof useProductPictures>) => {
  const texts = useTexts();
  return (
    preview && (
      <ImagePreviewModal
        triggerModal
        imageList={preview.images}
        productInfo={preview.product}
        lang={texts}
        onShare={share}
        onClose={close}
      />
    )
  );
};
