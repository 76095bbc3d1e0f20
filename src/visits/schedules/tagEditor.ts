import { module_names } from '@/foundation/constants/keys';
import { inTurn } from '@/outbox/inTurn';
import { v3api_getModule } from '@/server/rest/v3api_getStored';
import { v3api_putModule, v3api_putSched } from '@/server/rest/v3api_put';
import { watchWork } from '@/server/watchWork';
import { v3db_insertModule } from '@/storage/access/writesOfSettings';
import { activeCompany } from '@/storage/files/companyList';
import { readTags, type Tags, withoutTag, withTag } from './jobTags';

const { sched_tags } = module_names;

export interface EditedTags {
  /** The type that is edited, its tags, and all that the job has. */
  readonly type: string;
  readonly preset: readonly string[];
  readonly others: Tags;
  readonly schedId: number | string | undefined;
}

/**
 * Gives the whole company a new tag. The office takes its catalogue whole, and this phone may know less of it:
 * what the office has now is extended.
 */
const addToCatalogue = async (type: string, tag: string, isStillAtWork: () => boolean): Promise<boolean> => {
  if (!isStillAtWork()) return false;
  const modules = await v3api_getModule();
  if (!modules) return false;
  const catalogue = readTags(modules.find(({ name }) => name === sched_tags)?.value);
  const extended = { ...catalogue, [type]: withTag(catalogue[type], tag) };
  if ((await v3api_putModule(sched_tags, extended)) === false) return false;
  if (isStillAtWork()) v3db_insertModule([{ name: sched_tags, value: JSON.stringify(extended) }]);
  return true;
};

/** Changes the tags that a job has of one type. Each change goes to the office at once, one after the other. */
export const tagEditor = ({ type, preset, others, schedId }: EditedTags) => {
  const company = activeCompany();
  const isStillAtWork = watchWork();
  let accepted = preset;
  let changes = 0;
  const change = async (edit: (before: readonly string[]) => readonly string[]): Promise<void> => {
    // Another change may have been accepted since this one was asked for.
    const next = edit(accepted);
    const fields = { id: schedId, tags: { ...others, [type]: next } };
    if ((await v3api_putSched(fields, company)) === false) return;
    accepted = next;
    changes += 1;
  };
  const work = (job: () => Promise<void>): Promise<void> => inTurn(`tags of job ${schedId}`, job);
  return {
    /** As the office has them. */
    tags: () => accepted,
    changeCount: () => changes,
    remove: (tag: string) => work(() => change((before) => withoutTag(before, tag))),
    add: (tag: string) => work(() => change((before) => withTag(before, tag))),
    /** Adds a tag that the company doesn't have yet. */
    create: (text: string) =>
      work(async () => {
        const tag = text.trim().toUpperCase();
        if (tag && (await addToCatalogue(type, tag, isStillAtWork)))
          await change((before) => withTag(before, tag));
      }),
  };
};
