/*
 * Shows whose home is on view with its figures, and counts down the time in which the own home is
 * protected. Show fills the badge on demand, while SetProtectTime also runs each second for as
 * long as the badge is enabled.
 */
#include "features/home_land/hud/HomeOwnerBadge.h"

#include "data/common/ChatMarkup.h"
#include "data/common/Times.h"
#include "features/home_land/HomeLandData.h"
#include "framework/time/ServerTimerTool.h"
#include "ui/pictures/ShowPicture.h"

static Class<HomeOwnerBadge> homeOwnerBadgeEntry{"HomeOwnerBadge"};

void HomeOwnerBadge::OnEnable() {
  // Kept in a variable because the same callback is needed again to cancel the repetition.
  const Callback<void()> eachSecond{this, &HomeOwnerBadge::SetProtectTime};
  CallEvery(1, 1, eachSecond);
  Lasting().Add([this, eachSecond] { CancelCall(eachSecond); });
  SetProtectTime();
}

void HomeOwnerBadge::Show(const HomeLand& home, int lobbyLevel) {
  SetProtectTime();
  // Without owner data the texts stay as they were, though the protection is already up to date.
  if (!home.PlayerInfo) return;
  heroName = ChatMarkup::OfName(home.PlayerInfo->nickName);
  ShowFace(*heroIcon, home.PlayerInfo->icon);
  homeLevel = fmt::format("Lv.{}", lobbyLevel);
  prosperity = home.Prosperity;
  warValue = home.WarValue;
}

// Of other homes nobody tells how long they are safe.
void HomeOwnerBadge::SetProtectTime() {
  const auto& own = HomeLandData::Instance();
  // Both times are in milliseconds: 90000 left means a minute and a half.
  const int64_t left = own.protectEndTime - ServerTimerTool::CurrentUTCJavaTime();
  const bool isSafe = own.Camp == HomelandCamp::MySelf && left > 0;
  protectSign.SetActive(isSafe);
  if (isSafe) {
    protectTime = CommonMethod::HourClock(TimeSpan::FromMilliseconds(left));
  } else {
    // The sign that opens and closes the tips is now hidden, so open tips could not be closed by
    // hand.
    protectTips.SetActive(false);
  }
}
