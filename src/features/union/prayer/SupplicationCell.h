#pragma once
#include "engine/widgets/Slider.h"
#include "protocol/union.h"
#include "ui/icons/CommonIcon.h"

// What a member asks for, and how much of it the others have given.
class SupplicationCell : public Component {
 public:
  void SetData(const msg::UnionPrayItem& prayModel, bool prayCall);  // prayCall: the player has just asked for it
  void OnClickDonate();

 private:
  Routine Give(std::string question);

  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> playerName{this, "playerName"}, itemName{this, "itemName"}, itemNum{this, "itemNum"};
  Ui<CommonIcon> itemIcon{this, "itemIcon"};
  Ui<Slider> progress{this, "progress"};
  Ui<Button> donateBtn{this, "donateBtn", &SupplicationCell::OnClickDonate};
  Ui<Node> donateDone{this, "donateDone"}, finishState{this, "finishState"}, signSelf{this, "signSelf"};
  int64_t playerId = 0;
  int fragId = 0;
};
