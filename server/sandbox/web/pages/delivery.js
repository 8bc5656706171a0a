/** The code and the position come back as texts; the position is JSON. */
addEventListener('message', ({ source, data }) => {
  if (source !== parent || typeof data !== 'string') return;
  const { code, place } = document.forms.delivery.elements;
  if (!data.startsWith('{')) {
    code.value = data;
    return;
  }
  const { latitude, longitude, message } = JSON.parse(data);
  if (latitude === undefined) say(message || '没有定位到');
  else place.value = `${latitude.toFixed(4)}, ${longitude.toFixed(4)}`;
});
