#pragma once
#include "base/Callback.h"
#include "base/Log.h"
#include "engine/nodes/Node.h"

// Effects over pages, by their row in `TableUIEffect`.
struct UIEffectManager {
  // `onPlay` gets the effect's node, once it is there.
  static void PlayEffectImmediate(int /*resId*/, Node& /*anchor*/, Callback<void(Node&)> /*onPlay*/) {
    NOT_BUILT("effects over pages");
  }
};
