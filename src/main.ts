import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from '@app/shell/app.component';
import { appConfig } from '@app/shell/app.config';
import { startUp } from '@app/shell/start-up';
import { startWorkbench } from '@app/shell/workbench/workbench';

if (startWorkbench && location.hash.startsWith('#workbench')) {
  void startWorkbench();
} else {
  void startUp(() => bootstrapApplication(AppComponent, appConfig));
}
