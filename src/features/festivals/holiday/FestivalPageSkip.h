#pragma once
#include "engine/widgets/Button.h"
#include "features/festivals/holiday/FestivalSubContent.h"

namespace msg {
struct SCEnterHolidayWithOnlyTransfer;
}

// A picture and the way to somewhere else, which the server names.
class FestivalPageSkip : public FestivalSubContent {
 public:
  void Open() override;

 private:
  void SCEnterHolidayWithOnlyTransfer(const msg::SCEnterHolidayWithOnlyTransfer& reply);
  void ClickOpen();

  Ui<Node> coinImage{this, "coinImage"}, equipImage{this, "equipImage"};
  Ui<Button> open{this, "open", &FestivalPageSkip::ClickOpen};
  std::string pageName = "ShoppingPage", argms = "1";
};
