#pragma once
#include "ui/pages/QXPage.h"

// The whole map of the sea treasure.
class STBigMapPage : public QXPage {
 public:
  Setting<float> mapSizeX{this, "mapSizeX", 122.3f};                                      // of the scene, both ways
  Setting<float> bigmapScaleX{this, "bigmapScaleX", 5}, bigmapScaleY{this, "bigmapScaleY", 5};  // added to each place

  void DoOpen() override { NOT_BUILT("the ships on the map of the sea treasure"); }
};
