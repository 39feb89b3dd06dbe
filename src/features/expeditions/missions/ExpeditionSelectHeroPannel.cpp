/*
 * Lets the player put together a crew from the given heroes, narrowed by filters and sorted by an
 * order. OpenSelectPannel pairs each entry with the player's hero data and builds the selectors
 * from those heroes, and a change of a selector runs ShowList again. Presses change only the
 * picker's own _selectHeros, which reaches the caller when OnConfirm runs.
 */
#include "features/expeditions/missions/ExpeditionSelectHeroPannel.h"

#include "data/player/PlayerRoleData.h"
#include "features/expeditions/missions/ExpeditionHeroCell.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<ExpeditionSelectHeroPannel> expeditionSelectHeroPannelEntry{"ExpeditionSelectHeroPannel"};

void ExpeditionSelectHeroPannel::OnCreate() {
  for (const auto& filter : filters) filter->onChange.Add([this](int) { ShowList(); });
  order->onChange.Add([this](int) { ShowList(); });
}

void ExpeditionSelectHeroPannel::OpenSelectPannel(const Crew& allHeros, Crew chosen, int maxNum,
                                                  HeroSelectors (*selectorsFor)(const Heroes&), Confirmed confirmed) {
  _allHeros.clear();
  for (const auto& entry : allHeros) {
    auto hero = Role().GetHeroData(entry->heroId);
    // Entries without full hero data are dropped here, so that Fits and the sort keys can use the
    // hero without a check.
    if (hero && hero->heroData) _allHeros.push_back({entry, std::move(hero)});
  }
  _selectHeros = std::move(chosen);
  _maxNum = maxNum;
  callback = std::move(confirmed);
  // Needs _allHeros to be filled already, since the choices are made from the heroes in it.
  selectors = selectorsFor(Each(_allHeros, &Candidate::hero));
  node.SetActive(true);
  ShowSelectors();
  ShowList();
}

void ExpeditionSelectHeroPannel::ShowSelectors() {
  const auto offer = [](Dropdown& selector, const auto& choices) {
    std::vector<Dropdown::Option> options;
    for (const auto& choice : choices) options.push_back({.text = choice.name, .sprite = nullptr});
    selector.SetOptions(std::move(options));
    selector.SetValue(0);
  };
  filters.Show(selectors.filters, offer);
  offer(*order, selectors.orders);
  // With a single order there is nothing to choose, so the dropdown is hidden, yet ShowList still
  // sorts by it.
  order.SetActive(selectors.orders.size() > 1);
}

bool ExpeditionSelectHeroPannel::Fits(const HeroData& hero) const {
  for (int i = 0; i < std::min<int>(filters.Count(), std::ssize(selectors.filters)); ++i) {
    const auto* chosen = At(selectors.filters[i], filters[i].Value());
    // A choice without a test lets the hero through; the hero has to pass the tests of all the
    // filters together.
    if (chosen && chosen->fits && !chosen->fits(hero)) return false;
  }
  return true;
}

void ExpeditionSelectHeroPannel::ShowList() {
  auto shown = All(_allHeros, [this](const Candidate& each) { return Fits(*each.hero); });
  if (const auto* chosen = At(selectors.orders, order->Value())) {
    // The larger value goes first, and a later key counts only where the earlier ones are equal:
    // (5, 10) comes before (5, 8), and that before (4, 99). Heroes equal in all keys keep the
    // order of _allHeros.
    std::ranges::stable_sort(shown, [&](const Candidate& a, const Candidate& b) {
      for (const auto key : chosen->keys)
        if (const double first = key(*a.hero), second = key(*b.hero); first != second) return first > second;
      return false;
    });
  }
  NoHero.SetActive(shown.empty());
  chosenNum = fmt::format("{}/{}", _selectHeros.size(), _maxNum);

  constexpr int columns = ExpeditionSelectHeroCellCombine::ColCount;
  // Rounds up to whole rows: 5 heroes in 2 columns give (5 + 2 - 1) / 2 = 3, and the last row
  // hides its second card.
  const int rows = (static_cast<int>(shown.size()) + columns - 1) / columns;
  // Takes shown by value, because rows are filled again by Refresh after ShowList has returned.
  scroll.Show(std::views::iota(0, rows), [this, shown](ExpeditionSelectHeroCellCombine& row, int index) {
    for (int i = 0; i < row.items.Count(); ++i) {
      const auto* candidate = At(shown, index * columns + i);
      row.items[i].node.SetActive(candidate != nullptr);
      if (!candidate) continue;
      row.items[i].SetHero(candidate->entry, IsChosen(*candidate->entry));
      row.items[i].onClick = {this, &ExpeditionSelectHeroPannel::OnSelectHero};
    }
  });
}

bool ExpeditionSelectHeroPannel::IsChosen(const msg::NewExpeditionHero& hero) const {
  // Compares ids and not entries, so a hero chosen earlier is still recognised when the entries
  // have been built anew.
  return Find(_selectHeros, &msg::NewExpeditionHero::heroId, hero.heroId) != nullptr;
}

void ExpeditionSelectHeroPannel::OnSelectHero(const Crew::value_type& hero) {
  // Checked before the limit, so that a hero can still be taken out of a full crew.
  if (IsChosen(*hero)) {
    std::erase_if(_selectHeros, [&](const auto& chosen) { return chosen->heroId == hero->heroId; });
  } else if (std::ssize(_selectHeros) >= _maxNum) {
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("HeroNumEnough");
  } else {
    _selectHeros.push_back(hero);
  }
  chosenNum = fmt::format("{}/{}", _selectHeros.size(), _maxNum);
  scroll.Refresh();
}

void ExpeditionSelectHeroPannel::OnConfirm() {
  Close();
  callback(_selectHeros);
}
