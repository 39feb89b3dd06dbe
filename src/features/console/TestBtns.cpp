/*
 * Offers two groups of buttons that open pages, start games and battles, or send commands. DoOpen
 * draws the modes and the fixed table of pages with the same kind of cell. ToPage and Command wrap
 * simple cases in a function, while the small functions above the tables handle those that need a
 * step first or a value read at the press. Merging gems is a routine on the page, which works in
 * rounds and counts the bag anew for each.
 */
#include "features/console/TestBtns.h"

#include "battle/replays/FightReplayManager.h"
#include "data/items/BagExtraFunction.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "engine/device/Paths.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/home_land/dormitory/HomeLandDormitoryHeroPageParam.h"
#include "features/home_land/HomePageBaseParam.h"
#include "features/mini_games/BoxQTEParams.h"
#include "features/mini_games/puzzle/PuzzlePage.h"
#include "features/pvp/LadderWarPageFacade.h"
#include "features/social_zone/SocialZoneManager.h"
#include "features/team/SeaTraderPageParam.h"
#include "features/team/TeamData.h"
#include "features/union_fight/replays/ReadZipFileToReplayManager.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "framework/config/ConfigureTool.h"
#include "protocol/hero.h"
#include "protocol/maze.h"
#include "protocol/team.h"
#include "tables/TableItem.h"
#include "tables/TableSceneResource.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/SubContentTabPage.h"

// Opened by developers: ./run --page TestBtns
static PageClass<TestBtns> testBtnsEntry{"TestBtns"};

namespace {
using GMFunctions::Command, GMFunctions::Send;

// The lambda keeps the pointer alone, so name must be a literal or live as long as the function.
std::function<void()> ToPage(const char* name) {
  return [name] { OpenPage(name); };
}
// The parameter is copied when the entry is built, so each press passes the same value. A value
// that can change in play needs a function of its own, as in OpenHandbook.
template <class P>
std::function<void()> ToPage(const char* name, P parameter) {
  return [=] { OpenPage(name, parameter); };
}

void FightWarChess() {
  // The flag and the reset come ahead of the entry, so the reset command is issued before the
  // chess is entered.
  QxGuideFlagManager::Instance().SetFlagValue("WarChessCopy", false, true);
  Send("warchessReset");
  WarChessCopyManager::Instance().OnEnterWarChess(1);
}

void PlayReplay() {
  // The first part of the address comes from the configuration and the path of the replay is
  // fixed, so the configured server must hold that file.
  FightReplayManager::Instance().LocalReplay(ConfigureTool::GetData("TestReplayServer") +
                                             "/server/fight/791687251745611776.replay");
}

void ResetPuzzle() {
  // The page's static cache and the server's state are both reset, since clearing one alone would
  // leave them out of step.
  PuzzlePage::InitCacheStatic();
  Send("puzzleClear");
}

void PlaySeaFight() {
  // The file is looked for in the cache directory, so it has to be there before the button is
  // pressed.
  ReadZipFileToReplayManager::Instance().ReadUFFile(ThePaths().cache + "/MarlindeFile/1",
                                                    msg::USFCampType::USF_CAMP_BLUE);
}

// The tab is read at the press, so the page opens on the choice that holds at that moment.
void OpenHandbook() { OpenPage("SailLogPage", SubContentTabPageParam{.tabId = Root().choices.seaAreaHandBookOpenId}); }

void PlayGame(int resource) {
  // The row is looked up at the press and not while the static table is built, so the entry does
  // not depend on the tables being loaded that early.
  OpenPage("TaskPickBoxQTEPage", BoxQTEParams{.sceneData = tableSceneResourceDao.GetById(resource)});
}

void OpenActivityCopy() {
  const auto& team = Data<TeamData>();
  // A player without a team and a team's leader both get the page; other members get the tip
  // below. Leadership is asked about only within a team.
  if (!team.IsInTeam() || team.IsTeamLeader(Me().playerId)) return OpenPage("NewActivityCopyPage");
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip("组队中，只有队长才能执行此操作",
                                                          TableType::TableTextFullContent);
}

void WelcomeBack() {
  // For a player who is not marked as returning, the press does nothing.
  if (Root().login.isReturnPlayer) OpenPage("PlayerReturnSignInTempPage");
}

// Pages without a test of their own.
const GMFunction pages[] = {
    {"Dressing room", ToPage("DressingRoomPage")},
    {"Lucky wheel", ToPage("ActivityTurnPage")},
    {"Shipyard", ToPage("ShipFactoryPage")},
    {"Port", ToPage("ShipPortPage")},
    {"Treasure chest game", [] { PlayGame(93); }},
    {"Fishing game", [] { PlayGame(92); }},
    {"How to grow strong", ToPage("StrongGuidePage")},
    {"Own social space", [] { SocialZoneManager::Instance().OpenTessaly(Me().playerId); }},
    {"Player shop", ToPage("PlayerShopMainPage")},
    {"Make gems", ToPage("UIMakeGem")},
    {"Make medicine", ToPage("UIMakeMedicine")},
    {"Cook", ToPage("UIMakeFood")},
    {"Training", ToPage("RoleTrainingPage")},
    {"Activity copies", &OpenActivityCopy},
    {"Guild battery", ToPage("UnionBatteryPage")},
    {"Bounty hunt", ToPage("BountyHuntPage")},
    {"Welcome back", &WelcomeBack},
    {"Rule the sea", ToPage("DominateSeaPage")},
    {"Layers of the maze", ToPage("MazePage")},
    {"A camp in the maze", ToPage("CampPage")},
};

using Counts = OrderedMap<int, int>;

// How many of each gem there are that could be merged.
Counts CountGems() {
  Counts gems;
  for (const auto& item : BagExtraFunction::GetAllNormalBagItemsType(msg::ItemSubType::GEM)) {
    const auto* row = tableItemDao.GetById(item->itemId);
    // Each entry of the bag adds one, so three entries with the same id give 3. Gems without a row
    // or without a combineId are left out, which lets CombineGem use the row of a counted gem with
    // no check of its own.
    if (row && row->combineId > 0) ++gems[item->itemId];
  }
  return gems;
}
}

