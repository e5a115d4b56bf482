/** How far the sheet reaches up over the map, in px. Low screens scroll what has no room. */
export const setupBottomSheet = (isForTwo: boolean, width = innerWidth, height = innerHeight) => {
  const isWide = width >= 768;
  const isLow = height <= 650;
  // The match degrees of two take a line more. Where the map would lose its pin to them, it scrolls.
  const scrolls = height <= (isForTwo ? 820 : 650);
  const highest = isForTwo && !scrolls ? 370 : 330;
  return {
    min: isWide ? 101 : 82,
    max: isLow ? 225 : isWide ? 422 : highest,
    oneRoute: 180,
    isLow,
    scrolls,
  };
};
