#pragma once
#include "engine/widgets/Button.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/player.h"
#include "ui/pictures/TextureKit.h"
#include "ui/texts/TimeLeftLabel.h"

// A wanted player: who they are, what they are worth, and how long the hunt is on.
class BountyTargetCard : public Component {
 public:
  using Target = msg::Ref<msg::BountyHuntWantedPerson>;
  const Target& PlayerTarget() const { return target; }

 protected:
  void ShowTarget(const Target& shown, TimeLeftLabel::Wording timeWords);

  Ui<Text> server{this, "server"}, level{this, "level"}, targetPower{this, "targetPower"};
  Ui<TimeLeftLabel> timeRemaining{this, "timeRemaining"};

 private:
  Ui<Text> targetName{this, "targetName"}, targetPrice{this, "targetPrice"};
  Ui<TextureKit> targetPicture{this, "targetPicture"};
  Target target;
};
