/*
 * Fills a popup with a layout's description and a row for each assisting hero, all taken from the
 * parameters.
 */
#include "features/formations/own/FormationDetailsPage.h"

#include "data/player/PlayerRoleData.h"

static Class<FormationDetailsItem> formationDetailsItemEntry{"FormationDetailsItem"};
static PageClass<FormationDetailsPage> formationDetailsPageEntry{"FormationDetailsPage", PopUp};

void FormationDetailsItem::ShowHeroAssistProp(const HeroData& hero) {
  heroIcon->SetData(hero.heroId, msg::ItemBaseType::HERO, CommonIcon::NoCount, {.isClickDesc = false});
  heroName = std::string(hero.GetHeroName());
  heroLev = T("lv", hero.level);
  // SubMemberTab works out the hero's contribution from the whole hero data.
  assitDesc->SetSubMemberTabData(hero);
}

void FormationDetailsPage::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<Parameter>();
  formDesc = param.arrayDesc;
  // An empty list gives no rows, so this node is shown in their place.
  noAssitsRoot.SetActive(param.heros.empty());
  // Each entry is dereferenced, so the list may hold no null.
  assistItem.Show(param.heros, [](FormationDetailsItem& item, const auto& hero) { item.ShowHeroAssistProp(*hero); });
}

FormationDetailsPage::Parameter FormationDetailsPage::Sample() {
  return {.arrayDesc = "Shoulder to shoulder.", .heros = Role().GetCurFormationData()->GetAllSubBattleHeros()};
}
