#include "ui/texts/TextCharacterLimit.h"

#include "features/chat/GameInterface.h"
#include "framework/tools/ClassExtend.h"

static Class<TextCharacterLimit> textCharacterLimitEntry{"TextCharacterLimit"};

void TextCharacterLimit::OnCreate() {
  if (characterLimit == -1) characterLimit = GameInterface::GetTabConfig(ConfigEnum);
}

void TextCharacterLimit::OnFrame() {
  const std::string typed = input->GetText();
  curLength = GetStringLength(typed);
  if (characterLimit < 1 || curLength < characterLimit) return;
  const auto kept = SubStringEx(typed, characterLimit);
  if (kept != typed) input->SetText(std::string(kept));
}

template ClassInfo& ClassInfo::Of<TextCharacterLimit>();
