#include "features/recruit/RecruitPageTop.h"

#include "base/Cells.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "protocol/Enumerations.h"
#include "tables/TableConfig.h"

void RecruitPageTop::SetTopInfo(int recruitType) {
  using enum msg::RecruitType;
  const auto showFor = [=](const Ui<Node>& panel, std::initializer_list<int> pools) {
    panel.SetActive(std::ranges::count(pools, recruitType) > 0);
  };
  showFor(totalAdvItemParent, {ADVANCED, SPECIALRECRUIT, OPTIONALRECRUIT, PROMOTERECRUIT});
  showFor(normalCostPanel, {ORIDINARY});
  showFor(superiorCostPanel, {SUPERIORRECRUIT});
  showFor(rookieCostPanel, {NEWBIERECRUIT});
  promoteCostPanel.SetActive(false);
}

void RecruitPageTop::RefreshItemNum() {
  const auto count = [](std::string_view item, Text& label) {
    const auto parts = Numbers(item);
    if (!item.empty()) label.SetMain(parts.size() < 2 ? 0 : Root().GetItemCountById(parts[1], parts[0]));
  };
  count(TableConfig::AdvRecruitOneCostItem, *totalAdvItem);
  count(TableConfig::OriRecruitTenCostItem, *totalOriItem);
  count(TableConfig::SuperiorRecruitOneCostItem, *totalSupItem);
  count(TableConfig::PromoteRecruitOneCostItem, *totalProItem);
  count(TableConfig::NewbieRecruitOneCostItem, *totalRookieItem);
}
