#include "engine/layout/Canvas.h"
#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Dropdown.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toggle.h"
#include "kit/Play.h"

namespace {
std::string heard;

struct Hearer : Component {
  Setting<std::string> name{this, "name"};
  void Say(char c) { heard += *name + c + ' '; }
  void OnClick(PointerEvent&) override { Say('c'); }
  void OnDown(PointerEvent&) override { Say('d'); }
  void OnUp(PointerEvent&) override { Say('u'); }
  void OnEnter(PointerEvent&) override { Say('i'); }
  void OnExit(PointerEvent&) override { Say('o'); }
};
struct Dragger : Component {
  void OnBeginDrag(PointerEvent&) override { heard += "begin "; }
  void OnDrag(PointerEvent&) override { heard += "drag "; }
  void OnEndDrag(PointerEvent&) override { heard += "end "; }
};

struct InputTest : Play {
  Node& canvas = MakeNode("Canvas");
  InputTest() {
    canvas.Add<Canvas>();
    heard.clear();
  }
  Node& Panel(std::string name, Vec2 at, Vec2 size, Node* parent = nullptr) {
    Node& node = MakeNode(name, parent ? parent : &canvas);
    node.rect->SetSize(size);
    node.rect->SetAnchored(at);
    node.Add<Image>();
    return node;
  }
  Hearer& Add(Node& node, std::string name) {
    auto& hearer = node.Add<Hearer>();
    hearer.name = name;
    return hearer;
  }
  static std::string Take() { return std::exchange(heard, {}); }
};
}

TEST_F(InputTest, AGestureTellsEachOnce) {
  Node& outer = Panel("outer", {0, 0}, {400, 200});
  Node& inner = Panel("inner", {0, 0}, {100, 100}, &outer);
  Add(outer, "a");
  Add(inner, "b");
  Press(outer.Path());  // the inner one lies above its middle: both are told that a pointer came, one is pressed
  EXPECT_EQ(Take(), "bi ai bd bu bc ");
  Move({640 + 150, 360});
  EXPECT_EQ(Take(), "bo ");
  Move({0, 0});
  EXPECT_EQ(Take(), "ao ");
}

TEST_F(InputTest, ADragEndsThePressOfSomebodyElse) {
  Node& outer = Panel("outer", {0, 0}, {400, 200});
  outer.Add<Dragger>();
  Add(Panel("inner", {0, 0}, {100, 100}, &outer), "b");
  Down({640, 360});
  Move({645, 360});
  EXPECT_EQ(Take(), "bi bd ");
  Move({660, 360});
  Up({660, 360});
  EXPECT_EQ(Take(), "begin bu drag end ");
}

TEST_F(InputTest, WhatIsCoveredMaskedOrGoneHearsNothing) {
  Node& window = Panel("window", {0, 0}, {100, 100});
  window.Add<Mask>();
  Node& wide = Panel("wide", {0, 0}, {400, 400}, &window);
  Add(wide, "w");
  Press(Vec2{640 + 100, 360});
  EXPECT_EQ(Take(), "");
  Press(wide);
  EXPECT_EQ(Take(), "wi wd wu wc ");
  Panel("cover", {0, 0}, {50, 50});
  Press(Vec2{640, 360});
  EXPECT_EQ(Take(), "wo ");

  Node& doomed = Panel("doomed", {300, 0}, {50, 50});
  Add(doomed, "x");
  Down(CenterOf(doomed));
  Destroy(&doomed);
  Frames(1);
  Up({940, 360});
  EXPECT_EQ(Take(), "xi xd ");
}

TEST_F(InputTest, WidgetsReportOnlyChanges) {
  std::string log;
  auto& group = canvas.Add<ToggleGroup>();
  std::vector<Toggle*> toggles;
  for (int i = 0; i < 3; ++i) {
    auto& toggle = Panel(fmt::format("toggle{}", i), {static_cast<float>(i) * 120 - 200, 100}, {100, 40}).Add<Toggle>();
    toggle.SetGroup(&group);
    toggle.onChange.Add([&log, i](bool on) { log += fmt::format("{}{} ", i, on ? '+' : '-'); });
    toggles.push_back(&toggle);
  }
  Press(*toggles[0]);
  Press(*toggles[2]);
  Press(*toggles[2]);  // the last one cannot be clicked off
  EXPECT_EQ(std::exchange(log, {}), "0+ 0- 2+ ");
  EXPECT_EQ(group.On(), toggles[2]);

  auto& slider = Panel("slider", {0, 0}, {200, 20}).Add<Slider>();
  slider.SetMax(10);
  slider.SetWhole(true);
  slider.onChange.Add([&](float value) {
    log += fmt::format("{} ", value);
    if (value == 5) slider.SetValue(6);
  });
  Press(slider);
  slider.SetValue(6);
  slider.SetValue(99);
  EXPECT_EQ(std::exchange(log, {}), "5 6 10 ");
}

TEST_F(InputTest, FieldsTakeWhatIsTyped) {
  Node& node = MakeNode("name", &canvas);
  InputField::Blank(node);
  auto& field = node.Add<InputField>();
  field.SetLimit(4);
  std::string ended;
  field.onEnd.Add([&](std::string text) { ended = text; });
  Type("lost");
  Press(field);
  Type("风帆");
  Type("abc");
  EXPECT_EQ(field.GetText(), "风帆ab");
  Type("\b");
  Press(Key::Enter);
  Type("x");
  EXPECT_EQ(ended, "风帆a");
  EXPECT_EQ(Texts(), std::vector<std::string>{"风帆a"});
}

TEST_F(InputTest, ADropdownShowsItsListWhenPressed) {
  Node& node = MakeNode("server", &canvas);
  Dropdown::Blank(node);
  auto& dropdown = node.Add<Dropdown>();
  dropdown.SetOptions({{"East", {}}, {"West", {}}});
  std::vector<int> chosen;
  dropdown.onChange.Add([&](int value) { chosen.push_back(value); });
  Press(dropdown);
  Frames(1);
  Press("Item 1");
  EXPECT_EQ(chosen, std::vector{1});
  EXPECT_FALSE(dropdown.IsOpen());
}
