/*
 * Shows the season's pass: level and experience, the track of rewards, and a second tab with
 * tasks. What is known of the pass lives in the member pass, which each reply updates before
 * Refresh redraws the page from it. Opening selects the first tab, and selecting that tab is what
 * asks the server for the pass. Claims and purchases send requests or open further pages, and
 * their results return through the handlers set up in DoOpen.
 */
#include "features/festivals/person/pass/PersonCarnivalBPPage.h"

#include "data/common/Times.h"
#include "features/festivals/Events.h"
#include "features/festivals/person/pass/PersonCarnivalBpBuyLevelPage.h"
#include "features/festivals/person/pass/PersonCarnivalBPBuyPage.h"
#include "features/rewards/ShowReceived.h"
#include "framework/time/ServerTimerTool.h"
#include "local_servers/state/Things.h"
#include "queries/TableSailorModelBlo.h"
#include "render/page_models/ModelPlace.h"
#include "tables/TableCelebrationPersonOpen.h"
#include "ui/red_points/RedPointComponent.h"
#include "ui/tabs/TabLooks.h"

static PageClass<PersonCarnivalBPPage> personCarnivalBPEntry{"PersonCanival/PersonCarnivalBPPage"};

PersonCarnivalBPPage::Parameter PersonCarnivalBPPage::Sample() {
  return {tableCelebrationPersonOpenDao.GetById(1), sample::InHours(200)};
}

void PersonCarnivalBPPage::DoOpen() {
  QXPage::DoOpen();
  On(&PersonCarnivalBPPage::OnEnterPass);
  On(&PersonCarnivalBPPage::OnBuyPass);
  On(&PersonCarnivalBPPage::OnReward);
  On([this](const msg::SCBuyCelebrationPersonPassLev& reply) { SetProgress(reply.curLev, reply.curExp); });
  On(CommonEvent::PersonCanival_BPExpChange, &PersonCarnivalBPPage::SetProgress);

  // Starts empty, so nothing from an earlier opening remains until OnEnterPass fills it.
  pass = {};
  const auto param = Params().GetOr(Parameter());
  endTime = param.time;
  const auto showEnd = [this] { timeTxt->node.Get<Text>()->SetText(T("HourAndMinute", 0, 0)); };
  const bool isOver = endTime <= ServerTimerTool::CurrentUTCJavaTime();
  // At the end the text is set to zero hours and minutes. A season already over on opening gets an
  // empty callback instead.
  timeTxt->CountTo(endTime, &CommonMethod::GetTimeString3, isOver ? Callback<void()>() : showEnd);
  if (param.data) ShowSeason(*param.data);
  // Hidden until Refresh knows whether there are offers.
  buyPass.SetActive(false);
  tab->InitTab({T("FestivalPass_Rewards"), T("FestivalPass_Tasks")}, {this, &PersonCarnivalBPPage::SwitchTab});
  // Tabs count from 1: rewards first, then tasks.
  PinRedPoint(tab->GetTabItem(1)->node, msg::RedPointType::CELEBRATION_PERSON_PASS_REWARD);
  PinRedPoint(tab->GetTabItem(2)->node, msg::RedPointType::CELEBRATION_PERSON_TASK);
  // Has to follow InitTab, which hands over the callback that sends the request for the pass.
  tab->SwitchTab(1);
}

void PersonCarnivalBPPage::ShowSeason(const TableCelebrationPersonOpen& season) {
  title = season.battlePassTitleImg;
  bg = season.bpBgImg;
  rewardArt = season.bgArtTxt;
  leftTitleText = std::string(season.battlePassTitle2);
  SetModel(season.bpModel);
}

void PersonCarnivalBPPage::SetModel(int modelId) {
  using Row = TableHeroModelDisplayOffset;
  PlaceModel(*ModelKit, modelId, {&Row::PersonCarnivalBpScale, &Row::PersonCarnivalBpOffset});
  const auto* model = TableSailorModelBlo::GetTableSailorModel(modelId);
  // An unknown model ends here, with the place already set but no new model loaded.
  if (!model) return;
  ModelKit->SetModel(model->ModelRes, "_town", "UI");
  ModelKit->PlayAnimation("ridestand");
}

