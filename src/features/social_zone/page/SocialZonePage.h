#pragma once
#include "features/social_zone/page/SocialZoneTab.h"
#include "features/social_zone/page/SocialZoneTop.h"
#include "features/social_zone/profile/SocialZonePlayerInfo.h"
#include "features/social_zone/profile/SocialZonePlayerSetting.h"
#include "ui/pages/QXPage.h"

// A player's zone. It is opened with their id, or with the name of a tab for the own one: {"Hot", "World"}.
// The tabs are the entered classes of the names in SocialZonePage.cpp; each has an outline SocialZone/NAME.page.
class SocialZonePage : public QXPage {
 public:
  // The check hears only what the game server is asked: hearts and faces ask the zone.
  static constexpr auto Intended = "swallowed:likeButton swallowed:Button";

  static int64_t Sample();
  void DoOpen() override;
  void DoReopen() override { ShowZone(); }

  void HideAllTopItems() { socialZoneTop->HideAll(); }

  Ui<SocialZoneTop> socialZoneTop{this, "socialZoneTop"};

 private:
  void OnEnable() override;
  void OnDisable() override;
  void ShowZone();
  void OnClickZone() { Choose(SocialZoneTabType::Zone, ""); }
  void OnClickBoard() { Choose(SocialZoneTabType::Board, ""); }
  void OnClickHot() { Choose(SocialZoneTabType::Hot, ""); }
  void OnClickMap();
  void Choose(SocialZoneTabType type, const std::string& param);
  SocialZoneTab* TabOf(SocialZoneTabType type);
  void OnTessalyTabChange(const SocialZoneTabChangeMsg& message);
  void OnBasicInfo(const msg::Ref<msg::SCBasicInfo>& info);
  void OnBoardHasNewMessage(bool hasNew) { boardRedImage.SetActive(hasNew); }

  Ui<SocialZonePlayerInfo> playerInfo{this, "playerInfo"};
  Ui<SocialZonePlayerSetting> playerSetting{this, "playerSetting"};
  Ui<Node> tabs{this, "tabs"};
  Ui<Button> map{this, "map", &SocialZonePage::OnClickMap};
  Ui<Button> rightZoneButton{this, "rightZoneButton", &SocialZonePage::OnClickZone};
  Ui<Button> rightBoardButton{this, "rightBoardButton", &SocialZonePage::OnClickBoard};
  Ui<Button> rightHotButton{this, "rightHotButton", &SocialZonePage::OnClickHot};
  Ui<Node> rightZoneSelectedImage{this, "rightZoneSelectedImage"}, rightHotSelectedImage{this, "rightHotSelectedImage"};
  Ui<Node> rightBoardSelectedImage{this, "rightBoardSelectedImage"}, boardRedImage{this, "boardRedImage"};
  std::map<SocialZoneTabType, Handle<SocialZoneTab>> made;
};
