#include "ui/pages/HearingTab.h"

void HearingTab::OnShowTab() {
  node.SetActive(true);
  Open();
}

void HearingTab::CloseTab() {
  if (!IsShow()) return;
  Leave();
  SubContentBase::CloseTab();
  node.SetActive(false);
}
