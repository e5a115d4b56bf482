import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'app-root', template: '', changeDetection: ChangeDetectionStrategy.Eager })
export class AppComponent {}
