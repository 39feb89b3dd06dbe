/*
 * Fetches the text once, at the start, and turns a written-out \r or \n into the real control
 * character; without a text widget nothing happens.
 */
#include "framework/language/LanguageKit.h"

#include "base/Text.h"
#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "framework/language/LanguageTool.h"

static Class<LanguageKit> kit{"LanguageKit"}, sameKit{"ConstTextKit"};

void LanguageKit::OnStart() {
  if (auto* shown = node.Get<Text>()) {
    const auto text = text::Replace(LanguageTool::GetTextNoUpdate(id), "\\r", "\r");
    shown->SetText(text::Replace(text, "\\n", "\n"));
  }
}

template ClassInfo& ClassInfo::Of<LanguageKit>();
