import type { TenpoInfo } from '@app/core/model/property-detail';
import { breakLines, type Fact } from './fact';

/** The management number follows, which each page takes from elsewhere. */
export const shopFacts: readonly Fact<TenpoInfo>[] = [
  { label: ['交通'], value: (shop) => shop.tenpoKoutuu },
  { label: ['住所'], value: (shop) => shop.tenpoShozai },
  { label: ['営業時間'], value: (shop) => shop.eigyoTimeAll, isMarkup: true, isOptional: true },
  { label: ['定休日'], value: (shop) => shop.teikyubiAll, isMarkup: true, isOptional: true },
  { label: ['取引形態'], value: (shop) => shop.torihikitaiyou },
  { label: ['免許番号'], value: (shop) => shop.tenpoMenkyo },
  { label: ['所属団体'], value: (shop) => breakLines(shop.syozkNm), isMarkup: true },
];
