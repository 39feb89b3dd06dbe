#include "data/scenes/AutoPathRule.h"

namespace {
using enum TransferPointUsageStyle;

constexpr AutoPathRule TeleportsAlways(int minTransferPoints) {
  return {.teleportPrecision = AutoPathTeleportPrecision::Scene,
          .transferPointUsageStyle = ForceNoPrompt,
          .minTpCountForTeleport = minTransferPoints,
          .fallbackToSceneDefaultPos = true};
}

constexpr AutoPathRule TeleportsToVisited(int minTransferPoints, TransferPointUsageStyle style) {
  AutoPathRule rule = TeleportsAlways(minTransferPoints);
  rule.teleportTpCondition = AutoPathTeleportTpCondition::MultipleTransformPoint;
  rule.teleportSceneCondition = AutoPathTeleportSceneCondition::OnlyVisitedScene;
  rule.transferPointUsageStyle = style;
  return rule;
}
}

constexpr AutoPathRule AutoPathRule::DefaultRule = TeleportsToVisited(3, Default);
constexpr AutoPathRule AutoPathRule::TaskDefaultRule = TeleportsToVisited(3, ForceNoPrompt);
constexpr AutoPathRule AutoPathRule::FieldPreviewAutoPathRule = TeleportsToVisited(0, ForceNoPrompt);
constexpr AutoPathRule AutoPathRule::WorldMapDefaultRule = TeleportsToVisited(3, ForceNoPrompt);
constexpr AutoPathRule AutoPathRule::DailyTaskNpcDefaultRule = TeleportsAlways(3);
constexpr AutoPathRule AutoPathRule::UnionDefaultRule = TeleportsAlways(0);
constexpr AutoPathRule AutoPathRule::AutoHpDefaultRule = TeleportsAlways(0);
