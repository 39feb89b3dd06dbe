#include "features/formations/others/FormationSTOperatePage.h"

#include "data/player/PlayerRoleData.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"

static PageClass<FormationSTOperatePage> formationSTOperatePageEntry{"FormationSTOperatePage"};

// The hunt goes on with the very formation that it gave.
void FormationSTOperatePage::FormationUpdate(Formation data) {
  if (data && data != curFormation) curFormation->UpdateCurFormation(*data);
  ShowPlaces();
  UpdateBottomInfo();
}

void FormationSTOperatePage::DoClose(bool immediately) {
  adjustPanel->UnInitialize();  // first, for a hero may still be on the way
  if (curFormation) NotePlaces();
  FormationOperatePageBase::DoClose(immediately);
}

void FormationSTOperatePage::NotePlaces() const {
  auto noted = SeaTreasureCtrl::Formation();
  if (!noted) return;
  noted->formationId = curFormation->curArrayId;
  for (const auto& item : noted->formationItemList) {
    if (const auto slot = curFormation->GetHeroByHeroId(item->heroId)) item->battlePos = slot->battlePos;
  }
  SeaTreasureCtrl::SetFormation(noted);
}

FormationSTOperatePage::Parameter FormationSTOperatePage::Sample() {
  return {.formationData = Role().GetCurFormationData()->Clone(), .centerArrayType = CenterArrayType::Main};
}
