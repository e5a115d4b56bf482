/** How far the sheet reaches up over the map, in px. Low screens scroll what has no room. */
export const setupBottomSheet = (width = innerWidth, height = innerHeight) => {
  const isWide = width >= 768;
  const isLow = height <= 650;
  return {
    min: isWide ? 101 : 82,
    max: isLow ? 225 : isWide ? 422 : 330,
    oneRoute: 180,
    isLow,
  };
};
