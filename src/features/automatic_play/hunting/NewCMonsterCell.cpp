#include "features/automatic_play/hunting/NewCMonsterCell.h"

#include "engine/templates/Class.h"
#include "features/automatic_play/Botting.h"
#include "scene/LogicBotManager.h"
#include "tables/TableSceneBotMonster.h"
#include "ui/pictures/ShowPicture.h"

static Class<NewCMonsterCell> newCMonsterCellEntry{"NewCMonsterCell"};

void NewCMonsterCell::SetMonsterCellData(const TableSceneBotMonster& monster, Choose action) {
  SelectAction = nullptr;
  _monsterName = monster.Name;
  _monstersPos = monster.Position;
  ShowFace(*monsterIcon, monster.monsterIcon);
  monsterLv = fmt::format("Lv {}", monster.Level);
  monsterName = botting::NameOf(monster);
  const bool isChosen = LogicBotManager::Instance().MonsterName() == _monsterName;
  curPreb->SetOn(isChosen);
  SelectAction = std::move(action);
  OnClickSelect(isChosen);
}

void NewCMonsterCell::OnClickSelect(bool isOn) {
  if (!SelectAction) return;
  if (isOn) SelectAction(_monsterName, _monstersPos);
  const bool isHunted = LogicBotManager::getBottingType() == BottingType::wild;
  TheMoveKnife.SetActive(isOn && isHunted);
  TheFixedKnife.SetActive(isOn && !isHunted);
}
