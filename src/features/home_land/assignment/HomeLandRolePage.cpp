/*
 * Lets the player choose who works in a building, from their own and rented heroes in one tab, and
 * rent from friends in the other. Each tab fills shownList and ends in ShowList, after which the
 * rows fetch their part through LoadRoleInfo. Clicks change chosenHeros or choseRentHero, and an
 * event then makes the cards ask for their numbers again. The caller hears of a changed choice
 * through args.action, on confirmation.
 */
#include "features/home_land/assignment/HomeLandRolePage.h"

#include "common/Formations.h"
#include "data/player/PlayerRoleData.h"
#include "features/home_land/assignment/HomeSkillBuffs.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeLandFormationData.h"
#include "features/home_land/HomeSample.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/tweens/UGUITweens.h"

using enum msg::HomeBuildingType;

static PageClass<HomeLandRolePage> homeLandRolePageEntry{"HomeLandRolePage", SleepingPopUp};

HomeLandRolePage::Parameter HomeLandRolePage::Sample() {
  // The page reads HomeLandData, so the home must be there before it opens.
  sample::ShowHome();
  return {.gridId = 10, .type = RefineryFactory, .maxNumber = 3, .formulaId = 701};
}

static void RefuseHero(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }

void HomeLandRolePage::DoOpen() {
  QXPage::DoOpen();
  if (!Params().Is<Parameter>()) return Close();
  args = Param<Parameter>();
  chosenHeros.clear();
  // The order here gives the numbers on the cards: own heroes first, then the rented one.
  for (const auto& hero : args.choseHeros) chosenHeros.emplace_back(*hero, args.gridId);
  if (args.choseRentHero) chosenHeros.emplace_back(*args.choseRentHero, args.gridId);
  // Kept so that OnClickConfirm can tell whether anything changed.
  chosenBefore = chosenHeros;

  rentTab->onList = {this, &HomeLandRolePage::ShowRentList};
  lodanToggle.SetActive(OffersRented());
  lodanToggle->SetQuiet(false);
  ownToggle->SetQuiet(true);
  ShowPlayerList();
  UGUITweenAlpha::Begin(*centerShow, 0.3f, 1).from = 0;
}

// Rented heroes are left out for the lobby and the dorm, and for the war house if the configured
// number is 0.
bool HomeLandRolePage::OffersRented() const {
  if (args.type == HomeLobby || args.type == Dorm) return false;
  return !IsForWarHouse() || TableConfig::homelandFightRentNum != 0;
}

// The player's heroes.

void HomeLandRolePage::OnClickPlayerHero(bool isOn) {
  // The tab being switched off is ignored, and so is a click on the one already shown.
  if (isOn && !inPlayerTab) ShowPlayerList();
}

void HomeLandRolePage::ShowPlayerList() {
  const auto& home = HomeLandData::Instance();
  inPlayerTab = true;
  rentTab->HideRentTab();
  shownList.clear();
  for (const auto& [id, hero] : home.ownHeroInfo) {
    if (std::ranges::count(args.ownHerosIgnore, id) == 0) shownList.emplace_back(*hero, args.gridId);
  }
  for (const auto& hero : home.rentHeroInfo) {
    const auto isSame = [&](const msg::HomeLandRentHeroInfo& other) {
      // Different friends may lend the same hero, so the owner counts too.
      return other.heroId == hero->heroId && other.playerId == hero->playerId;
    };
    if (OffersRented() && !Find(args.rentHerosIgnore, isSame)) shownList.emplace_back(*hero, args.gridId);
  }
  const auto* formula = TableHomeLandBlo::GetHomeBuildingProduceFormula(args.formulaId);
  // Must come before sorting, which reads what the check sets.
  for (HomeLandHeroData& hero : shownList) hero.Check(args.type, formula);
  SortPlayerList(shownList);
  ShowList();
}

// Sorts upwards, and false comes before true: chosen ones lead, then those who can be chosen, then
// those with a fitting skill. Weight and ids are negated so that the higher comes first.
void HomeLandRolePage::SortPlayerList(Heroes& heroes) const {
  std::ranges::stable_sort(heroes, {}, [this](const HomeLandHeroData& hero) {
    return std::tuple(InChosen(hero), !hero.canChose, !hero.isBetter, -hero.weight, -hero.playerId, -hero.heroId);
  });
}

