import './form/icons';
import { addIcons } from 'ionicons';
import {
  arrowDown,
  calendarOutline,
  callOutline,
  chatboxEllipsesOutline,
  locationOutline,
  mailOutline,
  ribbonOutline,
  timeOutline,
  warning,
} from 'ionicons/icons';

/** The icons of agents and calls, beside those of the forms. */
addIcons({
  'arrow-down': arrowDown,
  calendar: calendarOutline,
  location: locationOutline,
  mail: mailOutline,
  medal: ribbonOutline,
  question: chatboxEllipsesOutline,
  tel: callOutline,
  time: timeOutline,
  warning,
});
