/*
 * Runs a timed equipment draw in which a smith model acts out the drawing. Opening the page asks
 * the server for the state, and the answer fills the reward boxes, the progress bar and the
 * countdown. A press on a draw button checks the currency, then the bag, plays an animation and
 * sends the request. The reply refreshes boxes and bar and opens the reward page, whose closing
 * plays the end animation and brings the speech bubble back. The latest rewards and progress are
 * kept, because taps on the boxes are answered from them.
 */
#include "features/equipment/limited_draw/LimitBuyEquipPage.h"

#include "common/BuyMissing.h"
#include "common/PageShortcuts.h"
#include "data/items/BagData.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/equipment/preview/FlashEquipPreviewPage.h"
#include "features/rewards/GetPageParam.h"
#include "features/shops/NpcShopPageParam.h"
#include "queries/TableEquipmentBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/shared_pages/ExplainType.h"

static Class<UpRateEquip> upRateEquipEntry{"UpRateEquip"};
static PageClass<LimitBuyEquipPage> limitBuyEquipPageEntry{"LimitBuyEquipPage"};

using msg::ItemBaseType::DIAMOND, msg::ItemBaseType::EQUIPMENT;

// The last step counts as the end of the bar, so the table has to be in ascending order. An empty
// table gives 0, which RefreshProgress checks before it divides.
static int MaxProgress() {
  const auto& steps = TableConfig::limitBuyEquipProgress;
  return steps.empty() ? 0 : steps.back();
}

void LimitBuyEquipPage::DoOpen() {
  QXPage::DoOpen();
  // The handlers are registered before the request below goes out, so that its answer finds them.
  On(&LimitBuyEquipPage::SCLimitBuyEquipGetInfo);
  On(&LimitBuyEquipPage::SCLimitBuyEquip);
  On(&LimitBuyEquipPage::SCLimitBuyEquipReward);
  volumeComonent->Params = fmt::format("queryGoodIndex={}", TableConfig::limitBuyEquipGoodIndex);
  progressTxt.Show(TableConfig::limitBuyEquipProgress, [](Text& label, int step) { label.SetMain(step); });
  Ask(msg::CSLimitBuyEquipInfo{});
  modelKit->SetModel("npc_smith_woman", "_anim", "UI");
  StartBubble();
}

void LimitBuyEquipPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  StopAll();
  StopBubble();
  modelKit->ClearModel();
}

void LimitBuyEquipPage::StartBubble() {
  // Cancelling first keeps a single timer running, however often this is called.
  StopBubble();
  CallEvery(0.5f, 15, {this, &LimitBuyEquipPage::PlayButbble});
}
void LimitBuyEquipPage::StopBubble() { CancelCall({this, &LimitBuyEquipPage::PlayButbble}); }
void LimitBuyEquipPage::PlayButbble() { modelKit->PlayBubble(T("ForgeTips1", MaxProgress()), 3, {-70, 20}); }

void LimitBuyEquipPage::SCLimitBuyEquipGetInfo(const msg::SCLimitBuyEquipInfo& info) {
  highRateIds = info.upItemIds;
  rewardItems = info.equipInfos;
  selectEquips.Show(rewardItems, [this](LimitBuySelectEquip& view, const auto& box) {
    view.SetItem(*box, {this, &LimitBuyEquipPage::OnSelectEquip});
  });
  RefreshProgress(info.progress);
  upRateEquips.Show(highRateIds, [](UpRateEquip& view, int id) {
    view.icon->InitItem(id, EQUIPMENT, CommonIcon::NoCount, true);
    view.equipName = std::string(FieldOr(TableEquipmentBlo::GetTableEquip(id), &TableEquipment::name, ""));
  });
  leftTimeLab->CountTo(info.endTime, [](TimeSpan left) {
    return T("LimitedRecruitTimeCountDown", left.Days(), left.Hours(), left.Minutes());
  });
}

// An empty list leaves the old boxes as they are. The click callbacks set by SetItem stay valid,
// because a box passes on whichever itemId it holds when pressed.
void LimitBuyEquipPage::RefreshSelectEquips(const Boxes& boxes) {
  if (boxes.empty()) return;
  rewardItems = boxes;
  // Stops at the shorter of the two, so neither a surplus widget nor a surplus box is indexed out
  // of range.
  for (int i = 0; i < std::min<int>(selectEquips.Count(), static_cast<int>(boxes.size())); ++i) {
    selectEquips[i].SetIcon(boxes[static_cast<size_t>(i)]->itemId);
    selectEquips[i].SetState(boxes[static_cast<size_t>(i)]->state);
  }
}

void LimitBuyEquipPage::RefreshProgress(int progress) {
  // The raw number is kept beside the bar's fraction because OnSelectEquip needs it to tell how
  // many draws are left. With a last step of 50, a progress of 20 fills 0.4 of the bar, and 60 is
  // clamped to 1.
  currProgress = progress;
  slider = MaxProgress() > 0 ? Clamp01(static_cast<float>(progress) / static_cast<float>(MaxProgress())) : 0;
}

