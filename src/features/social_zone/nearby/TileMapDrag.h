#pragma once
#include "features/social_zone/nearby/TileMapAlgorithms.h"
#include "features/social_zone/pictures/UrlImage.h"

// A map of the earth made of square pictures from a map server. One finger drags it; two stretch it, until the next
// level has the right size. Only the tiles in view are there, and those beside them that were.
class TileMapDrag : public Component {
 public:
  Callback<void()> onMoved;   // what stands on the map has to follow
  Callback<void()> onRested;  // it shows another part of the earth

  void Show(const LatLon& center, int zoom);
  void Refresh();  // places everything anew
  int Zoom() const { return zoom; }
  Vec2 PlaceOf(const LatLon& place) const;  // from the middle of the view

  struct Range {
    LatLon northWest, southEast;
  };
  Range InView(Vec2 size) const;  // of so many units around the middle

  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;
  void OnFrame() override;

 private:
  using Place = std::pair<int, int>;
  void Pinch();
  void Stretch(float step, Vec2 around);
  void Rescale(float value, Vec2 around);
  void StayOnEarth();
  void Cover();
  UrlRawImage& TileAt(const Place& place);
  double TileSize() const;

  Cell<UrlRawImage> tile{this, "tile"};
  std::map<Place, Handle<UrlRawImage>> tiles;
  std::vector<Handle<UrlRawImage>> spare;
  TilePosition middle;
  int zoom = 0;
  float scale = 1;              // from half to twice the size of the pictures
  std::optional<float> spread;  // of two fingers, in the last frame
  Vec2 shownSize;
};
