/*
 * Checks how pointer and keys reach the widgets: who hears a press, a drag or a release, and what
 * buttons, toggles, sliders, dropdowns and text fields make of it. The small components write each
 * call into one shared string, and a test takes that string and compares it, order included. The
 * last tests replace the fixed scenes by random ones and compare the widgets with a simple model
 * of their own.
 */
#include "engine/layout/Canvas.h"
#include "engine/routines/Errand.h"
#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Dropdown.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/Plate.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toggle.h"
#include "kit/Play.h"

namespace {
// Shared by all hearers, so it shows the order of calls across nodes. The fixture clears it for
// each test.
std::string heard;

struct Hearer : Component {
  Setting<std::string> name{this, "name"};
  // Writes the name, a letter for the call and a space: a click on b becomes "bc ".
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
  // Places count from the middle of the canvas, so {0, 0} is the point 640, 360 on the screen.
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
  // Empties the log as it reads it, so the next comparison sees only what came after.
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
  // 150 from the middle is outside the inner panel, which reaches 50, but inside the outer one,
  // which reaches 200.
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
  // A move of 5 is too short to begin a drag, the one of 20 below is enough. The inner panel then
  // hears the end of its press, but no click, since the outer one has taken over the gesture.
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
  // The point lies on the wide panel, which reaches 200, but outside the mask, which reaches only
  // 50.
  Press(Vec2{640 + 100, 360});
  EXPECT_EQ(Take(), "");
  Press(wide);
  EXPECT_EQ(Take(), "wi wd wu wc ");
  // Made later, the cover lies above the window. The press goes to it, and the wide panel hears
  // only that the pointer has left.
  Panel("cover", {0, 0}, {50, 50});
  Press(Vec2{640, 360});
  EXPECT_EQ(Take(), "wo ");