void LimitBuyEquipPage::OnClickRecruit(int times) {
  const auto cost = CommonMethod::ParseItemBaseOne(TableConfig::limitBuyEquipCost);
  // At a cost of 2, ten draws need 20; with 15 owned, 5 are missing, and at a good price of 30 the
  // question names 150. Exactly enough gives 0 and draws at once. The product is taken in 64 bits
  // so that it can't overflow an int.
  const int64_t missing = int64_t{cost.num} * times - Root().GetItemCountById(cost.id, cost.type);
  if (missing <= 0) return void(Run(BuyEquips(times)));
  const int64_t price = missing * TableConfig::limitBuyEquipGoodPrice;
  Run(BuyMissing(T("limitBuyCoinLessTips", price, missing), price, TableConfig::limitBuyEquipGoodIndex,
                 static_cast<int>(missing)));
}

// Answers how long it takes. Nothing can be pressed meanwhile.
float LimitBuyEquipPage::Perform(std::string_view animation) {
  modelKit->PlayAnimation(animation, animation != "stand02");
  const float length = modelKit->GetAnimationTime(animation);
  // An animation without a length starts no mask, and the caller then waits zero seconds.
  if (uiMask && length > 0) uiMask->StartCD(length);
  return length;
}

Routine LimitBuyEquipPage::BuyEquips(int times) {
  const auto* bag = Bag().GetItemContainer(msg::BagType::CUSTOM_EQUIP_BAG);
  // The bag is checked before anything is played or sent, so a refusal leaves the model and its
  // bubble untouched.
  if (!bag || !bag->AnyNotFill(times)) co_return Tip(T("TESSALY_CAI_GET_BAG_FULL"));
  StopBubble();
  co_await Seconds(Perform("stand02"));
  modelKit->PlayAnimation("stand03");
  // A successful request is carried on by SCLimitBuyEquip, where closing the reward page calls
  // ShowEnd. After a failed one no such page opens, so the end has to be started here, or the
  // model would stay in its waiting pose without a bubble.
  if (!co_await Ask(msg::CSLimitBuyEquip{.times = times})) ShowEnd();
}

void LimitBuyEquipPage::SCLimitBuyEquip(const msg::SCLimitBuyEquip& drawn) {
  RefreshSelectEquips(drawn.equipInfos);
  RefreshProgress(drawn.progress);
  ShowReward(drawn.rewards, true);
}

void LimitBuyEquipPage::SCLimitBuyEquipReward(const msg::SCLimitBuyEquipReward& taken) {
  RefreshSelectEquips(taken.equipInfos);
  // Taking a box involves no draw, so the end animation isn't requested. Without a reward in the
  // reply only the boxes are refreshed.
  if (taken.reward) ShowReward({taken.reward}, false);
}

void LimitBuyEquipPage::ShowReward(std::vector<msg::Ref<msg::Item>> rewards, bool isNeedAni) {
  GetPageParam param{.type = GetPageType::ItemRewardList, .itemRewardList = std::move(rewards)};
  if (isNeedAni) param.onCloseEvent = {this, &LimitBuyEquipPage::ShowEnd};
  OpenPage("ActivityGetPage", param);
}

Routine LimitBuyEquipPage::PlayEnd() {
  co_await Seconds(Perform("stand04"));
  modelKit->PlayAnimation("stand01");
  // Restarts the bubble that BuyEquips stopped.
  StartBubble();
}

void LimitBuyEquipPage::OnSelectEquip(int equipBoxId) {
  using enum msg::LimitBuyEquipState;
  // The position found here is also the index into limitBuyEquipProgress, so the third box belongs
  // to the third step. With a step of 50 and a progress of 30, the tip says that 20 are left. A
  // box without a matching step gives no tip.
  const auto box = std::ranges::find(rewardItems, equipBoxId, [](const auto& each) { return each->itemId; });
  if (box == rewardItems.end()) return;
  if ((*box)->state == HAS_REWARD) return Tip(T("ReceivedShipTradeReward"));
  if ((*box)->state == CAN_REWARD) {
    Ask(msg::CSLimitBuyEquipReward{.itemId = equipBoxId});
  } else if (const int* step = At(TableConfig::limitBuyEquipProgress, box - rewardItems.begin())) {
    Tip(T("canNotGet", *step - currProgress));
  }
}

void LimitBuyEquipPage::OnClickPreview() {
  OpenPage("FlashEquipPreviewPage", ItemPreviewParam{.highRateIds = highRateIds});
}
void LimitBuyEquipPage::OnClickExplain() { CommonMethod::OpenExplainPage(ExplainType::TimeBuyEquip); }

void LimitBuyEquipPage::OpenShop() {
  constexpr int titaniumSteelShop = 25;
  OpenPage("NPCShopPage", NpcShopPageParam{.shopTypes = {titaniumSteelShop}, .pageNames = {T("EquipLuckDrawTabName")}});
}
