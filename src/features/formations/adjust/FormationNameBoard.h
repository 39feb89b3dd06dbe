#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"

// Which member of the team a hero belongs to, and how well that member is. Hidden for the player's own formations.
class FormationNameBoard : public Component {
 public:
  void Refresh(int64_t playerId);

 private:
  Ui<Text> nameTxt{this, "nameTxt"};
  Ui<Slider> memberHp{this, "memberHp"};
};
