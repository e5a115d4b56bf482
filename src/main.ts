import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from '@app/shell/app.component';
import { appConfig } from '@app/shell/app.config';
import { startUp } from '@app/shell/start-up';
import { startWorkbench } from '@app/shell/workbench/workbench';

const start = () => {
  if (startWorkbench && location.hash.startsWith('#workbench')) void startWorkbench();
  else void startUp(() => bootstrapApplication(AppComponent, appConfig));
};

// Developer tools note which line asks for more code. Were it called from here, they would make the
// browser read this whole file a second time, and whoever measures the start would measure that.
queueMicrotask(start);
