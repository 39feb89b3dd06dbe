#include "features/town/menu/ButtonAction.h"

#include "common/Journeys.h"
#include "common/SceneChecks.h"
#include "common/Walks.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "data/red_points/RedPointTips.h"
#include "data/union/UnionData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/bag/page/BagpageParam.h"
#include "features/bosses/invade/TeamBossActivityManager.h"
#include "features/bounty/BountyHuntTargetNoticePageArgs.h"
#include "features/chat/GameInterface.h"
#include "features/festivals/Activity3DUIPageParam.h"
#include "features/friends/FriendPageParam.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/heroes/UIFormationPageParam.h"
#include "features/home_land/HomeLandData.h"
#include "features/partners/PartnerData.h"
#include "features/pvp/LadderManager.h"
#include "features/pvp/LadderWarPageFacade.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "features/shops/NpcShopPageParam.h"
#include "features/town/buttons/TownAction.h"
#include "features/town/menu/ExtractButtonGroup.h"
#include "features/town/widgets/BagBoxCheck.h"
#include "features/union/manor/UnionManor.h"
#include "features/union/UnionParams.h"
#include "features/welfare/NewActivityEnjinParam.h"
#include "framework/switches/SwitchManager.h"
#include "network/Talk.h"
#include "protocol/crafting.h"
#include "render/cameras/CameraTools.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"
#include "startup/loading/Curtain.h"
#include "tables/TableConfig.h"
#include "ui/boxes/Confirm.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

using enum msg::RedPointType;

