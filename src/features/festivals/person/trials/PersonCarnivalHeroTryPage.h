#pragma once
#include "engine/widgets/Button.h"
#include "features/festivals/person/trials/CarnivalTrialPage.h"
#include "ui/pictures/GroupSpriteKit.h"

namespace msg {
struct SCEnterCelebrationPersonTrail;
}

// Fights of the season's hero, each with a line-up that is given.
class PersonCarnivalHeroTryPage : public CarnivalTrialPage {
 public:
  static std::string Sample() { return "swords"; }  // the picture of its title
  void DoOpen() override;

 private:
  void ReceiveMsg(const msg::SCEnterCelebrationPersonTrail& reply);
  void OnClickEnterBattle();

  Ui<GroupSpriteKit> titleLeft{this, "titleLeft"};
  Ui<Button> enterBattle{this, "enterBattle", &PersonCarnivalHeroTryPage::OnClickEnterBattle};
};
