import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, signal, type Type } from '@angular/core';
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

  constructor() {
    void this.open();
  }

  protected async open(): Promise<void> {
    const [, id, look] = location.hash.split('/');
    document.documentElement.classList.toggle('ion-palette-dark', look === 'dark');
    const chosen = workbenchSections.find((section) => section.id === id);
    this.section.set(chosen ? await chosen.load() : null);
  }
}
