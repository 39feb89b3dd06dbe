#include "features/titles/TitleDetailRightPart.h"

#include "framework/time/ServerTimerTool.h"
#include "queries/TableTitleBlo.h"
#include "tables/TableTextBlo.h"

static Class<TitleDetailRightPart> titleDetailRightPartEntry{"TitleDetailRightPart"};

void TitleDetailRightPart::OnCreate() {
  Node* contents[] = {&getDes->node, &propertyInspector->node, &desContent->node};
  for (int i = 0; i < std::min(tips.Count(), 3); ++i) {
    tips[i].onChange.Add([content = Handle(contents[i])](bool isOn) { content->SetActive(isOn); });
    contents[i]->SetActive(tips[i].On());
  }
}

void TitleDetailRightPart::Refresh(int titleId, const msg::Ref<msg::TitleDetail>& detail) {
  const auto* row = TableTitleBlo::GetTitleItem(titleId);
  node.SetActive(row && detail);
  if (!node.Active()) return;
  const bool isOwned = detail->isOwn == 1;
  titleNameText = std::string(row->titleName);
  leftTimeText = TimeLeft(*detail);
  leftTimePanelRect->SetActive(isOwned);
  notGetTip->SetActive(!isOwned);
  getDes = TableTextBlo::TransferText(row->targetDes);
  desContent = TableTextBlo::TransferText(row->titleDes);
  propertyInspector->RefreshPropertyInspector(text::Split(std::string(row->addProp), ";", text::Empty::Drop));

  coinProcess.SetActive(row->titleProcess == 1 && !isOwned);
  coinProcess = fmt::format("<color=red>({}/{})</color>", GetIntFormat(detail->current), GetIntFormat(detail->total));
}

std::string TitleDetailRightPart::TimeLeft(const msg::TitleDetail& detail) {
  constexpr int64_t hour = 3'600'000, never = -1;
  if (detail.deadTime == never) return T("titleLeftTimeForever");
  const bool isOwned = detail.isOwn == 1;  // else it says how many hours the title lasts
  const int64_t left = isOwned ? (detail.deadTime - ServerTimerTool::CurrentUTCJavaTime()) / hour : detail.deadTime;
  const int64_t hours = std::max(left, int64_t{0});  // one may end while it is looked at
  return T("titleLeftTime", hours / 24, hours % 24);
}

std::string TitleDetailRightPart::GetIntFormat(int number) {
  return number < 1000 ? text::Of(number) : fmt::format("{}K", number / 1000);
}
