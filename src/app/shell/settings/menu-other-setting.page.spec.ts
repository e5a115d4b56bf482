/*
 * Renders the settings page in two environment modes and taps the version, which leads to
 * `copyData`. The clipboard is a stubbed global and the toast a spy, so the test sees exactly what
 * would be handed out.
 */
import { TestBed } from '@angular/core/testing';
import { provideMockStore } from '@ngrx/store/testing';
import { ENVIRONMENT } from '@app/core/environment';
import { AppType } from '@app/core/model/app-type';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { ToastService } from '@app/shared/ui/toast/toast.service';
import { MenuOtherSettingComponent } from './menu-other-setting.page';

it.each([
  ['test', ['{"User":"secret"}']],
  // Whoever uses the app for real must not hand out by a tap what the server knows them by.
  ['prod', []],
])(
  'a tap on the version in mode "%s" copies %s, and the console learns nothing',
  (mode, copies) => {
    const clipBoardCopy = vi.fn(async () => undefined);
    vi.stubGlobal('clipBoardCopy', clipBoardCopy);
    const consoles = (['log', 'info', 'warn', 'error', 'debug'] as const).map((level) =>
      vi.spyOn(console, level),
    );
    localStorage.clear();
    // The only entry in storage, so the copied JSON can be compared as a whole.
    localStorage.setItem('User', 'secret');
    TestBed.configureTestingModule({
      providers: [
        provideMockStore({
          initialState: { app: { appType: AppType.None }, coupling: { couplings: {} } },
        }),
        { provide: ENVIRONMENT, useValue: { mode } },
        { provide: PageStack, useValue: { pages: [{}], topPage: {} } },
        { provide: PageParams, useValue: { data: {} } },
        { provide: ToastService, useValue: { show: vi.fn() } },
      ],
    });
    const fixture = TestBed.createComponent(MenuOtherSettingComponent);
    fixture.detectChanges();
    // Nothing has to be awaited: `copyData` reaches the clipboard call before its first await
    // gives up control.
    fixture.nativeElement.querySelector('.version').click();
    // `flat` turns the list of calls into a list of their arguments, so no call at all gives the
    // empty list expected for "prod".
    expect(clipBoardCopy.mock.calls.flat()).toEqual(copies);
    for (const output of consoles) expect(output).not.toHaveBeenCalled();
  },
);
