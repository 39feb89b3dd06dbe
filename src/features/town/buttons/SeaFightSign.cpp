/*
 * Tells whether the sign of the sea fight shows, and in which words, from the stage in the log-in
 * data. The last answer is kept in SeaFightShown between calls.
 */
#include "features/town/buttons/SeaFightSign.h"

#include "data/Events.h"
#include "data/player/StaticData.h"
#include "data/union/UnionData.h"
#include "framework/events/EventManager.h"

namespace {
struct SeaFightShown {
  bool value = false;
};

bool LeadsUnion() {
  const auto identity = Data<UnionData>().identity;
  return identity == msg::UnionPlayerType::UNION_PRESIDENT || identity == msg::UnionPlayerType::UNION_VICEPRESIDENT;
}
}

// Only those who lead a union can apply for it; to others that stage changes nothing.
bool SeaFightSign::IsShown() {
  bool& isShown = The<SeaFightShown>().value;
  const std::string& flag = Root().login.seaFightIconFlag;
  if (flag != "UnionApply") {
    isShown = flag == "PlayerJoin" || flag == "Ready" || flag == "Fight" || flag == "WaitFight";
  } else if (LeadsUnion()) {
    isShown = true;
  }
  // For UnionApply without a leading role this is the earlier answer: shown at Ready, it stays
  // shown.
  return isShown;
}

void SeaFightSign::Hide() {
  // Cleared before the event, so that a listener asking IsShown already gets false.
  Root().login.seaFightIconFlag.clear();
  EventManager::TriggerEvent(CommonEvent::UF_Icon_Entrance_Show);
}

std::string SeaFightSign::Words() { return T("uf_icon_Name_" + Root().login.seaFightIconFlag); }