namespace {
void OpenFriends() {
  if (GameInterface::IsRedPointExist(NEW_MAIL)) {
    return OpenPage("UIFriendPage", FriendPageParam{.friendPageType = FriendPageType::Email});
  }
  const bool isWritten =
      GameInterface::IsRedPointExist(FRIENT_MESSAGE) || GameInterface::IsRedPointExist(SYSTEM_MESSAGE);
  if (isWritten || !GameInterface::IsRedPointExist(GROUP_MESSAGE)) return OpenPage("UIFriendPage");
  OpenPage("UIFriendPage", FriendPageParam{.friendPageType = FriendPageType::GroupChat});
}

// A lesson may have asked for a card of the page.
void OpenActivities() {
  if (std::exchange(ExtractButtonGroup::JumpToGuide, false)) {
    return OpenPage("NewActivityPage",
                    fmt::format("{},{}", ExtractButtonGroup::JumpToGuideType, ExtractButtonGroup::JumpToGuideIndex));
  }
  OpenPage("NewActivityPage",
           Activity3DUIPageParam{.type = static_cast<Activity3DType>(Root().choices.curDailySelectType),
                                 .playOpenEffect = true});
}

void AskInBox(std::string_view title, std::string_view question, Callback<void()> action) {
  MessageBoxManager::CreateMessageBox({.title = T(title),
                                       .content = T(question),
                                       .callback = IfConfirmed(std::move(action)),
                                       .destorySame = true,
                                       .boxType = BoxType::TwoButtom});
}

void Recruit() {
  CommonMethod::OpenPageAndLoadScene();
  if (LadderManager::Instance().IsExistenceMatchState()) {
    AskInBox("Team_Cancel_Match", "RecruitPause", [] {
      LadderManager::Instance().CancelMatchInProgress();
      OpenPage("RecruitPage");
    });
  } else if (AutoChessManager::Ins().cacheData.matchState == msg::AutoChessMatchState::MATCH) {
    AskInBox("Team_Cancel_Match", "RecruitPauseAutoChess", [] {
      AutoChessManager::SendCSCancelAutoChessMatch();
      OpenPage("RecruitPage");
    });
  } else {
    OpenPage("RecruitPage");
  }
}

void ShowUnionManor() {
  auto& trips = AutoPathManager::Instance();
  if (trips.IsPlayerAutoPathingToTarget()) {
    trips.ClearPlayerAutoPathTarget();
    if (Player* host = GamePlayerManager::Instance().PlayerObj) host->StopOwnMovement();
  }
  if (CameraTools::Instance().CurrentCameraType() != CameraTools::CameraType::SceneCamera) return;
  OpenPage("UIUnionPage", UnionParams{});
}

void GoHome() {
  CommonMethod::StopTaskAutomation();
  const TownGate gate{.feature = "HomeLand", .tellWhyClosed = &TownGate::TellCondition};
  if (!gate.Lets()) return;
  auto& home = HomeLandData::Instance();
  const bool isThere = SceneManager::CurrentSceneType() == msg::SceneMapTypeEnum::MAP_TYPE_HOMELAND;
  if (isThere && home.Camp == HomelandCamp::MySelf) return Tip(T("inTargetScene"));
  home.OnPreEnterHomeLand(Me().playerId);
}

void LeaveHome() {
  CommonMethod::StopTaskAutomation();
  HomeLandData::Instance().OnQuitHome(Me().playerId);
}

void BlessHome() {
  if (!QxGuideFlagManager::Instance().GetFlagValue("homeLandBuildEnd")) {
    return Tip("Please go to the Home area first and review the beginner's guide");
  }
  GoHome();
  HomeLandData::Instance().GoToBlessingTree();
}

void OpenGemExchange() {
  constexpr int gemExchange = 38;
  OpenPage("NPCShopPage", NpcShopPageParam{.shopTypes = {gemExchange}, .pageNames = {T("GemstoneExchangeShop")}});
}

constexpr auto byCondition = &TownGate::TellCondition;
constexpr auto inFight = +[] { return CommonMethod::IsInFieldAndCanFight(); };
constexpr auto inFightOrFollowing = +[] { return CommonMethod::IsInFieldAndCanFight_or_IsInTeamFollowing(); };

const TownAction menuActions[] = {
    {"Team", {}, [] { OpenPage("UIFormationPage", UIFormationPageParam{.style = FormationStyle::SELF}); }},
    {"Bag",
     {},
     [](const TownPress& press) {
       if (press.bag) OpenPage("BagPage", BagpageParam{.tabtype = press.bag->bagButType});
     }},
    {"Social", {}, [] { OpenFriends(); }},
    {"WelfareHot",
     {.feature = "Welfare"},
     [] { OpenPage("NewActivityEnjinPage", NewActivityEnjinParam{.type = ActivityEnjinType::OpenServerActivity}); }},
    {"Task", {}, "UITaskPage"},
    {"Activity", {}, [] { OpenActivities(); }},
    {"Shop", {}, "ShoppingPage"},
    {"Copy", {.feature = "Raid"}, "CopyPage"},
    {"Channel", {}, "UIChannelPage"},
    {"ChannelSetting", {}, "ChannelSettingPage"},
    {"Recruit", {.feature = "Recruit", .needsSafety = "FieldFreedAreaTips"}, [] { Recruit(); }},
    {"Up",
     {},
     [](const TownPress& press) {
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
    {"BountyHunt",
     {},
     [] {
       ShowRedPoint(BOUNTY_HUNT_APPEAR, false);
       OpenPage("BountyHuntTargetNoticePage", BountyHuntTargetNoticePageArgs{});
     }},
    {"Title", {}, "TitlePage"},
    {"Union",
     {.feature = "Union"},
     [] { OpenPage(Data<UnionData>().unionId < 1 ? "UIUnionListPage" : "UnionInfoPage"); }},
    {"UnionOverView", {}, [] { ShowUnionManor(); }},
    {"ExitUnion", {}, [] { AskInBox("Tip", "ExitUnionAreaTips", &UnionManor::OnExitUnionScene); }},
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
       CommonMethod::AutoGotoNearestNpcOfTypeAndClick(msg::NpcType::SHIPDOCK_ADMIN, false, AutoPathRule::DefaultRule);
     }},
    {"FestivalActivityPage", {}, "FestivalActivityPage"},
    {"TurnPage", {.refuses = inFight}, "ActivityTurnPage"},
    {"Fashion", {.feature = "DressingRoom"}, "DressingRoomPage"},
    {"LadderTopWar",
     {.feature = "LadderTopWar", .tellWhyClosed = [](std::string_view) { Tip(T("LadderWar_SeasonTimeNotArrived")); }},
     [] { LadderWarPageFacade::Open(); }},
    {"LuckyCardPage", {.refuses = inFight}, "NewLuckyCardPage"},
    {"EquipLuckDraw", {}, "EquipLuckDrawPage"},
    {"SoulCard", {.feature = "SoulCard"}, "SoulBoundPage"},
    {"AutoChess", {}, [] { AutoChessManager::Ins().OpenMatchPage(); }},
    {"ResFindBack", {}, "ResFindBackPage"},
    {"SeaTreasure", {}, [] { SeaTreasureCtrl::SendEnterHideTreasure(); }},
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
    {"HomeLand", {}, [] { GoHome(); }},
    {"ExitHomeLand", {}, [] { LeaveHome(); }},
    {"ChangeHomeLandOverView", {}, [] {}},
    {"SecretFight",
     {.feature = "SecretPlaceFight", .tellWhyClosed = byCondition, .refuses = inFightOrFollowing},
     "SecretPlaceFightPage"},
    {"ExploreSystem",
     {.feature = "ExploreSystem", .tellWhyClosed = byCondition, .refuses = inFightOrFollowing},
     "ExploreSystemPage"},
    {"Puzzle", {}, "PuzzlePage"},
    {"SpringFestivalBlessing", {}, [] { BlessHome(); }},
    {"Partner", {.feature = "Partner"}, [] { PartnerData::Instance().Enter(); }},
    {"PartnerMessage", {}, "PartnerInviteMessagePage"},
    {"TeamBossActivity", {}, [] { TeamBossActivityManager::OpenHeadInvadePage(); }},
    {"NewbieGuide", {}, "NoobBookPage"},
    {"TinkrelLittleAssistant", {.feature = "EastCollapse", .tellWhyClosed = byCondition}, "AssistantMainPage"},
    {"GemstoneExchangeShop", {}, [] { OpenGemExchange(); }},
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
  if (TownAction::Press(name, {parent, bagBoxCheck})) return;
  if (std::ranges::count(comingSoon, name) > 0) Tip("Comming Soon!");
}

// The menu hides it behind a curtain.
void ExtractButtonGroup::OpenPuzzle() {
  const TownGate gate{.feature = "Puzzle", .tellWhyClosed = byCondition};
  if (gate.Lets()) CoroutineManager::Instance().Run(BehindCurtain(0.4f, [] { OpenPage("PuzzlePage"); }));
}
