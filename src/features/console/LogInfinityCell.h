#pragma once
#include "engine/lists/InfinityBaseItem.h"
#include "engine/text/Text.h"

// An entry of the developers' log list. A click shows the calls that led to it.
class LogInfinityCell : public InfinityBaseItem {
 public:
  Callback<void(int)> ShowStack;  // set by whoever fills it

  void SetItem(int index, const std::string& text);
  void OnClick(PointerEvent&) override { ShowStack(indexTemp); }

 private:
  Maybe<Text> logText{this, "logText"};
  int indexTemp = -1;
};
