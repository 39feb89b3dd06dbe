/*
 * Finds what is wrong with a page as it stands on the screen and words it for whoever mends it.
 * FaultsInLook takes the page's sights, ordered from the lowest to the uppermost, and lets a
 * Critic judge them singly and in pairs; then it adds faults of pictures, of listeners that no
 * pointer can reach and of unnamed widgets. EmptyLists is a separate question for the caller to
 * ask. Faults are merely collected here, and IsAmong tells whether a page has declared one as
 * intended.
 */
#include "pages/PageFaults.h"

#include "engine/input/Input.h"
#include "engine/lists/ScrollView.h"
#include "engine/widgets/InputField.h"
#include "kit/game/WaysOut.h"
#include "ui/events/UGUIEventTriggerListener.h"
#include "ui/events/UIEventListener.h"
#include "ui/icons/CommonIcon.h"
#include "ui/kit/OutlineMarks.h"
#include "ui/pictures/TextureKit.h"

namespace {
// The second is the share of their size to which letters may shrink: a line that needs 80 may
// stand in 60.
constexpr float leastToPress = 40, leastOfLetters = 0.75f;

bool IsButton(const Sight& sight) {
  return sight.kind == Sight::Control && (sight.node->Get<Button>() || sight.node->Get<Toggle>());
}

// Looks for a brace, one digit, and then a closing brace or a colon: "{0} left" and "{0:N}" have a
// gap, "{name}" has none. The bound on `at + 2` keeps both reads inside the text.
bool HasGap(std::string_view text) {
  for (size_t at = text.find('{'); at != text.npos && at + 2 < text.size(); at = text.find('{', at + 1))
    if (std::isdigit(static_cast<unsigned char>(text[at + 1])) && (text[at + 2] == '}' || text[at + 2] == ':'))
      return true;
  return false;
}

// Whether `upper` stands on `lower` as a caption does on its button, or a mark on a portrait.
bool IsLaidOn(const Sight& upper, const Sight& lower) {
  if (upper.node->IsBelow(*lower.node) || lower.node->IsBelow(*upper.node)) return true;
  const auto* icon = upper.node->GetAbove<CommonIcon>();
  if (icon && icon == lower.node->GetAbove<CommonIcon>()) return true;
  // A control that covers the lower thing entirely counts as its press area. Otherwise words below
  // excuse nothing, a picture below has to contain just the middle of the upper one, and a control
  // below has to hold all of it.
  if (upper.kind == Sight::Control && Holds(upper.whole, lower.whole)) return true;
  if (lower.kind == Sight::Words) return false;
  return lower.kind == Sight::Picture ? lower.whole.Contains(upper.seen.Center()) : Holds(lower.whole, upper.whole);
}

class Critic {
 public:
  explicit Critic(const Node& page) : page(page), screen(ScreenOf(page)) {}

  PageFaults faults;

  void Judge(std::span<const Sight> sights) {
    for (const Sight& sight : sights) {
      if (sight.kind == Sight::Words) JudgeWords(*sight.node->Get<Text>());
      if (IsButton(sight)) JudgeButton(sight);
      if (IsButton(sight)) JudgeTouch(sight, sights);
      if (!Holds(screen, sight.seen) && !Holds(sight.seen, screen)) Blame("outside", *sight.node, "is off the screen");
      // The span ends before the current sight, so each pair is judged once, with the later one as
      // the upper. That needs `sight` to be a reference into the span: the address of a copy would
      // not mark its end.
      for (const Sight& lower : std::span(sights.data(), &sight)) JudgePair(sight, lower);
    }
  }

  // An icon without an item is an empty slot.
  void JudgePicture(const TextureKit& kit) {
    const RawImage* image = kit.Picture();
    if (kit.node.GetAbove<CommonIcon>() || !image) return;
    // A texture no wider than 1 counts as no picture.
    if (!image->Texture() || image->Texture()->width <= 1)
      Blame("picture", kit.node, "shows no picture: name one, give it an :icon in the outline, or hide it");
    if (const Vec2 size = image->Rect().Size(); std::min(size.x, size.y) < 1) Blame("picture", kit.node, "has no size");
  }

