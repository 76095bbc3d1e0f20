/*
 * Connects a tag editor to React state. The editor holds the tags the office has accepted, and
 * they are copied into state after each request, because a change inside the editor causes no
 * render. The tags on offer come from the stored catalogue, minus those already shown.
 */
import { useEffect, useState } from 'react';
import { module_names } from '@/foundation/constants/keys';
import { v3api_getModule } from '@/server/rest/v3api_getStored';
import { useStored } from '@/storage/useStored';
import { readTags, withoutTag, withTag } from './jobTags';
import { type EditedTags, tagEditor } from './tagEditor';

/** A job's tags of one type, and the tags that can be added. */
export const useSchedTags = (edited: EditedTags) => {
  // Made once on the first render. Later values of `edited` don't reach this editor.
  const [editor] = useState(() => tagEditor(edited));
  const catalogue = useStored((db) => readTags(db.get('setting_table', module_names.sched_tags)?.switch));
  const [tags, setTags] = useState(edited.preset);
  const [coming, setComing] = useState<readonly string[]>([]);
  // A count and not a flag, since requests can overlap: with two started and one finished it is 1,
  // still busy.
  const [running, setRunning] = useState(0);
  useEffect(() => {
    void v3api_getModule();
  }, []);

  const follow = async (work: Promise<void>): Promise<void> => {
    setRunning((before) => before + 1);
    await work;
    setTags(editor.tags());
    setRunning((before) => before - 1);
  };
  const current = [...tags, ...coming.filter((tag) => !tags.includes(tag))];
  return {
    current,
    offered: (catalogue?.[edited.type] ?? []).filter((tag) => !current.includes(tag)),
    isBusy: running > 0,
    changeCount: editor.changeCount,
    remove: (tag: string) => follow(editor.remove(tag)),
    /** Shows the tag at once and removes it if the office refuses it. */
    add: async (tag: string) => {
      setComing((before) => withTag(before, tag));
      await follow(editor.add(tag));
      // By now follow() has copied the accepted tags, so an accepted tag stays visible without a
      // gap.
      setComing((before) => withoutTag(before, tag));
    },
    create: (text: string) => follow(editor.create(text)),
  };
};
