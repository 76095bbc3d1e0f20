/** Splits a document into pages by laying it out as columns in a hidden frame. */

/** A4 in CSS pixels. */
export const PAPER = { width: 794, height: 1123, margin: 38 } as const;
const INSIDE = { width: PAPER.width - 2 * PAPER.margin, height: PAPER.height - 2 * PAPER.margin } as const;

/** The page without its margins. */
export interface PageSize {
  readonly width: number;
  readonly height: number;
  /** Factor by which the layout is reduced to fit the paper. */
  readonly scale: number;
}

export interface LaidPages extends PageSize {
  readonly root: HTMLElement;
  readonly count: number;
}

/** Same origin, so that its layout can be measured, but without permission to run scripts. */
const openFrame = async (page: Document): Promise<HTMLIFrameElement> => {
  const frame = document.createElement('iframe');
  frame.setAttribute('sandbox', 'allow-same-origin');
  frame.setAttribute('aria-hidden', 'true');
  frame.tabIndex = -1;
  Object.assign(frame.style, {
    position: 'fixed',
    left: '-20000px',
    top: '0',
    width: `${INSIDE.width}px`,
    height: `${INSIDE.height}px`,
    border: '0',
  });
  frame.srcdoc = `<!DOCTYPE html>${page.documentElement.outerHTML}`;
  const loaded = new Promise((resolve) => {
    frame.onload = resolve;
  });
  document.body.append(frame);
  await loaded;
  return frame;
};

const layOut = (frame: HTMLIFrameElement): LaidPages => {
  const root = frame.contentDocument?.documentElement;
  if (!root) throw new Error('The page could not be laid out');
  // Like a printer, reduce content that is wider than the paper.
  const width = Math.max(INSIDE.width, root.scrollWidth);
  const scale = INSIDE.width / width;
  const height = Math.floor(INSIDE.height / scale);
  frame.style.width = `${width}px`;
  frame.style.height = `${height}px`;
  root.setAttribute(
    'style',
    `${root.getAttribute('style') ?? ''};
    box-sizing: border-box; margin: 0; padding: 0; width: ${width}px; height: ${height}px; overflow: visible;
    columns: ${width}px; column-gap: 0; column-fill: auto; background: none;
    -webkit-print-color-adjust: exact`,
  );
  return {
    root,
    count: Math.max(1, Math.ceil((root.scrollWidth - 1) / width)),
    width,
    // Some browsers can't split tables. The page then becomes as long as necessary.
    height: Math.max(height, root.scrollHeight),
    scale,
  };
};

/** Lays out a document. The pages exist until the promise returned by `use` settles. */
export const layPages = async <Result>(
  page: Document,
  use: (laid: LaidPages) => Promise<Result>,
): Promise<Result> => {
  const frame = await openFrame(page);
  try {
    return await use(layOut(frame));
  } finally {
    frame.remove();
  }
};
