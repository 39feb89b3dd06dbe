#pragma once
#include "base/Any.h"
#include "base/Callback.h"
#include "engine/nodes/Asset.h"

// Gets the loaded object, none if there is none, and what was given along with the callback.
using AssetCallback = Callback<void(const std::shared_ptr<Asset>&, const Any&)>;

struct AssetCallbackData {
  AssetCallback handler;
  Any extraParam;
};
