#include "ui/texts/RichTextLinkEventHandler.h"

#include "base/Log.h"
#include "engine/templates/Class.h"
#include "engine/text/RichText.h"

static Class<RichTextLinkEventHandler> richTextLinkEventHandlerEntry{"RichTextLinkEventHandler"};

void RichTextLinkEventHandler::OnCreate() {
  if (auto* text = node.Get<RichText>()) text->onLink.Add({this, &RichTextLinkEventHandler::SendOnLinkClick});
}

void RichTextLinkEventHandler::SendOnLinkClick(std::string linkID, std::string linkText, int linkIndex) {
  Log::Info("{} {} {}", linkID, linkText, linkIndex);
  onLinkClick.Fire(std::move(linkID), std::move(linkText), linkIndex);
}

template ClassInfo& ClassInfo::Of<RichTextLinkEventHandler>();