 private:
  void Blame(const char* rule, const Node& node, const std::string& words) {
    faults.push_back({rule, node.Name(), Describe(node) + " " + words});
  }

  std::string Describe(const Node& node) const {
    const auto* text = node.Get<Text>();
    return PathWithin(page, node) + (text ? fmt::format(" \"{:.40}\"", text->GetText()) : "");
  }

  void JudgeWords(const Text& text) {
    if (HasGap(text.GetText())) Blame("gap", text.node, "has a gap that nobody filled: give T() its values");
    // Text in an input field may be longer than its box, but a gap in it has been reported by now.
    if (text.node.GetAbove<InputField>()) return;
    const Vec2 size = text.Rect().Size();
    if (!text.Wrap() && !text.Overflow() && text.PreferredWidth() * leastOfLetters > size.x) {
      Blame("cut", text.node,
            fmt::format("needs a width of {:.0f} and has {:.0f}: shorten it, give it room, or let it wrap (.prose)",
                        text.PreferredWidth(), size.x));
    }
    // Smaller letters make lines lower and also put more into each line, so the height falls with
    // the square: 0.75 * 0.75 = 0.5625. Text that needs 100 passes in a height of 56, as 56.25 is
    // within the tolerance of 0.5, and is cut at 55.
    const float share = text.BestFit() ? leastOfLetters * leastOfLetters : 1;
    if (text.Wrap() && !text.Overflow() && text.PreferredHeight() * share > size.y + 0.5f) {
      Blame("cut", text.node,
            fmt::format("needs a height of {:.0f} and has {:.0f}: shorten it, or give it room", text.PreferredHeight(),
                        size.y));
    }
  }

  void JudgeButton(const Sight& sight) {
    const Area& box = sight.whole;
    // Measures the whole button, not the part that is seen, so one that is half scrolled out of
    // its list is not called small.
    if (std::min(box.width, box.height) < leastToPress - 0.5f && !sight.node->GetAbove<CommonIcon>()) {
      Blame("small", *sight.node,
            fmt::format("is {:.0f} by {:.0f}, and a finger needs {}", box.width, box.height, leastToPress));
    }
  }

  // A finger goes for the middle, or for a picture. What takes it there must be the button, or a control on it.
  void JudgeTouch(const Sight& button, std::span<const Sight> sights) {
    const bool isSliver = std::min(button.seen.width, button.seen.height) < 4;  // at the edge of its list
    if (isSliver || Holds(button.whole, screen)) return;                        // or the ground behind a window
    // The middle of what shows on the screen has to stay first, as the message tells "middle" from
    // "picture" by comparing with places[0].
    std::vector<Vec2> places{Common(button.seen, screen).Center()};
    for (const Sight& sight : sights) {
      const Vec2 middle = sight.seen.Center();
      if (sight.kind == Sight::Picture && button.seen.Contains(middle) && screen.Contains(middle))
        places.push_back(middle);
    }
    for (const Vec2 place : places) {
      const Node* above = nullptr;
      // Stands for the button, with its seen area shrunk to the one point to be tried.
      const Sight touched{button.kind, button.node, {}, {place.x, place.y, 0, 0}};
      if (PointToPress(page, touched, &above) || !above || !above->IsBelow(page)) continue;  // or something loads
      const Node* taker = FindReceiver(const_cast<Node*>(above), Call::OnClick);
      const auto other = std::ranges::find_if(
          sights, [&](const Sight& sight) { return sight.kind == Sight::Control && sight.node == taker; });
      // Another control may take the press if the button is not below it, like a small button on a
      // large card. A plain image on top is no control, so there the button is blamed. Asking for
      // end() first also keeps a null taker from being dereferenced.
      if (other != sights.end() && !button.node->IsBelow(*taker)) continue;
      // Returns at the first bad place, so a button gets at most one such fault.
      return Blame("swallowed", *button.node,
                   fmt::format("hears no press on its {}: {} takes it", place == places[0] ? "middle" : "picture",
                               PathWithin(page, *above)));
    }
  }

