/*
 * Draws one card of the scrolling view of daily activities and decides what a tap on it does.
 * SetInitUIData stores the activity and fills the whole card from it. Whether a tap may open the
 * activity depends on a short wait: SetSelectState starts it when the card becomes the centre,
 * OnFrame lets it run out and sets `canSkipPage`, and ClickSkipEvent checks that flag. A drag of
 * the same view takes the permission back through OnDragStart.
 */
#include "features/festivals/daily/MyUGUIEnhanceItem.h"

#include "base/Clock.h"
#include "base/Text.h"
#include "data/activities/DoubleActivityData.h"
#include "data/activities/FestivalDropData.h"
#include "data/settings/GameUserData.h"
#include "engine/bundles/FindAsset.h"
#include "engine/templates/Template.h"
#include "features/pvp/LadderManager.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "framework/tools/UExtensions.h"
#include "scene/SceneManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/Events.h"
#include "ui/pages/PageManager.h"
#include "ui/scrolling/EnhanceScrollView.h"

using Module = msg::DailyActivityModuleType;

static Class<MyUGUIEnhanceItem> myUGUIEnhanceItemEntry{
    "MyUGUIEnhanceItem",
    {{"ClickSkipEvent", &MyUGUIEnhanceItem::ClickSkipEvent}, {"SetFingleState", &MyUGUIEnhanceItem::SetFingleState}}};

namespace {
// Which red point a card shows on a classic server. Both expedition modules share one, and a
// module without a line here has its red point hidden by ShowRedPoint.
constexpr std::pair<int, int> classicRedPoints[] = {
    {Module::ARENA_TYPE, msg::RedPointType::ARENA_FIRST},
    {Module::EXPEDITION_TYPE, msg::RedPointType::EXPEDITION_FIRST},
    {Module::NEW_EXPEDITION_TYPE, msg::RedPointType::EXPEDITION_FIRST},
    {Module::INTEGRAL_TYPE, msg::RedPointType::INTEGRALARENA_FIRST},
    {Module::CRAWL_TOWER_TYPE, msg::RedPointType::CRAWLTOWER_FIRST},
    {Module::EXERCISE, msg::RedPointType::EXERCISE_FIRST},
    {Module::UNION_BOUNTY, msg::RedPointType::UNION_BOUNTY_CAN_FIGHT},
};

// The events that a card may be tagged with; a module may have several lines.
using Double = DoubleActivityType;
using Drop = FestivalDropType;
// One line of the table below. An empty `doubled` or `drop` means that the line has no event of
// that kind to ask about.
struct Events {
  int module;
  std::optional<Double> doubled;
  std::optional<Drop> drop;
};
// ShowEventTags goes through all lines of a module and joins the answers, so ACTIVITY_RAID_TYPE
// with its five lines is tagged as soon as one of its raids has an event.
constexpr Events eventsByModule[] = {
    {Module::DAILY_PERSON_TASK, {}, Drop::PERSONAL_TASK},
    {Module::DAILY_TEAM_TASK, {}, Drop::TEAM_TASK},
    {Module::SOLO_SWEEP_TYPE, Double::SOLOSWEEP, Drop::SOLOSWEEP},
    {Module::SAIL_LOG_TYPE, Double::SAILLOG, Drop::SAILLOG},
    {Module::ARENA_TYPE, Double::ARENA, {}},
    {Module::ACTIVITY_RAID_TYPE, Double::SECRET_RAID, Drop::SECRET_RAID},
    {Module::ACTIVITY_RAID_TYPE, Double::COIN_RAID, Drop::COIN_RAID},
    {Module::ACTIVITY_RAID_TYPE, Double::EXP_RAID, Drop::EXP_RAID},
    {Module::ACTIVITY_RAID_TYPE, Double::TRAIN_RAID, Drop::TRAIN_RAID},
    {Module::ACTIVITY_RAID_TYPE, Double::BREAK_RAID, Drop::BREAK_RAID},
    {Module::EXPEDITION_TYPE, Double::EXPEDITIONE, Drop::EXPEDITION},
    {Module::MSEA_TYPE, Double::MSEA, Drop::MSEA},
    {Module::BLOOD_BATTLE_TYPE, Double::BLOODYFIGHT, Drop::BLOODY_FIGHT},
    {Module::MAZE_TYPE, Double::MAZE, Drop::MAZE},
    {Module::WORLD_PERSON_BOSS_TYPE, Double::WORLDBOSS, Drop::WORLD_BOSS},
    {Module::FIELD_SCENE, Double::WILD_KILL, Drop::KILL_MONSTER},
    {Module::BOUNTY_HUNT, {}, Drop::BOUNTY},
};

// The modules whose card says `activityPersonTips`. SOLO_SWEEP_TYPE and FIELD_SCENE say
// `activityTeamTips` instead and are named in ShowTeamTips itself.
constexpr int playedAlone[] = {Module::DAILY_PERSON_TASK,  Module::SAIL_LOG_TYPE,   Module::ARENA_TYPE,
                               Module::ACTIVITY_RAID_TYPE, Module::EXPEDITION_TYPE, Module::INTEGRAL_TYPE,
                               Module::BLOOD_BATTLE_TYPE};

// Turns a backslash followed by the letter n, two characters in the text, into one real line
// break.
std::string WithLineBreaks(std::string_view written) { return text::Replace(written, "\\n", "\n"); }
}

