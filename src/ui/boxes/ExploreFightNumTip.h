#pragma once
#include "engine/text/Text.h"

// How often something was reached in an exploration's fight.
class ExploreFightNumTip : public Component {
 public:
  void InitExploreFight(const std::string& titleText, const std::string& content);

 private:
  Ui<Text> title{this, "title"}, contentLab{this, "contentLab"};
};
extern template ClassInfo& ClassInfo::Of<ExploreFightNumTip>();