// First the chosen ones, then those of the formation that is being changed.
int HomeLandRolePage::InChosen(const HomeLandHeroData& hero) const {
  // The second chosen hero gets 1 and the second of the formation 101, so the chosen ones stay
  // ahead as long as there are no more than 100 of them.
  constexpr int afterAllChosen = 100, none = std::numeric_limits<int>::max();
  const auto chosen = std::ranges::find_if(chosenHeros, [&](const auto& other) { return other.IsSame(hero); });
  if (chosen != chosenHeros.end()) return static_cast<int>(chosen - chosenHeros.begin());
  const auto formation = IsForWarHouse() ? HomeLandFormationData::Instance().GetCurrentFormationData() : nullptr;
  if (!formation) return none;
  const auto& items = formation->formationItems;
  const auto place = std::ranges::find_if(items, [&](const auto& item) {
    return item->heroId == hero.heroId && (item->fPlayerId == 0 || item->fPlayerId == hero.playerId);
  });
  return place == items.end() ? none : afterAllChosen + static_cast<int>(place - items.begin());
}

// Those of friends.

void HomeLandRolePage::OnClickLodanHero(bool isOn) {
  if (!isOn || !inPlayerTab) return;
  inPlayerTab = false;
  // A wish from an earlier visit to this tab must not carry over.
  choseRentHero.reset();
  shownList.clear();
  ShowList();
  emptyContent.SetActive(false);  // not known yet
  // Last, because an answer arriving at once would fill the list through ShowRentList, and the
  // lines above would empty it again.
  rentTab->ShowRentTab();
}

void HomeLandRolePage::ShowRentList(const std::vector<msg::Ref<msg::HomeLandFriendRentHeroInfo>>& offers) {
  const auto& home = HomeLandData::Instance();
  shownList.clear();
  for (const auto& offer : offers) {
    // What the player has already rented from this friend is not offered again.
    if (!home.GetRentHomeLandHeroInfoByHeroId(offer->playerId, offer->heroId)) shownList.emplace_back(*offer);
  }
  if (HomeLandData::IsProduceBuilding(args.type)) {
    const auto* formula = TableHomeLandBlo::GetHomeBuildingProduceFormula(args.formulaId);
    const int kind = FieldOr(formula, &TableHomeBuildingProduceFormula::formulaType, 0);
    for (HomeLandHeroData& hero : shownList) {
      hero.weight = formula ? HomeSkillBuffs::Production(hero.heroId, hero.level, hero.star, kind) : 0;
    }
    // The strongest production buff comes first, with ids deciding between equals. For other
    // buildings the offers keep the order they came in.
    std::ranges::stable_sort(shownList, std::greater(), [](const HomeLandHeroData& hero) {
      return std::tuple(hero.weight, hero.heroId, hero.playerId);
    });
  }
  choseRentHero.reset();
  // The first offer is chosen beforehand, to match the hero described by ShowList.
  if (!shownList.empty()) WantToRent(shownList.front());
  ShowList();
}

// Either list.

void HomeLandRolePage::ShowList() {
  emptyContent.SetActive(shownList.empty());
  heroInfo.SetActive(!shownList.empty());
  if (!shownList.empty()) heroInfo->SetItem(shownList.front());
  rentBtn.SetActive(!inPlayerTab);
  confirmBtn.SetActive(inPlayerTab);
  constexpr int places = HomeLandHeroRow::Places;
  // Rounded up: 7 heroes at 3 to a row give (7 + 2) / 3 = 3 rows, and none give 0.
  scrollView->Setup((static_cast<int>(shownList.size()) + places - 1) / places);
}

// With 7 heroes, row 2 starts at 6 and holds one; a row past the end is empty. The span points
// into shownList and is valid until that list changes.
std::span<const HomeLandHeroData> HomeLandRolePage::LoadRoleInfo(int rowIndex) const {
  const size_t first = std::min<size_t>(rowIndex * HomeLandHeroRow::Places, shownList.size());
  return std::span(shownList).subspan(first, std::min<size_t>(HomeLandHeroRow::Places, shownList.size() - first));
}

