#pragma once
#include "ui/texts/RichTextLinkEventHandler.h"

class RichText;

// Hears the links of a text of the zone: a player's name raises ON_TESSALY_CLICK_PLAYER_NAME, all others are the
// chat's.
//   SocialZoneLinks::HearIn(*contentText);
class SocialZoneLinks : public RichTextLinkEventHandler {
 public:
  static void HearIn(RichText& text);

 private:
  void SendOnLinkClick(std::string linkID, std::string linkText, int linkIndex) override;
};
