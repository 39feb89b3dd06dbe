#include "features/recruit/RecruitUtility.h"

#include "base/Cells.h"
#include "base/Find.h"
#include "base/Log.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/Enumerations.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

using enum msg::RecruitType;

constexpr int poolsOfButtons[] = {SUPERIORRECRUIT, PROMOTERECRUIT,     OPTIONALRECRUIT, SPECIALRECRUIT,
                                  ADVANCED,        ORIDINARY,          NEWBIERECRUIT,   CLASSIC_CUSTOM,
                                  CLASSIC_LIMITED, CLASSIC_SERVER_FATE};

RecruitPageLeftButtonType RecruitUtility::GetButtonType(int recruitType) {
  const auto* pool = std::ranges::find(poolsOfButtons, recruitType);
  if (pool != std::end(poolsOfButtons)) return static_cast<RecruitPageLeftButtonType>(pool - poolsOfButtons);
  Log::Error("找不到{}", recruitType);
  return RecruitPageLeftButtonType::Limited;
}

int RecruitUtility::TypeOfButton(int button) {
  const int* pool = At(poolsOfButtons, button);
  return pool ? *pool : 0;
}

bool RecruitUtility::HasEnded(int64_t endTime) { return endTime - ServerTimerTool::CurrentUTCJavaTime() < 1000; }

std::string RecruitUtility::TimeLeftText(TimeSpan left) {
  if (left < TimeSpan::FromSeconds(1)) return T("Recruit_Activity_End");
  return T("LimitedRecruitTimeCountDown", left.Days(), left.Hours(), left.Minutes());
}

Color RecruitUtility::RecordColor(int rank) {
  const auto colors = Cells<float, float, float>(TableConfig::VideoRecruitRecordColor);
  if (rank < 0 || rank >= std::ssize(colors)) return Color::white;
  const auto& [red, green, blue] = colors[rank];
  return {red, green, blue, 1};
}
