#pragma once
#include "engine/nodes/Component.h"
#include "render/scene_art/props/ArtLineObject.h"

// Finds the line in the effect of a route.
class UFRouteSceneObj : public Component {
 public:
  void Init() {
    if (!std::exchange(Inited, true)) _lineObj = node.GetBelow<ArtLineObject>(true);
  }
  void UnInit() {
    Inited = false;
    _lineObj = nullptr;
  }
  ArtLineObject* LineObj() const { return _lineObj; }

 private:
  bool Inited = false;
  Handle<ArtLineObject> _lineObj;
};
