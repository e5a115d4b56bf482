/** The look of the stand-in's own parts. It travels with the stand-in, which production never loads. */
export const css = `
.map-view {
  position: relative;
  width: 100%;
  height: 100%;
  overflow: clip;
  background: var(--map-ground);
  font: 12px/1.5 system-ui, 'Hiragino Sans', 'Noto Sans CJK JP', sans-serif;
  user-select: none;
  -webkit-user-select: none;
  -webkit-touch-callout: none;
}
.map-view > canvas {
  position: absolute;
  inset: 0;
  width: 100%;
  height: 100%;
}
.map-panes,
.map-panes > div {
  position: absolute;
  top: 0;
  left: 0;
  width: 0;
  height: 0;
}
/* Within a pane the app's z-indexes count, and they reach as high as numbers go. */
.map-panes > div {
  isolation: isolate;
}
.map-panes svg {
  position: absolute;
  width: 1px;
  height: 1px;
  overflow: visible;
}
.map-panes path {
  fill-rule: evenodd;
  stroke-linecap: round;
  stroke-linejoin: round;
}
.map-marker {
  position: absolute;
  transform: translate(-50%, -100%);
  cursor: pointer;
}
.map-marker[hidden] {
  display: none;
}
.map-marker img {
  display: block;
  max-width: none;
}
.map-marker span {
  position: absolute;
  top: 50%;
  left: 50%;
  transform: translate(-50%, -50%);
  color: black;
  font-size: 14px;
  white-space: nowrap;
}
.map-info {
  position: absolute;
  min-width: 80px;
  max-width: 260px;
  padding: 12px 40px 12px 14px;
  border-radius: 8px;
  background: white;
  box-shadow: 0 2px 7px 1px rgb(0 0 0 / 30%);
  color: #333;
  transform: translate(-50%, calc(-100% - 12px));
  width: max-content;
  user-select: text;
  -webkit-user-select: text;
}
.map-info::after {
  position: absolute;
  bottom: -6px;
  left: 50%;
  width: 12px;
  height: 12px;
  background: inherit;
  content: '';
  transform: translateX(-50%) rotate(45deg);
}
.map-info button {
  position: absolute;
  top: 0;
  right: 0;
  width: 44px;
  height: 44px;
  border: 0;
  background: none;
  color: #666;
  font-size: 20px;
  line-height: 1;
}
.map-controls {
  position: absolute;
  top: 10px;
  right: 10px;
}
.map-footer {
  position: absolute;
  right: 0;
  bottom: 0;
  display: flex;
  gap: 8px;
  align-items: center;
  padding: 0 6px;
  background: color-mix(in srgb, var(--map-ground) 75%, transparent);
  color: var(--map-text);
  font-size: 12px;
}
.map-footer a {
  color: inherit;
  text-decoration: none;
}
.map-scale {
  display: flex;
  gap: 4px;
  align-items: center;
}
.map-scale[hidden] {
  display: none;
}
.map-scale i {
  height: 5px;
  border: solid currentcolor;
  border-width: 0 1px 1px;
}
`;
