#pragma once
#include <memory>
#include <string>
#include <vector>

enum class TeamTargetType {
  None = 0,
  MainCopy = 1,
  DailyTaskTeam = 2,
  DominateSea = 3,
  RoadToStrong = 8,
  DailyTask = 50
};

// What a team can be formed for. The first target of a type heads the others.
struct TargetTabData {
  using List = std::vector<std::shared_ptr<TargetTabData>>;

  int targetId = 0, targetType = 0, showOrder = 0;
  std::string targetName{}, subTargetName{};
  int lowLevel = 0, highLevel = 0;
  bool mainTarget = false;
  List subTarget{};
};
