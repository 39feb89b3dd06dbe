/*
 * Registers the link handlers of the small chats and of the union fight. The two small ones differ
 * only in the event that their constructors hand to SmallChatLinkHandler, which triggers it for a
 * tap beside the links.
 */
#include "features/chat/links/ChatLinkHandlers.h"

#include "engine/input/PointerEvent.h"
#include "engine/templates/Class.h"
#include "engine/text/RichText.h"
#include "features/chat/Events.h"
#include "framework/events/EventManager.h"

static Class<MiniChannelChatLinkHandler> miniChannelChatLinkHandlerEntry{"MiniChannelChatLinkHandler"};
static Class<MiniTeamChatLinkHandler> miniTeamChatLinkHandlerEntry{"MiniTeamChatLinkHandler"};
static Class<UFChatLinkHandler> uFChatLinkHandlerEntry{"UFChatLinkHandler"};

MiniChannelChatLinkHandler::MiniChannelChatLinkHandler()
    : SmallChatLinkHandler(CommonEvent::ON_MINICHANNEL_CHAT_NON_LINK_CLICK_TO_GAME) {}
MiniTeamChatLinkHandler::MiniTeamChatLinkHandler()
    : SmallChatLinkHandler(CommonEvent::ON_MINITEAM_CHAT_NON_LINK_CLICK_TO_GAME) {}

void SmallChatLinkHandler::OnClick(PointerEvent& event) {
  const auto* text = node.Get<RichText>();
  // A negative index means that no link lies under the tap. The camera of the press is needed to
  // find the place in the text.
  if (text && text->LinkAt(event.position, event.pressCamera) < 0) EventManager::TriggerEvent(eventWithoutLink);
}
