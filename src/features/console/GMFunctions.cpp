/*
 * Holds the table of captions and actions behind the console's buttons, and the functions that
 * send command text. Small builders wrap the work in a std::function, so building the table sends
 * nothing and a press does. Command sends a fixed text, Batch joins many commands into one
 * message, and OneByOne and Start run routines that spread messages over time. The remaining
 * entries send typed requests or change something on the device.
 */
#include "features/console/GMFunctions.h"

#include "data/common/DeviceMemory.h"
#include "data/items/BagData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "engine/device/Screen.h"
#include "features/bag/page/BagpageParam.h"
#include "features/console/DebugLogAssistance.h"
#include "features/console/GMControl.h"
#include "framework/config/ConfigureTool.h"
#include "platform/PlatformSDK.h"
#include "protocol/common.h"
#include "protocol/equipment.h"
#include "protocol/recruit.h"
#include "protocol/ship.h"
#include "protocol/shop.h"
#include "protocol/system.h"
#include "queries/TableFormationInfoBlo.h"
#include "queries/TableShipBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableHero.h"
#include "ui/boxes/Confirm.h"

void GMFunctions::Send(const std::string& text) {
  // Logged as "Default", so it appears in a DebugLogRoot whose logType has that value.
  DebugLogAssistance::Instance().Log("Default", {"GM ", text});
  Tell(msg::CSGm{.text = text});
}
// The lambda keeps the pointer and not the characters, so text must be a literal or live as long
// as the function.
std::function<void()> GMFunctions::Command(const char* text) {
  return [text] { Send(text); };
}

