#include "ui/tutorials/TutorialSubPageTab.h"

#include "engine/templates/Class.h"

static Class<TutorialSubPageTab> tutorialSubPageTabEntry{"TutorialSubPageTab"};

void TutorialSubPageTab::SetTab(const std::string& tabName, int openIdx, Callback<void(int)> open) {
  tabNameText = tabName;
  toggle->onChange.Add([=](bool isOn) {
    if (isOn) open(openIdx);
  });
}
