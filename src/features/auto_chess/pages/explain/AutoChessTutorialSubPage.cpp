#include "features/auto_chess/pages/explain/AutoChessTutorialSubPage.h"

static Class<AutoChessTutorialSubPage> autoChessTutorialSubPageEntry{"AutoChessTutorialSubPage"};

void AutoChessTutorialSubPage::OnCreate() {
  for (int i = 0; i < tabs.Count(); ++i) {
    tabs[i].onChange.Add([this, i](bool isOn) {
      if (isOn) OpenTab(i);
    });
  }
}
