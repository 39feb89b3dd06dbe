/*
 * Asks the server about the reward of one category and fills the page from the reply: a title with
 * the time it has left for the whole catalogue, items for anything else. Until that reply comes,
 * both sets of widgets stay hidden. Claiming is a second request, and its reply marks the reward
 * as taken and shows what was received.
 */
#include "features/collections/catalogue/PokedexReviewNostalgiaRewardPage.h"

#include "data/common/Times.h"
#include "features/rewards/ShowReceived.h"
#include "framework/switches/ModuleEnterUtility.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableTitleBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableQxDexNostalgiaReward.h"
#include "ui/UGUITools.h"
#include "ui/widgets/Spawn.h"

static PageClass<PokedexReviewNostalgiaRewardPage> nostalgiaRewardPageEntry{"PokedexReviewNostalgiaRewardPage", PopUp};

void PokedexReviewNostalgiaRewardPage::DoOpen() {
  QXPage::DoOpen();
  On(&PokedexReviewNostalgiaRewardPage::OnSCGetQxdexNostalgiaInfo);
  On(&PokedexReviewNostalgiaRewardPage::OnSCGetQxdexNostalgiaReward);
  for (const auto* part : {&titleObj, &titleBtnObj, &propsObj, &propsBtnObj}) part->SetActive(false);
  // Without a category nothing is asked, and the parts hidden above stay hidden.
  if (!Params().Is<int>()) return;
  dexAchiType = Param<int>();
  Tell(msg::CSGetQxdexNostalgiaInfo{.dexType = dexAchiType});
}

void PokedexReviewNostalgiaRewardPage::OnSCGetQxdexNostalgiaInfo(const msg::SCGetQxdexNostalgiaInfo& reply) {
  const auto* row = tableQxDexNostalgiaRewardDao.GetById(reply.tableId);
  if (!row) return;
  dexAchiType = reply.dexType;
  // ShowTitle may return without starting a new countdown, and an old one would then go on writing
  // over titleInfo.
  countDown.Stop();
  const bool isTitle = dexAchiType == msg::DexAchiType::DEX_All;
  for (const auto* part : {&titleObj, &titleBtnObj}) part->SetActive(isTitle);
  for (const auto* part : {&propsObj, &propsBtnObj}) part->SetActive(!isTitle);
  typeName = std::string(row->name);
  desc = std::string(row->desc);
  if (isTitle) return ShowTitle(reply, TableTitleBlo::GetTitleItem(row->titleId));
  const auto rewards = CommonMethod::ParseItemBase(row->rewards);
  createTools = rewards;
  ShowState(reply.rewardState);
}

// The states are numbered 0, 1 and 2; a number outside these hides all three parts.
void PokedexReviewNostalgiaRewardPage::ShowState(int rewardState) {
  enum { Locked, Ready, Taken };
  notGetObj->SetActive(rewardState == Locked);
  rewardBtn.SetActive(rewardState == Ready);
  alreadyGetObj->SetActive(rewardState == Taken);
}

void PokedexReviewNostalgiaRewardPage::ShowTitle(const msg::SCGetQxdexNostalgiaInfo& info, const TableTitle* title) {
  const bool isActivated = info.titleState == 1;
  goToBtn.SetActive(isActivated);
  notActivateObj->SetActive(info.titleState == 0);
  if (title) {
    const bool isMoving = !title->TitleDynamicPath.empty();
    titleKit.SetActive(!isMoving);
    titleKit = title->icon;
    // Cleared even for a title that stands still, so that the moving picture of an earlier reply
    // doesn't remain.
    UGUITools::DestroyChildren(*titleDynamicParent);
    if (isMoving) Spawn(fmt::format("restobundle/{}", title->TitleDynamicPath), *titleDynamicParent);
    propertyInspector->RefreshPropertyInspector(text::Split(std::string(title->addProp), ";", text::Empty::Drop));
    propertyInspector->SetAllItemSpriteKitActive(false);
  }
  // The first two cases end with a fixed text; a countdown needs an activated title and an endTime
  // of at least 1.
  if (!isActivated) return void(titleInfo = T("Qxdex_tips2"));
  if (info.endTime < 1) return void(titleInfo = T("Qxdex_tips1"));
  countDown = Run(EndTime(info.endTime));
}

Routine PokedexReviewNostalgiaRewardPage::EndTime(int64_t endTime) {
  while (true) {
    // Taken anew from the server's clock on each pass, in milliseconds, so late wake-ups don't add
    // up. An endTime already past leads straight to the closing text.
    const int64_t left = endTime - ServerTimerTool::CurrentUTCJavaTime();
    if (left <= 0) break;
    titleInfo = T("Qxdex_tips4", CommonMethod::GetTimeStringTwo(TimeSpan::FromMilliseconds(left)));
    co_await Seconds(1);
  }
  titleInfo = T("Qxdex_tips3");
}

void PokedexReviewNostalgiaRewardPage::OnSCGetQxdexNostalgiaReward(const msg::SCGetQxdexNostalgiaReward& reply) {
  // 2 is Taken in ShowState, whose names are local to it.
  ShowState(2);
  ShowReceived(reply.rewards);
}

void PokedexReviewNostalgiaRewardPage::OnGoToBtn() {
  constexpr int titles = 63;
  ModuleEnterUtility::EnterModule(titles);
}
