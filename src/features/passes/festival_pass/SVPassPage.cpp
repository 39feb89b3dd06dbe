/*
 * Runs the page of a festival's pass by requests and replies. Opening subscribes to the replies,
 * builds the tabs and asks for the pass. Each reply handler then writes the levels, experience or
 * tasks it brings into the page's FestivalPass and ends in Refresh, which redraws from that model.
 * Claims and purchases only send a request, so the picture changes when the reply arrives and not
 * at the click.
 */
#include "features/passes/festival_pass/SVPassPage.h"

#include "common/Purchase.h"
#include "common/TaskJump.h"
#include "data/common/Currencies.h"
#include "data/common/Times.h"
#include "features/passes/Events.h"
#include "features/rewards/ShowReceived.h"
#include "queries/SVPassBlo.h"
#include "tables/TableConfig.h"
#include "ui/red_points/RedPointComponent.h"
#include "ui/shared_pages/ExplainPage.h"
#include "ui/tabs/TabLooks.h"

static PageClass<SVPassPage> svPassPageEntry{"SVPass/SVPassPage"};

// The request goes last, so that handlers and tabs are in place when its answer arrives.
void SVPassPage::DoOpen() {
  QXPage::DoOpen();
  On(&SVPassPage::OnSCEnterSummerPass);
  On(&SVPassPage::OnSCSummerPassLevelReward);
  On(&SVPassPage::OnSCGetLevelRewardOneKey);
  On(&SVPassPage::OnSCSummerPassBuyPass);
  On(&SVPassPage::OnSCSummerPassBuyLevel);
  On(&SVPassPage::OnSCSummerPassTaskReward);
  On(CommonEvent::COMMON_TASK_GET_REWARD, &SVPassPage::OnTaskReceive);
  On(CommonEvent::COMMON_TASK_JUMP, &SVPassPage::OnClickTask);
  tab->InitTab({T("FestivalPass_Rewards"), T("FestivalPass_Tasks")}, {this, &SVPassPage::SwitchTab});
  PinRedPoint(tab->GetTabItem(1)->node, msg::RedPointType::FESTIVAL_PASS_LEVEL);
  PinRedPoint(tab->GetTabItem(2)->node, msg::RedPointType::FESTIVAL_PASS_TASK);
  tab->SwitchTab(1);
  Ask(msg::CSEnterFestivalPass{});
}

void SVPassPage::SwitchTab(int index) {
  // Tabs count from 1 and the panels in this list from 0: tab 2 gives index 1, the tasks.
  TabLooks::ShowOnly({rewardPanel.Get(), taskPanel.Get()}, index - 1);
  // Not Refresh: a tab can be switched before the first reply, and a model that is still empty
  // would put out red points that the server has lit.
  ShowPass();
}

// The server lights the red points; its replies alone can put them out.
void SVPassPage::Refresh() {
  // This has to come first, because CanClaim is asked of the track, which ShowPass fills with the
  // new levels.
  ShowPass();
  if (!track->CanClaim()) ShowRedPoint(msg::RedPointType::FESTIVAL_PASS_LEVEL, false);
  if (!pass.IsAnyTaskReady()) ShowRedPoint(msg::RedPointType::FESTIVAL_PASS_TASK, false);
}

void SVPassPage::ShowPass() {
  const int shown = pass.ShownExp(), target = pass.TargetExp();
  curLevelText = std::to_string(pass.CurLevel());
  expProgressText = fmt::format("{}/{}", shown, target);
  // The casts keep the fraction: 30 of 120 gives 0.25, where whole numbers would give 0. A target
  // of 0 leaves the slider empty instead of dividing by it.
  expProgressSlider = target > 0 ? static_cast<float>(shown) / static_cast<float>(target) : 0.f;
  track->Show(pass.Track(), pass.CurLevel());
  tasks = pass.Tasks();
  const bool hasDiamonds = pass.IsUnlocked(FestivalPass::Currency), hasMoney = pass.IsUnlocked(FestivalPass::Money);
  diamondBtnObj.SetActive(!hasDiamonds);
  diamondUnlock.SetActive(hasDiamonds);
  rmbBtnObj.SetActive(!hasMoney);
  rmbBtnUnlock.SetActive(hasMoney);
  diamondUnlockCostNumText = std::to_string(GetUnlockCostNumByType(msg::FestivalPassType::CURRENCY));
  rmbUnlockCostNumText = fmt::format("${}", GetUnlockCostNumByType(msg::FestivalPassType::RMB));
  oneKeyBtn.SetActive(track->CanClaim());
  buyLevelBtn->SetInteractable(pass.CurLevel() < pass.BuyMaxLevel());
}

void SVPassPage::OnSCEnterSummerPass(const msg::SCEnterFestivalPass& reply) {
  pass.Enter(reply);
  endTimeText->CountTo(reply.endTime,
                       [](TimeSpan left) { return T("ServerChallengeTimeleft", CommonMethod::GetTimeString6(left)); });
  Refresh();
}

// The level is kept for the reply handler, which needs it to tell a claim of the repeating last
// level from the others.
void SVPassPage::OnLevelRewardReceive(int level) {
  getLevelCache = level;
  Ask(msg::CSFestivalPassLevelReward{.level = level});
}

static void ShowFestivalRewards(const ItemList& rewards) {
  if (!rewards.empty()) ShowReceived(rewards);
}

