import { type PropsWithChildren, useState } from 'react';
import { FootContext, newFoot } from './foot';
import { NoticeHost } from './NoticeHost';

/** For modals, which would hide the notices of the window below. */
export const NoticePlace = ({ children }: PropsWithChildren) => {
  const [foot] = useState(newFoot);
  return (
    <FootContext value={foot}>
      {children}
      <NoticeHost />
    </FootContext>
  );
};
