import '@app/shared/ui/icons';
import { addIcons } from 'ionicons';
import { bookOutline, flashOutline } from 'ionicons/icons';

const chair =
  "data:image/svg+xml;utf8,<svg xmlns='http://www.w3.org/2000/svg' class='ionicon' viewBox='0 0 512 512'>" +
  "<path fill='none' stroke='currentColor' stroke-width='32' stroke-linecap='round' stroke-linejoin='round' d='M144 256V96a32 32 0 0 1 32-32h160a32 32 0 0 1 32 32v160M112 256h288v64H112zM144 320v128M368 320v128'/></svg>";

/** The icons of the articles, beside those that all screens share. */
addIcons({ book: bookOutline, chair, flash: flashOutline });
