/*
 * Shows the owned heroes as a list of cells and, for the chosen one, either its progress level by
 * level or its mastery of whole levels. DoOpen takes the mode from the parameter, sorts the
 * heroes, chooses the first and starts to fill the list. Tabs, kind toggles and clicks on a cell
 * then change the selection in the members and call Refresh, which draws everything from there.
 */
#include "features/training/overview/TrainList.h"

#include "data/player/PlayerRoleData.h"
#include "tables/CellFaults.h"
#include "tables/TableConfig.h"
#include "ui/tweens/UGUITweens.h"

static PageClass<TrainList> trainListEntry{"TrainList"};

void TrainList::OnCreate() {
  for (int page = 0; page < _Tab.Count(); ++page)
    _Tab[page].onChange.Add([this, page](bool isOn) {
      if (!isOn) return;
      _CurPageType = static_cast<NewHeroTrainPageType>(page);
      _CurChosenType = NewHeroTrainType::Attack;
      // A new tab starts again at Attack, so the first toggle has to be lit to match; the one
      // Refresh below draws both changes.
      TypeToggles[0].SetQuiet(true);
      Refresh();
    });
  for (int kind = 0; kind < TypeToggles.Count(); ++kind)
    TypeToggles[kind].onChange.Add([this, kind](bool isOn) {
      if (!isOn) return;
      // Toggles count from 0 and kinds from 1: the toggle at 2 gives kind 3.
      _CurChosenType = static_cast<NewHeroTrainType>(kind + 1);
      Refresh();
    });
}

void TrainList::DoOpen() {
  QXPage::DoOpen();
  isMaster = Param<TrainListParam>().isMaster;
  pageTitle = T(isMaster ? "Train_MasterTitle" : "Train_ListTitle");
  _TrianPart.SetActive(!isMaster);
  _MasterPart.SetActive(isMaster);
  const auto owned = Role().GetAllHaveHerosDatas();
  Heroes heroes(owned.begin(), owned.end());
  // Best quality first, then the higher id: (5, 10) comes before (5, 7), and both before (4, 99).
  std::ranges::sort(heroes, std::greater(),
                    [](const auto& hero) { return std::pair(hero->heroQuality, hero->heroId); });
  _CurHero = heroes.empty() ? nullptr : heroes.front();
  _CurPageType = NewHeroTrainPageType::Strengthen;
  _CurChosenType = NewHeroTrainType::Attack;
  _Tab[0].SetQuiet(true);
  TypeToggles[0].SetQuiet(true);
  Refresh();
  // The list is moved away here, so _CurHero has to be taken from it earlier.
  Run(GenerateHeros(std::move(heroes)));
}

// A few in each frame, so that the page is there at once.
Routine TrainList::GenerateHeros(Heroes heroes) {
  constexpr size_t perfectCount = 9;
  // With 20 heroes the passes show 9, 18 and 20 cells, and the third ends the routine as 27 >= 20.
  // With none, the first pass shows an empty list and ends.
  for (size_t shown = perfectCount;; shown += perfectCount) {
    heroItem.Show(heroes | std::views::take(shown), [this](RoleTrainingHeroCell& cell, const auto& hero) {
      cell.chosen = {this, &TrainList::ChosenHero};
      // Compared anew in each pass, so a hero clicked between two frames stays marked.
      cell.SetData(hero, hero == _CurHero);
    });
    if (shown >= heroes.size()) co_return;
    co_await NextFrame();
  }
}

void TrainList::ChosenHero(std::shared_ptr<HeroData> hero) {
  _CurHero = std::move(hero);
  Refresh();
}

void TrainList::Refresh() {
  if (!_CurHero) return;
  if (isMaster) {
    ShowMastery();
  } else {
    ShowLevels();
  }
  constexpr float secondsOfFade = 0.2f;
  Node& part = isMaster ? *_MasterPart : *_TrianPart;
  Tweener::Begin<UGUITweenAlpha>(part, 0, 1, secondsOfFade, 0, Tweener::Method::Linear, Tweener::Style::Once);
}

void TrainList::ShowLevels() {
  const auto* strengthened = _CurHero->GetStrengthenDataByType(_CurChosenType);
  const auto levels = _CurPageType == NewHeroTrainPageType::Spring
                          ? _CurHero->GetSpringDataByType(_CurChosenType).value_or(std::vector<int>())
                      : strengthened ? *strengthened
                                     : std::vector<int>();
  levelItem.Show(levels, [this](TrainLevelItem& item, int progress, int place) {
    item.SetDataAllOverview(place + 1, progress, _CurChosenType, _CurPageType);
  });
}

void TrainList::ShowMastery() {
  // The end of iota is excluded, hence the 1 more: a maximum of 10 gives levels 1 to 10.
  _MasterItem.Show(std::views::iota(1, HowMany(TableConfig::hero_train_strength_max_level) + 1),
                   [this](TrainMasterItem& item, int level) { item.SetData(_CurHero->trainInfo, level); });
}
