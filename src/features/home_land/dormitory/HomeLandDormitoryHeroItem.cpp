/*
 * Draws a bed in its states and passes presses on through the callbacks. The two setters switch
 * the same parts in opposite ways, so a bed can go from one state to the other without a reset
 * between.
 */
#include "features/home_land/dormitory/HomeLandDormitoryHeroItem.h"

#include "common/Formations.h"
#include "engine/lists/ScrollView.h"
#include "features/home_land/HomeLandData.h"
#include "tables/TableTextBlo.h"

static Class<HomeLandDormitoryHeroItem> homeLandDormitoryHeroItemEntry{"HomeLandDormitoryHeroItem"};

void HomeLandDormitoryHeroItem::SetHeroItemData(int id, double energy) {
  heroId = id;
  card->SetInteractable(true);
  face.SetActive(true);
  leaveBtn.SetActive(true);
  emptyPart.SetActive(false);
  face->Show(id, CommonMethod::GetFashionIdByHeroId(id), energy);
}

void HomeLandDormitoryHeroItem::SetNoHeroItemData(bool isOpen, int unlockLev) {
  heroId = 0;
  // A locked bed cannot be pressed and names the level it needs.
  card->SetInteractable(isOpen);
  face.SetActive(false);
  leaveBtn.SetActive(false);
  emptyPart.SetActive(true);
  addImage.SetActive(isOpen);
  lockImage.SetActive(!isOpen);
  descText = isOpen ? T("HomeLandDormitorySelectHero") : T("UnlockLevelLimit", unlockLev);
  descText->SetColor(isOpen ? Color(0.30f, 0.38f, 0) : Color(0.36f, 0.27f, 0.16f));
}

// Who stops a gliding list with a finger chooses nothing.
void HomeLandDormitoryHeroItem::OnClickHero() {
  const auto* list = node.GetAbove<ScrollView>();
  // Outside a scroll view each press counts; inside one the vertical speed must be below 0.01.
  if (!list || std::abs(list->Velocity().y) < 0.01f) HeroClickCallBack();
}

void HomeLandDormitoryHeroItem::UpdateHeroEnergyUI() {
  // An empty bed, or a hero without information, leaves the display as it is.
  const auto hero = heroId > 0 ? HomeLandData::Instance().GetSelfHomeLandHeroInfoByHeroId(heroId) : nullptr;
  if (hero) face->ShowEnergy(heroId, hero->energy);
}
