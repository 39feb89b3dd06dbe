/*
 * Switches automatic play on or off and resolves the monster names its pages show. Toggle stops
 * the player and drops the path target first, then announces the new state by events.
 */
#include "features/automatic_play/Botting.h"

#include "features/automatic_play/Events.h"
#include "framework/events/EventManager.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/LogicBotManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "tables/TableSceneBotMonster.h"
#include "tables/TableText.h"
#include "tables/TableTextBlo.h"

void botting::Toggle(BottingType type) {
  GamePlayerManager::Instance().PlayerStopMovement();
  AutoPathManager::Instance().ClearPlayerAutoPathTarget();
  // While something is running, type is ignored: asking for another kind stops the current one and
  // does not switch to it.
  const BottingType next = LogicBotManager::bottingState() ? BottingType::none : type;
  EventManager::TriggerEvent(CommonEvent::ON_BOT_STATE_CHANGE_SET, std::to_underlying(next));
  EventManager::TriggerEvent(CommonEvent::ON_BOT_STATE_CHANGE);
}

// Rows have the key of a text, or the name itself.
std::string botting::NameOf(const TableSceneBotMonster& monster) {
  const TableText* text = tableTextDao.GetById(monster.Name);
  return TableTextBlo::TransferText(text ? text->text : monster.Name);
}