  Node& doomed = Panel("doomed", {300, 0}, {50, 50});
  Add(doomed, "x");
  Down(CenterOf(doomed));
  Destroy(&doomed);
  Frames(1);
  // The panel is gone by now, so neither an end nor a click may be heard.
  Up({940, 360});
  EXPECT_EQ(Take(), "xi xd ");
}

TEST_F(InputTest, WhoeverIsHiddenWhileHeldHearsThatItIsOver) {
  struct Dropped : Component {
    // Tells a press that was broken off from one that ended with a release.
    void OnUp(PointerEvent& event) override { heard += event.brokenOff ? "broken " : "tapped "; }
    void OnDrop(PointerEvent&) override { heard += "dropped "; }
  };
  Node& page = MakeNode("page", &canvas);
  Node& held = Panel("held", {0, 0}, {100, 100}, &page);
  held.Add<Dragger>();
  held.Add<Dropped>();
  Add(held, "h");
  Panel("below", {0, 0}, {400, 400}).Add<Dropped>();
  // Puts the page last, and so above the panel made after it.
  page.SetIndex(-1);
  for (const bool isDragged : {false, true}) {
    Down({640, 360});
    if (isDragged) Move({660, 360});
    // Hiding the page ends the press and, if there was one, the drag. The release below then
    // brings only a new "hi": no click, no second end and no drop on the panel beneath.
    page.SetActive(false);
    Frames(1);
    page.SetActive(true);
    Up({660, 360});
    EXPECT_EQ(Take(), isDragged ? "hi hd begin drag broken hu end hi " : "hi hd broken hu hi ");
    // Leads the pointer away and drops what that logs, so the next round begins outside.
    Move({0, 0});
    Take();
  }
  Press(held);
  EXPECT_EQ(Take(), "hi hd tapped hu hc ");
}

TEST_F(InputTest, WidgetsReportOnlyChanges) {
  std::string log;
  auto& group = canvas.Add<ToggleGroup>();
  std::vector<Toggle*> toggles;
  for (int i = 0; i < 3; ++i) {
    // The toggles lie 120 apart and are 100 wide, so none covers another.
    auto& toggle = Panel(fmt::format("toggle{}", i), {static_cast<float>(i) * 120 - 200, 100}, {100, 40}).Add<Toggle>();
    toggle.SetGroup(&group);
    toggle.onChange.Add([&log, i](bool on) { log += fmt::format("{}{} ", i, on ? '+' : '-'); });
    toggles.push_back(&toggle);
  }
  Press(*toggles[0]);
  Press(*toggles[2]);
  Press(*toggles[2]);  // the last one cannot be clicked off
  // The one that was on is told before the new one: "0-" comes ahead of "2+".
  EXPECT_EQ(std::exchange(log, {}), "0+ 0- 2+ ");
  EXPECT_EQ(group.On(), toggles[2]);

  auto& slider = Panel("slider", {0, 0}, {200, 20}).Add<Slider>();
  slider.SetMax(10);
  slider.SetWhole(true);
  slider.onChange.Add([&](float value) {
    log += fmt::format("{} ", value);
    // Sets the value from within its own report. Pressing the middle gives 5, this makes it 6, the
    // next call with 6 changes nothing, and 99 is cut to 10.
    if (value == 5) slider.SetValue(6);
  });
  Press(slider);
  slider.SetValue(6);
  slider.SetValue(99);
  EXPECT_EQ(std::exchange(log, {}), "5 6 10 ");
}

TEST_F(InputTest, ACopyOfWhatCannotBePressedLooksSo) {
  auto& button = Panel("button", {0, 0}, {100, 40}).Add<Button>();
  button.SetInteractable(false);
  const Graphic& original = *button.node.rect->graphic;
  EXPECT_LT(original.Shade(), 1);
  // The copy is compared without a frame in between, so it has to carry the shade from the start.
  EXPECT_EQ(Copy(button, &canvas).node.rect->graphic->Shade(), original.Shade());
}

TEST_F(InputTest, WhatWasPressedRestsUntilAllThatThePressBeganHasEnded) {
  struct Asking : Component {
    int presses = 0;
    bool asks = true, isAnimation = false;
    void Begin() {
      ++presses;
      if (asks) Errand::Ask();
      Run(Wait());
    }
    // Takes 0.5 seconds, then starts a call that is due 0.5 later, so what a press began lasts 1
    // second in all.
    Routine Wait() {
      co_await Seconds(0.5f);
      CallLater(0.5f, [] {});
      co_await ::Until([this] { return !isAnimation; });
    }
  };
  auto& page = canvas.Add<Asking>();
  auto& button = Panel("button", {0, 0}, {100, 40}).Add<Button>();
  auto& other = Panel("other", {0, 100}, {100, 40}).Add<Button>();
  button.onClick.Add({&page, &Asking::Begin});
  // Presses at 0, 0.3 and 0.6 seconds and ends at 0.9. The third press comes after the routine's
  // own wait but before the later call, so it is refused only if that call counts too.
  const auto pressInHaste = [&] {
    for (int i = 0; i < 3; ++i) {
      Press(CenterOf(button.node));
      Advance(0.3);
    }
    return std::exchange(page.presses, 0);
  };
  EXPECT_EQ(pressInHaste(), 1);
  // 0.9 and 0.2 make 1.1 seconds, just past the end of what the press began.
  Advance(0.2);
  EXPECT_EQ(pressInHaste(), 1);
  Advance(0.2);
  Press(button);
  Press(other);
  Press(CenterOf(button.node));
  EXPECT_EQ(std::exchange(page.presses, 0), 1) << "also where the player has pressed something else meanwhile";
  Advance(1.2);
  Advance(0.2);
  // From here on the routine does not end by itself, as its last condition stays false.
  page.isAnimation = true;
  EXPECT_EQ(pressInHaste(), 1);
  Advance(1.2);
  // The flag is still set and the routine still waits, yet the button can be pressed again.
  EXPECT_EQ(pressInHaste(), 1) << "an animation lets go of it";
  Advance(2);
  page.asks = false;
  // The press at 0.3 is taken for a double click, the one at 0.6 counts again.
  EXPECT_EQ(pressInHaste(), 2) << "nothing was asked: only a double click counts once";
}

TEST_F(InputTest, EnterReachesOnlyWhatAPressWould) {
  int presses = 0;
  auto& button = Panel("button", {0, 0}, {100, 40}).Add<Button>();
  button.onClick.Add([&] { ++presses; });
  Press(button);
  // Enter repeats the press on the button that was pressed last.
  Press(Key::Enter);
  EXPECT_EQ(presses, 2);
  // Now a panel covers the button. The pointer could not reach it, so Enter must not either.
  Panel("question", {0, 0}, {400, 400});
  Press(Key::Enter);
  EXPECT_EQ(presses, 2);
}

TEST_F(InputTest, FieldsTakeWhatIsTyped) {
  Node& node = MakeNode("name", &canvas);
  InputField::Blank(node);
  auto& field = node.Add<InputField>();
  field.SetLimit(4);
  std::string ended;
  field.onEnd.Add([&](std::string text) { ended = text; });
  // No field has been chosen yet, so these letters go nowhere.
  Type("lost");
  Press(field);
  Type("风帆");
  Type("abc");
  // The limit counts characters, not bytes: two signs and two letters make 4, and the c is
  // dropped.
  EXPECT_EQ(field.GetText(), "风帆ab");
  Type("\b");
  Press(Key::Enter);
  // Enter has ended the input, so this letter is not taken.
  Type("x");
  EXPECT_EQ(ended, "风帆a");
  EXPECT_EQ(Texts(), std::vector<std::string>{"风帆a"});
  // Step by step the text becomes "b", "bc", empty and "d". The press before each key must not
  // undo the choice of the whole text.
  for (const char* typed : {"\1", "b", "c", "\1", "\b", "d"}) {
    Press(field);
    Type(typed);
  }
  Press(Key::Enter);
  EXPECT_EQ(ended, "d") << "Ctrl+A chooses all, and the next key replaces it";
}

TEST_F(InputTest, TabLeadsThroughTheFieldsOfAForm) {
  Node& form = MakeNode("form", &canvas);
  std::vector<InputField*> fields;
  for (const char* name : {"name", "password"}) {
    Node& node = MakeNode(name, &form);
    InputField::Blank(node);
    fields.push_back(&node.Add<InputField>());
  }
  fields[0]->Focus();
  // The second tab leads from the last field back to the first, where the text is continued, not
  // replaced.
  for (const char* typed : {"Gull", "\t", "fish", "\t", "!"}) Type(typed);
  EXPECT_EQ(fields[0]->GetText(), "Gull!");
  EXPECT_EQ(fields[1]->GetText(), "fish");
}

TEST_F(InputTest, ADropdownShowsItsListWhenPressed) {
  Node& node = MakeNode("server", &canvas);
  Dropdown::Blank(node);
  auto& dropdown = node.Add<Dropdown>();
  // Images are compared by this very sprite, so the count below finds the one place where the flag
  // is shown.
  const auto flag = std::make_shared<const Sprite>();
  dropdown.SetOptions({{"East", {}}, {"West", flag}});
  std::vector<int> chosen;
  dropdown.onChange.Add([&](int value) { chosen.push_back(value); });
  Press(dropdown);
  Frames(1);
  EXPECT_EQ(std::ranges::count(dropdown.node.GetAllBelow<Image>(), flag, &Image::Sprite), 1);
  const auto paintOf = [](const char* item) { return Find(item)->Get<Plate>()->Paint(); };
  EXPECT_NE(paintOf("Item 0"), paintOf("Item 1")) << "the chosen one stands out";
  Press("Item 1");
  EXPECT_EQ(chosen, std::vector{1});
  EXPECT_FALSE(dropdown.IsOpen());

  Press(dropdown);
  Frames(1);
  // Closes the list without a choice, so nothing further is reported.
  Press(Vec2{5, 5});  // beside the list
  EXPECT_FALSE(dropdown.IsOpen());
  EXPECT_EQ(chosen.size(), 1);
}

TEST_F(InputTest, AClickGoesToWhatAPlayerSeesThere) {
  std::mt19937 random(7);
  const auto upTo = [&](int end) { return static_cast<int>(random() % static_cast<unsigned>(end)); };
  // Gives offsets from -200 to 199 in both directions. Panels use half of that, so they crowd
  // around the middle and often overlap.
  const auto near = [&] { return Vec2{static_cast<float>(upTo(400) - 200), static_cast<float>(upTo(400) - 200)}; };
  for (int round = 0; round < 200 && !HasFailure(); ++round) {
    SCOPED_TRACE(round);
    std::vector<Node*> nodes{&MakeNode("page", &canvas)};
    for (int i = 0; i < 15; ++i) {
      Node* parent = nodes[static_cast<size_t>(upTo(static_cast<int>(nodes.size())))];
      Node& node =
          Panel("panel", near() / 2, {50 + static_cast<float>(upTo(200)), 50 + static_cast<float>(upTo(200))}, parent);
      Add(node, std::to_string(i));
      if (upTo(4) == 0) node.Add<Mask>().SetShowsGraphic(upTo(2));  // its own picture is pressed even if not shown
      if (upTo(6) == 0) node.SetActive(false);
      nodes.push_back(&node);
    }
    for (int i = 0; i < 10; ++i) {
      const Vec2 point = Vec2{640, 360} + near();
      // The left and lower edges belong to a panel, the right and upper ones do not, so a point on
      // a shared edge has one owner.
      const auto holds = [&](const Node& node) {
        const auto corners = node.rect->Corners();
        return point.x >= corners[0].x && point.y >= corners[0].y && point.x < corners[2].x && point.y < corners[2].y;
      };
      std::string seen;
      // Works out the answer by itself: later nodes are drawn above earlier ones, so the last one
      // that holds the point wins. A panel counts only where each mask above it holds the point as
      // well.
      for (Hearer* hearer : nodes[0]->GetAllBelow<Hearer>()) {
        bool isSeen = holds(hearer->node);
        for (const Node* above = hearer->node.Parent(); above != nodes[0]; above = above->Parent()) {
          isSeen = isSeen && (!above->Get<Mask>() || holds(*above));
        }
        if (isSeen) seen = *hearer->name + "c ";
      }
      // Drops what the previous point has left in the log.
      Take();
      Press(point);
      std::string clicked = Take();
      // Keeps only the click: "3i 3d 3u 3c " becomes "3c ". Names are numbers, so the first c can
      // only belong to a click. Without one the text becomes empty, which is also what is expected
      // where nothing is seen.
      clicked.erase(0, clicked.find('c') == std::string::npos ? clicked.size()
                                                              : clicked.find_last_of(' ', clicked.find('c')) + 1);
      EXPECT_EQ(clicked, seen);
    }
    DestroyNow(nodes[0]);
    Frames(1);
  }
}

TEST_F(InputTest, AtMostOneOfAGroupIsOnWhateverHappens) {
  auto& group = canvas.Add<ToggleGroup>();
  std::vector<Toggle*> toggles;
  // What the listeners heard last of each toggle. It must agree with the toggles after every step.
  std::array<bool, 5> told{};
  for (size_t i = 0; i < told.size(); ++i) {
    auto& toggle = Panel("toggle", {static_cast<float>(i) * 120 - 240, 0}, {100, 40}).Add<Toggle>();
    toggle.SetGroup(&group);
    toggle.onChange.Add([&told, &toggle, i](bool on) {
      // A report has to bring a change, and the toggle must already have its new value when it is
      // made.
      EXPECT_NE(std::exchange(told[i], on), on);
      EXPECT_EQ(toggle.On(), on);
    });
    toggles.push_back(&toggle);
  }
  std::mt19937 random(5);
  for (int step = 0; step < 3000 && !HasFailure(); ++step) {
    SCOPED_TRACE(step);
    Toggle& toggle = *toggles[random() % toggles.size()];
    const bool value = random() % 2;
    switch (random() % 6) {
      case 0:
        toggle.SetQuiet(value);
        // A quiet change tells nobody and can also switch off another of the group, so all values
        // are read afresh.
        for (size_t i = 0; i < told.size(); ++i) told[i] = toggles[i]->On();
        break;
      case 1: toggle.node.SetActive(value); break;
      case 2: toggle.SetGroup(value ? &group : nullptr); break;
      case 3: toggle.SetOn(value); break;
      default: Press(CenterOf(toggle.node));
    }
    for (size_t i = 0; i < told.size(); ++i) EXPECT_EQ(told[i], toggles[i]->On()) << i;
    // Toggles that have left the group may be on beside its own.
    EXPECT_LE(std::ranges::count_if(toggles, [&](Toggle* each) { return each->On() && each->Group() == &group; }), 1);
  }
}

TEST_F(InputTest, ValuesAreToldOnlyWhenTheyChange) {
  auto& slider = Panel("slider", {0, 0}, {200, 20}).Add<Slider>();
  auto& dropdown = Panel("choice", {0, 100}, {200, 20}).Add<Dropdown>();
  dropdown.SetOptions(std::vector<Dropdown::Option>(4));
  slider.SetMax(3);
  float place = 0;
  int choice = 0;
  slider.onChange.Add([&](float value) { EXPECT_NE(std::exchange(place, value), value); });
  dropdown.onChange.Add([&](int value) { EXPECT_NE(std::exchange(choice, value), value); });
  std::mt19937 random(3);
  for (int step = 0; step < 1000; ++step) {
    // Runs from -2 to 5, beyond both ends of the four choices. The slider gets half of it, from -1
    // to 2.5, so fractions and values below zero occur too.
    const int wanted = static_cast<int>(random() % 8) - 2;
    // Changing to whole numbers can move the value by itself, and that has to be reported like any
    // other change.
    slider.SetWhole(random() % 2);
    slider.SetValue(static_cast<float>(wanted) / 2);
    dropdown.SetValue(wanted);
    EXPECT_EQ(slider.Value(), place);
    EXPECT_EQ(dropdown.Value(), choice);
    EXPECT_EQ(choice, std::clamp(wanted, 0, 3));
  }
}
