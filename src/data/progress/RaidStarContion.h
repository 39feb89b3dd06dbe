#pragma once
#include <array>
#include <span>
#include <string>

#include "tables/ItemStrings.h"

// The conditions for the three stars of an episode, and which of them the server says are met.
class RaidStarContion {
 public:
  std::vector<std::string> conditionDesc;          // patterns
  std::vector<std::string> conditionValues;        // their values: "30-5-1001"
  std::vector<int> finishedList, oldFinishedList;  // 1: achieved, now and before the last fight
  std::array<bool, 3> starFirst{};                 // new in the last report
  bool isFirstPass = false, isFirst3Start = false;
  msg::Ref<msg::ItemBase> starConditionReward, star3PassReward;
  ItemList firstPassReward;

  void InitDictData(std::string_view infoDesc);                   // "101,3;102,5-2"; an empty text changes nothing
  void InitDictData(std::span<const std::string_view> infoDesc);  // one condition each
  bool AddCondition(std::string_view item);  // "102,5-2"; false where it has another shape. Unknown ids add nothing
  void AddConditionDesc(std::string_view des) { conditionDesc.emplace_back(des); }
  void AddConditionValues(std::string_view value) { conditionValues.emplace_back(value); }

  // An empty report changes nothing; stars that it lacks are not achieved.
  void InitInstData(std::vector<int> serverData, std::vector<int> oldServerData = {},
                    msg::Ref<msg::ItemBase> starReward = {}, ItemList firstPass = {},
                    msg::Ref<msg::ItemBase> star3Pass = {});
  void AddFinishList(std::vector<int> finishList) { finishedList = std::move(finishList); }

  const std::vector<std::string>& GetConditionDesc() const { return conditionDesc; }
  const std::vector<std::string>& GetConditionValues() const { return conditionValues; }
  const std::vector<int>& GetFinishList() const { return finishedList; }
  std::string GetDescString(int index) const;
  int FinishCount() const;
  bool GetOpenState(int index) const;
  bool GetStarConditionIsFirstOpen(int index) const;
  bool GetFirst3Start() const { return isFirst3Start; }
  bool GetFirstPassEpisode() const { return isFirstPass; }
};
