/*
 * Draws one line of a ranking. The base class fills in the player; then the place in the list
 * picks the background, and the entry's first value, if there is one, picks the division's icon
 * and name.
 */
#include "features/ranks/UIRankInfo.h"

#include "features/pvp/LadderManager.h"
#include "protocol/ranking.h"
#include "queries/LadderRewardsBlo.h"

static Class<UIRankInfo> uIRankInfoEntry{"UIRankInfo"};

static Color BackgroundOf(int index) {
  static constexpr Color best[] = {Color32(214, 95, 3, 92), Color32(214, 156, 3, 92), Color32(214, 112, 3, 74)};
  if (index >= 0 && index < std::ssize(best) && LadderManager::Instance().IsInPinnacleArea()) return best[index];
  // Index 4 is transparent and 3 white. The default of -1 also ends up white, because -1 % 2 is -1
  // in C++.
  return index % 2 == 0 ? Color(1, 1, 1, 0) : Color::white;
}

void UIRankInfo::SetRankInfo(const msg::Ref<msg::RankInfo>& entry, int index) {
  UIRankItemInfo::SetRankInfo(entry, false);
  bgImage->SetColor(BackgroundOf(index));
  if (!entry->values.empty()) ShowDivision(entry->values.front());
}

void UIRankInfo::ShowDivision(int64_t score) {
  const auto divisions = LadderRewardsBlo::GetIntegralRank(std::to_underlying(LadderManager::Instance().AreaType));
  // Both bounds belong to a division; where two share one, the first in the table wins.
  const auto isMet = [&](const auto* row) { return row->integralBefore <= score && score <= row->integralAfter; };
  const auto division = std::ranges::find_if(divisions, isMet);
  // A score outside all divisions leaves the icon and the name as they were.
  if (division == divisions.end()) return;
  if (spriteKit && !(*division)->integralRankIcon.empty()) spriteKit->SetSpriteName((*division)->integralRankIcon);
  if (rankName && !(*division)->integralRankName.empty()) rankName->SetMain(std::string((*division)->integralRankName));
}
