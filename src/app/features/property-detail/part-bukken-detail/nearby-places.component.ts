/*
 * Lists the named places from the room's detail, each with its distance and, where there is a
 * picture, a button that opens it in the viewer. Everything follows from places(): while it is
 * empty, the heading is left out along with the list.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { DetailRoom } from '../page/detail-room.service';
import { PictureViewer } from '../picture-viewer.service';

/** Shops, schools and the like around the property. */
@Component({
  selector: 'nearby-places',
  imports: [IonIcon],
  template: `
    @if (places().length) {
      <section class="section">
        <h2 class="section__title">周辺情報</h2>
        <ul>
          @for (institution of places(); track $index) {
            <li>
              <span>
                {{ institution.institutionName }}
                <small>距離：{{ institution.distance }}m</small>
              </span>
              @if (institution.imgUrl) {
                <button
                  type="button"
                  class="icon-button"
                  [attr.aria-label]="institution.institutionName + 'の写真'"
                  (click)="viewer.openSingle(institution.imgUrl, institution.institutionName)"
                >
                  <ion-icon name="image" />
                </button>
              }
            </li>
          }
        </ul>
      </section>
    }
  `,
  styles: `
    ul {
      margin: 0;
      padding: 0;
      list-style: none;
    }

    li {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: 52px;
      border-bottom: 1px solid var(--color-line);
      line-height: var(--line-height-tight);
    }

    small {
      display: block;
      color: var(--color-text-muted);
      font-size: var(--text-s);
    }

    .icon-button {
      color: var(--color-brand-text);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NearbyPlacesComponent {
  /**
   * Private, since the template needs only the places made from it, whereas it calls the viewer
   * directly.
   */
  private readonly room = inject(DetailRoom);
  protected readonly viewer = inject(PictureViewer);

  /**
   * No detail and no list both count as an empty list. Each entry wraps its place in an object,
   * which is taken off first so that the filter can see the name. Places without a name are
   * dropped, because the name is the text of the row and the label of its picture: of three
   * entries with one unnamed, two are shown.
   */
  protected readonly places = computed(() =>
    (this.room.detail()?.circumferenceInstitutionList ?? [])
      .map(({ circumferenceInstitution }) => circumferenceInstitution)
      .filter(({ institutionName }) => institutionName),
  );
}
