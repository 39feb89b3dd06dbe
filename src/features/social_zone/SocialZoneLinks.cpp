#include "features/social_zone/SocialZoneLinks.h"

#include "base/Text.h"
#include "engine/text/RichText.h"
#include "features/chat/links/ChatLinkEventSender.h"
#include "features/social_zone/Events.h"
#include "framework/events/EventManager.h"

static Class<SocialZoneLinks> socialZoneLinksEntry{"SocialZoneLinks"};

void SocialZoneLinks::HearIn(RichText& text) {
  text.node.GetOrAdd<SocialZoneLinks>();
  text.node.GetOrAdd<ChatLinkEventSender>();
}

void SocialZoneLinks::SendOnLinkClick(std::string linkID, std::string linkText, int linkIndex) {
  const std::string ownKind = fmt::format("{};", static_cast<int>(CommonEvent::ON_TESSALY_CLICK_PLAYER_NAME));
  if (!linkID.starts_with(ownKind))
    return RichTextLinkEventHandler::SendOnLinkClick(std::move(linkID), std::move(linkText), linkIndex);
  std::vector<std::string> args;
  for (const auto piece : text::Split(std::string_view(linkID).substr(ownKind.size()), ",", text::Empty::Drop))
    args.emplace_back(piece);
  EventManager::TriggerEvent(CommonEvent::ON_TESSALY_CLICK_PLAYER_NAME, args, &node);
}
