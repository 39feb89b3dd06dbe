#pragma once
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// Asks the player's friends to plunder the home on show, for a reward.
class HomePublishOfferPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void OnPublishOffer();

  Ui<Text> playerName{this, "playerName"}, leftCount{this, "leftCount"};
  Ui<TextureKit> icon{this, "icon"};
  Ui<CommonIcon> canGetIcon{this, "canGetIcon"};
  Ui<Button> publishBtn{this, "publishBtn", &HomePublishOfferPage::OnPublishOffer};
};
