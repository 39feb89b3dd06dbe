#include "ui/pages/HearingTab.h"

void HearingTab::OnShowTab() {
  SetShow(true);
  node.SetActive(true);
  Open();
}

void HearingTab::CloseTab() {
  if (!IsShow()) return;
  Leave();
  whileShown.End();
  SubContentBase::CloseTab();
  node.SetActive(false);
}
