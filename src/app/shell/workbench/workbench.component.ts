import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal, type Type } from '@angular/core';
import { Store } from '@ngrx/store';
import { UpdateDarkModeFlg } from '@app/state/app/app.actions';
import { workbenchSections } from './sections';

/**
 * Shows the shared parts without the rest of the app: `#workbench` lists the sections,
 * `#workbench/<id>` fills the screen with one of them, and `#workbench/<id>/dark` shows it dark.
 */
@Component({
  selector: 'app-root',
  imports: [NgComponentOutlet],
  templateUrl: './workbench.component.html',
  styleUrl: './workbench.component.css',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '(window:hashchange)': 'open()' },
})
export class WorkbenchComponent {
  protected readonly sections = workbenchSections;
  protected readonly section = signal<Type<unknown> | null>(null);

  private readonly store = inject(Store);

  constructor() {
    void this.open();
  }

  protected async open(): Promise<void> {
    const [, id, look] = location.hash.split('/');
    const darkModeFlg = look === 'dark';
    document.documentElement.classList.toggle('ion-palette-dark', darkModeFlg);
    this.store.dispatch(UpdateDarkModeFlg({ payload: { darkModeFlg } }));
    const chosen = workbenchSections.find((section) => section.id === id);
    this.section.set(chosen ? await chosen.load() : null);
  }
}
