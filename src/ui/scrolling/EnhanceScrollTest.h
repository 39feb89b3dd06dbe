#pragma once
#include "ui/scrolling/EnhanceScrollView.h"

// Fills a carousel with bare cards, for those who tune its curves.
class EnhanceScrollTest : public Component {
 public:
  void OnStart() override;
  void OnClickButton();

 private:
  Ui<EnhanceScrollView> scrollView{this, "scrollView"};
};
extern template ClassInfo& ClassInfo::Of<EnhanceScrollTest>();
