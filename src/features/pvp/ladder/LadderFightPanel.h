#pragma once
#include "engine/text/Text.h"
#include "render/page_models/UIModelKit.h"
#include "ui/pictures/TextureKit.h"
#include "ui/tweens/UGUITweens.h"

class FormationData;

// One side of a ladder's fight: the captain in person, and portraits of the others.
class LadderFightSide : public Component {
 public:
  void Show(int serverId, const std::string& name, const FormationData& formation);

 private:
  Ui<UIModelKit> model{this, "model"};
  Ui<Text> playerInfo{this, "playerInfo"};
  UiList<TextureKit> items{this, "items", 4};
};

// Both sides come in, stand against each other while the battle loads, and leave into the dark.
class LadderFightPanel : public Component {
 public:
  struct Side {
    int serverId = 0;
    std::string name = {};
    std::shared_ptr<FormationData> formation = {};
  };
  void SetData(const Side& self, const Side& enemy);
  void PlayBegin();
  void PlayEnd();
  float GetVSAnimatorTime(std::string_view animatorName) const;

 private:
  void ShowBlackScreen() { blackScreen.SetActive(true); }

  Ui<LadderFightSide> left{this, "left"}, right{this, "right"};  // the player stands left
  Ui<UGUITweenPosition> leftSlide{this, "leftSlide"}, rightSlide{this, "rightSlide"};
  Ui<Node> effect1{this, "effect1"}, blackScreen{this, "blackScreen"};
  Setting<float> openingTime{this, "openingTime", 2.4f}, closingTime{this, "closingTime", 1.3f};
};
