/*
 * Lists the player's ultrarare heroes and announces the chosen one by the event ON_SELECT_UR_HERO,
 * after which the page closes. The two buttons for "all" reflect whether the list of equipment is
 * narrowed at the moment.
 */
#include "features/equipment/filters/SelectHeroPage.h"

#include "data/player/PlayerRoleData.h"
#include "features/equipment/Events.h"

static PageClass<SelectHeroPage> selectHeroPageEntry{"EquipmentListScreenPage", PopUp};

void SelectHeroItem::SetData(const HeroData& hero, Callback<void(int heroId)> clicked, int chosenHeroId) {
  heroId = hero.heroId;
  onClickCell = std::move(clicked);
  nameText = hero.GetHeroName();
  heroPicture = hero.GetHeroIcon();
  std::string points;
  // Draws one character per star, at most 12.
  for (int i = 0; i < std::min(hero.star, 12); ++i) points += "★";
  stars = points;
  // Exactly one of the two buttons is visible, depending on whether this hero is the chosen one.
  xuanzeBtn->node.SetActive(heroId == chosenHeroId);
  weixuanzeBtn->node.SetActive(heroId != chosenHeroId);
}

void SelectHeroPage::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<SelectHeroPageParam>();
  activeObj->node.SetActive(!param.isShaiXuan);
  inactiveObj->node.SetActive(param.isShaiXuan);
  const auto allURHero = All(Role().GetAllHaveHerosDatas(), &HeroData::heroQuality, msg::HeroQuality::ultrarare);
  hasHeroes = !allURHero.empty();
  emptyObj->SetActive(!hasHeroes);
  hero.Show(allURHero, [&](SelectHeroItem& row, const auto& data) {
    row.SetData(*data, {this, &SelectHeroPage::OnSelectBtn}, param.heroId);
  });
}

void SelectHeroPage::OnSelectBtn(int heroId) {
  EventManager::TriggerEvent(CommonEvent::ON_SELECT_UR_HERO, heroId);
  Close();
}

void SelectHeroPage::OnClickAllBtn() {
  // Hero id 0 stands for no particular hero and so lifts the restriction.
  if (hasHeroes) return OnSelectBtn(0);
  Tip(T("UREnhanceHero"));
}
// Nothing is narrowed here, so a click only explains itself.
void SelectHeroPage::OnClickAllActiveBtn() { Tip(T(hasHeroes ? "EnhanceTip" : "UREnhanceHero")); }
