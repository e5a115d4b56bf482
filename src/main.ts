import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from '@app/shell/app.component';

void bootstrapApplication(AppComponent);
