import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from '@app/shell/app.component';
import { loadWorkbench } from '@app/shell/workbench/workbench';

if (loadWorkbench && location.hash.startsWith('#workbench')) {
  void loadWorkbench().then((root) => bootstrapApplication(root));
} else {
  void bootstrapApplication(AppComponent);
}
