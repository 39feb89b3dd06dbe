/*
 * Opens the welfare hub for the tests built on it, decides which activities the server offers, and
 * finds the tabs and the content on screen. GivenActivities must come before OpenHub, since the
 * hub asks for its list when it opens.
 */
#pragma once
#include "data/player/StaticData.h"
#include "features/player/CaptainTest.h"
#include "features/welfare/ActivitySubContent.h"
#include "features/welfare/ActivityWelfareParam.h"
#include "features/welfare/WelfareTab.h"

// The sample player at the welfare hub.
struct WelfareHubPage : CaptainTest {
  void OpenHub(ActivityWelfareParam param = {.welfareType = msg::SortType::WELFARE_CENTER}) {
    OpenPage("ActivityWelfarePage", param);
    Advance(0.5);
  }
  void GivenActivities(const std::vector<std::pair<int, int>>& typesAndMerges) {
    msg::SCGetAllActivityInfo open;
    Root().login.isReturnPlayer = false;  // who has one more
    for (const auto& [type, merge] : typesAndMerges)
      open.infos.push_back(msg::ActivityConfigInfo{.activityId = type, .activityType = type, .mergeType = merge});
    // The list is captured by value because the answer runs after this function has returned.
    server.Answer([open](const msg::CSGetAllActivityInfo&) { return open; });
  }
  static std::vector<int> Tabs() {
    std::vector<int> types;
    for (const WelfareTab* tab : FindAll<WelfareTab>()) types.push_back(tab->type);
    return types;
  }
  void TapTab(int type) {
    for (const WelfareTab* tab : FindAll<WelfareTab>()) {
      if (tab->type == type) Press(*tab);
    }
    Advance(0.5);
  }
  // Null when nothing is shown, and also when two contents exist at once.
  static ActivitySubContent* Shown() {
    const auto all = FindAll<ActivitySubContent>();
    return all.size() == 1 ? all[0] : nullptr;
  }
};
