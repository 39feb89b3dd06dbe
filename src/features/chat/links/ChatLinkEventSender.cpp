/*
 * Turns a tap on a link in a chat's text into an event for the game. OnStart hooks Send to the
 * link handler on the same node; Send takes the id apart and drops one that it cannot read.
 */
#include "features/chat/links/ChatLinkEventSender.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "engine/templates/Class.h"
#include "features/chat/Events.h"
#include "framework/events/EventManager.h"
#include "ui/texts/RichTextLinkEventHandler.h"

static Class<ChatLinkEventSender> chatLinkEventSenderEntry{"ChatLinkEventSender"};

void ChatLinkEventSender::OnStart() {
  if (auto* links = node.Get<RichTextLinkEventHandler>()) links->onLinkClick.Add({this, &ChatLinkEventSender::Send});
}

void ChatLinkEventSender::Send(const std::string& linkID) {
  constexpr std::string_view quote = "”";
  // The quote takes several bytes in UTF-8, so it is cut off by its full size.
  std::string_view id = linkID;
  while (id.starts_with(quote)) id.remove_prefix(quote.size());
  while (id.ends_with(quote)) id.remove_suffix(quote.size());
  const auto parts = text::Split(text::Trim(id), "&", text::Empty::Drop);
  // "2&IId=1001" gives kind 2 and "IId=1001". An id with fewer than two parts, or with no number
  // in front, triggers nothing; parts after the second are ignored.
  const auto kind = parts.size() > 1 ? text::Parse<int>(parts[0]) : std::nullopt;
  if (kind) EventManager::TriggerEvent(CommonEvent::ON_FRIEND_TO_GAME_CHAT_LINK, *kind, parts[1]);
}
