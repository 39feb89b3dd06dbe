/*
 * Builds the reward track of the pass by joining the level items of BattlePassData with their
 * table rows, each level with a low and a high lane. The track is made anew on ON_BP_DATA_UPDATE,
 * and the same data decides which buttons show. Claims and purchases are only sent from here;
 * their effect appears when the reply raises that event.
 */
#include "features/passes/battle_pass/BPLevelRewardPanel.h"

#include "common/PageShortcuts.h"
#include "features/passes/battle_pass/BattlePassData.h"
#include "features/passes/Events.h"
#include "features/shops/NpcShopPageParam.h"
#include "framework/events/EventManager.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"
#include "ui/shared_pages/ExplainType.h"

static Class<BPLevelRewardPanel> bpLevelRewardPanelEntry{"BPLevelRewardPanel"};

namespace {
// The title, if the row has one, goes before the other items and counts as one piece; a titleId of
// 0 means none.
TrackLane LaneOf(std::string_view items, int titleId, int state) {
  TrackLane lane{.state = StepRewards(state)};
  if (titleId != 0) lane.items.push_back(msg::ItemBase{.id = titleId, .type = msg::ItemBaseType::TITLE, .num = 1});
  std::ranges::copy(CommonMethod::ParseItemBase(items), std::back_inserter(lane.items));
  return lane;
}

// How full the track is at a level. At level 5 with 40 of 100 points, levels up to 5 get 1, level
// 6 gets 0.4 and level 7 gets 0.
float ReachedOf(int level) {
  const auto& pass = BattlePassData::Instance();
  if (level <= pass.curLv) return 1;
  return level == pass.curLv + 1 ? pass.Progress(pass.curLv, pass.curExp) : 0.f;
}
}

void BPLevelRewardPanel::OnEnable() {
  On(CommonEvent::ON_BP_DATA_UPDATE, &BPLevelRewardPanel::Refresh);
  buyText = T("UISeaPassBuyBook", TableConfig::NewNavigationPass);
  Refresh();
}

void BPLevelRewardPanel::Refresh() {
  const auto& pass = BattlePassData::Instance();
  std::vector<TrackLevel> levels;
  for (const auto& item : pass.levelItems) {
    // The row is found by the item's id; the level number shown comes from the item itself.
    const auto* row = TableBattlePassBlo::GetPassLevel(item->id);
    if (!row) continue;
    levels.push_back({.level = item->level,
                      .title = T("BP_Level", item->level),
                      .lanes = {LaneOf(row->lowAward, row->lowTitleId, item->lowState),
                                LaneOf(row->highAward, row->highTitleId, item->highState)},
                      .isImportant = row->isImportantLevel == 1,
                      .reached = ReachedOf(item->level)});
  }
  track->Show(std::move(levels), pass.curLv);
  // Asked after Show, so that the answer is about the new levels.
  oneKeyGetAward.SetActive(track->CanClaim());
  buyPassBtn.SetActive(pass.curType == 0);
  shopBtn.SetActive(pass.openShop != 1);  // else it is a tab
}

void BPLevelRewardPanel::OnClaim(int level) { BattlePassData::CSGetLevelReward(level); }
void BPLevelRewardPanel::OnClaimAll() { BattlePassData::CSGetLevelRewardOneKey(); }
// This button shows only while curType is 0 and buys the first pass; the page behind OnOffersBtn
// sells both.
void BPLevelRewardPanel::OnBuyPassBtn() { BattlePassData::CSBuyPass(1); }
void BPLevelRewardPanel::OnOffersBtn() { OpenPage("BPLevelRewardShopPage"); }

void BPLevelRewardPanel::OnShopPage() {
  OpenPage("NPCShopPage", NpcShopPageParam::Of(msg::ShopType::NavigationPass_SHOP, "BattlePassShop"));
}

void BPLevelRewardPanel::OnTipPage() { CommonMethod::OpenExplainPage(ExplainType::BattlePass); }
