#pragma once
#include "scene/auto_path/AutoPathManager.h"

// One step towards a target: walks there, or to the next transfer point, or asks for the target's scene, or fails.
class AutoPathStep {
 public:
  AutoPathStep(AutoPathManager::Target target, const AutoPathRule& rule, AutoPathCallback onEnd)
      : target(std::move(target)), rule(rule), onEnd(std::move(onEnd)) {}

  AutoPathResult Go() const;
  AutoPathResult Teleport() const;

 private:
  AutoPathResult FollowRoute(const ScenePosition& player, const ScenePosition& destination) const;
  AutoPathResult ProceedTo(const AutoPathManager::Target& point, int fromSceneId, int toSceneId) const;
  AutoPathResult Walk(const AutoPathResult& result) const;
  AutoPathResult Direct(const ScenePosition& destination) const;
  AutoPathResult Failed(int cause) const { return {.rule = rule, .cause = cause}; }
  std::optional<ScenePosition> DestinationOf(AutoPathTarget& goal) const;  // on the line that it asks for

  const AutoPathManager& trips = AutoPathManager::Instance();
  const AutoPathManager::Target target;
  const AutoPathRule rule;
  const AutoPathCallback onEnd;  // of the walk: it has arrived, or no way leads there
};
