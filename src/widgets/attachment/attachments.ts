export interface Attachment {
  url: string;
  /** "pdf", "video" or "image"; other types appear as an empty page. */
  type?: string | null;
}

type AttachmentKind = 'pdf' | 'video' | 'image' | undefined;

export const kindOf = ({ type }: Attachment): AttachmentKind => {
  const word = type?.trim().toLowerCase();
  return word === 'pdf' || word === 'video' || word === 'image' ? word : undefined;
};
