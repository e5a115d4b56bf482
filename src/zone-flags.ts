// Read by zone.js, which comes next. It would wrap the handler properties ("onclick") of every kind of
// element, and a phone would wait for that at each start. The app listens with addEventListener: what
// a handler property brings changes no screen by itself.
Object.assign(globalThis, { __Zone_disable_on_property: true });
