/*
 * Plays through the simulator as a user would: typing into labelled fields, opening breakdowns,
 * calculating, and reading the figures off the page. The store, its reducers and effects are real,
 * while the storage is replaced by a text in `stored`. That text outlasts a page, so a test can
 * open a second one on what the first has saved.
 */
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore } from '@ngrx/store';
import { PageParams } from '@app/navigation/page-params';
import { PageStack } from '@app/navigation/page-stack.component';
import { AppReducer } from '@app/state/app/app.reducer';
import { LocalStorageService } from '@app/state/storage/local-storage.service';
import { LifeSimulationEffects } from '../life-simulation/life-simulation.effects';
import { LifeSimulationReducer } from '../life-simulation/life-simulation.reducer';
import { LifestyleSeriesSimulationComponent } from './simulation.page';

// It needs a canvas, which only browsers have.
vi.mock('chart.js', () => ({
  ArcElement: {},
  DoughnutController: {},
  Tooltip: {},
  Chart: class {
    /**
     * The doughnut's module calls this as soon as it is loaded, before a chart exists, so it has
     * to be static.
     */
    static register = () => undefined;
    update = () => undefined;
    destroy = () => undefined;
  },
}));

describe('LifestyleSeriesSimulationComponent', () => {
  // Kept as JSON text, so a reopened page shares no objects with the one before and gets just what
  // survives being written out.
  let stored: string | null;

  const open = () => {
    const storage = {
      getContents: () => JSON.parse(stored ?? 'null'),
      setContents: (contents: object) => (stored = JSON.stringify(contents)),
    };
    // The reset lets a test call `open` twice, as a testing module already in use cannot be
    // configured again. The immutability checks are off because the page goes on editing the items
    // it has dispatched; frozen ones would throw.
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        provideStore(
          { app: AppReducer, lifeSimulation: LifeSimulationReducer },
          { runtimeChecks: { strictStateImmutability: false, strictActionImmutability: false } },
        ),
        provideEffects(LifeSimulationEffects),
        { provide: LocalStorageService, useValue: storage },
        { provide: PageStack, useValue: { pages: [{}], topPage: {} } },
        { provide: PageParams, useValue: { data: {} } },
      ],
    });
    const fixture = TestBed.createComponent(LifestyleSeriesSimulationComponent);
    fixture.detectChanges();
    const page: HTMLElement = fixture.nativeElement;
    // Matches a part of the label's text. `index` chooses among several matches, as with the two
    // switches for a breakdown.
    const labelled = (label: string, index = 0) =>
      [...page.querySelectorAll('label')]
        .filter(({ textContent }) => textContent.includes(label))
        [index].querySelector('input')!;
    return {
      type: (label: string, text: string) => {
        labelled(label).value = text;
        // Setting `value` from code fires no event, so it is sent by hand.
        labelled(label).dispatchEvent(new Event('input'));
        fixture.detectChanges();
      },
      valueOf: (label: string) => labelled(label).value,
      /** The breakdown of the fixed spending, or the other one. */
      toggle: (index: number) => {
        labelled('内訳別に', index).click();
        fixture.detectChanges();
      },
      button: () => page.querySelector<HTMLIonButtonElement>('ion-button.calculate')!,
      calculate: () => {
        page.querySelector<HTMLElement>('ion-button.calculate')!.click();
        fixture.detectChanges();
      },
      // Income, spending and balance, in the order of the page.
      totals: () =>
        [...page.querySelectorAll('.card > app-budget-total .amount')].map(
          ({ textContent }) => textContent,
        ),
      // The last result is that of the spending. Line breaks and indentation of the template are
      // removed, so that a row compares as one text.
      rows: () =>
        [...page.querySelectorAll('app-budget-result:last-of-type dl > div')].map(
          ({ textContent }) => textContent.replace(/\s+/g, ''),
        ),
    };
  };

  beforeEach(() => (stored = null));

  it('works out a month, and shows it again the next time', () => {
    const first = open();
    expect(first.button().disabled).toBe(true);
    // The leading zero is kept as typed and comes back on reopening, although the amount counts as
    // 100,000.
    first.type('仕送り金額', '0100000');
    first.type('毎月固定でかかる支出', '20000');
    first.toggle(1);
    first.type('1日のごはん代', '1000');
    // The spending is 20,000 and 30 times 1000. The balance stays 0, since it is set by a
    // calculation and not by an entry.
    expect(first.totals()).toEqual(['100,000', '50,000', '0']);
    first.calculate();
    expect(first.totals()).toEqual(['100,000', '50,000', '50,000']);
    // Rows of 0 are filtered out. The fixed spending was given as a single figure, so its 20,000
    // appear in the line for amounts without a breakdown.
    expect(first.rows().filter((row) => /[1-9]/.test(row))).toEqual([
      '食費30,000円／月',
      'その他の支出(内訳指定なし)20,000円／月',
      '合計50,000円／月',
    ]);

    const again = open();
    expect(again.valueOf('仕送り金額')).toBe('0100000');
    expect(again.valueOf('1日のごはん代')).toBe('1000');
    expect(again.totals()).toEqual(['100,000', '50,000', '50,000']);
    expect(again.button().disabled).toBe(false);
  });

  // A sign, a point and an eighth digit are each refused by the pattern for amounts. The item
  // keeps 1234567, but its error flag locks the button. An empty text is accepted and counts as 0.
  it.each(['-5', '1.5', '12345678'])('keeps the last amount while the field holds %s', (text) => {
    const page = open();
    page.type('仕送り金額', '1234567');
    page.type('毎月固定でかかる支出', '1');
    page.type('仕送り金額', text);
    expect(page.valueOf('仕送り金額')).toBe(text);
    expect(page.totals()[0]).toBe('1,234,567');
    expect(page.button().disabled).toBe(true);
    page.type('仕送り金額', '');
    expect(page.totals()[0]).toBe('0');
  });

  // With the breakdown open, the fixed spending is the sum of its still empty fields, so 0. The
  // single figure is kept meanwhile and counts again on closing: 30,000 and 5,000 make 35,000.
  it('gives each single figure back when its breakdown is closed', () => {
    const page = open();
    page.type('毎月固定でかかる支出', '30000');
    page.toggle(0);
    expect(page.totals()[1]).toBe('0');
    page.type('毎月変動でかかる支出', '5000');
    page.toggle(0);
    expect(page.valueOf('毎月固定でかかる支出')).toBe('30000');
    expect(page.totals()[1]).toBe('35,000');
  });

  // An error flag left on a hidden field would lock the button with nothing on screen to correct.
  // Both directions are tried: the single figure falls back to 20, and 電気代 to 7, their last
  // accepted amounts.
  it('forgets what was rejected when its field makes way for others', () => {
    const page = open();
    page.type('仕送り金額', '50');
    page.type('毎月固定でかかる支出', '20');
    page.type('毎月固定でかかる支出', '1.5');
    page.toggle(0);
    page.type('電気代', '7');
    expect(page.button().disabled).toBe(false);
    page.type('電気代', '1.5');
    page.toggle(0);
    expect(page.button().disabled).toBe(false);
    expect(page.valueOf('毎月固定でかかる支出')).toBe('20');
    page.toggle(0);
    expect(page.valueOf('電気代')).toBe('7');
  });

  it('opens with what is left of a damaged record', () => {
    // A bare 3 is not an item, and the other lists are absent. The intact 7 has to survive, and 5
    // typed into the restored field makes 12.
    stored = JSON.stringify({
      LIFE_SIMULATION_ITEMS: { incomeList: { otherIncome: { value: '7' }, shiokuriIncome: 3 } },
    });
    const page = open();
    expect(page.valueOf('その他の収入金額')).toBe('7');
    page.type('仕送り金額', '5');
    expect(page.totals()[0]).toBe('12');
  });
});
