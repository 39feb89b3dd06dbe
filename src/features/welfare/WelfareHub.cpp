/*
 * Asks the server for the activities of one family and gives those it keeps a column of tabs. The
 * reply goes through Sort, which filters and merges, then FirstOf picks the opening tab and Choose
 * selects it and scrolls to it. A press and Choose both end in SelectTab, which changes the model,
 * closes the old content, takes the new one from a pool kept by type and calls onChosen. The
 * parameters have to be set before opening.
 */
#include "features/welfare/WelfareHub.h"

#include "base/Find.h"
#include "data/player/StaticData.h"
#include "features/rewards/ShowReceived.h"
#include "features/welfare/ActivityDataNet.h"
#include "features/welfare/TableActivityDataBlo.h"
#include "features/welfare/TableCarnivalGroupRewardBlo.h"
#include "framework/switches/SwitchManager.h"
#include "platform/SDKChannels.h"
#include "protocol/carnival.h"
#include "protocol/welfare.h"
#include "queries/TableActivityEntranceBlo.h"
#include "queries/TableCarnivalTaskBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "startup/Events.h"
#include "tables/Positions.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/scrolling/UIScrollRectMethod.h"

using Activity = msg::ActivityType;

static Class<WelfareHub> welfareHubEntry{"WelfareHub"};

void WelfareHub::SetParamManual(const Any& given) {
  param = given.Is<ActivityWelfareParam>() ? given.Get<ActivityWelfareParam>()
                                           : ActivityWelfareParam{.welfareType = msg::SortType::WELFARE_CENTER};
}

void WelfareHub::DoOpenManual() {
  // Ends what an earlier opening started, should the hub be opened twice without a close between.
  whileOpen.End();
  // Cleared so that the first tab counts as a change in SelectTab, even if it is the one shown
  // last time.
  oldPageFlag = 0;
  arrows->tabScrollView = scrollRect.Get();
  On(&WelfareHub::BuildTabs);
  HearRewards();
  titleWelfare.SetActive(param.welfareType == msg::SortType::WELFARE_CENTER ||
                         param.welfareType == msg::SortType::NEW_WELFARE);
  titleHot.SetActive(param.welfareType == msg::SortType::HOT_ACTIVITY);
  tabMask.SetActive(false);
  noneAct.SetActive(false);
  // Sent last, once BuildTabs is listening for the reply.
  ActivityDataNet::sendAllActivityMsg(param.welfareType);
}

void WelfareHub::DoCloseManual() {
  whileOpen.End();
  uiModelKit->ClearModel();
  // Has to go with the model, or LoadModel would take the same id for already loaded and leave the
  // stage empty.
  currentModelId = 0;
  if (contentPage) contentPage->CloseTab();
  contentPage = nullptr;
  EventManager::TriggerEvent(CommonEvent::On_SwitchNotice);
}

// The tabs show their new state by themselves.
void WelfareHub::HearRewards() {
  On([](const msg::SCGetSignInInfo& reply) {
    if (reply.info && reply.info->signInTimes == 0) ShowRedPoint(msg::RedPointType::ACTIVITY_SIGN_IN, false);
  });
  On([](const msg::SCSignIn& reply) {
    ShowReceived(reply.getResources);
    ActivityDataNet::sendActivityByType(Activity::MonthlySignIn);
  });
  On([](const msg::SCGetPlayerLevelReward& reply) { ShowReceived(reply.getResources); });
  On([this](const msg::SCGetActivityAward& reply) {
    if (reply.res) ShowReceived(reply.res->awards);
    // The mask is lent to the content by Show; this reply takes it down even when it brings no
    // result.
    tabMask.SetActive(false);
  });
  On([](const msg::SCGetCarnivalTaskReward& reply) {
    const auto* row = reply.task ? TableCarnivalTaskBlo::GetCarnivalTask(reply.task->taskId) : nullptr;
    if (row) ShowReceived(CommonMethod::ParseItemBase(row->taskReward));
  });
  On([](const msg::SCGetCarnivalExpReward& reply) {
    const auto* row = reply.reward ? TableCarnivalGroupRewardBlo::GetCarnivalExpReward(reply.reward->id) : nullptr;
    if (row) ShowReceived(CommonMethod::ParseItemBase(row->reward));
  });
}

