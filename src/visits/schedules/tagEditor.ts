import { loadJob } from '@/fieldwork/loadJob';
import { module_names } from '@/foundation/constants/keys';
import { inTurn } from '@/outbox/inTurn';
import { v3api_getModule } from '@/server/rest/v3api_getStored';
import { v3api_putModule, v3api_putSched } from '@/server/rest/v3api_put';
import { watchWork } from '@/server/watchWork';
import { v3db_insertModule } from '@/storage/access/writesOfSettings';
import { companyDB } from '@/storage/files/companyDB';
import { activeCompany } from '@/storage/files/companyList';
import { readTags, type Tags, withoutTag, withTag } from './jobTags';

const { sched_tags } = module_names;

export interface EditedTags {
  /** The tag type being edited, the job's tags of this type, and all its tags. */
  readonly type: string;
  readonly preset: readonly string[];
  readonly others: Tags;
  readonly schedId: number | string | undefined;
}

/**
 * Adds a tag to the company's catalogue. The office replaces the whole catalogue, and this phone's copy may
 * be outdated, so the office's current one is extended.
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

/** Edits a job's tags of one type. Each change is sent at once, in order. */
export const tagEditor = ({ type, preset, others, schedId }: EditedTags) => {
  const company = activeCompany();
  const isStillAtWork = watchWork();
  let accepted: Tags = { ...others, [type]: preset };
  let changes = 0;
  const change = async (edit: (before: readonly string[]) => readonly string[]): Promise<void> => {
    // The office replaces all tags, and others may have changed theirs.
    const job = isStillAtWork() ? await loadJob(schedId) : undefined;
    if (job) accepted = readTags(job.tags);
    else if (isStillAtWork()) return;
    const tags = { ...accepted, [type]: edit(accepted[type] ?? []) };
    if ((await v3api_putSched({ id: schedId, tags }, company)) === false) return;
    accepted = tags;
    changes += 1;
    if (!isStillAtWork()) return;
    const tagged = companyDB()
      .from('customer_sched_table')
      .where({ id: Number(schedId) });
    tagged.update({ tags: JSON.stringify(tags) });
  };
  const work = (job: () => Promise<void>): Promise<void> => inTurn(`tags of job ${schedId}`, job);
  return {
    /** As last accepted by the office. */
    tags: () => accepted[type] ?? [],
    changeCount: () => changes,
    remove: (tag: string) => work(() => change((before) => withoutTag(before, tag))),
    add: (tag: string) => work(() => change((before) => withTag(before, tag))),
    /** Adds a tag that isn't in the company's catalogue yet. */
    create: (text: string) =>
      work(async () => {
        const tag = text.trim().toUpperCase();
        if (tag && (await addToCatalogue(type, tag, isStillAtWork)))
          await change((before) => withTag(before, tag));
      }),
  };
};
