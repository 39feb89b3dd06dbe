#pragma once

enum class AutoPathTeleportTpCondition { None, TransformPoint, MultipleTransformPoint };
enum class AutoPathTeleportSceneCondition { None, OnlyVisitedScene };
enum class AutoPathTeleportPrecision { Point, NavGroup, Scene };
enum class TransferPointUsageStyle { Default, ForcePrompt, ForceNoPrompt };

// When the player may be teleported instead of walking, and whether transfer points ask first.
struct AutoPathRule {
  AutoPathTeleportTpCondition teleportTpCondition = AutoPathTeleportTpCondition::None;
  AutoPathTeleportSceneCondition teleportSceneCondition = AutoPathTeleportSceneCondition::None;
  AutoPathTeleportPrecision teleportPrecision = AutoPathTeleportPrecision::Point;
  TransferPointUsageStyle transferPointUsageStyle = TransferPointUsageStyle::Default;
  int minTpCountForTeleport = 0;
  bool fallbackToSceneDefaultPos = false;

  bool operator==(const AutoPathRule&) const = default;

  static const AutoPathRule DefaultRule, TaskDefaultRule, FieldPreviewAutoPathRule, WorldMapDefaultRule;
  static const AutoPathRule DailyTaskNpcDefaultRule, UnionDefaultRule, AutoHpDefaultRule;
};
