#pragma once
#include "base/Any.h"

// What the page of a zone can show.
enum class SocialZoneTabType : int32_t { Zone, Visit, Message, Follow, Flower, Board, Hot, BoardDetail, BlogDetail };

// Whoever raises it as ON_TESSALY_TAB_CHANGE leads the page to another tab:
//   EventManager::TriggerEvent(CommonEvent::ON_TESSALY_TAB_CHANGE, SocialZoneTabChangeMsg{SocialZoneTabType::Follow});
struct SocialZoneTabChangeMsg {
  SocialZoneTabType type = SocialZoneTabType::Zone;
  SocialZoneTabType oriType = SocialZoneTabType::Zone;  // from which tab, if that matters
  Any param = {};                                       // what that tab shall show
};
