#include "engine/widgets/Button.h"

#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "engine/widgets/BlankLook.h"

static Class<Button> buttonEntry{"Button", {{"Click", &Button::Click}}};

Text* Button::Label() const { return node.GetBelow<Text>(true); }

void Button::SetMain(std::string caption) {
  if (Text* label = Label()) label->SetText(std::move(caption));
}

void Button::OnClick(PointerEvent&) {
  if (TakesInput()) Click();
}
void Button::OnSubmit(PointerEvent&) {
  if (TakesInput()) Click();
}

void Button::Blank(Node& node) {
  BlankPanel(node, BlankLook::Accent);
  BlankLabel(node, ReadableName(node.Name()));
}

template ClassInfo& ClassInfo::Of<Button>();
