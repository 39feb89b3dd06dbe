#include "features/expeditions/missions/TaskDemandCell.h"

#include "base/Text.h"
#include "data/settings/GameUserData.h"
#include "features/expeditions/missions/ShowTheirDepartmentData.h"
#include "features/expeditions/TableShowTheirDepartmentsBlo.h"
#include "ui/pages/PageManager.h"

static Class<TaskDemandCell> taskDemandCellEntry{"TaskDemandCell"};

void TaskDemandCell::SetData(int id, std::string text, int division) {
  conditionId = id;
  desc = std::move(text);
  skillInfluenceTargetID = division;
  if (!Account().isClassicServer || division <= 0) return;
  const auto title = TableShowTheirDepartmentsBlo::GetTitle(division);
  if (!title.empty()) desc = text::Replace(desc, title, fmt::format("<link=\"id_01\"><u>{}</u></link>", title));
}

void TaskDemandCell::Show(bool isMet, int percent) {
  logo[0].SetActive(!isMet);
  logo[1].SetActive(isMet);
  taskDemand->SetText(fmt::format("<color={}>{}</color>", isMet ? "#ba5714" : "#90857e", desc));
  addNumText.SetActive(isMet && percent > 0);
  addNumText = fmt::format("{}%", percent);
}

void TaskDemandCell::OnClickTipsBtn(std::string, std::string, int) {
  if (skillInfluenceTargetID < 1) return;
  const auto members = TableShowTheirDepartmentsBlo::GetListByGroup(skillInfluenceTargetID);
  OpenPage("UIShowTheirDepartments",
           ShowTheirDepartmentData{.Title = std::string(TableShowTheirDepartmentsBlo::GetTitle(skillInfluenceTargetID)),
                                   .Heros = Each(members, &TableShowTheirDepartments::HeroID)});
}
