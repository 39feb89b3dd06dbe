#include "data/player/PlayerTitleData.h"

#include "base/Cells.h"
#include "data/red_points/RedPointTips.h"
#include "protocol/Enumerations.h"
#include "queries/TableTitleBlo.h"
#include "tables/TableTextBlo.h"

void PlayerTitleData::SetCurTitleId(int id) {
  curTitleId = id;
  UpdatePropertyAdd();
}

void PlayerTitleData::UpdatePropertyAdd() {
  propertyAddDic.clear();
  const auto* row = TableTitleBlo::GetTitleItem(curTitleId);
  if (!row) return;
  for (const auto& [property, value] : Cells<int, double>(row->addProp)) propertyAddDic[property] = value;
}

std::string PlayerTitleData::CurTitleName() const {
  const auto* row = TableTitleBlo::GetTitleItem(curTitleId);
  return row && isShow ? std::string(row->titleName) : T("dontHaveAnyTitle");
}

double PlayerTitleData::GetPropAddByType(int property) const {
  const auto found = propertyAddDic.find(property);
  return found == propertyAddDic.end() ? 0 : found->second;
}

void PlayerTitleData::InitTitleData() {
  newTitles.clear();
  ShowRedPoint(msg::RedPointType::NEW_TITLE, false);
}

bool PlayerTitleData::CheckRedPointByTitleId(int titleId) const {
  return std::ranges::find(newTitles, titleId) != newTitles.end();
}
void PlayerTitleData::EnableTitleRedPoint(int titleId) {
  if (!CheckRedPointByTitleId(titleId)) newTitles.push_back(titleId);
  ShowRedPoint(msg::RedPointType::NEW_TITLE, true);
}
void PlayerTitleData::DisableTitleRedPoint(int titleId) {
  std::erase(newTitles, titleId);
  if (newTitles.empty()) ShowRedPoint(msg::RedPointType::NEW_TITLE, false);
}
