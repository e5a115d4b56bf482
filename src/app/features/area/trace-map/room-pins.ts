/*
 * Draws the room counts of buildings as labelled pins for the current view of a map. The view is
 * read once per call, so the function has to run again when the view or the rooms change.
 */
import type { RoomAggregateMap } from '@app/core/model/rooms';
import type { GoogleMapBaseComponent } from '@app/shared/map/google-map-base.component';

/** Larger pins for longer numbers; the label stands at the origin. */
const pins = [
  { from: 1000, icon: 'icon_pin_home_1000.svg', origin: [27, 35] },
  { from: 100, icon: 'icon_pin_home_100.svg', origin: [24, 30] },
  { from: 0, icon: 'icon_pin_home.svg', origin: [17, 23] },
];

/** Takes the pins off the map and puts one for each building in view. */
export const drawRoomPins = (map: GoogleMapBaseComponent, rooms: RoomAggregateMap): void => {
  const { north, south, east, west } = map.view.getState();
  map.markers.clearSecondaryMarkers();
  // The index sets the stacking: the first building gets 1000, the next 999, so earlier ones lie
  // on top.
  rooms.mapicon_list.mapicon.forEach(({ id, lat, lon, count }, index) => {
    const isInView =
      Number(lat) > south && Number(lat) < north && Number(lon) > west && Number(lon) < east;
    if (!isInView) return;
    // Relies on the pins being sorted from large to small: 250 fails at 1000 and takes the pin
    // from 100. A count that is not a number matches none and gets the smallest pin.
    const { icon, origin } = pins.find(({ from }) => Number(count) >= from) ?? pins[2];
    map.markers.addSecondaryMarker({
      id,
      latitude: lat,
      longitude: lon,
      icon: {
        url: `assets/common/img/trace-google-map/${icon}`,
        labelOrigin: new google.maps.Point(origin[0], origin[1]),
      },
      label: {
        text: Number(count).toLocaleString('ja'),
        color: '#1565C0',
        fontSize: '10px',
        fontWeight: 'bold',
      },
      zIndex: 1000 - index,
      clickable: false,
    });
  });
};
