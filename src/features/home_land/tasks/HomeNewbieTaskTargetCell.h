#pragma once
#include "engine/text/Text.h"

// What a newcomer's task of the home land wants, and how far it is.
class HomeNewbieTaskTargetCell : public Component {
 public:
  void SetNewbieTargetCell(const std::string& sum, int64_t curProgress, int64_t progMax, bool finish);
  void SetNewbieTargetCell(const std::string& sum, const std::string& target, bool finish);

 private:
  Ui<Text> taskTarget{this, "taskTarget"}, taskSummarize{this, "taskSummarize"};
  Ui<Node> taskTargetFinish{this, "taskTargetFinish"};
};