void SVPassPage::OnSCSummerPassLevelReward(const msg::SCFestivalPassLevelReward& reply) {
  ShowFestivalRewards(reply.rewards);
  // The claimed shares are noted before SetProgress works out what is ready. With 100 experience a
  // share, 250 makes 2 whole shares.
  if (getLevelCache == pass.LoopRewardLevel()) pass.NoteLoopTaken(reply.currExp);
  pass.SetStates(reply.levelItems);
  // Only experience is read from this reply, so the level stays the one already known.
  pass.SetProgress(pass.CurLevel(), reply.currExp);
  Refresh();
}

void SVPassPage::OnSCGetLevelRewardOneKey(const msg::SCFestivalPassLevelRewardOneKey& reply) {
  // Nothing about experience is read from this reply, so the shares are noted at what the page
  // has. IsAtLoop holds one level below the last: with the last at 31, that is level 30.
  if (pass.IsAtLoop()) pass.NoteLoopTaken(pass.CurLevelExp());
  ShowFestivalRewards(reply.rewards);
  pass.SetStates(reply.levelItems);
  pass.SetProgress(pass.CurLevel(), pass.CurLevelExp());
  Refresh();
}

// The lane is unlocked before SetProgress, so that it already counts as open when reached levels
// become ready. The status comes from the reply and is not taken for granted.
void SVPassPage::OnSCSummerPassBuyPass(const msg::SCFestivalPassBuyPass& reply) {
  if (reply.festivalPassType == msg::FestivalPassType::CURRENCY)
    pass.Unlock(FestivalPass::Currency, reply.festivalPassStatus);
  if (reply.festivalPassType == msg::FestivalPassType::RMB) pass.Unlock(FestivalPass::Money, reply.festivalPassStatus);
  pass.SetProgress(reply.currLevel, reply.currExp);
  ShowFestivalRewards(reply.rewards);
  pass.SetStates(reply.levelItems);
  Refresh();
}

void SVPassPage::OnSCSummerPassBuyLevel(const msg::SCFestivalPassBuyLevel& reply) {
  pass.SetProgress(reply.currLevel, reply.currExp);
  // Set after the progress, so that the server's word on the levels comes last.
  pass.SetStates(reply.levelItems);
  Refresh();
}

void SVPassPage::OnSCSummerPassTaskReward(const msg::SCFestivalPassTaskReward& reply) {
  // A task can move the pass on. No level states are set here, so levels newly reached become
  // ready through SetProgress alone.
  pass.SetProgress(reply.currLevel, reply.currExp);
  pass.SetTasks(reply.taskItems);
  Refresh();
}

// The price depends on the session as well as the type; without a row in the table it is 0.
int SVPassPage::GetUnlockCostNumByType(int type) const {
  return FieldOr(SVPassBlo::GetPayConf(pass.SessionId(), type), &TableFestivalBattlePassGroup::price, 0);
}

// Waits for the player's consent before anything is sent. The price is read once, so the one that
// was agreed to is also the one handed to BuySomething. Money only tells the server what is
// wanted; for diamonds the request travels as a callback, which holds its own copy of type because
// this routine has ended by the time it may run.
Routine SVPassPage::OnUnlockPass(int type) {
  const int price = GetUnlockCostNumByType(type);
  const std::string unit =
      type == msg::FestivalPassType::RMB ? "$" : CommonMethod::GetMoneyIconSprite(0, msg::ItemBaseType::DIAMOND);
  const bool isAgreed = co_await Confirm(
      {.title = T("Tip"), .content = T("PassBuy", unit, price), .destorySame = true, .boxType = BoxType::TwoButtom});
  if (!isAgreed) co_return;
  if (type == msg::FestivalPassType::RMB)
    co_return Tell(msg::CSFestivalPassBuyPass{.festivalPassType = type});  // paid elsewhere
  CommonMethod::BuySomething(msg::ItemBaseType::DIAMOND, price,
                             [=] { Ask(msg::CSFestivalPassBuyPass{.festivalPassType = type}); },
                             {this, &SVPassPage::Close});
}

void SVPassPage::OnBuyLevel() {
  // The same bound greys the button in ShowPass.
  if (pass.CurLevel() >= pass.BuyMaxLevel()) return;
  const msg::ItemBase each = CommonMethod::ParseItemBaseOne(TableConfig::PayLevelSpend);
  // The price is per level: at 50 each, going from level 10 to 13 costs 50 * 3 = 150, reckoned in
  // 64 bits. The callbacks read the pass when they are called, so they follow a level that has
  // risen since the window opened. A last level of 31 lets the player buy up to 30.
  buyWindow->Show({.curLevel = pass.CurLevel(),
                   .maxLevel = pass.LoopRewardLevel() > 0 ? pass.LoopRewardLevel() - 1 : pass.BuyMaxLevel(),
                   .price = [this, num = int64_t{each.num}](int toLevel) { return num * (toLevel - pass.CurLevel()); },
                   .rewards = [this](int toLevel) { return pass.RewardsUpTo(toLevel); },
                   .priceType = each.type,
                   .priceId = each.id,
                   .buy = [](int toLevel) { Ask(msg::CSFestivalPassBuyLevel{.toLevel = toLevel}); }});
}

void SVPassPage::OnClickTask(int targetId) { JumpToTask(*this, targetId); }

void SVPassPage::OnClickOpenTip() {
  OpenPage("ExplainPage", ExplainPageParam{.explainText = T("FestivalPass_Question")});
}
