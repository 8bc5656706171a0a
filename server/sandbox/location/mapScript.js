/**
 * A small map of the sample town for places without a map service. It offers the operations of the service's own script
 * that the application uses: a map that can be moved and zoomed, markers, lines and circles.
 */
window.HWMapJsSDK = (() => {
  const COLOURS = {
    ground: '#EEF2F4',
    road: '#FFFFFF',
    edge: '#D6DEE4',
    water: '#CBE2F3',
    green: '#D8ECDA',
    word: '#5F6D7A',
  };
  // Half the width of the Web Mercator world in metres, π × 6378137. Projected coordinates run
  // from -EARTH to EARTH, and the whole equator measures 2 * EARTH.
  const EARTH = 20037508.342789244;
  /** Places on the flat map, from 0 to 1; the service's own coordinates count in metres from the middle. */
  const flat = ({ lat, lng }) => ({
    x: (lng + 180) / 360,
    y: 0.5 - Math.log(Math.tan(Math.PI / 4 + (lat * Math.PI) / 360)) / (2 * Math.PI),
  });
  // Undoes `flat`: x 0.5 and y 0.5 give longitude 0 and latitude 0. A change to one formula needs
  // the matching change in the other.
  const round = ({ x, y }) => ({
    lng: x * 360 - 180,
    lat: (Math.atan(Math.exp((0.5 - y) * 2 * Math.PI)) * 360) / Math.PI - 90,
  });
  const HWMapUtils = {
    // Takes the [east, north] metres that a click hands out. North is subtracted because y grows
    // downwards on the flat map; [0, 0] becomes the middle, 0.5 and 0.5.
    epsgToLatLng: ([east, north]) => round({ x: east / EARTH / 2 + 0.5, y: 0.5 - north / EARTH / 2 }),
  };
  // The square root softens the setting: a --font-scale of 1.44 enlarges the names by 1.2. A
  // missing or unreadable value counts as 1.
  const textScale = () =>
    Math.sqrt(Number(getComputedStyle(document.documentElement).getPropertyValue('--font-scale')) || 1);
  const make = (tag, style, more) => {
    const element = Object.assign(document.createElement(tag), more);
    element.style.cssText = style;
    return element;
  };

  class HWMap {
    constructor(element, { center, zoom = 14, minZoom = 4, maxZoom = 19 }) {
      this.element = element;
      this.limits = [minZoom, maxZoom];
      this.middle = flat(center);
      this.zoom = zoom;
      // Overlays enter and leave through their own `setMap`. A Set keeps insertion order, so a
      // later line or circle is painted over an earlier one.
      this.overlays = new Set();
      this.listeners = [];
      this.canvas = make('canvas', 'position:absolute;inset:0;width:100%;height:100%');
      this.layer = make('div', 'position:absolute;inset:0;overflow:hidden;isolation:isolate');
      // Appended, so the element's own inline style survives. Without touch-action:none the
      // browser would take a finger's drag for scrolling and cancel the pointer.
      element.style.cssText += ';position:relative;overflow:hidden;touch-action:none;user-select:none';
      element.replaceChildren(this.canvas, this.layer, this.zoomButtons());
      // An observer also reports when it starts watching an element that has a size, which brings
      // about the first paint.
      new ResizeObserver(() => this.draw()).observe(element);
      this.followPointers();
    }

    zoomButtons() {
      const box = make('div', 'position:absolute;right:12px;bottom:12px;display:grid;gap:8px');
      for (const [word, sign, step] of [
        ['放大', '+', 1],
        ['缩小', '−', -1],
      ]) {
        const style =
          'width:44px;height:44px;border-radius:12px;background:#fff;color:#14212E;font-size:22px;box-shadow:0 1px 4px #14212e40';
        const button = make('button', style, { type: 'button', textContent: sign, ariaLabel: word });
        button.onclick = () => this.setZoom(this.zoom + step);
        box.append(button);
      }
      return box;
    }

    /** One finger moves the map, two zoom it, a tap is a click. */
    followPointers() {
      const { element } = this;
      const down = new Map();
      // Pixels covered by all fingers together since the first one went down; more than 6 makes
      // the gesture a drag and no longer a tap.
      let travelled = 0;
      const at = ({ clientX, clientY }) => {
        const { left, top } = element.getBoundingClientRect();
        return { x: clientX - left, y: clientY - top };
      };
      // Distance and midpoint of the first two fingers, or undefined while fewer than two are
      // down. A third finger is tracked but doesn't count here.
      const spread = () => {
        const [a, b] = [...down.values()];
        return b && { size: Math.hypot(a.x - b.x, a.y - b.y), x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 };
      };
      element.addEventListener('pointerdown', (event) => {
        // Zoom buttons and clickable markers keep their own click; capturing the pointer would
        // draw its events to the map.
        if (event.target.closest('button')) return;
        if (!down.size) travelled = 0;
        down.set(event.pointerId, at(event));
        // With capture, the release arrives even outside the element, so no lifted finger stays
        // behind in `down`.
        element.setPointerCapture(event.pointerId);
      });
      element.addEventListener('pointermove', (event) => {
        const before = down.get(event.pointerId);
        if (!before) return;
        // Measured before `down` gets the new position; afterwards both spreads would be equal and
        // a pinch would do nothing.
        const wasSpread = spread();
        const now = at(event);
        down.set(event.pointerId, now);
        travelled += Math.hypot(now.x - before.x, now.y - before.y);
        const isSpread = spread();
        if (isSpread) {
          // The map first follows the midpoint, then zooms around it. Fingers that go from 100 to
          // 200 pixels apart add log2(2) = 1 zoom level.
          this.moveBy(wasSpread.x - isSpread.x, wasSpread.y - isSpread.y);
          this.zoomAt(this.zoom + Math.log2(isSpread.size / wasSpread.size), isSpread);
        } else if (travelled > 6) this.moveBy(before.x - now.x, before.y - now.y);
      });
      const up = (event) => {
        // The delete comes first so that the finger is forgotten whatever follows. It returns
        // false for a press that began on a button. A click needs the last finger lifted, little
        // travel and no cancellation.
        if (!down.delete(event.pointerId) || down.size || travelled > 6 || event.type !== 'pointerup') return;
        const { x, y } = this.fromScreen(at(event));
        // From the 0 to 1 range to metres, the form that `epsgToLatLng` reads: x 0.5 gives 0 and x
        // 1 gives EARTH.
        const coordinate = [(x - 0.5) * 2 * EARTH, (0.5 - y) * 2 * EARTH];
        for (const [type, listener] of this.listeners) if (type === 'click') listener({ coordinate });
      };
      element.addEventListener('pointerup', up);
      element.addEventListener('pointercancel', up);
      element.addEventListener(
        'wheel',
        (event) => {
          event.preventDefault();
          // Scrolling down by 300 zooms out one level, scrolling up zooms in. Fractions of a level
          // are kept.
          this.zoomAt(this.zoom - event.deltaY / 300, at(event));
        },
        { passive: false },
      );
    }

    /**
     * Width of the whole world in CSS pixels: 256 at zoom 0, doubled by each level, so 4,194,304
     * at zoom 14.
     */
    get worldSize() {
      return 256 * 2 ** this.zoom;
    }
    toScreen({ x, y }) {
      const { clientWidth, clientHeight } = this.element;
      return {
        x: (x - this.middle.x) * this.worldSize + clientWidth / 2,
        y: (y - this.middle.y) * this.worldSize + clientHeight / 2,
      };
    }
    fromScreen({ x, y }) {
      const { clientWidth, clientHeight } = this.element;
      return {
        x: this.middle.x + (x - clientWidth / 2) / this.worldSize,
        y: this.middle.y + (y - clientHeight / 2) / this.worldSize,
      };
    }
    /**
     * Takes pixels. A positive x moves the middle east and the picture left, which is why a drag
     * passes the old position minus the new one.
     */
    moveBy(x, y) {
      this.middle = { x: this.middle.x + x / this.worldSize, y: this.middle.y + y / this.worldSize };
      this.draw();
    }
    /** Zooms so that what lies under the finger stays there. */
    zoomAt(zoom, finger) {
      const before = this.fromScreen(finger);
      this.setZoom(zoom);
      const after = this.fromScreen(finger);
      // Shifts the middle by what slipped away under the finger. The frame that `setZoom` asked
      // for runs later and already sees this middle. At a zoom limit both points agree and nothing
      // moves.
      this.middle = { x: this.middle.x + before.x - after.x, y: this.middle.y + before.y - after.y };
    }

    on(type, listener) {
      this.listeners.push([type, listener]);
    }
    getCenter() {
      return round(this.middle);
    }
    setCenter(center) {
      this.middle = flat(center);
      this.draw();
    }
    getZoom() {
      return this.zoom;
    }
    setZoom(zoom) {
      const [least, most] = this.limits;
      this.zoom = Math.min(most, Math.max(least, zoom));
      // Told on every call, even when the limits left the zoom as it was.
      this.onZoom?.();
      this.draw();
    }

    onZoomChanged(listener) {
      // Holds a single listener, so a second call replaces the first, unlike `on`, which collects
      // them.
      this.onZoom = listener;
    }

    draw() {
      // While a frame is pending, further calls join it, so many changes cost one paint. The mark
      // is cleared before painting so that a later request gets a frame of its own.
      this.frame ??= requestAnimationFrame(() => {
        this.frame = undefined;
        this.paint();
      });
    }

    paint() {
      const { canvas, element } = this;
      const { clientWidth: width, clientHeight: height } = element;
      const sharp = devicePixelRatio || 1;
      if (canvas.width !== width * sharp || canvas.height !== height * sharp)
        Object.assign(canvas, { width: width * sharp, height: height * sharp });
      const pen = canvas.getContext('2d');
      // Lets everything below count in CSS pixels: at a ratio of 2, a 400 pixel wide element has
      // 800 canvas pixels. It replaces the previous transform, so paints don't add up.
      pen.setTransform(sharp, 0, 0, sharp, 0, 0);
      pen.fillStyle = COLOURS.ground;
      pen.fillRect(0, 0, width, height);
      pen.lineCap = pen.lineJoin = 'round';
      this.paintTown(pen, width, height);
      // Lines and circles have `paint` and go onto the canvas; markers have `place` and move their
      // own element in the layer above it.
      for (const overlay of this.overlays) overlay.paint?.(pen, this);
      for (const overlay of this.overlays) overlay.place?.(this);
    }

    /** Starts a path through these pairs of latitude and longitude. */
    trace(pen, line) {
      pen.beginPath();
      for (const [lat, lng] of line) {
        const { x, y } = this.toScreen(flat({ lat, lng }));
        pen.lineTo(x, y);
      }
    }

    paintTown(pen, width, height) {
      // Read at each paint and not part of the returned object, so `town` has to be set on
      // HWMapJsSDK before the first frame.
      const { streets, water, green, places } = HWMapJsSDK.town;
      for (const [areas, colour] of [
        [green, COLOURS.green],
        [water, COLOURS.water],
      ])
        for (const area of areas) {
          this.trace(pen, area);
          pen.fillStyle = colour;
          pen.fill();
        }
      // One pixel up to zoom 12.6, then doubling with each level: about 2.6 pixels at zoom 14.
      const wide = Math.max(1, 2 ** (this.zoom - 12.6));
      // All edges are drawn before any road surface, so crossings run into each other without a
      // border across them.
      for (const [colour, border] of [
        [COLOURS.edge, 2],
        [COLOURS.road, 0],
      ])
        for (const street of streets) {
          this.trace(pen, street.line);
          pen.strokeStyle = colour;
          pen.lineWidth = wide * (street.wide ? 1.8 : 1) + border;
          pen.stroke();
        }
      if (this.zoom < 13) return;
      const size = 11 * textScale();
      pen.font = `${size}px system-ui`;
      pen.textAlign = 'center';
      pen.textBaseline = 'middle';
      const taken = [];
      /** Writes a name unless another one stands there. */
      const write = (text, x, y, upright) => {
        // Half the name's length with some padding; w and h are half sizes around the centre,
        // swapped for an upright name.
        const long = (pen.measureText(text).width + size) / 2;
        const [w, h] = upright ? [size, long] : [long, size];
        if (x < w || y < h || x > width - w || y > height - h) return;
        // Two boxes overlap when their centres are closer than the half sizes together on both
        // axes. Whoever comes first keeps the spot, so streets win over places.
        if (taken.some((other) => Math.abs(other.x - x) < other.w + w && Math.abs(other.y - y) < other.h + h)) return;
        taken.push({ x, y, w, h });
        pen.lineWidth = 3;
        pen.strokeStyle = COLOURS.road;
        pen.fillStyle = COLOURS.word;
        const letters = upright ? [...text] : [text];
        letters.forEach((letter, index) => {
          // Stacks the letters around y: three letters of size 11 sit at -12.1, 0 and 12.1 pixels.
          const down = y + (index - (letters.length - 1) / 2) * size * 1.1;
          pen.strokeText(letter, x, down);
          pen.fillText(letter, x, down);
        });
      };
      for (const { name, line } of streets) {
        const [from, to] = line.map(([lat, lng]) => this.toScreen(flat({ lat, lng })));
        const upright = Math.abs(from.x - to.x) < 1;
        // Names stand at a fixed share of the view, not of the street, so they stay visible while
        // the map moves along it.
        if (upright) write(name, from.x, height * 0.3, true);
        else write(name, width * 0.22, from.y, false);
      }
      if (this.zoom < 14.2) return;
      for (const { name, at } of places) {
        const { x, y } = this.toScreen(flat({ lat: at[0], lng: at[1] }));
        pen.beginPath();
        // An angle of 7 is more than 2π, which closes the circle.
        pen.arc(x, y, 2.5, 0, 7);
        pen.fillStyle = COLOURS.word;
        pen.fill();
        write(name, x, y + size + 2, false);
      }
    }
  }

  /** Something that lies on the map until it is taken off with `setMap(null)`. */
  class Overlay {
    constructor({ map, ...options }) {
      Object.assign(this, options);
      this.setMap(map);
    }
    setMap(map) {
      // Leaves the old map before joining the new one. `remove` exists on markers, whose element
      // has to go; painted overlays vanish with the redraw, which after `setMap(null)` the last
      // map still needs.
      this.map?.overlays.delete(this);
      this.remove?.();
      const last = this.map;
      this.map = map;
      map?.overlays.add(this);
      (map ?? last)?.draw();
    }
  }

  class HWPolyline extends Overlay {
    paint(pen, map) {
      map.trace(
        pen,
        this.path.map(({ lat, lng }) => [lat, lng]),
      );
      pen.strokeStyle = this.strokeColor;
      pen.lineWidth = this.strokeWeight;
      pen.stroke();
    }
  }

  class HWCircle extends Overlay {
    paint(pen, map) {
      const { x, y } = map.toScreen(flat(this.center));
      // Length of the circle of latitude, since Mercator stretches away from the equator. At 31.3°
      // it is about 34,242 km, so a radius of 140 m at zoom 16 becomes about 69 pixels.
      const metresWide = 2 * EARTH * Math.cos((this.center.lat * Math.PI) / 180);
      pen.beginPath();
      pen.arc(x, y, (this.radius / metresWide) * map.worldSize, 0, 7);
      pen.globalAlpha = this.fillOpacity ?? 0.2;
      pen.fillStyle = this.fillColor;
      pen.fill();
      // Back to opaque, or the outline and everything painted later would be see-through as well.
      pen.globalAlpha = 1;
      pen.strokeStyle = this.strokeColor;
      pen.lineWidth = this.strokeWeight ?? 1;
      pen.stroke();
    }
  }

  class HWMarker extends Overlay {
    addListener(type, listener) {
      if (type !== 'click') return;
      this.onClick = listener;
      // The element is thrown away because a marker with a click is a button and one without is a
      // div; the next paint builds the right one.
      this.remove();
      this.map?.draw();
    }
    setPosition(position) {
      this.position = position;
      this.map?.draw();
    }
    remove() {
      this.element?.remove();
      this.element = undefined;
    }
    build() {
      const { icon, label, onClick } = this;
      const element = make(
        onClick ? 'button' : 'div',
        'position:absolute;left:0;top:0;display:grid;justify-items:center',
      );
      if (onClick) Object.assign(element, { type: 'button', onclick: onClick, ariaLabel: label?.text ?? '标记' });
      const picture = make('img', 'display:block;max-width:none', { src: icon?.url ?? '', alt: '', draggable: false });
      element.append(picture);
      if (label?.text) {
        // Placed absolutely so that the label adds nothing to the element's size, on which the
        // anchor in `place` depends.
        const style = `position:absolute;top:100%;white-space:nowrap;padding:0 4px;border-radius:6px;background:#ffffffd9;color:${label.color};font-size:${label.fontSize}`;
        element.append(make('span', style, { textContent: label.text }));
      }
      return element;
    }
    place(map) {
      // Built at the first paint after joining a map or after `remove`; later paints only move it.
      if (!this.element) {
        this.element = this.build();
        map.layer.append(this.element);
      }
      const { x, y } = map.toScreen(flat(this.position));
      const [across = 0.5, down = 1] = this.icon?.anchor ?? [];
      this.element.style.zIndex = this.zIndex ?? 0;
      // The first translate goes to the point, the second back by a share of the element's own
      // size. The default anchor of 0.5 and 1 puts the picture's bottom centre on the point.
      this.element.style.transform = `translate(${x}px,${y}px) translate(${-across * 100}%,${-down * 100}%)`;
    }
  }

  return { HWMap, HWMarker, HWPolyline, HWCircle, HWMapUtils };
})();
