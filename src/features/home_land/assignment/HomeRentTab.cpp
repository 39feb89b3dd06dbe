/*
 * Fetches the heroes that friends offer and hands them to onList, then rents one on request. Each
 * successful rental updates the count and asks for the list again, so the list and leftRentTimes
 * come from the server's replies.
 */
#include "features/home_land/assignment/HomeRentTab.h"

#include "network/Talk.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<HomeRentTab> homeRentTabEntry{"HomeRentTab"};

void HomeRentTab::ShowRentTab() {
  node.SetActive(true);
  Run(AskForList());
}

Routine HomeRentTab::AskForList() {
  const auto offers = co_await Ask(msg::CSGetRentHeroFromFriend{});
  if (!offers) co_return onList({});
  leftRentTimes = offers->leftRentTimes;
  maxRentTimes = offers->maxRentTimes;
  SetRentTimes();
  onList(offers->rentHeroInfos);
}

void HomeRentTab::SetRentTimes() { leftTimes = fmt::format("{}/{}", leftRentTimes, maxRentTimes); }

// leftRentTimes starts at 0, so nothing can be rented before the first list has arrived.
void HomeRentTab::OnRentHero(int64_t playerId, int heroId) {
  if (leftRentTimes < 1) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("countLess");
  Run(Rent(playerId, heroId));
}

Routine HomeRentTab::Rent(int64_t playerId, int heroId) {
  const auto rented = co_await Ask(msg::CSRentOneHeroFromFriend{.friendId = playerId, .heroId = heroId});
  if (!rented) co_return;
  leftRentTimes = rented->leftRentTimes;
  SetRentTimes();
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip("borrowSuccess");
  ShowRentTab();
}
