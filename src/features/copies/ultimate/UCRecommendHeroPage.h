#pragma once
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// Who does well in the chosen chapter of the ultimate challenge.
class UCRecommendHeroPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  Cell<CommonIcon> Prefab{this, "Prefab"};
  Ui<Text> DescTxt{this, "DescTxt"};
};
