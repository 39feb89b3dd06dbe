#include "features/automatic_play/hunting/NewSelectTarget.h"

#include "features/automatic_play/Botting.h"
#include "features/automatic_play/Events.h"
#include "features/automatic_play/TableSceneBotMonsterBlo.h"
#include "network/Talk.h"
#include "scene/LogicBotManager.h"
#include "scene/SceneNames.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<NewSelectTarget> newSelectTargetEntry{"NewSelectTarget"};

void NewSelectTarget::DoOpen() {
  untilClosed.End();
  HearWithin(untilClosed, *this, &NewSelectTarget::RecivedBotInfo);
  On(CommonEvent::ON_BOT_STATE_CHANGE, &NewSelectTarget::LoadOpenPageData);  // also from the overview above
  LoadOpenPageData();
  HuntProgress::Request();
}

void NewSelectTarget::LoadOpenPageData() {
  const auto monsters = TableSceneBotMonsterBlo::GetSceneBotMonstersByIndex(CommonMethod::GetCurrentSceneId());
  chooseTarget.Show(monsters, [this](NewCMonsterCell& cell, const auto* monster) {
    cell.SetMonsterCellData(*monster, {this, &NewSelectTarget::OnSelectTarget});
  });
  nothingHere.SetActive(monsters.empty());
  botMonster.SetActive(!LogicBotManager::bottingState());
  stopBotMonster.SetActive(LogicBotManager::bottingState());
}

void NewSelectTarget::RecivedBotInfo(const msg::SCSceneGetBotInfo& message) {
  getBoxNum = fmt::format("{}/{}", message.killMonsterCount, message.gainTreasureCountMax);
  progress.Take(message);
}

void NewSelectTarget::OnSelectTarget(const std::string& monsterName, int position) {
  LogicBotManager::Instance().ChooseMonster(monsterName, position);
}

void NewSelectTarget::OnBotClick() {
  const bool hasTarget = !LogicBotManager::Instance().MonsterName().empty();
  if (!LogicBotManager::bottingState() && !hasTarget) return Tip(T("SelectBotTarget"));
  botting::Toggle(BottingType::wild);
}