// A method and not a fixed table like pages, because the entry that merges gems needs the page to
// run its routine on.
std::vector<GMFunction> TestBtns::Modes() {
  return {
      {"Mysterious sea", ToPage("SeaTraderPage", SeaTraderPageParam{.selectLevel = 2})},
      {"Jewelry synthesis", [this] { Run(CombineGem()); }},
      {"maze", [] { Tell(msg::CSMazeEnter{}); }},
      {"Wish", ToPage("DriftBottleStockPage")},
      {"Kaifu celebration", ToPage("CarnivalActivityPage")},
      {"Naval battle registration", ToPage("UFSignUpPage", 0)},
      {"Naval battle back", PlaySeaFight},
      {"Naval deployment", ToPage("UFDisposePage")},
      {"Naval battle GM", Command("startusf 10002092006 battle 130005 10")},
      {"Enter the naval battle", [] { UnionFightBattleCtrl::Instance().SendGM(); }},
      {"Naval battle", ToPage("UFFormationPage")},
      {"Holiday event", ToPage("FestivalActivityPage", 6)},
      {"Fight chess", &FightWarChess},
      {"Selection of Battle Chess", ToPage("WarChessChapterPage")},
      {"Local battle playback", &PlayReplay},
      {"Peak", [] { LadderWarPageFacade::Open(); }},
      {"Voyage adventure", ToPage("RoadToTheStrongPage")},
      {"Plot challenge", ToPage("VoyageAdventurePage")},
      {"Open the extreme challenge", Command("StrongRoadActivity add")},
      {"Lucky card", ToPage("LuckyCardPage")},
      {"Self -rotor", Command("autochess")},
      {"Self -rowing chess explanation page", ToPage("Chess_ExplainPage")},
      {"Battle Chess Page Page", ToPage("WarChessFightFormationPage")},
      {"Anniversary activity interface", ToPage("AnniversaryChoosePage")},
      {"Navigation pass", ToPage("UISeaPassPage")},
      {"Dahang Sea Heritage Manual", &OpenHandbook},
      {"Secret trial", ToPage("SecretPlaceFightPage")},
      {"Homeland No. 4 grid reclamation", ToPage("HomeAssartPage", 4)},
      {"Homeland No. 4 grid construction", ToPage("HomeLandBuildPage", HomePageBaseParam{.gridId = 4})},
      {"Open home No. 4 grid dormitory",
       ToPage("HomeLandDormitoryHeroPage", HomeLandDormitoryHeroPageParam{.gridId = 4})},
      {"Explore lineup switching", ToPage("FormationExploreOperatePage")},
      {"Puzzle interface", ToPage("PuzzlePage")},
      {"Reset the daily task status of the puzzle", &ResetPuzzle},
      {"Hanghai Hanging", ToPage("SeaHangPage")},
      {"Large Voyage Hanging Cleaning lineup", Command("kraPlaceReset")},
      {"Team fighting simulation", ToPage("HeadInvadePage")},
  };
}

void TestBtns::DoOpen() {
  QXPage::DoOpen();
  // The cell keeps the address of its function, so modes must not be rebuilt while its buttons are
  // in use.
  const auto fill = [](GMUICombine& cell, const GMFunction& function) { cell.SetData(function); };
  testBtnPrefab.Show(modes, fill);
  pageBtn.Show(pages, fill);
}

// Merges two into one until no pair is left. A round after which the bag is the same was refused.
Routine TestBtns::CombineGem() {
  // What the round before had to merge. It starts empty, and an empty list of pairs ends the
  // routine first, so the opening round is never mistaken for a refusal.
  std::vector<std::pair<int, int>> before;
  while (true) {
    std::vector<std::pair<int, int>> pairs;
    for (const auto& [itemId, count] : CountGems()) {
      // A single gem has no partner and would otherwise keep the loop from ending with "Merge
      // completed".
      if (count >= 2) pairs.emplace_back(itemId, count);
    }
    if (pairs.empty()) co_return Tip("Merge completed");
    // Ids and counts must both match. If one gem of several was merged, the lists differ and
    // another round follows.
    if (pairs == before) co_return Tip("The server merges no more");
    for (const auto& [itemId, count] : pairs) {
      // The id sent is the combineId and not that of the gem in the bag. The division drops a
      // remainder: 5 gems give a num of 2 and leave one over. If those two come back as a gem that
      // can be merged itself, the next round finds them as a pair.
      Tell(msg::CSItemCombine{.itemId = tableItemDao.GetById(itemId)->combineId, .num = count / 2});
      // No answer is awaited, so this pause is also the time the bag has to change before the next
      // count. Were it much shorter, a slow answer could look like a refusal.
      co_await Seconds(0.2f);
    }
    // Moved only after the loop above has finished reading the pairs.
    before = std::move(pairs);
  }
}
