#pragma once
#include "engine/widgets/Button.h"
#include "protocol/Enumerations.h"
#include "ui/icons/CommonIcon.h"

// The banner with the next reward for stars of the difficulty that is shown. It leads to all of them.
class SweepStartPanel : public Component {
 public:
  using Difficulty = msg::EpisodeDifficulty;

  void OpenPanel(Difficulty diff, bool isClickOpen);  // it drops in, unless something was just taken
  void PlayDownToUpTween(Difficulty diff);            // out, and in again with the reward of that difficulty

 private:
  void PlayUpToDownTween();
  void OpenPage();

  Ui<Button> banner{this, "banner", &SweepStartPanel::OpenPage};
  Ui<Node> effectObj{this, "effectObj"};
  Ui<GroupSpriteKit> kit{this, "kit"};  // whether there is something to take, or only to look at
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> content{this, "content"};
  std::optional<Difficulty> shown;
  Difficulty wanted = Difficulty::EASY;  // by the time that it drops in again
  bool isSliding = false;
};
extern template ClassInfo& ClassInfo::Of<SweepStartPanel>();
