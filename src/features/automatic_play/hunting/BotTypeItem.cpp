/*
 * Handles the buttons for the kinds of automatic play. Choosing wild fighting stores it in the
 * static BotType shared by all buttons and announces the change; another kind only brings up a
 * tip.
 */
#include "features/automatic_play/hunting/BotTypeItem.h"

#include "base/Find.h"
#include "engine/templates/Class.h"
#include "features/automatic_play/Events.h"
#include "framework/events/EventManager.h"
#include "scene/LogicBotManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<BotTypeItem> botTypeItemEntry{"BotTypeItem"};

void BotTypeItem::SetType(int value, const std::string& name) {
  type = value;
  botName = name;
}

// Clears the choice for all buttons, but hides the mark of this one only.
void BotTypeItem::setNull() {
  BotType = 0;
  select.SetActive(false);
}

void BotTypeItem::Press() { Choose(type); }

void BotTypeItem::Choose(int wanted) {
  if (wanted != std::to_underlying(BottingType::wild)) {
    static constexpr std::string_view closed[] = {"HangUp_Mining", "HangUp_Collection", "HangUp_Fishing",
                                                  "HangUp_Lumbering"};
    // Counted from mining, so closed must follow the order of BottingType: mining + 1 finds
    // "HangUp_Collection". A kind outside the list gets the general tip alone.
    const auto* name = At(closed, wanted - std::to_underlying(BottingType::mining));
    return Tip((name ? T(*name) : "") + T("Module_Closed_Tip"));
  }
  // Set before the event, so that listeners read the new kind.
  BotType = wanted;
  select.SetActive(true);
  botName->SetColor(Color32(184, 92, 2));
  EventManager::TriggerEvent(CommonEvent::ON_BOT_STATE_CHANGE);
}
