#pragma once
#include "base/Callback.h"
#include "data/scenes/AutoPathRule.h"
#include "framework/core/Singleton_Plano.h"
#include "scene/auto_path/AutoPathTargets.h"

enum class AutoPathResultType { Direct, Proceeding, Teleport, Fail };

struct AutoPathResult {
  AutoPathResultType type = AutoPathResultType::Fail;
};
using AutoPathCallback = Callback<void(const AutoPathResult&)>;

// Walks the player to anything in the world, through other scenes and lines where needed. One trip at a time.
class AutoPathManager : public Singleton_Plano<AutoPathManager> {
 public:
  struct Trip {
    std::shared_ptr<AutoPathTarget> target{};
    AutoPathCallback resultCallback{};
    AutoPathRule rule = AutoPathRule::DefaultRule;
  };

  void SetPlayerAutoPathTarget(std::shared_ptr<AutoPathTarget> target, AutoPathCallback resultCallback = {},
                               const AutoPathRule& rule = AutoPathRule::DefaultRule);
  void SetPlayerAutoPathTargetArrived(const AutoPathResult& result);
  void ClearPlayerAutoPathTarget();  // the player walks on to where the last step led
  void Reset() { trip = {}; }

  bool IsPlayerAutoPathingToTarget() const { return trip.target != nullptr; }
  const Trip& CurrentTrip() const { return trip; }

 private:
  Trip trip;
};
