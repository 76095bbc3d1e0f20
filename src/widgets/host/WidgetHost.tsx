import { LoadingHost } from '../LoadingView';
import { NoticeHost } from '../notice/NoticeHost';
import { CaptionHost } from '../pictures/CreateImage';
import { PixelsHost } from '../pictures/picturePixels';

/** What the shared controls draw outside the screens. Mounted once, by the root view. */
export const WidgetHost = () => (
  <>
    <CaptionHost />
    <PixelsHost />
    <LoadingHost />
    <NoticeHost />
  </>
);