namespace {
using GMFunctions::Command, GMFunctions::Send;
using Ids = std::vector<int>;

// Both ends are included: Range(1100110, 1102410, 100) gives 24 ids. If first is above last the
// result is empty. The step must be positive, or the loop would not end.
Ids Range(int first, int last, int step = 1) {
  Ids ids;
  for (int id = first; id <= last; id += step) ids.push_back(id);
  return ids;
}

std::string AddItem(int id, int count) { return fmt::format("additem {} {}", id, count); }

// All in one message.
std::function<void()> Batch(Ids ids, int count) {
  // The ids are captured by value because the function outlives this call. Join puts "#" between
  // the commands, as in "additem 233007 1#additem 233008 1", with none at the end.
  return [=] { Send(text::Join(ids | std::views::transform([&](int id) { return AddItem(id, count); }), "#")); };
}

// These go on when the console is closed.
std::function<void()> Start(Routine (*routine)()) {
  // A new routine is made at each press. It runs on the CoroutineManager and not on the page, so
  // it must not use anything that belongs to the page.
  return [=] { CoroutineManager::Instance().Run(routine()); };
}

// The ids are taken by value, since the routine still reads them after the lambda that started it
// has returned.
Routine AddSlowly(Ids ids, int count) {
  for (const int id : ids) {
    Send(AddItem(id, count));
    co_await Seconds(0.3f);
  }
}
std::function<void()> OneByOne(Ids ids, int count) {
  return [=] { CoroutineManager::Instance().Run(AddSlowly(ids, count)); };
}

void OpenURL() {
  const std::string& typed = GMControl::InputFieldString;
  // The console's last typed line wins; the configured page is used when that line is empty.
  PlatformSDK::FullScreenBrowser(typed.empty() ? ConfigureTool::GetData("TestPageUrl") : typed);
}

void TurnUpright() {
  auto& screen = TheScreen();
  screen.orientation = Orientation::Portrait;
  // Both landscapes are erased as well, so that they no longer count among the directions the
  // screen may turn to.
  screen.mayTurnTo.erase(Orientation::LandscapeLeft);
  screen.mayTurnTo.erase(Orientation::LandscapeRight);
}

void Recruit() {
  // The purchase of ten is asked for ahead of the recruitment. Neither answer is awaited, so the
  // second request goes out whether or not the first succeeds.
  Ask(msg::CSBuyItem{.playerId = Me().playerId, .goodIndex = 1, .quantity = 10});
  Ask(msg::CSDoRecruit{.recruitType = 2, .recruitMode = 2});
}

void DeleteLowEquip() {
  constexpr double worthKeeping = 3500;
  msg::CSEquipmentDecompose request;
  for (const auto& cell : Bag().GetItemListByBagTabButtomType(static_cast<int>(BagTabButtomType::BagEquip))) {
    // A score of exactly 3500 is kept and 3499 goes. The ids are collected into one request, which
    // is sent only if it names at least one piece.
    if (cell->IsEquipment() && cell->item->equip && cell->item->equip->score < worthKeeping) {
      request.equipmentGuid.push_back(cell->item->itemGuid);
    }
  }
  if (!request.equipmentGuid.empty()) Tell(request);
}

// Each hero that the player owns, as strong as can be.
Routine ImproveHeroes() {
  Ids heroes;
  // The ids are copied before the first pause, because the player's heroes may change while the
  // routine waits.
  for (const auto& hero : ::Role().GetAllHaveHerosDatas()) heroes.push_back(hero->heroId);
  Send("");
  for (const int id : heroes) {
    const auto* row = tableHeroDao.GetById(id);
    // Without a row there is no maxStar to send, so this hero is skipped and the others go on.
    if (!row) {
      Log::Error("GM: hero cant find");
      continue;
    }
    // One message carries six commands for the hero: {0} repeats its id and {1} is the highest
    // star from its row.
    Send(
        fmt::format("setHero {0} level 85#setHero {0} starLevel {1}#setHero {0} intimacyLevel 5#setHero {0} breach 2#"
                    "activateSkill {0}#setHero {0} skillPoint 9999",
                    id, row->maxStar));
    co_await Seconds(0.05f);
  }
  Log::Info("Finish");
}

Routine GetMaterials(int shipId, int reformLevel) {
  const auto* reform = TableShipBlo::GetTableShipReform(shipId, reformLevel);
  // A level without a reform row needs no materials here, and the caller moves on to the next
  // level.
  if (!reform) co_return;
  for (const auto& cost : CommonMethod::ParseItemBase(reform->reformCost)) {
    // Only the shortfall is requested: with a cost of 50 and 20 in hand, 30 are added; with 50 or
    // more, nothing is sent.
    const int64_t missing = cost->num - Root().GetItemCountById(cost->id, cost->type);
    if (missing > 0) Send(fmt::format("additem {} {}", cost->id, missing));
    co_await NextFrame();
  }
}

Routine LevelUpShips() {
  constexpr int highest = 9;
  Tip("Waiting");
  for (const auto& ship : ::Role().GetHaveShipFleets()) {
    if (ship->level == highest) continue;
    // A ship at level 6 gets the materials for 7, 8 and 9, and then a single reform is requested.
    // Each level is awaited, so its items are asked for before the reform is.
    for (int level = ship->level + 1; level <= highest; ++level) co_await GetMaterials(ship->shipId, level);
    Ask(msg::CSShipReform{.guid = ship->guid});
    co_await NextFrame();
  }
  Tip("Completed");
}

Routine AddFormationItems() {
  for (const auto* row : TableFormationInfoBlo::GetAllUpgradeItems()) {
    Send(AddItem(row->itemId, 33));
    co_await Seconds(0.3f);
  }
}

// The id lists must stay above the functions table. Globals of one file are initialised from top
// to bottom, and Batch and OneByOne copy the lists while the table is built.
const Ids shipItems = {511027, 511028, 511029, 512027, 512028, 512029, 513027, 513028,
                       513029, 514027, 514028, 514029, 515027, 515028, 515029, 515030};
const Ids refineItems = {212002, 213002, 214002, 215002, 214003, 212014, 213014, 214014, 214003};
const Ids bagItems = {215005, 214003, 215011, 213013, 214013, 215013, 225001, 225002, 216020,   219019, 210020, 240001,
                      525001, 524001, 470013, 470014, 470011, 470009, 469014, 469012, 469006,   468013, 468010, 468004,
                      468001, 467013, 467009, 467002, 466013, 466010, 465112, 465121, 465111,   452201, 713011, 713009,
                      713001, 712003, 712002, 700012, 700011, 700010, 700009, 700008, 76000016, 284005, 800007, 800006,
                      800005, 800004, 800002, 492009, 492005, 491029, 414004, 620023, 630010,   630009, 630008, 630007,
                      630005, 630004, 630003, 620023, 630002, 630001, 620023, 630006, 620023,   620023, 620023, 620023};

// GMUICombine keeps pointers to these entries, which a fixed array allows because its elements
// never move. The captions are string_views, so they must be literals or last as long.
const GMFunction functions[] = {
    {"Browser Opens", &OpenURL},
    {"Add All Ships", Command("addAllShip")},
    {"Added All Ship Modification Materials", Batch(shipItems, 9999)},
    {"Modify All Ships Once", Start(&LevelUpShips)},
    {"Add Refined Items", OneByOne(refineItems, 5000)},
    {"Add Fashion Items", OneByOne(Range(713013, 713029), 999)},
    {"Add Backpack Items With One Click", OneByOne(bagItems, 999)},
    {"Rotate", &TurnUpright},
    {"Improve Character Attributes", Start(&ImproveHeroes)},
    {"Skip Chapter To 39", Command("skipchapterto 39")},
    {"Set Player Level To 100", Command("setplayerlevel 100")},
    {"Set Guild Level Store Level 7", Command("setunionbuildinglevel 2 7")},
    {"Set Guild Technology Level 5", Command("setunionbuildinglevel 7 5")},
    {"Open Naval Battle Auction House 2", Command("addSeaFightShopSale 2,0,0,0,2,2 1001,213004,2")},
    {"Open Naval Battle Auction House 3", Command("addSeaFightShopSale 3,0,0,0,2,2 1001,261105,2")},
    {"Open The Declaration Of War Auction House 4", Command("addSeaFightShopSale 4,0,0,0,2,2 1001,261105,2")},
    {"Open The Declaration Of War Auction House 5", Command("addSeaFightShopSale 5,0,0,0,2,2 1001,261105,2")},
    {"Add Guild Contribution 1014", Command("addmoney 1014 888888")},
    {"Recruitment Of Ten Consecutive Strong Men", &Recruit},
    {"Set All Heroes Level 100", Command("setAllHero 1 level 100")},
    {"Set All Heroes Star Rating To 8", Command("setAllHero 1 starLevel 8")},
    {"Set All Heroes Breakout 3", Command("setAllHero 1 breach 3")},
    {"Set All Heroes Intimacy To 6", Command("setAllHero 1 intimacyLevel 6")},
    {"Set All Hero Skills To Full Level", Command("levelUpAllSkill")},
    {"Delete Junk Equipment", &DeleteLowEquip},
    {"One-Click Identification Of Equipment", [] { Ask(msg::CSBatchIdentifyEquipment{.num = 200}); }},
    {"One-Click Equipment Refining 30", Command("equipUpAll 30")},
    {"Upgrade Training 10", Command("trainUpAll 10")},
    {"Upgrade Living System", Command("lifeSkillUpAll 1 1")},
    {"Take Medicine", Command("addAllBuff")},
    {"Add Lineup Upgrade Props With One Click", Start(&AddFormationItems)},
    {"99 Level 10 Gems Of All Types", Batch(Range(1100110, 1102410, 100), 99)},
    {"All Formation Drawings", Batch(Range(233007, 233027), 1)},
    {"Turn On/Disable forced low memory equipment",
     [] { CommonMethod::SetLowMemoryDeviceOverride(!CommonMethod::GetLowMemoryDeviceOverride()); }},
    {"Show/Hide detailed debugging information", [] {}},
};
}

// The span refers to static storage, so callers may hold it as long as the program runs.
std::span<const GMFunction> GMFunctions::All() { return functions; }
