/*
 * Declares the log page with two toggles, each with its own root, rows and list. UpdateList is
 * where both toggles and the server's answer meet.
 */
#pragma once
#include "engine/widgets/Toggle.h"
#include "features/home_land/friends/HomeLogInfoItem.h"
#include "ui/pages/QXPage.h"

// What has happened to the player's home: what was made there, and who came.
class HomeLogInfoPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  enum Tab { HomeTab, ProduceTab };
  void SCHomeLandLogInfo(const msg::SCHomeLandLogInfo& log);
  void UpdateList(Tab tab);
  void OnClickHomeTab(bool isOn);
  void OnClickProduceTab(bool isOn);

  Ui<Toggle> homeTab{this, "homeTab", &HomeLogInfoPage::OnClickHomeTab};
  Ui<Toggle> produceTab{this, "produceTab", &HomeLogInfoPage::OnClickProduceTab};
  Ui<Node> homeRoot{this, "homeRoot"}, produceRoot{this, "produceRoot"};
  Cell<HomeLogInfoItem> homePref{this, "homePref"}, producePref{this, "producePref"};
  Ui<Node> emptyContent{this, "emptyContent"};
  std::vector<msg::Ref<msg::HomeLandLogInfo>> homeInfos, produceInfos;
  // Tabs whose rows match the present lists; a new answer empties it, so that both are built
  // again.
  std::set<Tab> built;
};
