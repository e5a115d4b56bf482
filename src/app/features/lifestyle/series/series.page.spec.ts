/*
 * Checks where the series page leads by itself when a link brought a parameter, and what its
 * glossary heading opens. The page is really rendered, while `showHelp` and the tracking methods
 * are spies that record the calls.
 */
import { TestBed } from '@angular/core/testing';
import { provideMockStore } from '@ngrx/store/testing';
import { ExternalLinkConstants } from '@app/core/constants/external-links';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { EventTrackingService } from '@app/state/tracking/event-tracking.service';
import { PushService } from '@app/state/tracking/push.service';
import { LifestyleSeriesComponent } from './series.page';

describe('LifestyleSeriesComponent', () => {
  const { interiorCase, rentGlossary } = ExternalLinkConstants;
  const showHelp = vi.fn();
  const InteriorArticle = vi.fn();
  const DictionaryArticle = vi.fn();
  const setContentsExperience = vi.fn();

  // The page's constructor reads the parameters and may call `showHelp` at once, so both have to
  // be in place before the component is created.
  const open = (data: object = {}): HTMLElement => {
    vi.stubGlobal('showHelp', showHelp);
    TestBed.configureTestingModule({
      providers: [
        provideMockStore(),
        { provide: PageStack, useValue: { pages: [{}], topPage: {} } },
        { provide: PageParams, useValue: { data } },
        { provide: EventTrackingService, useValue: { InteriorArticle, DictionaryArticle } },
        { provide: PushService, useValue: { setContentsExperience } },
      ],
    });
    const fixture = TestBed.createComponent(LifestyleSeriesComponent);
    fixture.detectChanges();
    return fixture.nativeElement;
  };

  // The spies are shared between the cases; without this, calls from one case would break the
  // exact counts of the next.
  beforeEach(() => vi.clearAllMocks());

  // A path that climbs out with `..` still opens the cases, but at their start, with nothing of
  // the path kept.
  it.each([
    ['top', ''],
    ['case/12/', 'case/12/'],
    ['case/?no=3', 'case/?no=3'],
    ['../x', ''],
    ['/../../x', ''],
  ])('a link with %s leads to the interior cases, at "%s"', (interorType, path) => {
    open({ interorType });
    expect(showHelp).toHaveBeenCalledExactlyOnceWith(`${interiorCase.url}${path}?type=app`, null);
    expect(InteriorArticle).toHaveBeenCalledOnce();
    expect(setContentsExperience).toHaveBeenCalledOnce();
  });

  it('opens nothing by itself without a link, and the glossary also by its heading', () => {
    const page = open({ interorType: '' });
    expect(showHelp).not.toHaveBeenCalled();
    // Takes the glossary's heading to be the last `h2` of the page, so a section placed after it
    // would break this.
    [...page.querySelectorAll('h2')].at(-1)!.click();
    expect(showHelp).toHaveBeenCalledExactlyOnceWith(rentGlossary.url, null);
    expect(DictionaryArticle).toHaveBeenCalledOnce();
  });
});
