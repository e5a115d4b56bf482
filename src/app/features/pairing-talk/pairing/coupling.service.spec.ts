/*
 * Checks the finished invitation text for one mode, line by line, with a made-up environment in
 * place of the real hosts.
 */
import { registerLocaleData } from '@angular/common';
import japanese from '@angular/common/locales/ja';
import { LOCALE_ID } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ENVIRONMENT } from '@app/core/environment';
import { AppType } from '@app/core/model/app-type';
import { CouplingService } from './coupling.service';

it('writes an invitation with the link of its mode and the end of its validity', () => {
  // Angular's date formatting throws for a locale whose data isn't registered.
  registerLocaleData(japanese);
  const environment = { couplingLink: 'https://portal/pairing/', installLinkHost: 'install' };
  TestBed.configureTestingModule({
    providers: [
      { provide: LOCALE_ID, useValue: 'ja' },
      { provide: ENVIRONMENT, useValue: environment },
    ],
  });
  // The date is built in local time, so the expected 09:05 doesn't depend on the machine's time
  // zone.
  const text = TestBed.inject(CouplingService).getInvitation(AppType.Student, {
    self: { name: '花子' },
    limitDate: new Date(2025, 0, 1, 9, 5).getTime(),
    temporaryId: 't-1',
  });
  const lines = text.split('\n');
  // Guards the positions used below: an added or lost line would shift the links.
  expect(lines).toHaveLength(17);
  expect(lines[0]).toMatch(/^花子さんから、/);
  expect(lines.slice(8, 11)).toEqual([
    '',
    'https://install/b8qw3nt?campaign=kivora_sp&adgroupe=sms',
    '',
  ]);
  expect(lines[13]).toBe('https://portal/pairing/student.html?studentId=t-1');
  expect(lines[14]).toBe('有効期限 2025/01/01 09:05');
});
