/*
 * Checks which record the map part sends when the user confirms after moving, going back or
 * waiting in vain for an address. The map is real, while address lookups are held open until a
 * test answers them, so replies can arrive late or in the wrong order.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import type { PlaceRecord } from '@app/core/model/search-plan';
import { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';
import { DarkModeService } from '@app/shared/ui/dark-mode.service';
import { PlaceService } from '../place.service';
import { PartGoalLocationSettingComponent } from './part-goal-location-setting.component';

const searched: PlaceRecord = {
  NAME: '桜川駅',
  ADDRESS: '東京都桜川区',
  KEN: '13',
  KEN_NM: '東京都',
  LAT: '35.69',
  LON: '139.7',
};

describe('PartGoalLocationSettingComponent', () => {
  /** The questions for an address, by latitude. */
  const answers = new Map<string, (address?: string) => void>();
  const open = async () => {
    TestBed.configureTestingModule({
      providers: [{ provide: DarkModeService, useValue: { getDarkModeFlag: () => of(false) } }],
    });
    // Writes the address into the record it was given and resolves to true only if there is one,
    // as the component expects.
    vi.spyOn(TestBed.inject(PlaceService), 'setAddressFromLatLon').mockImplementation(
      (place) =>
        new Promise((resolve) =>
          answers.set(place.LAT, (address) => {
            if (address) place.ADDRESS = address;
            resolve(!!address);
          }),
        ),
    );
    const fixture = TestBed.createComponent(PartGoalLocationSettingComponent);
    fixture.componentRef.setInput('initialPlace', searched);
    fixture.componentRef.setInput('initialZoom', 16);
    fixture.detectChanges();
    const sent: PlaceRecord[] = [];
    fixture.componentInstance.goTrafficMenuEmitter.subscribe((place) => sent.push(place));
    const map = fixture.debugElement.query(({ name }) => name === 'app-google-map-base')
      .componentInstance as GoogleMapBaseComponent;
    // The component ignores moves until there is a map.
    await new Promise<void>((ready) => map.executeWithBounds(ready));
    const button = (text: string) =>
      [...fixture.nativeElement.querySelectorAll('ion-button')].find((each) =>
        each.textContent.includes(text),
      );
    return {
      sent,
      moveTo: (lat: number, lng: number) => {
        map.view.move({ lat, lng }, 16);
        // Emitted by hand, so the test need not wait for the map to report its rest.
        map.mapChanged.emit({} as never);
      },
      confirm: () => button('設定する').click(),
      goBack: () => button('最初の位置').click(),
    };
  };
  afterEach(() => vi.useRealTimers());

  // The second tap falls into the wait of the first and must send nothing. The reply for 34.69
  // comes last and must not replace the newer place; prefecture 14 is worked out from the newer
  // address.
  it('sends the address of the last position, and waits for it', async () => {
    const { sent, moveTo, confirm } = await open();
    moveTo(34.69, 135.5);
    moveTo(35.44, 139.6);
    answers.get('35.44')!('日本、神奈川県横浜市');
    confirm();
    confirm();
    answers.get('34.69')!('日本、大阪府大阪市');
    await vi.waitFor(() => expect(sent).toHaveLength(1));
    expect(sent).toEqual([
      {
        NAME: '桜川駅',
        ADDRESS: '日本、神奈川県横浜市',
        KEN: '14',
        KEN_NM: '神奈川県',
        LAT: '35.44',
        LON: '139.6',
      },
    ]);
  });

  it('sends the place as it was found, untouched or taken back', async () => {
    const { sent, moveTo, confirm, goBack } = await open();
    confirm();
    await vi.waitFor(() => expect(sent).toEqual([searched]));
    // Equal but not the same object, so the receiver can't change the searched record.
    expect(sent[0]).not.toBe(searched);
    moveTo(34.69, 135.5);
    goBack();
    // Arrives after the way back, when its move is no longer the current place, and so must be
    // dropped.
    answers.get('34.69')!('日本、大阪府大阪市');
    confirm();
    await vi.waitFor(() => expect(sent).toEqual([searched, searched]));
  });

  it('waits two seconds for an address at most', async () => {
    const { sent, moveTo, confirm } = await open();
    // Only now, since opening the map needs real time.
    vi.useFakeTimers();
    moveTo(34.69, 135.5);
    confirm();
    // The limit is 2000 ms: nothing is sent at 1900, and at 2100 the new position goes out with
    // the old address.
    await vi.advanceTimersByTimeAsync(1900);
    expect(sent).toEqual([]);
    await vi.advanceTimersByTimeAsync(200);
    expect(sent).toEqual([{ ...searched, LAT: '34.69', LON: '135.5' }]);
  });
});
