#include "features/bounty/lists/PublishTarget.h"

#include "base/Find.h"
#include "base/Parse.h"
#include "features/bounty/BountyHuntData.h"
#include "features/bounty/Events.h"
#include "features/bounty/TimesLeft.h"
#include "framework/events/EventManager.h"
#include "protocol/player.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/scrolling/UIScrollRectMethod.h"

static Class<PublishTarget> publishTargetEntry{"PublishTarget"};
static Class<ToggleTextValue> toggleTextValueEntry{"ToggleTextValue"};

static int64_t IdOf(const PublishTargetItem::Target& person) {
  return person->playerInfo ? int64_t{person->playerInfo->playerId} : 0;
}

// "20000,6,27;50000,12,54"
std::vector<PublishTarget::Price> PublishTarget::Prices() {
  std::vector<Price> prices;
  for (const auto written : text::Split(TableConfig::bountyHuntReleaseMoneyConfig, ";")) {
    const auto numbers = CommonMethod::DictConfigValueToArrayInt(written);
    if (numbers.size() >= 2) prices.push_back({numbers[0], numbers[1]});
  }
  return prices;
}

void PublishTarget::OnCreate() {
  targetPrice.Show(Prices(), [this](ToggleTextValue& option, const Price& price) {
    option.text = price.worth;
    option.toggle->onChange.Add([this](bool) { SetBountyHuntTime(); });
  });
}

void PublishTarget::OnEnable() {
  On(CommonEvent::SCReleaseABountyHunt, &PublishTarget::SetReleaseABountyHunt);
  On(CommonEvent::SCBountyHuntHatePersonList, &PublishTarget::SetData);
  selectedPlayerId = 0;
  wasPublished = false;
  SetData();
}

void PublishTarget::CheckHatePersonAndOpen() {
  const bool hasAny = !Data<BountyHuntData>().HatePersonList.empty();
  if (hasAny) {
    Show();
  } else {
    Hide();
  }
  if (!hasAny) Tip(T("no_target_canpublish"));
}

void PublishTarget::SetData() {
  auto& data = Data<BountyHuntData>();
  std::ranges::sort(data.HatePersonList, {},
                    [](const auto& person) { return std::pair(-int{person->hateVal}, IdOf(person)); });
  releseCount = TimesLeft(msg::TimesType::BOUNTY_HUNT_TIMES, data.ReleseCount);
  SetBountyHuntTime();
  releaseBtn.SetActive(true);
  releasedLabel.SetActive(false);
  hateItem.Show(data.HatePersonList, [this](PublishTargetItem& item, const auto& person) {
    item.SetData(person);
    item.onClick = {this, &PublishTarget::On_ItemClick};
  });
  for (const auto& item : hateItem.Shown()) {
    if (selectedPlayerId == 0 || IdOf(item->PlayerTarget()) != selectedPlayerId) continue;
    On_ItemClick(*item);
    UIScrollRectMethod::ScrollToItem(item->node.GetAbove<ScrollView>(), &item->node);
    if (std::exchange(wasPublished, false) && item->PlayerTarget()->isHunted) item->PlayPublished();
  }
}

PublishTarget::Price PublishTarget::ChosenPrice() const {
  const auto prices = Prices();
  for (size_t i = 0; i < std::min(prices.size(), targetPrice.size()); ++i) {
    if (targetPrice[i].toggle->On()) return prices[i];
  }
  return {};
}

void PublishTarget::SetBountyHuntTime() {
  if (const auto price = ChosenPrice(); price.worth > 0) expirationDate = T("Reward_Time", price.hours);
}

void PublishTarget::On_ItemClick(PublishTargetItem& item) {
  selectedPlayerId = IdOf(item.PlayerTarget());
  for (const auto& each : hateItem.Shown()) each->SetSelected(each == &item);
  const bool isHunted = item.PlayerTarget()->isHunted != 0;
  releaseBtn.SetActive(!isHunted);
  releasedLabel.SetActive(isHunted);
}

void PublishTarget::OnClickPublishATarget() {
  if (selectedPlayerId == 0) return Tip(T("Bounty_Choose_Target"));
  if (const auto price = ChosenPrice(); price.worth > 0)
    BountyHuntData::ReleaseABountyHuntTarget(selectedPlayerId, price.worth);
}
