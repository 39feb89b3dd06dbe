#include "framework/tools/UExtensions.h"

#include "engine/layout/Groups.h"
#include "engine/text/Text.h"

void SetTextEx(Text* text, std::string name) {
  if (!text) return;
  text->SetText(std::move(name));
  if (auto* fitter = text->node.Get<SizeFitter>()) fitter->SetVertical(SizeFitter::Fit::Preferred);
}
