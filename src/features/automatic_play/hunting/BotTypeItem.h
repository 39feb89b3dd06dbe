#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

// A kind of automatic play. Only fighting can be chosen; the others tell that they are closed.
class BotTypeItem : public Component {
 public:
  static inline int BotType = 0;  // the chosen one, of all buttons; 0: none

  void SetType(int value, const std::string& name);
  void setNull();
  void Choose(int type);

 private:
  void Press();

  Ui<Node> select{this, "select"};
  Ui<Text> botName{this, "botName"};
  Ui<Button> button{this, "button", &BotTypeItem::Press};
  int type = 0;  // a BottingType
};
