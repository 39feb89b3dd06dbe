#pragma once
#include "base/Callback.h"

enum class WorldMapOpenStyle {
  Normal,  // who chooses a map sets off
  Guide    // the choice is only told
};

struct WorldMapOpenArgs {
  int sceneId = 0;
  WorldMapOpenStyle openStyle = WorldMapOpenStyle::Normal;
};

struct WorldMapPageParam {
  WorldMapOpenStyle style = WorldMapOpenStyle::Normal;
  Callback<void(const WorldMapOpenArgs&)> callBack{};
};
