#pragma once
#include "engine/text/Text.h"

// Names that templates may use for a text with phrases to click. It shows its text like any other and hears nothing:
// links are the business of `RichText`.
class InteractableText : public Text {};
extern template ClassInfo& ClassInfo::Of<InteractableText>();
class HyperlinkHandler : public Component {};
extern template ClassInfo& ClassInfo::Of<HyperlinkHandler>();

struct TextProInfo {
  int startIndex = 0, endIndex = 0;
  std::string name;
  std::vector<Area> boxes;
};
