/*
 * Shows the details of a scheduled job on a coloured card: note, site, person in charge, phone
 * number, projects and tags. The job is a loosely typed record, so its fields are turned into text
 * or parsed before they are drawn, and a detail without content takes up no space. The tag boxes
 * are drawn in any case, and a change in them fetches the job from the server again.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import type { Purpose } from '@/fieldwork/visitChoice';
import { COLOR_BLUE, COLOR_POWERBLUE } from '@/foundation/constants/colours';
import { callNumber } from '@/platform/links';
import { v3api_getCustomerSched } from '@/server/rest/v3api_getStored';
import { asText } from '@/storage/access/toRow';
import { PlainText } from '@/widgets/PlainText';
import { LocationPreview } from '@/widgets/place/LocationPreview';
import { Touch } from '@/widgets/Touch';
import { corner, space, TOUCH, type } from '@/widgets/theme';
import { readTags } from './jobTags';
import { ProjectButtons } from './ProjectButtons';
import { readProjects } from './projects';
import { TAG_COLOURS, TagBoxes } from './TagBoxes';

/**
 * Taken out of the component as plain functions, so they are called without `LocationPreview` as
 * their `this`.
 */
const { Compose, MakePreviewModel } = LocationPreview;

export const JobPanel = ({ job }: { job: Purpose }) => {
  // Gives text for a field of any type, which lets the conditions below test for an empty string
  // alone.
  const said = (field: string): string => asText(job[field]);
  const site = said('site_location');
  // Kept in a variable so that the number shown and the number dialled are the same.
  const phone = said('site_in_charge_contact');
  // An empty list leaves out the project buttons altogether.
  const projects = readProjects(job.project_no);
  return (
    <LinearGradient colors={[COLOR_POWERBLUE, COLOR_BLUE]} style={styles.card}>
      {said('sched_note') !== '' && (
        <PlainText style={styles.note}>{said('sched_note').toUpperCase()}</PlainText>
      )}
      {site !== '' && (
        <LocationPreview
          previewData={MakePreviewModel(Compose({ str: site, obj: job.site_location_desc }))}
        />
      )}
      {said('site_in_charge') !== '' && (
        <PlainText style={styles.person}>{said('site_in_charge').toUpperCase()}</PlainText>
      )}
      {phone !== '' && (
        <Touch onPress={() => callNumber(phone)} style={styles.phone}>
          <PlainText style={[styles.person, styles.link]}>{phone}</PlainText>
        </Touch>
      )}
      {projects.length > 0 && <ProjectButtons projects={projects} />}
      <TagBoxes
        tags={readTags(job.tags)}
        schedId={said('id')}
        colours={TAG_COLOURS.red}
        onChanged={() => v3api_getCustomerSched(said('id'))}
      />
    </LinearGradient>
  );
};

const styles = StyleSheet.create({
  card: { margin: space.s, padding: space.m, borderRadius: corner.m, gap: space.s },
  note: { ...type.title, color: 'white' },
  person: { ...type.body, color: 'white' },
  phone: { minHeight: TOUCH, justifyContent: 'center', alignSelf: 'flex-start' },
  link: { textDecorationLine: 'underline' },
});
