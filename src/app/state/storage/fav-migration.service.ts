/*
 * Converts the favourites' snapshots that are still in the old form, through a rewrite function
 * that AppDatabase applies to each stored record. The presence of `cd` tells the forms apart, so
 * the migration can run repeatedly without touching what is already converted. Old fields are
 * renamed, and those without a counterpart get fixed values.
 */
import { inject, Injectable } from '@angular/core';
import { AppDatabase } from './app-database';
import type { CachedProperty, FavItemEntity } from './app-tables';
import { isRecord } from './stored-form';

/** Fields that the present form has and the old one had not. */
const unknownFields = Object.fromEntries(
  [
    'pdate_flg',
    'manryo_flag',
    'koutu_flag',
    'chinryo_kakaku_flag',
    'project_flag',
    'kanrihi_flag',
    'siki_flag',
    'rei_flag',
    'mdr_flag',
    'ms_kenchiku_ms_flag',
    'chiku_nen_flag',
    'syz_flag',
    'tochi_tubo_flag',
    'syumoku_nm_flag',
    'build_comp_flag',
    'tubo_tanka_flag',
    'kenri_flag',
    'saitekiyoto_flag',
    'manryo_date',
    'map_use_flg',
    'freedialFlg',
  ].map((field) => [field, null]),
);

/** Brings old snapshots of favourites into the form in which lists show properties now. */
@Injectable({ providedIn: 'root' })
export class FavMigrationService {
  private readonly database = inject(AppDatabase);

  /** Nobody waits for this, and nobody needs to know when it fails. */
  favMigration(): void {
    // Returns before the work is done. The catch keeps a failure from surfacing as an unhandled
    // rejection.
    this.database.updateAllFavItem((snapshot) => this.dbfavUpdate(snapshot)).catch(() => undefined);
  }

  /**
   * Replaces favItem only; id, mode, plan and bukken_cd stay, so the record keeps its key and its
   * index entries.
   */
  dbfavUpdate(snapshot: FavItemEntity): FavItemEntity {
    return {
      ...snapshot,
      favItem: this.listUpdate(snapshot.favItem, snapshot.favComparison as { MDR?: string }),
    };
  }

  /**
   * The comparison row supplies the image `mdr`. Without a row that member is absent, since
   * spreading undefined adds nothing.
   */
  listUpdate(old: CachedProperty, comparison?: { MDR?: string }): CachedProperty {
    // Anything that is not a record is returned as it is, so that one odd snapshot cannot abort
    // the rewriting of the others.
    if (!isRecord(old) || old.cd) return old;
    // Lists the new form in full, so old fields not named here are lost. Flags become text: a
    // shinchiku_chuko_fl of 1 gives '1', while 0 or a missing one gives '0'.
    return {
      cd: old['bukken_no'],
      access: old['access'],
      addr: old['duruz_shozaichi'],
      tatemono_id: null,
      room_id: null,
      item: 'kr',
      art: '01',
      kai: null,
      layout_type: '1',
      new_pano_type: old['panoramaType'],
      price: old['duruz_kakaku'],
      kakaku_hihyo_fl: null,
      kanrihi: old['duruz_kanrihito'],
      shikikin: old['duruz_shikikin'],
      reikin: old['duruz_reikin'],
      madori: old['madori'],
      chikunen: old['duruz_chikunengetsu'],
      tochi_ms: '',
      tubo: '',
      tate_ms: old['tatemono_ms'],
      yoto: '',
      story: old['story'],
      newmark: null,
      shinchiku: old['shinchiku_chuko_fl'] ? '1' : '0',
      gazomark: '0',
      non_residence_fl: old['non_residence_fl'] ? '1' : '0',
      name: old['duruz_tatemono_nm'],
      parking: null,
      tsubo_cost: null,
      right: null,
      build_comp: null,
      appeal: null,
      staff_img: null,
      img: { shashin: old['thumbnailUrl'], ...(comparison && { mdr: comparison.MDR }) },
      kaiin_name: old['ippan_shogo'],
      tenpo_kai_no: '',
      domain_list: { domain_name: '' },
      lat: old['lat'],
      lon: old['lon'],
      is_condition_match: old['is_condition_match'],
      ryutsuToiawaseUrl: '',
      ...unknownFields,
    };
  }
}
