import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { BukkenDetailEntry, BukkenDetailState } from './bukken-detail.reducer';

interface PageProps {
  /** The page's stack id. */
  id: string;
}

const getState = createFeatureSelector<BukkenDetailState>('bukkenDetail');

const entryOf = ({ id }: PageProps) =>
  createSelector(getState, ({ bukkenDetailInfoList }) =>
    bukkenDetailInfoList.find(({ stackId }) => stackId === id),
  );

const fieldOf =
  <Field extends keyof BukkenDetailEntry>(field: Field) =>
  (props: PageProps) =>
    createSelector(entryOf(props), (entry) => entry?.[field]);

const allOf = fieldOf('bukkenDetailInfo');
const imagesLoaded = (props: PageProps) =>
  createSelector(fieldOf('imagesLoaded')(props), (loaded) => loaded ?? false);

/** What one detail page has loaded; nothing before its property has come, and after its end. */
export const BukkenDetailSelectors = {
  /** Without pictures until all of them are there: the first ones would give way to others. */
  getBukkenDetailInfo: (props: PageProps) =>
    createSelector(allOf(props), imagesLoaded(props), (room, loaded) =>
      !room || loaded ? (room ?? null) : { ...room, imgAll: [] },
    ),
  imagesLoaded,
  getMemberInfoList: fieldOf('memberInfoList'),
  getDestinationAccess: fieldOf('destinationAccess'),
  getStorageAccessData: fieldOf('storageAccessData'),
  getConcordanceRateInfo: fieldOf('concordanceRateInfo'),
  getComparisonTableInfo: fieldOf('comparisonTableInfo'),
};
