/*
 * Shows a job's details and, while editing, swaps the time, technician and note for form fields.
 * The editor passed in holds the draft and does the saving, and the state kept here is just which
 * picker is open. A tap on a field opens its picker, whose result goes to the editor before the
 * picker closes. Tags take another path: their own editor sends them without the save button,
 * after which the job is refreshed and the screen is left.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { COLOR_RED } from '@/foundation/constants/colours';
import { showAs } from '@/foundation/helper/dateTexts';
import { flags, isOn } from '@/foundation/state/flags';
import { AboveKeyboard } from '@/widgets/AboveKeyboard';
import { Button } from '@/widgets/Button';
import { DateTimePicker } from '@/widgets/calendar/DateTimePicker';
import { InputBox } from '@/widgets/input/InputBox';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { readTags } from '../schedules/jobTags';
import { jobText } from '../schedules/jobTexts';
import { ProjectButtons } from '../schedules/ProjectButtons';
import { readProjects } from '../schedules/projects';
import { TAG_COLOURS, TagBoxes } from '../schedules/TagBoxes';
import { refreshJob } from './changeJob';
import { Fact } from './Fact';
import { FormBar } from './FormBar';
import { JobPhotos } from './JobPhotos';
import { JobSite } from './JobSite';
import { type JobDisplay, shownTime } from './jobDisplay';
import { DONE } from './jobs';
import { TechnicianList } from './TechnicianList';
import { eachTechnician } from './technicians';
import type { JobEditor } from './useJobEdit';
import { useTechnicians } from './useTechnicians';

interface JobDetailsProps {
  shown: JobDisplay;
  editor: JobEditor;
  /**
   * Users with this permission get the fields by starting to edit. Those without it may still get
   * the time field, if canMove() allows it.
   */
  canEdit: boolean;
  photos: readonly { readonly upload_image: string }[];
  onLeave: () => void;
}

/** Companies may allow everyone who sees a job to reschedule it. */
const canMove = (): boolean => {
  // The setting may be missing or of another type, and `in` throws on anything but an object, so
  // the order of these checks matters.
  const udf = flags.app_service_request_udf;
  return typeof udf === 'object' && udf !== null && 'edit_time' in udf && isOn(udf.edit_time);
};

/** A job's details, editable for users with permission. */
export const JobDetails = ({ shown, editor, canEdit, photos, onLeave }: JobDetailsProps) => {
  const texts = useTexts();
  const { job } = shown;
  // Any other status hides the buttons at the foot and the time field for users who can't edit.
  // The tag boxes don't depend on it.
  const isOpen = job.sched_status === 0;
  const { isEditing, edit, change } = editor;
  // One value for three pickers, so two can't be open at once.
  const [opened, setOpened] = useState<'time' | 'technician' | 'note'>();
  const close = () => setOpened(undefined);
  // Used for the list and for finding the chosen technician's name by id.
  const technicians = eachTechnician(useTechnicians());
  const projects = readProjects(job.project_no);
  // Undefined means the draft leaves the time alone, null that it was cleared. With `??` a cleared
  // time would turn back into the stored one: for a job at 9:00 and a draft of null, the field
  // must show its hint and not 9:00.
  const time = edit.scheduleDate === undefined ? job.sched_date : edit.scheduleDate;
  return (
    <AboveKeyboard>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <Fact label={texts.customer} text={shown.customer} style={styles.customer} />
        <JobSite job={job} editor={editor} />
        <Fact
          label={texts.scheduled_at}
          text={shownTime(job.sched_datetime)}
          style={job.sched_status === DONE && styles.done}
        >
          {isEditing || (!canEdit && isOpen && canMove()) ? (
            <FormBar
              icon="event"
              text={time ? showAs(time, 'DD/MM/YYYY hh:mm A') : ''}
              hint={texts.sched_datetime}
              onPress={() => setOpened('time')}
            />
          ) : undefined}
        </Fact>
        <Fact label={texts.created_by} text={shown.created_by} />
        <Fact label={texts.updated_by} text={shown.updated_by} />
        <Fact label={texts.updated_at} text={shownTime(job.updated_at)} />
        <Fact label={texts.assignee} text={shown.tech_assignee} />
        <Fact
          label={texts.assigned}
          text={shown.tech_assigned ?? jobText('unassigned')}
          style={[styles.assigned, !shown.tech_assigned && styles.nobody]}
        >
          {isEditing ? (
            <FormBar
              text={technicians.find(({ id }) => id === edit.techChosen)?.name}
              hint={texts.select_pic}
              onPress={() => setOpened('technician')}
            />
          ) : undefined}
        </Fact>
        {projects.length > 0 && (
          <Fact label={texts.project_info}>
            <ProjectButtons projects={projects} />
          </Fact>
        )}
        <TagBoxes
          tags={readTags(job.tags)}
          schedId={job.id ?? 0}
          colours={TAG_COLOURS.blue}
          onChanged={() => {
            // The job passed in still has the old tags. The refresh isn't awaited, so the screen
            // is left right after it starts.
            refreshJob(job.id);
            onLeave();
          }}
        />
        <Fact label={texts.note} text={job.sched_note}>
          {isEditing ? (
            <FormBar text={edit.newNote} hint={texts.remark} icon="edit" onPress={() => setOpened('note')} />
          ) : undefined}
        </Fact>
        <JobPhotos photos={photos} customer={shown.customer} />
      </ScrollView>
      {canEdit && isOpen && (
        <View style={styles.foot}>
          {isEditing ? (
            <>
              <Button
                kind="danger"
                text={texts.cancel_caps}
                style={styles.button}
                onPress={() => editor.setEditing(false)}
              />
              <Button text={texts.save} busy={editor.isFinding} style={styles.button} onPress={editor.save} />
            </>
          ) : (
            <Button text={texts.edit_caps} style={styles.button} onPress={() => editor.setEditing(true)} />
          )}
        </View>
      )}

      {opened === 'time' && (
        <DateTimePicker
          title={texts.sched_datetime}
          date={time ?? undefined}
          onCancel={() => {
            // Cancelling clears the time in the draft and doesn't just close the picker. The field
            // then shows its hint.
            change({ scheduleDate: null });
            close();
          }}
          onConfirm={(picked) => {
            // Also runs for users who may only reschedule and have no save button, so the time
            // goes through move() and not change(). The picker closes without waiting for the
            // result.
            void editor.move(picked);
            close();
          }}
        />
      )}
      <TechnicianList
        title={texts.set_assignee}
        technicianList={technicians}
        open={opened === 'technician'}
        onClose={close}
        onPress={({ id }) => {
          // The draft keeps just the id. If no technician in the list has it, the field shows its
          // hint.
          change({ techChosen: id });
          close();
        }}
      />
      {opened === 'note' && (
        <InputBox
          show
          title={texts.remark}
          value={edit.newNote}
          onClose={close}
          save={({ value }) => {
            // Stays in the draft. Outside editing, the job's own note is shown.
            change({ newNote: value });
            close();
          }}
        />
      )}
    </AboveKeyboard>
  );
};

/**
 * `nobody` follows `assigned` in the style array, so its red replaces the other colour when no
 * technician is set.
 */
const styles = StyleSheet.create({
  page: { gap: space.m, padding: space.m },
  customer: { ...type.title, color: shade.ink },
  done: { textDecorationLine: 'line-through' },
  assigned: { ...type.heading, color: shade.good },
  nobody: { color: COLOR_RED },
  foot: {
    flexDirection: 'row',
    gap: space.s,
    padding: space.s,
    borderTopWidth: 1,
    borderTopColor: shade.line,
  },
  button: { flex: 1 },
});
