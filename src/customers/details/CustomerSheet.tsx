/*
 * Shows a customer on three pages, which are switched by tabs: the facts, the active branches and
 * the attached files. The facts and files are read from the customer that is passed in, while the
 * branches come from the local database. Opening the sheet also sends a request for the customer
 * to the back office, and here its progress matters only to the branch list.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { addressBlock } from '@/documents/addresses';
import { shownDate } from '@/foundation/helper/dateTexts';
import { v3api_getCurrentCustomer } from '@/server/rest/v3api_getStored';
import type { Customer } from '@/storage/schema/tables';
import { useStored } from '@/storage/useStored';
import { CustomerAttachment } from '@/widgets/attachment/CustomerAttachment';
import { DataList } from '@/widgets/DataList';
import { EmptyState } from '@/widgets/EmptyState';
import { Pages } from '@/widgets/Pages';
import { SegmentedTabs } from '@/widgets/SegmentedTabs';
import { space } from '@/widgets/theme';
import { useAnswer } from '@/widgets/useAnswer';
import { useTexts } from '@/widgets/useTexts';
import { customerText } from '../customerTexts';
import { CustomerBranch } from './CustomerBranch';
import { CustomerDetailsItem } from './CustomerDetailsItem';

/**
 * The creation date counts as having a time if it contains a colon: '2027-01-01' passes true as
 * the second argument, '2027-01-01 10:30' passes false, and a missing date passes true. The
 * position is written with the longitude first. It appears if either coordinate is set and not 0,
 * and a missing one is then written as 0. Boolean() keeps a bare 0 from being rendered, because
 * React Native rejects a number outside a text element.
 */
const Facts = ({ customer }: { customer: Customer }) => {
  const { latitude, longitude, cust_remark, created_date } = customer;
  return (
    <ScrollView contentContainerStyle={styles.facts}>
      <CustomerDetailsItem strIcon="people" strArray={customer.agents} />
      <CustomerDetailsItem strIcon="calendar" str={shownDate(created_date, !created_date?.includes(':'))} />
      <CustomerDetailsItem strIcon="tag" str={customer.cust_code} />
      <CustomerDetailsItem strIcon="book-open" str={customer.cust_company_name} />
      <CustomerDetailsItem strIcon="user" str={customer.cust_incharge_person} />
      <CustomerDetailsItem strIcon="pencil" str={customer.cust_reference} />
      <CustomerDetailsItem strIcon="graph" str={customer.termcode} />
      {cust_remark?.trim() && <CustomerDetailsItem strIcon="note" str={cust_remark} />}
      <CustomerDetailsItem strIcon="screen-smartphone" str={customer.cust_tel} phone />
      <CustomerDetailsItem strIcon="phone" str={customer.cust_fax} />
      <CustomerDetailsItem strIcon="envelope-open" str={customer.cust_email} />
      <CustomerDetailsItem strIcon="home" str={addressBlock(customer, 'billing')} showCopy />
      {Boolean(latitude || longitude) && (
        <CustomerDetailsItem strIcon="pin" str={`${longitude ?? 0}, ${latitude ?? 0}`} />
      )}
      <CustomerDetailsItem strIcon="paper-plane" str={addressBlock(customer, 'shipping')} />
    </ScrollView>
  );
};

const Attachments = ({ customer }: { customer: Customer }) => {
  const { no_record } = useTexts();
  // Only a status of exactly 0 hides a file, so one without a status is still shown.
  const files = customer.attachments.filter(({ active_status }) => active_status !== 0);
  if (files.length === 0) return <EmptyState text={no_record} why={customerText('no_files')} />;
  return (
    <CustomerAttachment
      linksWithTypes={files.map(({ content_type, link }) => ({ type: content_type, url: link ?? '' }))}
    />
  );
};

/** A customer's details, branches and files. The stored details are updated from the back office. */
export const CustomerSheet = ({ customer }: { customer: Customer }) => {
  const texts = useTexts();
  // The page is an index into both the tabs and the children of Pages, so the two must keep the
  // same order.
  const [page, setPage] = useState(0);
  const { cust_code, cust_id } = customer;
  // The reply itself isn't read here. The customer's code identifies the question, so another
  // customer means another request.
  const { isAsking } = useAnswer(cust_code, () => v3api_getCurrentCustomer(cust_code));
  const branches = useStored(
    (db) => db.from('customer_salesperson_branch').where({ cust_id, branch_active: 1 }).all(),
    [cust_id],
  );
  // An empty branch list is passed as undefined while the request runs, so the list isn't declared
  // empty too early. Branches that are already stored are passed on at once, even during the
  // request.
  return (
    <View style={styles.sheet}>
      <SegmentedTabs
        tabs={[texts.details, texts.branches, texts.attachments]}
        currentTab={page}
        onTabPress={setPage}
      />
      <Pages page={page}>
        <Facts customer={customer} />
        <DataList
          rows={branches?.length === 0 && isAsking ? undefined : branches}
          keyOf={({ branch_code }) => branch_code}
          renderRow={(branch) => <CustomerBranch data={branch} />}
          emptyWhy={customerText('no_branches')}
        />
        <Attachments customer={customer} />
      </Pages>
    </View>
  );
};

const styles = StyleSheet.create({ sheet: { flex: 1 }, facts: { paddingBottom: space.l } });
