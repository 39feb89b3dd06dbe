#pragma once
#include "protocol/lucky_draws.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// What the board of pairs holds, and what of it was found.
class LuckLookRewardPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void InitRewards(const msg::SCGetPreviewRewards& reply);

  Cell<CommonIcon> commonIcon{this, "commonIcon"};
};