// The prefab is copied over what the base class has made. If it cannot be found, the node keeps
// the base's content at 220 by 280.
void MyUGUIEnhanceItem::Blank(Node& node) {
  EnhanceItem::Blank(node);
  node.rect->SetSize({220, 280});
  const auto face = BuiltIn<Template>("Prefabs/DailyActivityCard");
  if (face) Copy(*face, &node);
}

void MyUGUIEnhanceItem::OnCreate() {
  On(CommonEvent::ON_DailyActivityDragStart, &MyUGUIEnhanceItem::OnDragStart);
  // A card that has no control of its own for opening opens by its button.
  if (node.GetAllBelow<Button>(true).size() == 1 && uButton->onClick.Count() == 0) {
    // OnStart adds OnClickUGUIButton to the same button, so one press reaches both. The press that
    // brings a card to the centre does not open it too, because `canSkipPage` is false while the
    // card is elsewhere.
    uButton->onClick.Add({this, &MyUGUIEnhanceItem::ClickSkipEvent});
  }
}

void MyUGUIEnhanceItem::OnStart() { uButton->onClick.Add({this, &MyUGUIEnhanceItem::OnClickUGUIButton}); }

void MyUGUIEnhanceItem::SetInitUIData(DailyActivityEntrance::Activity activity, bool openshow, int logicIndex,
                                      std::string whyClosed) {
  // This has to come before the Show methods, which read `info` without checking it.
  info = std::move(activity);
  openDesc = std::move(whyClosed);
  SetLogicIndex(logicIndex);
  isOpenPage = openshow;
  SetImageGray(!openshow);
  lockObj->SetActive(!openshow);
  ShowRedPoint();
  ShowRewardHint();
  ShowTexts();
  ShowTeamTips();
  ShowEventTags();
}

// Leaves the red point as it is when the server is not a classic one.
void MyUGUIEnhanceItem::ShowRedPoint() {
  if (!redPoint || !Account().isClassicServer) return;
  const auto* found = std::ranges::find(classicRedPoints, info->moduleIndex, &std::pair<int, int>::first);
  const bool hasOne = found != std::end(classicRedPoints);
  redPoint->node.SetActive(hasOne);
  if (hasOne) redPoint->SetRedType(found->second);
}

// Picks at most one of three hints. For INTEGRAL_TYPE a `getPrize` of 1 picks
// `canReceiveTweenScale` and 2 picks `haveTaskTweenScale`; for other modules only 1 counts and
// picks `tweenScale`. On the new ladder INTEGRAL_TYPE gets no hint unless the switch
// "NewLadderTask" is on.
void MyUGUIEnhanceItem::ShowRewardHint() {
  constexpr int prizeWaits = 1, tasksWait = 2;
  UGUITweenScale* hint = nullptr;
  if (info->moduleIndex != Module::INTEGRAL_TYPE) {
    if (info->getPrize == prizeWaits) hint = tweenScale;
  } else if (!LadderManager::Instance().isNewLadder || SwitchManager::Instance().GetSwitchStates("NewLadderTask")) {
    if (info->getPrize == prizeWaits) hint = canReceiveTweenScale;
    if (info->getPrize == tasksWait) hint = haveTaskTweenScale;
  }
  // The hints that were not picked are switched off as well, so that one from an earlier filling
  // does not stay beside the new one.
  for (UGUITweenScale* each : {tweenScale.Get(), haveTaskTweenScale.Get(), canReceiveTweenScale.Get()}) {
    if (each) each->node.SetActive(each == hint);
  }
  if (!hint) return;
  hint->ResetToBeginning();
  hint->PlayForward();
}

