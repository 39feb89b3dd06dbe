/*
 * Runs the catalogue page from opening to the choice of a hero. DoOpen has the catalogue built,
 * and the tab callback SwithTag leads through ShowGroups to ChooseGroup, which fills the hero
 * list. The page keeps the tag, the chosen group and an index for each tag, and a click on a hero
 * uses that group to fetch the list for UIFormationPage. Apart from this, the goals of the
 * collection master are worked out from table rows and the player's heroes and ships.
 */
#include "features/collections/pokedex/PokedexPage.h"

#include "base/Cells.h"
#include "data/common/Qualities.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/settings/GameUserData.h"
#include "features/collections/pokedex/PokedexDataMethod.h"
#include "features/heroes/UIFormationPageParam.h"
#include "features/town/buttons/TownAction.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/fashion.h"
#include "queries/TableQXDexBlo.h"
#include "startup/loading/Curtain.h"
#include "tables/TableHero.h"
#include "tables/TableHeroGroup.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pictures/ShowPicture.h"

static PageClass<PokedexPage> pokedexPageEntry{"PokedexPage"};
static Class<PokedexSelectorCell> pokedexSelectorCellEntry{"PokedexSelectorCell"};
static Class<EachPokedexPreviewCell> pokedexPreviewCellEntry{"EachPokedexPreviewCell"};

// A key of the texts, or the name itself.
static std::string NameOf(const TableHeroGroup* group) {
  const std::string_view name = FieldOr(group, &TableHeroGroup::GroupName, "");
  const auto words = TableTextBlo::GetModuleText(name);
  return words.empty() ? std::string(name) : words;
}

void PokedexSelectorCell::InitData(const PokedexHeroSelectorData& data) {
  // The index is qualityInfo + 1, as the qualities start at -1: -1 reads "charcator_plot" and 2
  // reads "charcator_sr".
  constexpr const char* names[] = {"charcator_plot", "", "charcator_r", "charcator_sr", "charcator_ssr",
                                   "charcator_ur"};
  m_data = data;
  const auto& group = data.curGroupData;
  const bool isQuality = group.groupTag == PokedexGroupTag::kQuality;
  quality.SetActive(isQuality && group.qualityInfo > 0);
  if (isQuality) quality = std::string(CommonMethod::HeroQualityToString(group.qualityInfo));
  if (!isQuality) groupName = fmt::format("【{}】", NameOf(group.groupInfo));
  // The range check keeps the index within the six entries of `names`.
  if (isQuality && group.qualityInfo >= -1 && group.qualityInfo <= 4) groupName = T(names[group.qualityInfo + 1]);
  haveNum = fmt::format("{}/{}", data.HaveCount(), data.TotalCount());
}

// Needs a preview that has a table row, since HeroData() is dereferenced without a check.
void EachPokedexPreviewCell::LoadUI(const PokedexHeroPreviewData& data) {
  constexpr int guestOfTheEvent = 112016;
  const TableHero& row = *data.HeroData();
  const bool isHero = row.isHero == 1;
  const auto record = Role().GetHeroData(data.heroId);
  // A hero the player has a record of shows the icon of that record, the others the painting of
  // the table.
  ShowFace(*HeroPaint, record ? record->GetHeroIcon() : row.heroPaint);
  if (auto* picture = HeroPaint->Picture()) {
    // Together with Mask this gives three looks: kHave is in full colour, kCanHave is dimmed, and
    // kCantHave is dimmed and masked.
    picture->SetColor(data.heroStatus == HeroStatus::kHave ? Color::white : Color32(120, 120, 130));
  }
  NameText = std::string(row.heroName);
  Quality = std::string(CommonMethod::HeroQualityToString(data.heroQuality));
  FragText = fmt::format("{}/{}", data.curPieces, data.totalPieces);
  // Quality and fragments mean something for heroes only, so figures hide both.
  Quality.SetActive(isHero);
  FragText.SetActive(isHero);
  Mask->SetActive(data.heroStatus == HeroStatus::kCantHave);
  activityLimit->SetActive(!Account().isClassicServer && data.heroId == guestOfTheEvent);
}

void PokedexPage::OnClickReview() {
  const TownGate gate{.feature = "PlayerCollection"};
  if (gate.Lets()) Run(BehindCurtain(0.5f, [] { OpenPage("PokedexReviewPage"); }));
}

void PokedexPage::OnClickScrollPage() { OpenPage("UICollectScrollsPage"); }  // yet to come
void PokedexPage::OpenCollectionMasterPage() { collectionMasterPage->Refresh(GetCollectionMasterDatas()); }

void PokedexPage::DoOpen() {
  QXPage::DoOpen();
  const auto& switches = SwitchManager::Instance();
  collectBtn.SetActive(switches.GetShowSwitchStates("QXDexTeam"));
  review.SetActive(switches.GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_PlayerCollection) &&
                   switches.GetShowSwitchStates("PlayerCollectionV2"));
  scrollButton.SetActive(switches.GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_ScrollsSystem));
  // The tabs must exist before the build below, whose callback switches to one of them. IsInit
  // keeps a page that is opened again from setting them up twice.
  if (!tags->IsInit()) tags->InitTab({T("Pokedex_ByQuality"), T("Pokedex_ByGroup")}, {this, &PokedexPage::SwithTag});
  // InitPage hears whether the build worked; on false it switches no tab, so nothing is filled
  // from here.
  PokedexDataMethod::BuildCache({this, &PokedexPage::InitPage}, false);
  if (switches.GetSwitchStates("HeroActionPictorial")) Tell(msg::CSGetAllActionPictorialInfo{});
}

