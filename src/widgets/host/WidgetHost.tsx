import { LoadingHost } from '../LoadingView';
import { NoticeHost } from '../notice/NoticeHost';
import { CaptionHost } from '../pictures/CreateImage';
import { PixelsHost } from '../pictures/picturePixels';

/** Renders the shared controls that appear outside the screens. Mounted once, by the root view. */
export const WidgetHost = () => (
  <>
    <CaptionHost />
    <PixelsHost />
    <LoadingHost />
    <NoticeHost />
  </>
);
