#pragma once
#include <variant>

#include "base/Handle.h"
#include "battle/BattleDisplay.h"

class ModelRenderKit;
class Node;

// What units and skills ask a camera to keep in its picture.
struct _CamItemBase {
  int64_t uid = 0;  // of the unit, if it is one
};

struct ModelItem : _CamItemBase {
  Handle<ModelRenderKit> kit;
  FightCampEnum camp = FightCampEnum::Left;
  Handle<Node> sourceObj;
};

struct BlockItem : _CamItemBase {
  int col = 0, row = 0;
  FightCampEnum camp = FightCampEnum::Left;
  float width = 0, height = 0;
};

struct PositionItem : _CamItemBase {
  Vec3 worldPosition;
  float width = 0, height = 0;
};

using CameraItem = std::variant<ModelItem, BlockItem, PositionItem>;
