/*
 * Lists the partner levels that carry a reward and lets the player claim them. Opening asks the
 * server for the claim states; Init joins the answer with the level table and fills the list. A
 * press on a row's reward button goes through the page's callback to the server, and the reply
 * updates claims, then the row, then the red point. Rows and page both judge a reward by StateOf,
 * so button, text colour and red point follow the same rule.
 */
#include "features/partners/PartnerTacitDescribePage.h"

#include "data/player/PlayerData.h"
#include "data/red_points/RedPointTips.h"
#include "engine/widgets/Theme.h"
#include "features/partners/PartnerData.h"
#include "features/partners/PartnerDataBlo.h"
#include "features/partners/tasks/PartnerTaskNetwork.h"
#include "tables/ItemStrings.h"
#include "ui/UIAudioManager.h"

static PageClass<PartnerTacitDescribePage> partnerTacitDescribePageEntry{"PartnerTacitDescribePage", SleepingPopUp};
static Class<PartnerTacitDescribeItem> partnerTacitDescribeItemEntry{"PartnerTacitDescribeItem"};

static int OwnTacit() { return PartnerData::Instance().GetPlayerPartnerExp(Me().playerId); }

void PartnerTacitDescribeItem::Refresh(const TablePartnerLevel& row, int rewardServerState, Callback<void(int)> claim) {
  data = &row;
  action = std::move(claim);
  lv = fmt::format("Lv.{}", row.level);
  rank = std::string(row.maxQuality);
  simpleDesc = std::string(row.describeSimple);
  complexDesc = std::string(row.describeComplex);
  // The player's figure is capped at what is asked: 350 of 200 reads "200/200".
  tacitLimit = fmt::format("{}/{}", std::min(row.tacitLimit, OwnTacit()), row.tacitLimit);
  // Each refresh folds the row again, as it may have been unfolded for what it showed before.
  content.SetActive(false);
  const bool givesThings = row.rewardType == msg::PartnerRewardType::REWARD;
  rewardContent.SetActive(givesThings);
  if (givesThings) rewardParent = CommonMethod::ParseItemBase(row.rewards);
  SetRewardState(rewardServerState);

  static constexpr Color grey{0.5f, 0.5f, 0.5f, 1};
  const bool isFar = StateOf(row, rewardServerState) == PartnerRewardState::Limit;
  for (const Ui<Text>* words : {&lv, &simpleDesc, &complexDesc}) (*words)->SetColor(isFar ? grey : theme::Ink);
}

PartnerTacitDescribeItem::PartnerRewardState PartnerTacitDescribeItem::StateOf(const TablePartnerLevel& row,
                                                                               int rewardServerState) {
  using enum PartnerRewardState;
  // Both the partners' level and the player's own tacit must suffice. For a row of level 3 that
  // asks 200, level 3 with tacit 150 is still Limit, whatever the server's state says.
  const bool isFar = PartnerTaskNetwork::Instance().taticLevel < row.level || OwnTacit() < row.tacitLimit;
  // Only 1 means claimed. Any other state, such as the 0 that ClaimOf gives for an unknown level,
  // can be claimed once the limits are met.
  return isFar ? Limit : rewardServerState == 1 ? Getted : CanGet;
}

void PartnerTacitDescribeItem::SetRewardState(int rewardServerState) {
  using enum PartnerRewardState;
  // Reads the row kept by Refresh, so Refresh has to come first.
  const PartnerRewardState rewardState = StateOf(*data, rewardServerState);
  redPoint.SetActive(rewardState == CanGet);
  rewardBtn.SetActive(rewardState == CanGet);
  rewardGetted.SetActive(rewardState == Getted);
  rewardUnGet.SetActive(rewardState == Limit);
}

void PartnerTacitDescribeItem::PlayRewardTween(int rewardServerState) {
  constexpr float stampedFrom = 7;
  SetRewardState(rewardServerState);
  // The mark starts at seven times its size and shrinks to normal in 0.3 seconds, like a stamp.
  // The state is set beforehand, so the row already shows the outcome meanwhile.
  tweenScale->node.SetLocalScale(Vec3::one * stampedFrom);
  UGUITweenScale::Begin(tweenScale->node, 0.3f, Vec3::one);
  UIAudioManager::Instance().PlayUIAudio("xuezhan_Gaizhang");
}

void PartnerTacitDescribePage::DoOpen() {
  QXPage::DoOpen();
  On(&PartnerTacitDescribePage::Init);
  On(&PartnerTacitDescribePage::SCGetOrInitPartnerReward);
  Ask(msg::CSGetPartnerRewardInfo{});
}

void PartnerTacitDescribePage::Init(const msg::SCGetPartnerRewardInfo& told) {
  levels.clear();
  for (const auto* row : PartnerDataBlo::GetAllPartnerLevel()) {
    if (row->rewardType != msg::PartnerRewardType::NULL_) levels.push_back(row);
  }
  // Filled before the list is shown, because the row callback reads it through ClaimOf.
  claims.clear();
  for (const auto& info : told.rewardInfos) claims[info->level] = info->state;
  list->Show(levels, [this](PartnerTacitDescribeItem& item, const TablePartnerLevel* row) {
    item.Refresh(*row, ClaimOf(*row), {this, &PartnerTacitDescribePage::OnClickReward});
  });
}

int PartnerTacitDescribePage::ClaimOf(const TablePartnerLevel& row) const {
  const auto known = claims.find(row.level);
  return known == claims.end() ? 0 : known->second;
}

void PartnerTacitDescribePage::OnClickReward(int level) { Ask(msg::CSGetOrInitPartnerReward{.level = level}); }

void PartnerTacitDescribePage::SCGetOrInitPartnerReward(const msg::SCGetOrInitPartnerReward& reply) {
  if (!reply.rewardInfos) return;
  // Stored first, so that the red point check below already counts this level as the server now
  // has it.
  claims[reply.rewardInfos->level] = reply.rewardInfos->state;
  for (const Node* cell : list->Cells()) {
    auto* item = cell->Get<PartnerTacitDescribeItem>();
    // A level without a cell at the moment gets no animation; its new state is still kept in
    // claims.
    if (item && item->Level() == reply.rewardInfos->level) item->PlayRewardTween(reply.rewardInfos->state);
  }
  const auto canGet = [this](const TablePartnerLevel* row) {
    return PartnerTacitDescribeItem::StateOf(*row, ClaimOf(*row)) ==
           PartnerTacitDescribeItem::PartnerRewardState::CanGet;
  };
  // The red point is only ever switched off here, and only when no listed level is left to claim.
  if (std::ranges::none_of(levels, canGet)) ShowRedPoint(msg::RedPointType::PARTNER_REWARD, false);
}
