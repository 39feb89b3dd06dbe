#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

// One of several days in a row, with a tick once it is done.
class DayMark : public Component {
 public:
  void SetData(int day, bool isDone) {
    dayText = std::to_string(day);
    checkFlag.SetActive(isDone);
  }

 private:
  Ui<Text> dayText{this, "dayText"};
  Ui<Node> checkFlag{this, "checkFlag"};
};
