#pragma once
#include "engine/nodes/Component.h"
#include "ui/lists/LoopScrollRect.h"

// What the player's team says, on the page of the team.
class MiniTeamChatSV : public Component {
 public:
  void OnEnable() override;

 private:
  void AddNewest();
  Ui<LoopVerticalScrollRect> LoopScroll{this, "LoopScroll"};
};
