#include "engine/widgets/Dropdown.h"

#include "base/The.h"
#include "engine/layout/Canvas.h"
#include "engine/layout/Groups.h"
#include "engine/nodes/Sleep.h"
#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"

static Class<Dropdown> dropdownEntry{"Dropdown"};

// The picture of an option stands before its words.
static void ShowOption(Node& row, Text& label, const Dropdown::Option& option) {
  label.SetText(option.text);
  Node* known = row.Find("icon");
  if (!known && !option.sprite) return;
  Image& icon = known ? *known->Get<Image>() : BlankPart(row, "icon", {Color::white, {32, 32}});
  icon.SetSprite(option.sprite);
  icon.node.SetActive(option.sprite != nullptr);
  icon.Rect().SetAnchors({0, 0.5f}, {0, 0.5f});
  icon.Rect().SetAnchored({26, 0});
  label.Rect().SetOffsetMin({48, 2});
}

void Dropdown::SetOptions(std::vector<Option> wanted) {
  options = std::move(wanted);
  value = std::clamp(*value, 0, std::max(static_cast<int>(options->size()) - 1, 0));
  Close();
  ShowValue();
}

void Dropdown::SetValue(int wanted) {
  wanted = std::clamp(wanted, 0, std::max(static_cast<int>(options->size()) - 1, 0));
  if (*value == wanted) return;
  value = wanted;
  ShowValue();
  onChange.Fire(wanted);
}

void Dropdown::ShowValue() {
  if (caption) ShowOption(node, *caption, options->empty() ? Option() : (*options)[static_cast<size_t>(*value)]);
}

// Long lists have lower rows, so that they end on the screen.
static float RowHeight(const Rect& dropdown, const Rect& screen, size_t count) {
  constexpr float least = 30;
  const float room = screen.FromWorld(dropdown.Corners()[0]).y + screen.Size().y * screen.Pivot().y;
  return std::min(dropdown.Size().y, std::max(room / static_cast<float>(count), least));
}

void Dropdown::Open() {
  if (list || options->empty()) return;
  list = &MakeNode("Dropdown List", &node);
  auto& canvas = list->Add<Canvas>();  // in front of what follows the drop-down
  canvas.SetOwnOrder(true);
  canvas.SetSortOrder(30000);
  Rect& rect = *list->rect;
  rect.SetPivot({0.5f, 1});
  rect.SetAnchors({0, 0}, {1, 0});
  rect.SetSizeDelta({0, 0});
  list->Add<ColumnLayout>().SetControlsWidth(true);
  list->Add<SizeFitter>().SetVertical(SizeFitter::Fit::Preferred);
  Node& around = MakeNode("Around", list.Get());  // a press beside the list closes it
  around.Add<LayoutElement>().SetIgnored(true);
  around.rect->SetSize(canvas.Root().node.rect->Size() * 2);
  around.Add<Image>().SetColor(Color::clear);
  around.Add<Button>().onClick.Add([this] { Close(); });
  const float height = RowHeight(*node.rect, *canvas.Root().node.rect, options->size());
  for (int i = 0; i < static_cast<int>(options->size()); ++i) {
    Node& row = MakeNode(fmt::format("Item {}", i), list);
    BlankPanel(row, i == *value ? BlankLook::Accent : BlankLook::Field);
    row.rect->SetSizeDelta({node.rect->Size().x, height});
    row.Add<LayoutElement>().SetFlexible({1, -1});
    ShowOption(row, BlankLabel(row, ""), (*options)[static_cast<size_t>(i)]);
    row.Add<Button>().onClick.Add([this, i] {
      Close();
      SetValue(i);
    });
  }
}

void Dropdown::Close() {
  if (list) Destroy(list.Get());
  list = nullptr;
}

// After a talk the list is there again, with its page.
void Dropdown::OnDisable() {
  Selectable::OnDisable();
  if (!The<Sleep>().Holds(*this)) Close();
}

void Dropdown::OnClick(PointerEvent&) {
  if (!TakesInput()) return;
  if (IsOpen()) {
    Close();
  } else {
    Open();
  }
}

void Dropdown::Blank(Node& node) {
  BlankPanel(node, BlankLook::Field);
  BlankLabel(node, "", "caption", Alignment::MiddleLeft).Rect().SetOffsetMax({-40, 0});
  Rect& arrow = BlankPart(node, "arrow", BlankLook::Arrow).Rect();
  arrow.SetAnchors({1, 0.5f}, {1, 0.5f});
  arrow.SetAnchored({-22, 0});
}

template ClassInfo& ClassInfo::Of<Dropdown>();
