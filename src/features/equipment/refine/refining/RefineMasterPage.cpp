/*
 * Lists the mastery tiers of one kind of equipment and marks the one the hero has reached. DoOpen
 * finds that row to choose the starting tab, then OnTabClick filters and sorts the table for the
 * kind and gives each row to a RefineMasterTitle.
 */
#include "features/equipment/refine/refining/RefineMasterPage.h"

#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "tables/TableEquipRefineMaster.h"

static PageClass<RefineMasterPage> refineMasterPageEntry{"RefineMasterPage", SleepingPopUp};
static Class<RefineMasterTitle> refineMasterTitleEntry{"RefineMasterTitle"};

constexpr int ofHeroes = 2;  // in `isHeroEquip`

void RefineMasterTitle::SetItem(const TableEquipRefineMaster& row, bool isActive, bool isOpen) {
  level = T("numberLv", row.masterLevel);
  refineText = T(row.isHeroEquip == ofHeroes ? "HeroRefineLevel" : "BodyRefineLevel", row.refineLevel);
  active.SetActive(isActive);
  // The fraction becomes a percentage with at most two decimals: 0.125 gives 1250, then 12.5,
  // shown as +12.5%.
  std::vector<std::pair<std::string, std::string>> lines{
      {T("equipProp"), fmt::format("+{}%", std::round(row.fourSuitProp * 10000) / 100)}};
  if (!row.buffDesc.empty()) lines.emplace_back(row.buffDesc, "");
  keyValuePref.Show(lines,
                    [](EquipPropKeyValue& view, const auto& line) { view.SetKeyValue(line.first, line.second); });
  toggle->SetQuiet(isOpen);
  kvRoot.SetActive(isOpen);
}

int64_t RefineMasterPage::Sample() { return FieldOr(Role().GetCaptainHero(), &HeroData::heroGuid, 0); }

// Listening to the second toggle is enough, since its state alone tells the kind: on means the
// equipment of heroes.
void RefineMasterPage::OnCreate() { kinds[1].onChange.Add({this, &RefineMasterPage::OnTabClick}); }

void RefineMasterPage::DoOpen() {
  QXPage::DoOpen();
  const auto hero = Role().GetHeroDataByGuid(Params().GetOr(int64_t{0}));
  activeId = hero ? hero->GetRefineMasterActiveId() : 0;
  const auto* reached = tableEquipRefineMasterDao.GetById(activeId);
  const bool isHero = reached && reached->isHeroEquip == ofHeroes;
  kinds[isHero].SetQuiet(true);
  // Called directly so that the list is filled whichever tab was on before.
  OnTabClick(isHero);
}

void RefineMasterPage::OnTabClick(bool isHero) {
  auto rows = All(tableEquipRefineMasterDao, &TableEquipRefineMaster::isHeroEquip, isHero ? ofHeroes : 1);
  std::ranges::stable_sort(rows, {}, &TableEquipRefineMaster::masterLevel);
  // False on the tab of the other kind and when activeId is 0. Then no tier is marked as active,
  // and the first one is unfolded instead.
  const bool isReached = Find(rows, &TableEquipRefineMaster::id, activeId);
  tier.Show(rows, [&](RefineMasterTitle& view, const TableEquipRefineMaster* row, int i) {
    const bool isActive = row->id == activeId;
    view.SetItem(*row, isActive, isReached ? isActive : i == 0);
  });
}

template ClassInfo& ClassInfo::Of<RefineMasterTitle>();
