/*
 * Joins monster hunting, gathering and healing settings on one page and switches between the first
 * two. The healing and monster parts open and close with the page, while the gathering part is
 * refilled each time its tab is shown.
 */
#include "features/automatic_play/hunting/NewBotMonster.h"

#include "framework/switches/SwitchManager.h"
#include "scene/LogicBotManager.h"

static PageClass<NewBotMonster> newBotMonsterEntry{"NewBotMonster"};

void NewBotMonster::OnCreate() {
  // Added at creation and not in DoOpen, where each opening would add the handler again. Start and
  // stop share it.
  selectMonster->botMonster->onClick.Add({this, &NewBotMonster::OnClickStartBot});
  selectMonster->stopBotMonster->onClick.Add({this, &NewBotMonster::OnClickStartBot});
}

void NewBotMonster::DoOpen() {
  QXPage::DoOpen();
  // The monster tab is set first as a fallback: if gathering is switched off, the second call
  // returns early and this tab stays.
  OnClickTab(0);
  if (LogicBotManager::getBottingType() == BottingType::collectio) OnClickTab(1);
  selectMonster->DoOpen();
  autoHp->DoOpen();
}

void NewBotMonster::DoClose(bool) {
  selectMonster->DoClose();
  autoHp->DoClose();
}

void NewBotMonster::OnClickTab(int index) {
  const bool isGathering = index != 0;
  const auto& switches = SwitchManager::Instance();
  if (isGathering && !switches.GetSwitchStates("BotPick")) return switches.CreateMessagePropTips("BotPick");
  monsterTab.SetActive(!isGathering);
  monsterPart.SetActive(!isGathering);
  pickTab.SetActive(isGathering);
  pickPart.SetActive(isGathering);
  if (isGathering) pickPart->InitAutoPickPage();
}

void NewBotMonster::OnClickStartBot() {
  selectMonster->OnBotClick();
  Close();
}
