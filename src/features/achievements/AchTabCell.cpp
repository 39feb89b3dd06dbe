#include "features/achievements/AchTabCell.h"

namespace {
using enum msg::AchievementType;
using enum msg::RedPointType;

struct Category {
  msg::AchievementType type;
  const char* name;
  int redPoint;
};
constexpr Category categories[] = {
    {ACHIVE_TYPE_ALL, "all", ACHIEVEMENT},
    {ACHIVE_TYPE_PLAY, "Achievement_Play", ACHIEVEMENT_ROLE},
    {ACHIVE_TYPE_COLLECTION, "Achievement_Collect", ACHIEVEMENT_ADVANTURE},
    {ACHIVE_TYPE_GROWTH, "Achievement_Growth", ACHIEVEMENT_MATCH},
    {ACHIVE_TYPE_CONSUME, "Achievement_Consumption", ACHIEVEMENT_SOCIAL},
};
}

std::string AchTabCell::NameOf(msg::AchievementType type) {
  const auto* category = Find(categories, &Category::type, type);
  return category ? T(category->name) : "";
}

int AchTabCell::RedPointOf(msg::AchievementType type) {
  const auto* category = Find(categories, &Category::type, type);
  return category ? category->redPoint : NEW_NOTICE;
}

void AchTabCell::SetAchInfo(msg::AchievementType type) {
  achType = type;
  SetTabTxt(NameOf(type));
  dot = RedPointOf(type);
}
