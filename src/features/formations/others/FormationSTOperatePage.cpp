/*
 * Carries the layout and places left on the page over into the treasure hunt's noted formation
 * when it closes.
 */
#include "features/formations/others/FormationSTOperatePage.h"

#include "features/sea_treasure/SeaTreasureCtrl.h"

static PageClass<FormationSTOperatePage> formationSTOperatePageEntry{"FormationSTOperatePage"};

void FormationSTOperatePage::DoClose(bool immediately) {
  adjustPanel->UnInitialize();  // first, for a hero may still be on the way
  if (curFormation) NotePlaces();
  InPlaceFormationPage::DoClose(immediately);
}

void FormationSTOperatePage::NotePlaces() const {
  auto noted = SeaTreasureCtrl::Instance().Formation();
  if (!noted) return;
  noted->formationId = curFormation->curArrayId;
  // Only heroes already noted get a new place; one that curFormation lacks keeps the old.
  for (const auto& item : noted->formationItemList) {
    if (const auto slot = curFormation->GetHeroByHeroId(item->heroId)) item->battlePos = slot->battlePos;
  }
  SeaTreasureCtrl::SetFormation(noted);
}
