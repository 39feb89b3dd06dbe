#include "ui/scrolling/EnhanceScrollTest.h"

#include "ui/boxes/Confirm.h"

static Class<EnhanceScrollTest> enhanceScrollTestEntry{"EnhanceScrollTest",
                                                       {{"OnClickButton", &EnhanceScrollTest::OnClickButton}}};

void EnhanceScrollTest::OnStart() {
  scrollView->CreateAction = [](EnhanceItem& card, int index) {
    card.node.SetName(fmt::format("{}_{}", index, card.CenterAngleOffset()));
  };
  scrollView->InitEllipseModelData();
  scrollView->SetStartIndex(0);
}

void EnhanceScrollTest::OnClickButton() { Tip("PopTips"); }

template ClassInfo& ClassInfo::Of<EnhanceScrollTest>();
