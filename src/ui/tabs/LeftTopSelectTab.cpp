#include "ui/tabs/LeftTopSelectTab.h"

#include "ui/tabs/TabLooks.h"

static Class<LeftTopSelectTab> leftTopSelectTabEntry{"LeftTopSelectTab", {{"Switch", &LeftTopSelectTab::Switch}}};

void LeftTopSelectTab::Switch(int index) {
  for (int i = 0; i < selectObject.Count(); ++i) {
    TabLooks::ShowOnly({&unSelectObject[i], &selectObject[i]}, i == index);
    if (i == index) selectAction(index);
  }
}

template ClassInfo& ClassInfo::Of<LeftTopSelectTab>();