// Counts from 1, with 0 for not chosen. In the rent tab just one hero can be wanted, so the answer
// is 1 or 0.
int HomeLandRolePage::GetChoseNumber(const HomeLandHeroData& hero) const {
  if (!inPlayerTab) return choseRentHero && choseRentHero->IsSame(hero);
  const auto chosen = std::ranges::find_if(chosenHeros, [&](const auto& other) { return other.IsSame(hero); });
  return chosen == chosenHeros.end() ? 0 : static_cast<int>(chosen - chosenHeros.begin()) + 1;
}

// Choosing.

void HomeLandRolePage::OnClickChosenHero(const HomeLandHeroData& hero, bool isChose) {
  // In the rent tab a click replaces the wish, and a second click on the same hero keeps it.
  if (!inPlayerTab) {
    WantToRent(hero);
  } else if (!isChose) {
    std::erase_if(chosenHeros, [&](const auto& other) { return other.IsSame(hero); });
  } else if (!Pick(hero)) {
    return;
  }
  // Sent after the change, since the cards ask GetChoseNumber in answer. A refused pick returns
  // before this.
  EventManager::TriggerEvent(CommonEvent::HOME_LAND_CHOSEN_HERO);
  heroInfo->SetItem(hero);
}

void HomeLandRolePage::WantToRent(const HomeLandHeroData& hero) { choseRentHero = hero; }

// Adds the hero if each rule allows it; the first one broken decides which message appears.
bool HomeLandRolePage::Pick(const HomeLandHeroData& hero) {
  if (IsForWarHouse() && IsTooRare(hero)) return false;
  if (!hero.canChose) return RefuseHero("HomeLandHeroContChoose"), false;
  const bool isRented = !hero.IsOwn();
  if (IsForWarHouse() && isRented && HomeLandFormationData::Instance().CantChoseRent())
    return RefuseHero("HomeLandChoseRentMax"), false;
  if (std::ssize(chosenHeros) >= args.maxNumber) return RefuseHero("HomeLandChoseNumberMax"), false;
  // One rented hero at most, as args.action can pass on just one.
  if (isRented && std::ranges::any_of(chosenHeros, [](const auto& other) { return !other.IsOwn(); })) {
    // The caller skips its own SetItem after a refusal, so the hero is described here.
    heroInfo->SetItem(hero);
    return RefuseHero("HomeLandChoseRentMax"), false;
  }
  chosenHeros.push_back(hero);
  return true;
}

// Weighs the hero against the chosen ones by the player's own records. Heroes the player does not
// have are left out on both sides.
bool HomeLandRolePage::IsTooRare(const HomeLandHeroData& hero) const {
  const auto picked = Role().GetHeroData(hero.heroId);
  if (!picked || !picked->isHave) return false;
  ::Heroes others;
  for (const HomeLandHeroData& other : chosenHeros) {
    if (auto own = Role().GetHeroData(other.heroId); own && own->isHave) others.push_back(std::move(own));
  }
  return CommonMethod::HeroQualityLimitCheckByData(others, *picked, msg::CommonFormationType::MTF_FORMATION_1, nullptr,
                                                   TableConfig::HOMELAND_WARHOUSE_UR_LIMIT);
}

void HomeLandRolePage::OnClickConfirm() {
  // Renting returns here, so the page stays open.
  if (!inPlayerTab && choseRentHero) return rentTab->OnRentHero(choseRentHero->playerId, choseRentHero->heroId);
  const auto isSame = [](const auto& a, const auto& b) { return a.IsSame(b); };
  // Order does not count: choosing 2, 1 after 1, 2 is no change and calls nothing. Removing
  // everyone is one, and passes an empty list and no rented hero.
  if (!std::ranges::is_permutation(chosenHeros, chosenBefore, isSame)) {
    std::vector<int> heroIds;
    msg::Ref<msg::RentHero> rented;
    for (const HomeLandHeroData& hero : chosenHeros) {
      if (hero.IsOwn()) {
        heroIds.push_back(hero.heroId);
      } else {
        rented = msg::RentHero{.playerId = hero.playerId, .heroId = hero.heroId};
      }
    }
    args.action(heroIds, rented);
  }
  Close();
}
