/*
 * Keeps the middle of the view as a tile position and lays pictures around it. Dragging, pinching
 * and a changed size all alter `middle` or `scale` and then go through Refresh, which clamps the
 * middle, covers the view and tells the listener, in that order. Pictures wander between `tiles`
 * and `spare` instead of being made anew. A switch of level goes through Show, which also reports
 * that the map rests.
 */
#include "features/social_zone/nearby/TileMapDrag.h"

#include "base/The.h"
#include "engine/input/Input.h"
#include "engine/layout/Canvas.h"
#include "features/social_zone/SocialZoneManager.h"

static Class<TileMapDrag> tileMapDragEntry{"TileMapDrag"};

namespace {
constexpr double pictureSize = 256;
constexpr int firstZoom = 6, lastZoom = 18;
}

double TileMapDrag::TileSize() const { return pictureSize * scale; }

void TileMapDrag::Show(const LatLon& center, int newZoom) {
  if (std::exchange(zoom, newZoom) != newZoom) {
    // The keys hold only x and y, so pictures of the old level would pass for tiles of the new
    // one.
    for (auto& [place, picture] : tiles) spare.push_back(picture);
    tiles.clear();
  }
  scale = 1;
  middle = TileMapAlgorithms::LatLngToTileXY(center, zoom);
  Refresh();
  onRested();
}

void TileMapDrag::Refresh() {
  shownSize = node.rect->Size();
  StayOnEarth();
  Cover();
  onMoved();
}

// Its edges never come into view.
void TileMapDrag::StayOnEarth() {
  const double all = std::ldexp(1, zoom);
  const auto within = [&](double value, float length) {
    // On level 6, 64 tiles wide, a view of 1024 units at scale 1 spans 4 tiles, so the middle
    // stays from 2 to 62. A view larger than the map makes both bounds equal and centres it.
    const double half = std::min(length / TileSize(), all) / 2;
    return std::clamp(value, half, all - half);
  };
  middle = {within(middle.x, shownSize.x), within(middle.y, shownSize.y)};
}

UrlRawImage& TileMapDrag::TileAt(const Place& place) {
  // A new place starts with an empty handle, which is filled from `spare` first and by a copy of
  // the template only when that is empty.
  Handle<UrlRawImage>& picture = tiles[place];
  if (!picture && !spare.empty()) {
    picture = spare.back();
    spare.pop_back();
  }
  if (!picture) picture = tile.Copy();
  picture->node.SetActive(true);
  return *picture;
}

void TileMapDrag::Cover() {
  const int last = (1 << zoom) - 1;
  const auto tileOf = [&](double value) { return std::clamp(static_cast<int>(std::floor(value)), 0, last); };
  const double across = shownSize.x / TileSize() / 2, up = shownSize.y / TileSize() / 2;
  // With the middle at 10.5 and 1024 units at scale 1, this covers the tiles 8 to 12. Those at 7
  // and 13 stay if they exist, so that small movements to and fro don't swap pictures.
  const int left = tileOf(middle.x - across), right = tileOf(middle.x + across);
  const int top = tileOf(middle.y - up), bottom = tileOf(middle.y + up);
  std::erase_if(tiles, [&](const auto& each) {
    const auto& [x, y] = each.first;
    const bool isFar = x < left - 1 || x > right + 1 || y < top - 1 || y > bottom + 1;
    if (isFar) spare.push_back(each.second);
    return isFar;
  });
  for (int x = left; x <= right; ++x)
    for (int y = top; y <= bottom; ++y) TileAt({x, y});

  const auto side = static_cast<float>(TileSize());
  const std::string& address = SocialZoneManager::Instance().MapHttpPath;
  for (auto& [place, picture] : tiles) {
    const auto& [x, y] = place;
    picture->node.rect->SetSize({side, side});
    // The half leads to the centre of the tile. Tiles count southwards while the layout counts
    // upwards, hence the turned sign of y.
    picture->node.rect->SetAnchored(
        {static_cast<float>((x + 0.5 - middle.x) * TileSize()), static_cast<float>((middle.y - y - 0.5) * TileSize())});
    // Without an address the tiles are only placed; a later Refresh gives them their pictures.
    if (!address.empty()) picture->SetImageUrl(text::Format(address, 1, x, y, zoom));
  }
  // Hidden last, so that a picture put aside and reused in the same pass isn't switched off and
  // on.
  for (auto& picture : spare) picture->node.SetActive(false);
}

