#include "engine/widgets/InputField.h"

#include "base/Text.h"
#include "base/The.h"
#include "engine/input/Input.h"
#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Touched.h"

static Class<InputField> inputFieldEntry{"InputField"};

void InputField::SetText(std::string wanted) {
  if (limit > 0) wanted = text::Cut(std::move(wanted), 0, static_cast<size_t>(*limit));
  if (*text == wanted) return Choose(false);
  allChosen = false;
  text = std::move(wanted);
  ShowText();
  onChange.Fire(*text);
}

void InputField::ShowText() {
  if (label) {
    std::string dots;
    for (size_t i = hidden ? text::Length(*text) : 0; i > 0; --i) dots += "•";
    label->SetTags(false);  // what is typed is seen as it is
    label->SetText(hidden ? dots : *text);
  }
  if (hint) hint->SetEnabled(text->empty());
  if (!caret) return;
  caret->SetEnabled(focused);
  if (!label) return;
  // Over a chosen text the caret is as long as that.
  const Vec2 end = label->PlaceOf(static_cast<int>(label->Characters().size()));
  const float from = allChosen ? label->PlaceOf(0).x : end.x, width = std::max(end.x - from, 0.f) + 2;
  caret->Rect().SetSize({width, caret->Rect().Size().y});
  caret->SetColor(caret->Color().WithAlpha(allChosen ? 0.3f : 1.f));
  caret->node.SetPosition(label->node.ToWorld({end.x + 3 - width / 2, end.y + label->Size() * 0.37f, 0}));
}

void InputField::Choose(bool all) {
  allChosen = all && !text->empty();
  ShowText();
}

void InputField::Focus() {
  if (focused || !TakesInput()) return;
  focused = true;
  ShowText();
  The<Input>().Select(&node);
  The<Input>().onText.Add({this, &InputField::Type});
}

void InputField::EndEditing() {
  if (!std::exchange(focused, false)) return;
  allChosen = false;
  ShowText();
  The<Input>().onText.Remove({this, &InputField::Type});
  onEnd.Fire(*text);
}

// The next field of the same form takes over.
static void FocusNext(const InputField& field) {
  for (const Node* form = field.node.Parent(); form; form = form->Parent()) {
    const auto fields = form->GetAllBelow<InputField>();
    if (fields.size() < 2) continue;
    const auto next = std::next(std::ranges::find(fields, &field));
    return (next == fields.end() ? fields.front() : *next)->Focus();
  }
}

void InputField::Type(std::string characters) {
  node.GetOrAdd<Touched>();
  if (characters == "\b") return Erase();
  if (characters == "\t") return FocusNext(*this);
  if (characters == ChooseAll) return Choose(true);
  SetText(allChosen ? characters : *text + characters);
}
void InputField::Erase() {
  if (allChosen) return SetText("");
  if (!text->empty()) SetText(std::string(text::Cut(*text, 0, text::Length(*text) - 1)));
}

void InputField::OnClick(PointerEvent&) { Focus(); }
void InputField::OnDeselect(PointerEvent&) { EndEditing(); }
void InputField::OnSubmit(PointerEvent&) { EndEditing(); }
void InputField::OnDisable() {
  Selectable::OnDisable();
  EndEditing();
}

void InputField::Blank(Node& node) {
  BlankPanel(node, BlankLook::Field);
  BlankLabel(node, "", "label", Alignment::MiddleLeft);
  BlankLabel(node, ReadableName(node.Name()), "hint", Alignment::MiddleLeft).SetColor(BlankLook::PaleInk);
  Image& caret = BlankPart(node, "caret", BlankLook::Caret);
  caret.SetEnabled(false);
}

template ClassInfo& ClassInfo::Of<InputField>();