  void JudgePair(const Sight& upper, const Sight& lower) {
    constexpr float touch = 4;  // the boxes of letters have a margin
    const Area both = Common(upper.seen, lower.seen);
    if (both.width <= touch || both.height <= touch || IsLaidOn(upper, lower)) return;
    if ((upper.kind == Sight::Control && !IsButton(upper)) || (lower.kind == Sight::Control && !IsButton(lower)))
      return;
    Blame("overlap", *upper.node,
          fmt::format("overlaps {} by {:.0f} x {:.0f}", Describe(*lower.node), both.width, both.height));
  }

  const Node& page;
  const Area screen;
};
}

// With "small:claim" the fault is excused on claim alone, with "small" on any node. The rule must
// not be empty, or an empty word could match it.
bool PageFault::IsAmong(std::string_view intended) const {
  return !rule.empty() && std::ranges::any_of(text::Split(intended, " "), [&](const auto& word) {
    return word == rule || word == rule + ":" + name;
  });
}

// Hears what a pointer does, and has nothing that a pointer could meet.
static bool IsDeaf(const Component& component) {
  const bool listens =
      dynamic_cast<const UIEventListener*>(&component) || dynamic_cast<const UGUIEventTriggerListener*>(&component);
  return listens && component.IsActive() &&
         std::ranges::none_of(component.node.GetAllBelow<Graphic>(true), &Graphic::TakesPointer);
}

// The sights' faults come first, then pictures, deaf listeners and unnamed widgets. The move is
// written out because a member of a local object would otherwise be copied on return.
PageFaults FaultsInLook(const Node& page) {
  Critic critic(page);
  critic.Judge(SightsOf(page));
  for (const TextureKit* kit : page.GetAllBelow<TextureKit>()) critic.JudgePicture(*kit);
  for (const Component* component : page.GetAllBelow<Component>()) {
    if (!IsDeaf(*component)) continue;
    const std::string& name = component->node.Name();
    critic.faults.push_back(
        {"deaf", name, PathWithin(page, component->node) + " hears presses, but none reaches it: make it .plain"});
  }
  for (const std::string& field : UnnamedWidgets(page))
    critic.faults.push_back({"unnamed", field, field + " shows, but no line of the outline names it"});
  return std::move(critic.faults);
}

PageFaults EmptyLists(const Node& page) {
  PageFaults faults;
  for (ScrollView* list : page.GetAllBelow<ScrollView>()) {
    // A graphic on the content node itself, such as a background, does not make the list filled;
    // one on a node within it does.
    const auto isFilling = [&](const Graphic* graphic) { return &graphic->node != &list->Content().node; };
    if (std::ranges::any_of(list->Content().node.GetAllBelow<Graphic>(), isFilling)) continue;
    faults.push_back({"empty", list->node.Name(),
                      PathWithin(page, list->node) + " stays empty: give it sample rows or a sample reply"});
  }
  return faults;
}

bool IsWayOut(const Sight& sight) {
  return sight.kind == Sight::Control && (LeadsOut(*sight.node) || Holds(sight.whole, ScreenOf(*sight.node)));
}

// Gives "list/buy" for "Canvas/Shop/list/buy" within "Canvas/Shop"; the 1 skips the slash. The
// page itself and nodes outside it keep their full path: for the page, substr would start past the
// end and throw.
std::string PathWithin(const Node& page, const Node& node) {
  if (&node == &page || !node.IsBelow(page)) return node.Path();
  return node.Path().substr(page.Path().size() + 1);
}
