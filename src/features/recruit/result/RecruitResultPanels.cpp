/*
 * Builds the recruit summary in one of two layouts. The root picks a panel by pool type and
 * forwards showing and hiding to it: the normal panel adds its cells frame by frame from the
 * heroes, the fate panel fills them at once from the items. Init comes first, because the other
 * calls go by the type it stores.
 */
#include "features/recruit/result/RecruitResultPanels.h"

#include "data/common/Qualities.h"
#include "data/items/ItemLooks.h"
#include "queries/TableHeroBlo.h"

Routine RecruitResultPanelNormal::ShowSubview(std::vector<RecruitHero> heroes, ItemList) {
  resultsTrans->SetActive(true);
  for (size_t shown = 1; shown <= heroes.size(); ++shown) {
    resultItem.Show(heroes | std::views::take(shown), [&](RecruitResultCell& cell, const RecruitHero& hero, int index) {
      // Filling just the newest cell keeps earlier glows from starting again: with three cells
      // shown, index 2 alone gets data.
      if (index + 1 == std::ssize(heroes | std::views::take(shown))) cell.SetData(hero);
    });
    co_await NextFrame{};
  }
}

void RecruitResultPanelNormal::HideSubview() {
  // An empty list takes the cells away, so the next summary builds up from none.
  resultItem.Show(std::vector<RecruitHero>(), [](RecruitResultCell&, const RecruitHero&) {});
  resultsTrans->SetActive(false);
}

void RecruitResultPanelItem_Fate::Refresh(const msg::ItemBase& item) {
  commonIcon = item;
  name = CommonMethod::GetCommonName(item.id, item.type);
  quality = std::string(CommonMethod::HeroQualityToString(TableHeroBlo::GetHeroQuality(item.id)));
}

Routine RecruitResultPanel_Fate::ShowSubview(std::vector<RecruitHero>, ItemList items) {
  // Works on its own copy; the caller's rewards keep their other items.
  std::erase_if(items, [](const auto& item) { return item->type != msg::ItemBaseType::HERO; });
  anchor->SetActive(true);
  effectAnchor->SetActive(true);
  itemPrefab.Show(items, [](RecruitResultPanelItem_Fate& view, const auto& item) { view.Refresh(*item); });
  co_await NextFrame{};
}

void RecruitResultPanel_Fate::HideSubview() {
  anchor->SetActive(false);
  effectAnchor->SetActive(false);
}

void RecruitResultPanelRoot::Init(int type) {
  recruitType = type;
  PanelNormal.SetActive(false);
  PanelFate.SetActive(false);
  CurrentPanel().node.SetActive(true);
}

RecruitResultPanelBase& RecruitResultPanelRoot::CurrentPanel() const {
  // Types other than the fate pool, including 0, use the normal panel.
  if (recruitType == msg::RecruitType::CLASSIC_SERVER_FATE) return *PanelFate;
  return *PanelNormal;
}

Routine RecruitResultPanelRoot::ShowSubview(std::vector<RecruitHero> heroes, ItemList items) {
  return CurrentPanel().ShowSubview(std::move(heroes), std::move(items));
}
void RecruitResultPanelRoot::HideSubview() { CurrentPanel().HideSubview(); }
