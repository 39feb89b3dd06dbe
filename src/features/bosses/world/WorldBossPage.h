/*
 * Declares a page with a picture tab and a ranking tab, a countdown, and buttons that open two
 * further boss pages. OnFrame drives the countdown for as long as targetTime holds a value.
 */
#pragma once
#include "engine/widgets/Choices.h"
#include "features/bosses/world/BossPicture.h"
#include "features/bosses/world/BossRanking.h"
#include "ui/pages/QXPage.h"

// The world's bosses of the day.
class WorldBossPage : public QXPage {
 public:
  static constexpr auto Intended =
      "overlap:item(Clone) overlap:icon overlap:.caption fight:card";  // the cards of a carousel
  void DoOpen() override;
  void OnFrame() override;

 private:
  void UpdateInfo(const msg::SCPersonBossInfo& info);
  void OnClickTab(int tabIdx);
  void UpdateSelect(int heroId);
  void ShowTimeLeft();
  void CallBoss();
  void OpenTeamBoss();

  Choices<Toggle> LeftTabs{this, "LeftTabs", 2, &WorldBossPage::OnClickTab};
  Ui<Button> callBtn{this, "callBtn", &WorldBossPage::CallBoss};
  Ui<Button> teamBossBtn{this, "teamBossBtn", &WorldBossPage::OpenTeamBoss};
  Ui<BossPicture> picture{this, "picture"};
  Ui<BossRanking> ranking{this, "ranking"};
  Ui<Text> timeText{this, "timeText"}, timeDescText{this, "timeDescText"};
  std::optional<Date> targetTime;  // by the clock of the device
  // Seconds gathered towards the next tick. It grows only while targetTime is set, and a new
  // target doesn't set it back.
  float timer = 0;
};
