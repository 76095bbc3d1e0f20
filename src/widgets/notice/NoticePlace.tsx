import { type PropsWithChildren, useState } from 'react';
import { FootContext, newFoot } from './footerHeights';
import { NoticeHost } from './NoticeHost';

/** Shows notices inside a modal, which would cover those of the window below. */
export const NoticePlace = ({ children }: PropsWithChildren) => {
  const [foot] = useState(newFoot);
  return (
    <FootContext value={foot}>
      {children}
      <NoticeHost />
    </FootContext>
  );
};
