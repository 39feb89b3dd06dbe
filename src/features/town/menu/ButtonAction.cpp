/*
 * Ties the names of menu buttons to their actions: a page to open or a function to run. CallAction
 * hands a name to TownAction::Press along with the button group and the bag check; a name not
 * taken there is looked up among the features still to come, and any other is ignored. The gate in
 * a row holds the conditions for its press, such as a feature that must be open or a fight that
 * refuses it. OpenPuzzle is the menu's own way to the puzzle page.
 */
#include "features/town/menu/ButtonAction.h"

#include "common/Journeys.h"
#include "common/SceneChecks.h"
#include "common/Walks.h"
#include "data/union/UnionData.h"
#include "features/town/buttons/TownAction.h"
#include "features/town/menu/ExtractButtonGroup.h"
#include "network/Talk.h"
#include "protocol/crafting.h"
#include "startup/loading/Curtain.h"
#include "tables/TableConfig.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

namespace {
// Given as tellWhyClosed, it has the gate tell the condition of a closed feature.
constexpr auto byCondition = &TownGate::TellCondition;
// The plus turns the lambda into a plain function pointer.
constexpr auto inFight = +[] { return CommonMethod::IsInFieldAndCanFight(); };
constexpr auto inFightOrFollowing = +[] { return CommonMethod::IsInFieldAndCanFight_or_IsInTeamFollowing(); };

// The names must match those in the button tables, since a press finds its action by name alone.
// Designators in a row have to keep the order in which the gate declares its members, with feature
// before tellWhyClosed and both before needsSafety or refuses. A row with empty braces sets no
// condition of its own.
const TownAction menuActions[] = {
    {"Task", {}, "UITaskPage"},
    {"Shop", {}, "ShoppingPage"},
    {"Copy", {.feature = "Raid"}, "CopyPage"},
    {"Channel", {}, "UIChannelPage"},
    {"ChannelSetting", {}, "ChannelSettingPage"},
    {"Up",
     {},
     [](const TownPress& press) {
       // The group is null where the action is called without a menu, as CallAction allows; the
       // press then does nothing.
       if (press.group) press.group->RaiseChat(true);
     }},
    {"Down",
     {},
     [](const TownPress& press) {
       if (press.group) press.group->RaiseChat(false);
     }},
    {"NPCShop", {}, "NPCShopPage"},
    {"Arena", {.feature = "Arena"}, "ArenaPage"},
    {"Yuanzheng", {.feature = "Expedition"}, "NauticaPage"},
    {"DealMarket", {.feature = "Deal"}, "PlayerShopMainPage"},
    {"Title", {}, "TitlePage"},
    {"Union",
     {.feature = "Union"},
     [] { OpenPage(Data<UnionData>().unionId < 1 ? "UIUnionListPage" : "UnionInfoPage"); }},
    {"Pokedex", {}, "PokedexPage"},
    {"StrongGuide", {.feature = "StrongGuide"}, "StrongGuidePage"},
    {"Train", {.feature = "Train"}, "RoleTrainingPage"},
    {"Achievement", {.feature = "Achievement"}, "AchievementPage"},
    {"Rank", {.feature = "Rank"}, "NewFightPowerRankPage"},
    {"Pharmacy", {.feature = "MakeMedicine", .tellWhyClosed = byCondition}, "UIMakeMedicine"},
    {"Cooking", {}, "UIMakeFood"},
    {"OpenCelebration", {.feature = "OpenCelebration"}, "CarnivalActivityPage"},
    {"ShipSystem",
     {.feature = "ShipSystem"},
     [] {
       // No page opens directly: the press walks the player to the nearest ship dock NPC and
       // clicks it.
       CommonMethod::AutoGotoNearestNpcOfTypeAndClick(msg::NpcType::SHIPDOCK_ADMIN, false, AutoPathRule::DefaultRule);
     }},
    {"FestivalActivityPage", {}, "FestivalActivityPage"},
    {"TurnPage", {.refuses = inFight}, "ActivityTurnPage"},
    {"Fashion", {.feature = "DressingRoom"}, "DressingRoomPage"},
    {"LuckyCardPage", {.refuses = inFight}, "NewLuckyCardPage"},
    {"EquipLuckDraw", {}, "EquipLuckDrawPage"},
    {"SoulCard", {.feature = "SoulCard"}, "SoulBoundPage"},
    {"ResFindBack", {}, "ResFindBackPage"},
    {"YearActivity",
     {.feature = "YearActivity", .tellWhyClosed = byCondition, .needsSafety = "PageOpenRule_2"},
     "AnniversaryChoosePage"},
    {"WarChess", {.feature = "WarChess"}, "WarChessChapterPage"},
    {"BattlePass",
     {.feature = "NavigationPass", .tellWhyClosed = byCondition, .needsSafety = "FieldFreedAreaTips"},
     "UISeaPassPage"},
    {"LimitBuyEquip", {}, "LimitBuyEquipPage"},
    {"ContinuousRecharge", {}, "ContinuousRechargePage"},
    {"LoginAward", {}, "LoginAwardPage"},
    {"NewYearFood", {}, &CommonMethod::RespondEnterSpringActivity},
    {"CookComplete", {}, &CommonMethod::ComeToSpringCookNPC},
    {"SeaArea",
     {.feature = "Kra"},
     [] { CommonMethod::AutoGoToNpcAndClick(TableConfig::kraEntranceNPC, AutoPathRule::DefaultRule); }},
    {"ExitSpring",
     {},
     [] {
       CommonMethod::StopTaskAutomation();  // or a trip to the cook would lead back
       Tell(msg::CSLeaveSpringScene{});
     }},
    {"CatchAction", {.feature = "CatchAction", .tellWhyClosed = byCondition}, "CatchActionMainPage"},
    {"ChangeHomeLandOverView", {}, [] {}},
    {"SecretFight",
     {.feature = "SecretPlaceFight", .tellWhyClosed = byCondition, .refuses = inFightOrFollowing},
     "SecretPlaceFightPage"},
    {"ExploreSystem",
     {.feature = "ExploreSystem", .tellWhyClosed = byCondition, .refuses = inFightOrFollowing},
     "ExploreSystemPage"},
    {"Puzzle", {}, "PuzzlePage"},
    {"PartnerMessage", {}, "PartnerInviteMessagePage"},
    {"NewbieGuide", {}, "NoobBookPage"},
    {"TinkrelLittleAssistant", {.feature = "EastCollapse", .tellWhyClosed = byCondition}, "AssistantMainPage"},
    {"NewHandbook", {.feature = "NauticalManual"}, "NewHandbook/NewHandbookPage"},
};

// Features that the game does not have yet. One that comes enters its own action.
constexpr std::string_view comingSoon[] = {"NewRadPacket",       "RoguePVE",       "DefenseFight",    "Food",
                                           "SeaAreaBattleBtn",   "FairPlayBtn",    "FairPlayFinal",   "DemoHero",
                                           "Handbook",           "Hopeless",       "AllianceFetters", "NewGuide",
                                           "UnionTradeShipPage", "UnionSkillTree", "Seaport",         "RelicSeekBao",
                                           "TreePray",           "HeroActPic",     "MemoryPhoto",     "ResExpAddPage"};
}

void ButtonAction::CallAction(std::string_view name, ExtractButtonGroup* parent) const {
  // Known actions come first, so a name left in comingSoon after its action was added still runs
  // the action, provided Press accepts it.
  if (TownAction::Press(name, {parent, bagBoxCheck})) return;
  if (std::ranges::count(comingSoon, name) > 0) Tip("Comming Soon!");
}

// The menu hides it behind a curtain.
void ExtractButtonGroup::OpenPuzzle() {
  // OnButtonClick sends Puzzle here instead of to CallAction, so the gate has to be asked in this
  // place. The page is opened from inside the curtain's coroutine, and a closed feature starts no
  // curtain.
  const TownGate gate{.feature = "Puzzle", .tellWhyClosed = byCondition};
  if (gate.Lets()) CoroutineManager::Instance().Run(BehindCurtain(0.4f, [] { OpenPage("PuzzlePage"); }));
}
