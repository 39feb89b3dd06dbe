#pragma once
#include "base/maths/Vectors.h"
#include "protocol/Ref.h"

namespace msg {
struct RaidCopyData;
}

// What the scene of a run map is entered with.
struct SceneRaidRunMapParam {
  bool needConfig = true;  // not on the way back from a fight
  Vec3 startPos{};
  int runMapId = 0;
  msg::Ref<msg::RaidCopyData> RaidCopy{};
};
