/*
 * Shows one monster as a hunting target and explains a refusal when it cannot be chosen. A cell is
 * filled in steps: SetMonsterCellData resets it, the task and distance states follow, and
 * SetMonsterName comes last because it relies on the distance.
 */
#include "features/automatic_play/hunting/ChooseMonsterCell.h"

#include "engine/templates/Class.h"
#include "engine/widgets/Button.h"
#include "scene/LogicBotManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<ChooseMonsterCell> chooseMonsterCellEntry{"ChooseMonsterCell"};

void ChooseMonsterCell::SetMonsterCellData(const std::string& name, int area) {
  // Emptied first, so that switching the toggle off below does not count as a click; OnClickSelect
  // returns without it.
  SelectAction = nullptr;
  _monsterName = name;
  _monstersPos = area;
  for (const auto* mark : {&near, &far, &task, &select}) mark->SetActive(false);
  curPreb->SetOn(false);
  isTask = inTheVicinity = false;
}

// Task and distance both set this cover afresh, so the later call decides whether it lies over the
// cell.
void ChooseMonsterCell::SetChoosable(bool value) { refusal.SetActive(!value); }

void ChooseMonsterCell::SetTaskState(bool isTaskMonster) {
  isTask = isTaskMonster;
  task.SetActive(isTask);
  SetChoosable(!isTask);
}

void ChooseMonsterCell::SetDistanceState(bool isNear) {
  inTheVicinity = isNear;
  near.SetActive(isNear);
  far.SetActive(!isNear);
  SetChoosable(isNear);
}

void ChooseMonsterCell::SetMonsterName(const std::string& text) {
  monsterName = text;
  auto& bot = LogicBotManager::Instance();
  if (bot.MonsterName() != _monsterName) return;
  // For the mark and the choice to take effect, SelectAction must have been assigned after the
  // reset.
  if (inTheVicinity) return curPreb->SetOn(true);
  if (!LogicBotManager::bottingState()) bot.ChooseMonster("", 0);  // a hunt goes on, however far it has led
}

void ChooseMonsterCell::OnClickSelect(bool isOn) {
  if (!SelectAction) return;
  if (isOn) SelectAction(_monsterName, _monstersPos);
  select.SetActive(isOn);
}

void ChooseMonsterCell::OnClickTips() {
  // The task is named first. A near monster that is still refused is put down to its level, and
  // otherwise the distance is the reason.
  Tip(T(isTask ? "IsTaskMonster" : inTheVicinity ? "TargetLevelIsTooHigh" : "BotTargetIsTooFar"));
}