void MyUGUIEnhanceItem::ShowTexts() {
  node.SetName(info->moduleTitle);
  title = info->moduleTitle;
  contentTex = info->description;
  groupSpriteKit = info->moduleIcon;
  timeLimitDes = WithLineBreaks(info->recommondTip);
  if (info->isOpen != 1) {
    const bool isSecret = info->moduleIndex == Module::SECRETPLACEFIGHT;
    leftTimeDes = isSecret ? T("SecretActivityEndTip") : WithLineBreaks(info->openTime);
  } else if (info->totalTimes != 0) {
    // With 2 of 5 times left the text receives "2/5". A total of 0 means that there is no limit
    // and goes to the last branch.
    leftTimeDes = T("dailyActivityLeftTime", fmt::format("{}/{}", info->leftTimes, info->totalTimes));
  } else {
    leftTimeDes = T("NoLimit");
  }
}

// A module in neither group returns before `lockDes` is touched. Of the others, only solo sweep
// hides its tip, and only on a classic server.
void MyUGUIEnhanceItem::ShowTeamTips() {
  const int module = info->moduleIndex;
  const bool alone = std::ranges::count(playedAlone, module) > 0;
  if (!alone && module != Module::SOLO_SWEEP_TYPE && module != Module::FIELD_SCENE) return;
  lockDes = T(alone ? "activityPersonTips" : "activityTeamTips");
  lockDes->node.SetActive(module != Module::SOLO_SWEEP_TYPE || !Account().isClassicServer);
}

// `actTag` is on when there is an event of either kind. Within it a drop outranks a doubling: with
// both, `dropTag` shows and `doubleTag` does not.
void MyUGUIEnhanceItem::ShowEventTags() {
  bool doubled = false, drops = false;
  for (const Events& events : eventsByModule) {
    if (events.module != info->moduleIndex) continue;
    doubled = doubled || (events.doubled && Data<DoubleActivityData>().JudgmentExist(*events.doubled));
    drops = drops || (events.drop && Data<FestivalDropData>().JudgmentExist(*events.drop));
  }
  actTag->SetActive(doubled || drops);
  dropTag->SetActive(drops);
  doubleTag->SetActive(doubled && !drops);
}

// Turns the value of the depth curve into a place among the siblings: 0.5 with 6 cards gives index
// 3. Negative results are held at 0.
void MyUGUIEnhanceItem::SetItemDepth(float depthCurveValue, int, int itemCount) {
  node.SetIndex(std::max(ToInt(depthCurveValue * static_cast<float>(itemCount)), 0));
}

// Either change bars opening at once. Becoming the centre starts the wait from zero, and leaving
// it drops a wait that is still running.
void MyUGUIEnhanceItem::SetSelectState(bool isCenter) {
  canSkipPage = false;
  delaySelectFlag = isCenter ? std::optional(0.f) : std::nullopt;
  if (isCenter && info) EventManager::TriggerEvent(CommonEvent::ON_DailyActivitySelectOneItem, info->reward);
}

// The condition itself adds the time of the frame. With the default of 0.2 seconds and frames of
// 0.08, the third frame passes at 0.24. After that the wait is empty and later frames return at
// once, while `canSkipPage` holds until the next SetSelectState.
void MyUGUIEnhanceItem::OnFrame() {
  if (!delaySelectFlag || (*delaySelectFlag += TheClock().delta) < delaySelectFlagTime) return;
  delaySelectFlag.reset();
  canSkipPage = true;
}

// The event names the view that is dragged; cards in another view keep their state.
void MyUGUIEnhanceItem::OnDragStart(int viewIdentity) {
  const EnhanceScrollView* view = GetEnhanceScrollView();
  if (!view || view->Identity() != viewIdentity) return;
  SetSelectState(false);
  SetFingleState(false);
}

void MyUGUIEnhanceItem::SetFingleState(bool show) { SetActiveEx(fingleObj, show); }

// The finger goes away at any press, even one that comes too early to open something. A closed
// activity answers with its reason, or with nothing when the reason is empty.
void MyUGUIEnhanceItem::ClickSkipEvent() {
  SetFingleState(false);
  if (!canSkipPage || !info) return;
  if (isOpenPage) return DailyActivityEntrance::Open(info);
  if (!openDesc.empty()) Tip(openDesc);
}

void MyUGUIEnhanceItem::TransferScene(int sceneId) {
  if (Page* page = PageManager::Instance().CurrentPage()) page->Close();
  SceneManager::TransferSceneWithBar(TransferType::Transfer_Scene, sceneId, -1, true);
}

template ClassInfo& ClassInfo::Of<MyUGUIEnhanceItem>();
