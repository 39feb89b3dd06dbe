#pragma once
#include "engine/widgets/Button.h"
#include "ui/icons/CommonIcon.h"

// A fragment that the player can ask the union for.
class DonateCell : public Component {
 public:
  void SetData(int id, int itemId, int itemType, int64_t itemNum);  // with the row of TableUnionPrayFrag
  void OnClickDonate();

 private:
  Routine AskForIt();

  Ui<Button> card{this, "card", &DonateCell::OnClickDonate};
  Ui<CommonIcon> heroIcon{this, "heroIcon"};
  Ui<Text> fragName{this, "fragName"}, owned{this, "owned"};
  int _id = 0, _fragId = 0;
};
