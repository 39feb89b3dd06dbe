#pragma once
#include "engine/widgets/Button.h"
#include "features/festivals/person/trials/CarnivalTrialPage.h"

namespace msg {
struct SCEnterCelebrationPersonTrail;
}

// Fights of the season's hero, each with a line-up that is given.
class PersonCarnivalHeroTryPage : public CarnivalTrialPage {
 public:
  void DoOpen() override;

 private:
  void ReceiveMsg(const msg::SCEnterCelebrationPersonTrail& reply);
  void OnClickEnterBattle();
  Ui<Button> enterBattle{this, "enterBattle", &PersonCarnivalHeroTryPage::OnClickEnterBattle};
};