bool WelfareHub::IsLeftOut(int type) const {
  // The entrance state counts only while the ActivityEntrance switch is on as well.
  const bool hasEntrance = TableActivityEntranceBlo::GetActivityEntranceState(type) &&
                           SwitchManager::Instance().GetSwitchStates("ActivityEntrance");
  return hasEntrance || std::ranges::count(param.exceptTypes, type) > 0 || ActivityDataNet::HasPageOfItsOwn(type) ||
         (type == Activity::PayPrivilege && !SDKChannels::IsOPPOOffical());
}

// The rankings, and whatever the server merges with them, share the tab of the first one.
std::vector<WelfareHub::OpenActivity> WelfareHub::Sort(const msg::SCGetAllActivityInfo& reply) {
  std::vector<OpenActivity> open;
  haveRanking.clear();
  for (const auto& info : reply.infos) {
    const int type = info->activityType;
    if (IsLeftOut(type)) continue;
    actTimeDatas[type] = {info->startTime, info->endTime, info->rewardEndTime};
    if (info->mergeType == 1 || WelfareTab::IsRankActivity(type)) {
      // Each merged activity is collected, but only the first adds a tab: three rankings give
      // three items in haveRanking and one shared tab, which has no red point.
      haveRanking.push_back(info);
      if (haveRanking.size() == 1) open.push_back({type, info->activityId, false, true});
    } else if (type < Activity::ExchangeOne || type > Activity::ExchangeFour) {
      // The types from ExchangeOne to ExchangeFour get no tab unless the server merges them.
      open.push_back({type, info->activityId});
    }
  }
  const bool paysReturned =
      SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_PlayerReturnRecharge);
  // Not taken from the reply but added here, with its type standing in for the id.
  if (Root().login.isReturnPlayer && paysReturned)
    open.push_back({Activity::PlayerReturnActivity, Activity::PlayerReturnActivity});
  std::erase_if(open, [](const OpenActivity& activity) {
    if (TableActivityDataBlo::GetActivityDataById(activity.type)) return false;
    Log::Warning("The activity {} has no row, and so no tab", activity.type);
    return true;
  });
  return open;
}

// What was asked for; else the first that has a tab to itself.
const WelfareHub::OpenActivity* WelfareHub::FirstOf(const std::vector<OpenActivity>& open) const {
  if (const auto* wanted = Find(open, &OpenActivity::type, param.openType)) return wanted;
  // A merged type other than the first has no tab under its own number. If rankings A and B share
  // A's tab and B is wanted, isMerged is true and A's tab is found; otherwise this looks for the
  // first unshared one.
  const bool isMerged = bool(Find(haveRanking, &msg::ActivityConfigInfo::activityType, param.openType));
  if (const auto* found = Find(open, &OpenActivity::isShared, isMerged)) return found;
  return open.empty() ? nullptr : &open.front();
}

void WelfareHub::BuildTabs(const msg::SCGetAllActivityInfo& reply) {
  // Tests the reply as it came; a list that only Sort empties shows noneAct instead.
  if (reply.infos.empty() && onNoneOpen) return onNoneOpen();  // which replaces this hub
  const auto open = Sort(reply);
  noneAct.SetActive(open.empty());
  tabPrefab.Show(open, [this](WelfareTab& tab, const OpenActivity& activity) {
    tab.Set(activity.type, activity.activityId, activity.hasRedPoint);
    tab.callBack = [this](TabSelectItem& chosen) { SelectTab(static_cast<WelfareTab&>(chosen)); };
  });
  monthHideRoot.SetActive(!param.hideTabs);
  const auto* first = FirstOf(open);
  if (first) Run(Choose(first->type));
}

// The column has to be laid out before it can be scrolled.
Routine WelfareHub::Choose(int type) {
  const auto tabs = tabPrefab.Shown();
  const auto found = std::ranges::find(tabs, type, [](const Handle<WelfareTab>& tab) { return tab->type; });
  if (found == tabs.end()) co_return;
  // A handle, because the tab may be gone after the wait; it is tested again before scrolling.
  const Handle<WelfareTab> tab = *found;
  SelectTab(*tab);
  co_await Seconds(0.1f);
  if (tab) UIScrollRectMethod::ScrollToItem(scrollRect, &tab->node);
}

