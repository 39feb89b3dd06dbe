#include "ui/texts/TextKit.h"

static Class<TextKit> textKitEntry{"TextKit"};

Text* TextKit::GetText() {
  if (!txt) txt = node.Get<Text>();
  return txt;
}

void TextKit::Show(const std::string& value) {
  if (Text* label = GetText()) label->SetText(value);
}

void TextKit::OnStart() {
  if (!text::Trim(*textId).empty()) SetStringFormat(*textId);
}

template ClassInfo& ClassInfo::Of<TextKit>();
