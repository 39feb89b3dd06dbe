/*
 * Lists the town's event buttons, a few of them again for the folded group, and two for the manor,
 * each with its conditions and red point. The table is built once as a static object, while
 * activities open and close later; so a condition is stored as a function that reads the player's
 * and server's data when called, not as a value. The helpers above the table make these functions
 * from an activity key, a log-in flag or the name of a switch.
 */
#include "data/activities/NewFirstRechargeState.h"
#include "data/activities/RoadToStrongData.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/town/buttons/TownButton.h"
#include "framework/config/GameConfig.h"
#include "framework/switches/SwitchManager.h"
#include "queries/TableActivityEntranceBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

// The buttons along the top: what is on at the moment.
namespace {
using enum msg::KeyValueEnum;
using Point = msg::RedPointType;
using enum TownPlace;
// Groups of the tree of red points.
constexpr int summer = 9004, seaPass = 9007, festivalPass = 9008, wheel = 9009, treasury = 9010, welfare = 9016,
              festival = 9017, heroParty = 9018, openingCarnival = 9019;

// An activity that the entrance page lists is reached through that alone.
bool IsBehindEntrance(int typeId) {
  // The order matters: 0 stands for an activity without an entrance type and ends the check before
  // the switch or the table is asked. While the switch ActivityEntrance is off, nothing counts as
  // behind the entrance, so a listed activity keeps its own button. With the switch on, a row in
  // the table for the type is enough to hide that button.
  return typeId != 0 && SwitchManager::Instance().GetSwitchStates("ActivityEntrance") &&
         tableActivityEntranceDao.GetById(typeId);
}

// Only makes the condition and asks nothing yet. Inside another lambda the result must be called
// with a second pair of parentheses, as in IsOn(HasTotalLogin)(); without them the && would test
// whether the function object holds something, which is true even when the activity is closed.
std::function<bool()> IsOn(int key, int entranceTypeId = 0) {
  // Both numbers are copied into the lambda, since it outlives this call. For IsOn(RoguePVE,
  // 10092) the activity must be open and type 10092 not behind the entrance: if the switch is on
  // and the table has that row, the answer is false although the activity runs.
  return [=] { return Root().GetActivityOpenState(key) && !IsBehindEntrance(entranceTypeId); };
}

// The member is a template argument, so each flag yields a plain function with nothing to capture:
// IsSet<&StaticData::Login::turnOpen> reads login.turnOpen anew at each call. Only bool members of
// Login fit; a flag of another type doesn't compile.
template <bool StaticData::Login::* Flag>
bool IsSet() {
  return Root().login.*Flag;
}

// As with IsOn, the switch is asked when the result is called, so a feature that opens during play
// is noticed by the next call.
std::function<bool()> HasOpened(std::string_view feature) {
  // The copy holds a view, not the text itself. The name must therefore outlive the condition, as
  // the string literals passed in the table do; a temporary std::string would leave it dangling.
  return [=] { return SwitchManager::Instance().GetSwitchStates(feature); };
}

// Any tag other than 0 hides the welfare button, whatever its switch says.
bool IsWithoutAudit() { return GameConfig::AuditTag == 0; }
// The level bound is inclusive: with HolidayOpenLevel at 30, level 30 passes and level 29 doesn't,
// and neither does without HolidayOpen.
bool IsHoliday() { return Root().login.HolidayOpen && Me().level >= TableConfig::HolidayOpenLevel; }
// Settles only whether the button is wanted. Which page a press on rechargeBtn opens is settled
// apart from this, by Recharge in PageActions.cpp.
bool HasFirstRecharge() { return Data<NewFirstRechargeState>().ClassicNeedShow(); }

// The options are designated initialisers, which C++ accepts only in the order of declaration:
// leads, existsWith, when, redPoint. A red point is either a value of RedPointType or one of the
// group numbers above. BattlePass and rechargeBtn stand under both Events and Folded with equal
// conditions, so a change to one entry belongs in its twin too. Names must keep their spelling:
// rechargeBtn and URRecruitBtn, among others, are also names of actions in PageActions.cpp, and
// TownPage presses UnionOverView by name.
const OwnTownButton eventButtons[] = {
    {Events, "Activity", "calendar", "Daily", {.when = HasOpened("Activity"), .redPoint = Point::EVERYDAY_ACTIVITY}},
    {Events,
     "WelfareHot",
     "gift",
     "Welfare",
     {.when = [] { return IsWithoutAudit() && HasOpened("WelfareHot")(); }, .redPoint = welfare}},
    {Events, "rechargeBtn", "recharge", "Recharge", {.when = [] { return Me().isOpenCharge; }, .redPoint = treasury}},
    {Events, "BattlePass", "ticket", "Sea pass", {.existsWith = "NavigationPass", .redPoint = seaPass}},
    {Events,
     "ActivityEntranceBtn",
     "festival",
     "Events",
     {.existsWith = "ActivityEntrance", .when = IsOn(ActivityAssemble), .redPoint = Point::ACTIVITY_ASSEMBLES}},
    {Events,
     "firstRechargeBtnObj",
     "sparkle",
     "First buy",
     {.leads = "rechargeBtn",
      .existsWith = "ClassicalNewFirstCharge",
      .when = HasFirstRecharge,
      .redPoint = Point::FIRST_RECHARGE_CLASSICAL}},
    {Events,
     "RoadToStrong",
     "up",
     "Rise",
     {.when = [] { return Data<RoadToStrongData>().isDuringRoad2StrongActivity(); }}},

    {Events,
     "turnBtn",
     "wheel",
     "Wheel",
     {.leads = "TurnPage", .when = IsSet<&StaticData::Login::turnOpen>, .redPoint = wheel}},
    {Events,
     "holidayBtn",
     "lantern",
     "Festival",
     {.leads = "FestivalActivityPage", .when = IsHoliday, .redPoint = festival}},
    {Events,
     "equipLuckDrawBtn",
     "armour",
     "Gear draw",
     {.leads = "EquipLuckDraw", .when = IsSet<&StaticData::Login::equipLuckDrawOpen>}},
    {Events,
     "m_yearActivityButton",
     "party",
     "Jubilee",
     {.leads = "YearActivity",
      .when = IsSet<&StaticData::Login::yearActivityState>,
      .redPoint = Point::YEAR_ACTIVITY_TASK_REWARD}},
    {Events, "newYearActivityBtn", "food", "Feast", {.leads = "NewYearFood", .when = IsOn(SpringActivity)}},
    {Events,
     "partnerBtn",
     "invite",
     "Partners",
     {.leads = "Partner", .when = HasOpened("Partner"), .redPoint = Point::PARTNER_REWARD}},
    {Events,
     "teamBossActivityBtn",
     "boss",
     "Team boss",
     {.leads = "TeamBossActivity", .when = IsSet<&StaticData::Login::teamBossActivity>}},
    {Events, "UnionSLGBtn", "castle", "Forts", {.when = IsSet<&StaticData::Login::UnionSLGIsOpen>}},

    {Events,
     "continueChargeBtn",
     "money",
     "Streak",
     {.leads = "ContinuousRecharge",
      .when = [] { return TableConfig::UseNewRechargeUI == 0 && IsOn(HasContinuousPay)(); },
      .redPoint = Point::ACTIVITY_CONTINUE_PAY}},
    {Events,
     "loginAwardBtn",
     "calendar",
     "Log-in gift",
     {.leads = "LoginAward",
      .when = [] { return TableConfig::UseNewLoginUI == 0 && IsOn(HasTotalLogin)(); },
      .redPoint = Point::ACTIVITY_TOTAL_LOGIN}},
    {Events, "exploreActivityBtn", "compass", "Explore", {.leads = "ExploreSystem", .when = IsOn(ExploreActivity)}},
    {Events,
     "VideoRecruitBtn",
     "film",
     "Film crew",
     {.when = IsOn(ActivityVideoRecruit), .redPoint = Point::VIDEO_RECRUIT_REWARD}},
    {Events,
     "TimeTreasureBtn",
     "treasure",
     "Treasure",
     {.existsWith = "TimeLimitTreasure",
      .when = IsOn(TimeLimitTreasure),
      .redPoint = Point::TIME_LIMIT_TREASURE_RED_POINT}},
    {Events,
     "URRecruitBtn",
     "star",
     "Legends",
     {.when = IsOn(URRecruitIsOpen), .redPoint = Point::UR_RECRUIT_RED_POINT}},
    {Events, "FourAnniversaryBtn", "party", "Birthday", {.when = IsOn(FourYearActivity, 10087)}},
    {Events, "TreasureBtnItemBtn", "chest", "Chests", {.when = IsOn(TreasureHuntingGame)}},
    {Events, "ReturnSea", "wave", "Return", {.existsWith = "ReturnSea", .when = IsOn(ReturnSea)}},
    {Events, "CollectionActivityBtn", "album", "Gather", {.when = IsOn(QXFRActivityGoTo)}},
    {Events, "WorldTaskBtn", "world", "World task", {.when = IsOn(QXFRWorldTask)}},
    {Events, "ReturnTaskBtn", "contract", "Back again", {.existsWith = "ReturnTask", .when = IsOn(ReturnTask)}},
    {Events, "NewbieGuideBtn", "guide", "Beginners", {.leads = "NewbieGuide", .when = IsOn(NewbieGuide)}},
    {Events, "NewRadPacketBtn", "lucky", "Lucky bag", {.leads = "NewRadPacket", .when = IsOn(FestivalRedPackets)}},
    {Events, "EnterAutoChess", "chess", "Chess days", {.when = IsOn(AutoChessFestival)}},
    {Events, "ReturnSeaNewServerTask", "sailing", "New waters", {.when = IsOn(ReturnSeaNewServer)}},
    {Events, "Attainment", "medal", "Feats", {.when = IsOn(Attainment)}},
    {Events, "RoguePVEBtn", "dice", "Wild trip", {.leads = "RoguePVE", .when = IsOn(RoguePVE, 10092)}},
    {Events, "DefenseFightBtn", "shield", "Defence", {.leads = "DefenseFight", .when = IsOn(DFight, 10093)}},
    {Events, "unionBossBtn", "dragon", "Union boss", {.when = IsOn(UnionBoss, 10094)}},
    {Events, "ServerChallengeBtn", "target", "Challenge", {.when = IsOn(ServerChallenge)}},
    {Events, "MTFBtn", "bow", "Bowmen", {.when = IsOn(AsyncPvp, 10095)}},
    {Events, "pushBoxBtn", "parcel", "Cargo", {.when = IsOn(PushBox)}},
    {Events, "islandTrain", "island", "Drill", {.when = IsOn(IslandTrain)}},
    {Events, "lawlessLandBtn", "pirate", "Lawless", {.when = IsOn(Lawless_Land)}},
    {Events, "LTMainPlot", "book", "Side story", {.when = IsOn(MAIN_STORY_ACTIVITY)}},
    {Events, "unionWarBtn", "flag", "Union war", {.when = IsOn(UnionWar)}},
    {Events, "LadderCCmobatBtn", "team", "Two on two", {.when = IsOn(Integral_2V2)}},
    {Events, "LadderUnionBtn", "honour", "Honour", {.when = IsOn(Integral_Honor)}},
    {Events, "AnniversaryCelebrationBtn", "celebration", "Big party", {.when = IsOn(CelebrationServer)}},
    {Events, "WeekendVictoryBtn", "win", "Cup", {.when = IsOn(WeekPVP)}},
    {Events, "shipGroupBtn", "ship", "Flotilla", {.when = IsOn(ShipGroup)}},
    {Events, "desperateChallengeBtn", "skull", "Last stand", {.when = IsOn(DesperateChallenge)}},
    {Events, "LadderBucketBtn", "ranking", "Hero pool", {.when = IsOn(LadderBucket)}},
    {Events, "AutoChessBtn", "chess", "Crew chess", {.when = IsOn(AutoChess)}},
    {Events, "TuskraidersBtn", "spear", "Raiders", {.when = IsOn(Tuskraider)}},
    {Events, "NewNoticeBtn", "notice", "News", {.when = IsSet<&StaticData::Login::HasNewNoticeReward>}},
    {Events, "ArrayQuickBtn", "fast", "Privileges", {.when = IsOn(ArrayPrivilege)}},
    {Events, "SVPassBtn", "ticket", "Feast pass", {.when = IsOn(FestivalPass), .redPoint = festivalPass}},
    {Events, "PersonCarnivalBtn", "mask", "My party", {.when = IsOn(CelebrationPerson), .redPoint = heroParty}},
    {Events, "ExpMagBtn", "exp", "More exp", {.when = IsOn(ExpMag)}},
    {Events, "OpenCarnivalBtn", "carnival", "New port", {.when = IsOn(NewCarnival), .redPoint = openingCarnival}},
    {Events, "FindItemBtn", "search", "Lost", {.when = IsOn(FindItemActivityOpen), .redPoint = Point::FindItemTask}},
    {Events, "SummerActivityBtn", "sun", "Summer", {.when = IsOn(SummerActivity), .redPoint = summer}},
    {Events, "SummerRecruitBtn", "shell", "Beach crew", {.when = IsOn(SummerRecruit)}},

    {Folded, "BattlePass", "ticket", "Sea pass", {.existsWith = "NavigationPass", .redPoint = seaPass}},
    {Folded, "rechargeBtn", "recharge", "Recharge", {.when = [] { return Me().isOpenCharge; }, .redPoint = treasury}},

    {Manor, "UnionOverView", "telescope", "Overview", {}},
    {Manor, "ExitUnion", "exit", "Leave", {}},
};
}
