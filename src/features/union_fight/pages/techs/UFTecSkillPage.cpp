/*
 * Lists the union's fortress skills and shows the chosen one in the detail panel. Opening and
 * returning both ask the server for the list, whose reply rebuilds the items and restores the
 * choice. A level-up reply goes to the matching item and to the panel, without a new request.
 */
#include "features/union_fight/pages/techs/UFTecSkillPage.h"

#include "data/union/UnionData.h"

static PageClass<UFTecSkillPage> ufTecSkillPageEntry{"UFTecSkillPage", {.sleeps = true}};

void UFTecSkillPage::DoOpen() {
  QXPage::DoOpen();
  On(&UFTecSkillPage::ReceiveControlCenter);
  On(&UFTecSkillPage::ReceiveUpdateControlCenterSkill);
  chosen = 0;
  DoReturn();
}

void UFTecSkillPage::DoReturn() { Ask(msg::CSEnterControlCenter{.unionId = Data<UnionData>().unionId}); }

void UFTecSkillPage::ReceiveControlCenter(const msg::SCEnterControlCenter& reply) {
  if (reply.skills.empty()) return Close();
  itemPerfab.Show(reply.skills, [this](UFTecSkillItem& item, const auto& skill) {
    item.SetTecSkill(skill, [this](UFTecSkillItem& pressed) { Choose(pressed.GetTecSkill()->skillId); });
  });
  // A choice still in the list survives a return; an id that isn't there gives way to the first
  // skill, which exists because an empty list has closed the page above.
  const auto same = Find(reply.skills, &msg::UnionControlCenterSkill::skillId, chosen);
  Choose(same ? chosen : reply.skills.front()->skillId);
}

void UFTecSkillPage::ReceiveUpdateControlCenterSkill(const msg::SCUpgradeControlCenterSkill& reply) {
  if (!reply.skill) return;
  for (const auto& item : itemPerfab.Shown()) {
    if (item->GetTecSkill()->skillId == reply.skill->skillId) item->Refresh(reply.skill);
  }
  detailPanel->Refresh(reply.skill);
}

void UFTecSkillPage::Choose(int skillId) {
  chosen = skillId;
  for (const auto& item : itemPerfab.Shown()) {
    const bool isChosen = item->GetTecSkill()->skillId == skillId;
    item->IsSelect(isChosen);
    if (isChosen) detailPanel->SetData(item->GetTecSkill());
  }
}