Vec2 TileMapDrag::PlaceOf(const LatLon& place) const {
  const TilePosition there = TileMapAlgorithms::LatLngToTileXY(place, zoom);
  return {static_cast<float>((there.x - middle.x) * TileSize()), static_cast<float>((middle.y - there.y) * TileSize())};
}

TileMapDrag::Range TileMapDrag::InView(Vec2 size) const {
  const double across = size.x / TileSize() / 2, up = size.y / TileSize() / 2;
  // The smaller y is the northern one.
  return {TileMapAlgorithms::TileXYToLatLon({middle.x - across, middle.y - up}, zoom),
          TileMapAlgorithms::TileXYToLatLon({middle.x + across, middle.y + up}, zoom)};
}

void TileMapDrag::OnDrag(PointerEvent& event) {
  const auto to = ScreenToLocal(*node.rect, event.position, event.pressCamera);
  const auto from = ScreenToLocal(*node.rect, event.position - event.delta, event.pressCamera);
  if (!to || !from || The<Input>().Touches().size() >= 2) return;
  // The map follows the finger, so the middle goes the other way: 128 units to the right at scale
  // 1 take it half a tile west.
  middle.x -= (to->x - from->x) / TileSize();
  middle.y += (to->y - from->y) / TileSize();
  Refresh();
}
void TileMapDrag::OnEndDrag(PointerEvent&) { onRested(); }

void TileMapDrag::OnFrame() {
  // Level 0 means that Show hasn't been called yet.
  if (zoom == 0) return;
  if (node.rect->Size() != shownSize) Refresh();
  Pinch();
}

void TileMapDrag::Pinch() {
  constexpr float fullStep = 800;
  const auto& fingers = The<Input>().Touches();
  // Emptied first, so that each early return ends the gesture, and the next frame with two fingers
  // only measures their distance.
  const auto last = std::exchange(spread, std::nullopt);
  if (fingers.size() != 2) return;
  const Vec2 between = (fingers[0].position + fingers[1].position) / 2;
  const auto hits = HitAll(between);
  if (hits.empty() || !hits[0].node || !hits[0].node->IsBelow(node)) return;  // another page is in front
  Camera* camera = CanvasOf(node)->PointerCamera();
  const auto one = ScreenToLocal(*node.rect, fingers[0].position, camera);
  const auto other = ScreenToLocal(*node.rect, fingers[1].position, camera);
  if (!one || !other) return;
  spread = Distance(*one, *other);
  // A finger that has just come down has no earlier distance to compare with. Spreading by 80
  // units adds 0.1 to the scale.
  if (last && fingers[1].phase != TouchPoint::Phase::Began) Stretch((*spread - *last) / fullStep, (*one + *other) / 2);
}

// Beyond the first and the last level there is nothing to see.
void TileMapDrag::Stretch(float step, Vec2 around) {
  constexpr float largest = 2, smallest = 0.5f;
  if (step == 0) return;
  const float wanted = scale + step;
  // At the ends the scale stops at 1: on level 18, 0.95 and a step of 0.1 give 1, not 1.05.
  const bool isLast = step > 0 ? zoom >= lastZoom && wanted >= 1 : zoom <= firstZoom && wanted <= 1;
  if (isLast) return Rescale(1, around);
  if (wanted < largest && wanted > smallest) return Rescale(wanted, around);
  // Twice the size on one level equals the plain size on the next, and half the size that on the
  // one before, so the change of level hardly shows when Show sets the scale back to 1.
  Show(TileMapAlgorithms::TileXYToLatLon(middle, zoom), zoom + (step > 0 ? 1 : -1));
}

// What lies between the fingers stays there.
void TileMapDrag::Rescale(float value, Vec2 around) {
  const double before = TileSize();
  scale = value;
  // The tile position under `around` has to be the same before and after. For x = 256 and a scale
  // from 1 to 1.25 the middle moves by 256 * (1/256 - 1/320) = 0.2 tiles.
  middle.x += around.x * (1 / before - 1 / TileSize());
  middle.y -= around.y * (1 / before - 1 / TileSize());
  Refresh();
}
