#pragma once
#include "base/Callback.h"
#include "data/scenes/AutoPathRule.h"
#include "scene/auto_path/AutoPathTargets.h"
#include "scene/auto_path/ScenePosition.h"

enum class AutoPathResultType {
  Direct,      // the player walks to the destination
  Proceeding,  // to a transfer point on the way
  Teleport,    // another scene or line has been asked for
  Fail
};

// Flags.
struct AutoPathResultCause {
  enum Flag {
    None = 0,
    InternalError = 1,
    InvalidArgument = 2,
    CrossServer = 4,
    CrossScene = 8,
    CrossLine = 16,
    CrossNavGroup = 32,
    MultiWayPointPath = 64,
    DestinationResolveFail = 128,
    DataNotFound = 256,
    SceneObjNotFound = 512,
    SceneNotFound = 1024,
    DestinationNotOnNavMesh = 2048,
    InvalidOperation = 4096,
    ConditionCheckFail = 8192,
    FindPathFail = 16384,
  };
};

// How a step or a whole trip came out.
struct AutoPathResult {
  AutoPathResultType type = AutoPathResultType::Fail;
  std::shared_ptr<AutoPathTarget> target{}, subTarget{};
  AutoPathRule rule = AutoPathRule::DefaultRule;
  std::optional<ScenePosition> destination{};  // of this step
  int cause = AutoPathResultCause::None;
};
using AutoPathCallback = Callback<void(const AutoPathResult&)>;
