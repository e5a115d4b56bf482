/*
 * Tests that the error handler cuts a failed request's URL at the "?" before writing it to the
 * console.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { GlobalErrorHandler } from './global-error-handler';

it('writes a failed request to the console without the parameters that name the user', () => {
  // The spy also keeps the expected error out of the test's output.
  const written = vi.spyOn(console, 'error').mockReturnValue();
  const url = 'http://localhost/iphone_api/coupleApiFacade.php?UUID=somebody';

  TestBed.inject(GlobalErrorHandler).handleError(new HttpErrorResponse({ status: 500, url }));

  expect(written).toHaveBeenCalledExactlyOnceWith(
    '[システム例外]',
    'HTTP 500 http://localhost/iphone_api/coupleApiFacade.php',
  );
  written.mockRestore();
});