// Each face asks for its own.
void PersonCarnivalBPPage::SwitchTab(int index) {
  // Tabs count from 1 and panels from 0, so tab 2 shows the panel at place 1, the tasks.
  TabLooks::ShowOnly({rewardPanel.Get(), &taskPanel->node}, index - 1);
  // Sent each time the first tab is chosen, so coming back to it fetches the pass anew.
  if (index == 1) Tell(msg::CSEnterCelebrationPersonPass{});
}

void PersonCarnivalBPPage::OnEnterPass(const msg::SCEnterCelebrationPersonPass& reply) {
  pass.Enter(reply);
  Refresh();
}

void PersonCarnivalBPPage::OnBuyPass(const msg::SCBuyCelebrationPersonPass& reply) {
  // Comes first because SetProgress redraws, so one redraw shows both the new pass and the new
  // level.
  pass.SetHighPass(reply.isHighPass == 1);
  SetProgress(reply.curLev, reply.curExp);
}

void PersonCarnivalBPPage::SetProgress(int level, int exp) {
  pass.SetProgress(level, exp);
  Refresh();
}

void PersonCarnivalBPPage::OnReward(const msg::SCGetCelebrationPersonPassReward& reply) {
  // The items are taken before the redraw and shown after it, so the player sees them over a page
  // that is already up to date.
  const ItemList items = pass.Claimed(reply);
  Refresh();
  ShowReceived(items);
}

void PersonCarnivalBPPage::Refresh() {
  const int target = pass.TargetExp();
  buyPass.SetActive(!pass.Offers().empty());
  levelTxt = pass.Level();
  exp = fmt::format("{}/{}", pass.ShownExp(), target);
  slider = Ratio(pass.ShownExp(), target);
  // Must come before CanClaim, which the button and the red point below rely on for the track as
  // it is now.
  track->Show(pass.Track(), pass.Level());
  claimAll.SetActive(track->CanClaim());
  // Only put out here, while a reward still to claim leaves it unchanged.
  if (!track->CanClaim()) ShowRedPoint(msg::RedPointType::CELEBRATION_PERSON_PASS_REWARD, false);
}

// The second lane waits for the pass, and leads to it.
void PersonCarnivalBPPage::OnReceive(int level, int lane) {
  // Nothing is sent in this case: the click ends in the purchase page, or in a tip when there are
  // no offers.
  if (lane == PersonCarnivalPass::High && !pass.HasHighPass()) return OnClickBuyBattlePass();
  Tell(msg::CSGetCelebrationPersonPassReward{.lev = level, .isHigh = lane});
}

void PersonCarnivalBPPage::OnClickBuyBattlePass() {
  const auto offers = pass.Offers();
  if (offers.empty()) return Tip(T("PersonCanival_HasUnLockBattlePass"));
  // Passes on the same offers that decide whether the buy button shows.
  OpenPage<PersonCarnivalBPBuyPage>({.endTime = endTime, .giftId = offers});
}

void PersonCarnivalBPPage::OnClickBuyBattlePassExp() {
  // At the highest level there is nothing more to buy, so the page for levels isn't opened.
  if (pass.IsMaxLevel()) return Tip(T("PersonCanival_OnMaxLevel"));
  OpenPage<PersonCarnivalBpBuyLevelPage>({.level = pass.Level(), .hasHighPass = pass.HasHighPass()});
}

// Level 0 stands for no single level, and isHigh keeps its default. The reply has the same type as
// that of a single claim, so OnReward handles both.
void PersonCarnivalBPPage::OnClickReceiveReward() { Tell(msg::CSGetCelebrationPersonPassReward{.lev = 0}); }
