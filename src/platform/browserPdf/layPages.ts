/** Lets the browser break a document into pages: they are the columns of a frame that nobody sees. */

/** A4 at 96 points an inch. */
export const PAPER = { width: 794, height: 1123, margin: 38 } as const;
const INSIDE = { width: PAPER.width - 2 * PAPER.margin, height: PAPER.height - 2 * PAPER.margin } as const;

/** The inside of a page. */
export interface PageSize {
  readonly width: number;
  readonly height: number;
  /** How much smaller it is printed than laid out. */
  readonly scale: number;
}

export interface LaidPages extends PageSize {
  readonly root: HTMLElement;
  readonly count: number;
}

/** Same origin, so that it can be measured; without leave to run scripts. */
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
  // Like a printer, it shrinks what is wider than the paper.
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
    // Some browsers break no table: there the paper is as long as it has to be.
    height: Math.max(height, root.scrollHeight),
    scale,
  };
};

/** Lays a document out and hands over its pages, which are there until `use` has settled. */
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
