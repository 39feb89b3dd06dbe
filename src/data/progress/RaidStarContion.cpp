#include "data/progress/RaidStarContion.h"

#include "base/Format.h"
#include "base/Log.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableRaidSailLogBlo.h"

static constexpr int achieved = 1;

static int FlagOf(const std::vector<int>& flags, int star) {
  const int* flag = At(flags, star);
  return flag ? *flag : 0;
}

void RaidStarContion::InitDictData(std::string_view infoDesc) {
  if (!infoDesc.empty()) InitDictData(text::Split(infoDesc, ";"));
}

void RaidStarContion::InitDictData(std::span<const std::string_view> infoDesc) {
  conditionDesc.clear();
  conditionValues.clear();
  finishedList.assign(infoDesc.size(), 0);
  for (const auto item : infoDesc) {
    if (!item.empty() && !AddCondition(item)) Log::Error("\"{}\" is no star condition", item);
  }
}

bool RaidStarContion::AddCondition(std::string_view item) {
  const auto parts = text::Split(item, ",");
  const auto id = parts.size() >= 2 ? text::Parse<int>(parts[0]) : std::nullopt;
  if (!id) return false;
  if (const auto* row = TableRaidSailLogBlo::GetTableRaidStarContion(*id)) {
    AddConditionDesc(row->text);
    AddConditionValues(parts[1]);
  }
  return true;
}

void RaidStarContion::InitInstData(std::vector<int> serverData, std::vector<int> oldServerData,
                                   msg::Ref<msg::ItemBase> starReward, ItemList firstPass,
                                   msg::Ref<msg::ItemBase> star3Pass) {
  if (serverData.empty()) return;
  starConditionReward = std::move(starReward);
  firstPassReward = std::move(firstPass);
  star3PassReward = std::move(star3Pass);
  finishedList = std::move(serverData);
  oldFinishedList = std::move(oldServerData);
  isFirstPass = oldFinishedList.empty();
  for (int i = 0; i < std::ssize(starFirst); ++i) starFirst[i] = GetOpenState(i) && FlagOf(oldFinishedList, i) == 0;
  isFirst3Start = std::ranges::all_of(starFirst, std::identity());
}

std::string RaidStarContion::GetDescString(int index) const {
  const auto *pattern = At(conditionDesc, index), *values = At(conditionValues, index);
  if (!pattern || !values) return "";
  auto parts = text::Split(*values, "-");
  if (parts.size() == 3) parts[2] = TableHeroBlo::GetHeroName(text::ParseOr(parts[2], 0));
  return text::FormatList(*pattern, std::vector<text::Argument>(parts.begin(), parts.end()));
}

int RaidStarContion::FinishCount() const { return std::ranges::count(finishedList, achieved); }

bool RaidStarContion::GetOpenState(int index) const { return FlagOf(finishedList, index) == achieved; }

bool RaidStarContion::GetStarConditionIsFirstOpen(int index) const {
  const bool* isNew = At(starFirst, index);
  return isNew && *isNew;
}
