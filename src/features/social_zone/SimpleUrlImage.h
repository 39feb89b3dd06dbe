#pragma once
#include "base/Log.h"
#include "engine/nodes/Component.h"

// Shows a picture of the web.
class SimpleUrlImage : public Component {
 public:
  void SetImg(const std::string& /*url*/) { NOT_BUILT("pictures of the web"); }
};
