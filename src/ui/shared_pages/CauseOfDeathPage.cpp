#include "ui/shared_pages/CauseOfDeathPage.h"

#include "platform/Events.h"
#include "platform/LogPrinterController.h"

static PageClass<CauseOfDeathPage> causeOfDeathPageEntry{
    "CauseOfDeathPage",
    SleepingPopUp,
    {{"ToggleGroupsOks", &CauseOfDeathPage::ToggleGroupsOks}, {"ToggleOk", &CauseOfDeathPage::ToggleOk}}};

void CauseOfDeathPage::DoOpen() {
  QXPage::DoOpen();
  ShowMarks();
  ShowButton("BtnState3", false);
  On(CommonEvent::LOG_CAN_UPLOAD,
     [this](int answer) { ShowButton(answer == 1 ? "BtnState1" : "BtnState3", answer == 1); });
  On(CommonEvent::LOG_UPLOAD_SUCC, [this]() { ShowButton("BtnState3", false); });
  LogPrinterController::Instance().QuestForButtonState();
}

void CauseOfDeathPage::ToggleGroupsOks(int id) {
  bugType = id;
  ShowMarks();
}

void CauseOfDeathPage::SetShot(bool isWanted) {
  screenShot = isWanted;
  ShowMarks();
}

void CauseOfDeathPage::ShowMarks() {
  for (int i = 0; i < oks.Count(); ++i) oks[i].SetActive(i == bugType);
  shot->SetActive(screenShot);
}

void CauseOfDeathPage::ShowButton(const char* key, bool isOn) {
  btn = T(key);
  btn->SetInteractable(isOn);
}

void CauseOfDeathPage::BtnClick() {
  ShowButton("BtnState2", false);
  const Handle<Node> pages = node.Parent();
  if (screenShot) pages->SetActive(false);  // the picture shall show the game
  const auto showAgain = [pages] { pages->SetActive(true); };
  LogPrinterController::Instance().BeginUploadLogs(screenShot, showAgain, input->GetText(), bugType);
}