void WelfareHub::SelectTab(WelfareTab& tab) {
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Activity_anniu, &tab.node);
  for (const auto& each : tabPrefab.Shown()) each->ChangeStage(each == &tab);
  LoadModel(tab.type);
  // The exchange stores the new type and yields the old one, so a press on the tab already shown
  // stops here and its content is not shown anew.
  if (std::exchange(oldPageFlag, tab.type) == tab.type) return;
  if (contentPage) contentPage->CloseTab();
  Node* shown = GetWelfareTab(tab.type);
  contentPage = shown ? shown->Get<ActivitySubContent>() : nullptr;
  if (contentPage) Show(tab);
  // Stored before onChosen, whose listener may read it through Param(); a list that is built again
  // also opens on it.
  param.openType = tab.type;
  onChosen();
}

void WelfareHub::Show(const WelfareTab& tab) {
  if (const auto times = actTimeDatas.find(tab.type); times != actTimeDatas.end()) {
    const auto& [startTime, endTime, rewardEndTime] = times->second;
    contentPage->SetTime(startTime, endTime, rewardEndTime);
  }
  // The content gets a text, the mask, and either the merged rankings or the type. Type 7 with id
  // 12 and no known name gives "ActivityID=12&type=7".
  const auto name = text::NameOf(static_cast<msg::ActivityType>(tab.type));
  contentPage->ShowTab(std::vector<Any>{
      fmt::format("ActivityID={}&type={}", tab.activityID, name.empty() ? std::to_string(tab.type) : std::string(name)),
      &*tabMask, WelfareTab::IsRankActivity(tab.type) ? Any(haveRanking) : Any(tab.type)});
}

Node* WelfareHub::GetWelfareTab(int type) {
  // A reference into the pool, so the assignment below stores the node for the next visit. If
  // nothing could be made it stays null, and the next visit tries again.
  auto& kept = tabPool[type];
  if (kept) return kept;
  const auto* row = TableActivityDataBlo::GetActivityDataById(type);
  if (!row || row->prefabName.empty()) return nullptr;
  const std::string path = "restobundle/Pages/ActivityWelfarePage/" + std::string(row->prefabName);
  if (Node* made = MakeTabContent(*node.GetAbove<Page>(), path, content)) {
    kept = made;
    // Runs only when the content is made, so later visits do not hand it the arguments again.
    if (auto* tab = made->Get<ActivitySubContent>()) tab->InitParm(param.arg01, param.arg02);
  }
  return kept;
}

void WelfareHub::LoadModel(int type) {
  constexpr int usual = 5;
  // The return activity borrows the row of the monthly sign-in; a type without a row gets the
  // usual model.
  const auto* row = TableActivityDataBlo::GetActivityDataById(
      type == Activity::PlayerReturnActivity ? Activity::MonthlySignIn : type);
  const int modelId = row ? row->modelId : usual;
  if (std::exchange(currentModelId, modelId) == modelId) return;
  const auto* model = TableSailorModelBlo::GetTableSailorModel(modelId);
  if (!model) return;
  // Each setting is optional: a position or rotation that yields no vector, or a scale of 0 or
  // less, leaves the kit's value alone.
  if (row) {
    if (const auto offset = CommonMethod::TryGetVec3(row->position)) uiModelKit->SetOffset(*offset);
    if (const auto angle = CommonMethod::TryGetVec3(row->rotation)) uiModelKit->SetModelAngle(*angle);
    if (row->scale > 0) uiModelKit->SetModelScale(static_cast<float>(row->scale));
  }
  uiModelKit->SetDragable(false);
  // Set before SetModel, as the animation has to wait for the model. Other models get an empty
  // callback, so that the usual one's does not carry over.
  uiModelKit->afterLoad = modelId == usual ? [this] { uiModelKit->PlayAnimation("jiemian"); } : Callback<void()>();
  uiModelKit->SetModel(model->ModelRes, "_town", "UI");
}
