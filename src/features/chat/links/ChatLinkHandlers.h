#pragma once
#include "framework/events/GameEvent.h"
#include "ui/texts/RichTextLinkEventHandler.h"

// The link handlers of the small chats. A tap on such a line that meets no link opens the chat itself.
class SmallChatLinkHandler : public RichTextLinkEventHandler {
 public:
  void OnClick(PointerEvent& event) override;

 protected:
  explicit SmallChatLinkHandler(GameEvent<> eventWithoutLink) : eventWithoutLink(eventWithoutLink) {}

 private:
  const GameEvent<> eventWithoutLink;
};

class MiniChannelChatLinkHandler : public SmallChatLinkHandler {
 public:
  MiniChannelChatLinkHandler();
};
class MiniTeamChatLinkHandler : public SmallChatLinkHandler {
 public:
  MiniTeamChatLinkHandler();
};

// Of the union fight: only its links can be tapped.
class UFChatLinkHandler : public RichTextLinkEventHandler {};
