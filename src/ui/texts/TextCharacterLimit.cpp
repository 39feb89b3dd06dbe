#include "ui/texts/TextCharacterLimit.h"

#include "framework/log_config/ClassExtend.h"

static Class<TextCharacterLimit> entry{"TextCharacterLimit"};

void TextCharacterLimit::OnFrame() {
  const std::string typed = input->GetText();
  curLength = GetStringLength(typed);
  if (characterLimit < 1 || curLength < characterLimit) return;
  const auto kept = SubStringEx(typed, characterLimit);
  if (kept != typed) input->SetText(std::string(kept));
}