void PokedexPage::SwithTag(int tab) {
  // Tab 1 is quality, and every other number is taken as formation.
  tag = tab == 1 ? PokedexGroupTag::kQuality : PokedexGroupTag::kFormation;
  ShowGroups();
}

void PokedexPage::ShowGroups() {
  const auto all = PokedexDataMethod::GetAllSelectorData(tag);
  groups.Show(all, [this](PokedexSelectorCell& cell, const PokedexHeroSelectorData& group, int index) {
    cell.InitData(group);
    // The handler copies the group, because `all` is gone by the time of a click.
    cell.onClick = [this, group, index] { ChooseGroup(group, index); };
  });
  // Each tag has its own index, so switching back returns to the group chosen there.
  const int index = chosenIndex[tag];
  // The bound matters when the list is empty or shorter than before: with 3 groups, a remembered
  // index of 3 chooses nothing.
  if (index < std::ssize(all)) ChooseGroup(all[static_cast<size_t>(index)], index);
}

// Both a click and ShowGroups come here. The groups must be shown already, since the selection is
// marked on the cells that Shown() gives.
void PokedexPage::ChooseGroup(const PokedexHeroSelectorData& group, int index) {
  chosenGroup = group;
  chosenIndex[tag] = index;
  for (const auto& cell : groups.Shown()) cell->RefreshSelectState(group);
  const auto previews = PokedexDataMethod::GetPreviewDataBySelectorData(group);
  // Numbers the heroes by their place in this group, anew at each choice: OnClickHero passes the
  // number on as the index into the same group's list.
  for (int i = 0; i < std::ssize(previews); ++i) previews[static_cast<size_t>(i)]->IndexOfList = i;
  heroes->Show(previews, [this](EachPokedexPreviewCell& cell, const std::shared_ptr<PokedexHeroPreviewData>& hero) {
    cell.LoadUI(*hero);
    // Holding the shared pointer keeps the preview alive for as long as the cell may be clicked.
    cell.onClick = [this, hero] { OnClickHero(hero); };
  });
}

void PokedexPage::OnClickHero(std::shared_ptr<PokedexHeroPreviewData> hero) {
  const bool isOwned = hero->heroStatus == HeroStatus::kHave;
  // Only a figure that is not owned stops here, with a tip that names its chapter. A hero that is
  // not owned still opens the page, marked by IsPokedexDontHaveHero.
  if (!isOwned && hero->HeroData()->isHero != 1) return Tip(T("pokdex_tip3", hero->GetUnlockLevel()));
  const auto previews = PokedexDataMethod::GetPreviewDataBySelectorData(chosenGroup);
  UIFormationPageParam param{.style = FormationStyle::Pokedex, .IsPokedexDontHaveHero = !isOwned};
  // Must be set before the lists are made below, as both calls take it along with the previews.
  param.heroSelectIndex = hero->IndexOfList;
  param.pokedexHeroInfos =
      isOwned ? FormationPokedexHeroInfo::GetAllPokedexHeroInfo(previews, param.heroSelectIndex)
              : FormationPokedexHeroInfo::GetAllPokedexHeroInfoCantHave(previews, param.heroSelectIndex);
  OpenPage("UIFormationPage", param);
}

// Whether the player has what the row wants, one by one.
static std::vector<bool> StatesOfTargets(const TableQXDex& row) {
  // Hero and Ship are kinds of a target, while WithStars is a value of SubType.
  enum { Hero = 1, Ship = 3, WithStars = 2 };
  std::vector<bool> states;
  for (const auto& [kind, id] : Cells<int, int>(row.Targets)) {
    std::shared_ptr<HeroData> hero;
    if (kind == Ship) {
      // For a ship, having it is enough; SubType and Param play no part.
      states.push_back(!Role().GetShipDataById(id).empty());
    } else {
      const bool has = kind == Hero && Role().CantianHero(id, hero);
      // `has` is tested first, so `hero` is read only after CantianHero has found it. With SubType
      // 2 and Param 5, a hero of 4 stars gives false; below 2 the stars don't matter, and above 2
      // the answer is false.
      states.push_back(has && (row.SubType < WithStars || (row.SubType == WithStars && hero->star >= row.Param)));
    }
  }
  return states;
}

std::vector<CollectionMasterItemData> PokedexPage::GetCollectionMasterDatas() {
  constexpr int characterGroup = 2, plotCombination = 7, plotCharacter = 8;
  std::vector<CollectionMasterItemData> all;
  for (const TableQXDex* row : TableQXDexBlo::GetAllVisible()) {
    if (row->Type != characterGroup && row->Type != plotCombination && row->Type != plotCharacter) continue;
    auto states = StatesOfTargets(*row);
    // Has to come before the move in the next line, which takes the states away. all_of holds for
    // an empty list too, so a row without targets counts as complete.
    const bool isComplete = std::ranges::all_of(states, std::identity());
    all.push_back({row->ID, isComplete, std::move(states)});
  }
  return all;
}
