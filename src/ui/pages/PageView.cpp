#include "ui/pages/PageView.h"

#include "base/Clock.h"
#include "base/The.h"
#include "engine/input/Input.h"
#include "engine/layout/Rebuild.h"
#include "engine/lists/ScrollView.h"
#include "engine/widgets/Dropdown.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/Plate.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Touched.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/Page.h"
#include "ui/tabs/TabSelectItem.h"
#include "ui/tabs/UITabItem.h"

namespace {
constexpr double patience = 3;  // for tabs and rows that are built late
constexpr double settling = 1;  // the first replies may show a page as it usually opens

// A toggle of a group, a tab, or a card that gets a rim: one of several, of which the chosen one stays so.
struct Choice {
  std::string name;
  bool isChosen;
  std::function<void()> choose;
  bool isCard = false;  // drop-downs may arrange them anew
};

// Names that hold for a page that was made anew: the way to the widget, and the words on it without their figures.
class Names {
 public:
  std::string Of(const Node& node, bool hasWords = true) {
    const Text* words = hasWords ? node.GetBelow<Text>() : nullptr;
    std::string name = node.Path() + (words ? ' ' + words->GetText() : "");
    std::erase_if(name, [](char letter) { return letter >= '0' && letter <= '9'; });
    return fmt::format("{} {}", name, twins[name]++);
  }

 private:
  std::map<std::string, int> twins;
};

// Also while a talk hides the whole page.
bool IsShownOn(const Page& page, const Node& node) {
  for (const Node* each = &node; each && each != &page.node; each = each->Parent())
    if (!each->Active()) return false;
  return true;
}

// Beside the rim, around it, or below the same card.
Button* CardOf(const Plate& rim) {
  const Node* card = rim.node.Parent();
  if (rim.Paint() != theme::Paint::Chosen || !card || card->Get<Toggle>()) return nullptr;
  Button* button = card->Get<Button>();
  return button ? button : card->GetBelow<Button>();
}

std::vector<Choice> ChoicesOn(const Page& page) {
  std::vector<Choice> choices;
  Names names;
  const auto add = [&](const Node& node, bool isChosen, std::function<void()> choose) {
    std::string name = names.Of(node);
    if (IsShownOn(page, node)) choices.emplace_back(std::move(name), isChosen, std::move(choose));
  };
  for (Toggle* toggle : page.node.GetAllBelow<Toggle>(true)) {
    if (!toggle->Group()) continue;  // a setting, which shows what is so now
    add(toggle->node, toggle->On(), [toggle] {
      if (toggle->TakesInput()) toggle->SetOn(true);
    });
  }
  for (UITabItem* tab : page.node.GetAllBelow<UITabItem>(true)) {
    if (tab->heightLightItem && tab->uibtn) add(tab->node, tab->heightLightItem->isOn, [tab] { tab->uibtn->Click(); });
  }
  for (TabSelectItem* tab : page.node.GetAllBelow<TabSelectItem>(true)) {
    if (tab->selectObj && tab->selectButton)
      add(tab->node, tab->selectObj->Active(), [tab] { tab->selectButton->Click(); });
  }
  if (page.ShowScene()) return choices;  // there cards stand for places, and a press leads the camera away
  for (const Plate* rim : page.node.GetAllBelow<Plate>(true)) {
    Button* card = CardOf(*rim);
    if (!card) continue;
    const size_t before = choices.size();
    add(card->node, IsShownOn(page, rim->node), [card] { card->Click(); });
    if (choices.size() > before) choices.back().isCard = true;
  }
  return choices;
}

bool CanMove(ScrollView& list) {
  const Vec2 content = list.Content().Size(), view = list.Viewport().Size();
  return (list.Vertical() && content.y > view.y) || (list.Horizontal() && content.x > view.x);
}

std::string ChosenOf(const Dropdown& dropdown) {
  const auto& options = dropdown.Options();
  return options.empty() ? "" : options[static_cast<size_t>(dropdown.Value())].text;
}

void Choose(Dropdown& dropdown, const std::string& option) {
  const auto& options = dropdown.Options();
  const auto found = std::ranges::find(options, option, &Dropdown::Option::text);
  if (found != options.end()) dropdown.SetValue(static_cast<int>(found - options.begin()));
}

// Nobody hears of it before the page's own button is pressed. In lists others may stand in the same place by now.
bool IsTick(const Toggle& toggle) {
  return !toggle.Group() && toggle.onChange.Count() == 0 && !toggle.node.GetAbove<ScrollView>();
}

// It is to come back from the next fight, too.
void SetByPlayer(InputField& field, const std::string& words) {
  field.node.GetOrAdd<Touched>();
  field.SetText(words);
}
void SetByPlayer(Toggle& toggle, bool isOn) {
  toggle.node.GetOrAdd<Touched>();
  toggle.SetOn(isOn);
}

bool IsHeldBack() {
  const Node* masks = MessageBoxManager::ParentOf(MessageBoxManager::Group::Masks);
  return masks && !masks->Children().empty();
}
}

// What can be set again to a value. Counts, words and ticks belong to what is chosen.
struct PageView::Widget {
  Handle<Component> part;
  std::string name;
  bool isChoice, isLeft;  // the latter: its value is the player's
  std::function<Value()> read;
  std::function<void(const Value&)> set;
};

std::vector<PageView::Widget> PageView::WidgetsOn(const Page& page) {
  std::vector<Widget> widgets;
  Names names;
  for (Component* part : page.node.GetAllBelow<Component>(true)) {
    if (!IsShownOn(page, part->node)) continue;
    const auto add = [&](bool isChoice, bool isLeft, std::string name, auto read, auto set) {
      widgets.emplace_back(part, std::move(name), isChoice, isLeft, read, set);
    };
    const bool isTouched = part->node.Get<Touched>();
    if (auto* dropdown = dynamic_cast<Dropdown*>(part)) {
      add(
          true, true, names.Of(part->node, false), [=] { return ChosenOf(*dropdown); },
          [=](const Value& option) { Choose(*dropdown, std::get<std::string>(option)); });
    } else if (auto* slider = dynamic_cast<Slider*>(part); slider && slider->Interactable()) {
      add(
          false, true, names.Of(part->node, false), [=] { return slider->Value(); },
          [=](const Value& value) { slider->SetValue(std::get<float>(value)); });
    } else if (auto* field = dynamic_cast<InputField*>(part); field && !field->Hidden()) {
      add(
          false, isTouched, names.Of(part->node, false), [=] { return field->GetText(); },
          [=](const Value& words) { SetByPlayer(*field, std::get<std::string>(words)); });
    } else if (auto* toggle = dynamic_cast<Toggle*>(part); toggle && IsTick(*toggle)) {
      add(
          false, isTouched, names.Of(part->node), [=] { return int64_t{toggle->On()}; },
          [=](const Value& isOn) { SetByPlayer(*toggle, isOn != Value(int64_t{0})); });
    }
    for (const auto& field : part->Class().fields) {
      const auto* kept = dynamic_cast<const KeptField*>(field.get());
      if (kept)
        add(
            !kept->isCount, true, names.Of(part->node, part != &page), [=] { return kept->ValueIn(*part); },
            [=](const Value& value) { kept->Choose(*part, value); });
    }
  }
  return widgets;
}

PageView::PageView(const Page& page) {
  for (const Widget& widget : WidgetsOn(page))
    if (widget.isLeft) (widget.isChoice ? choices : counts)[widget.name] = widget.read();
  for (Choice& choice : ChoicesOn(page)) {
    if (choice.isChosen) chosen.push_back(std::move(choice.name));
  }
  Names names;
  for (ScrollView* list : page.node.GetAllBelow<ScrollView>(true)) {
    const std::string name = names.Of(list->node);
    if (IsShownOn(page, list->node) && CanMove(*list)) places[name] = list->Position();
  }
}

bool PageView::IsChosenOn(const Page& page) const {
  for (const Choice& choice : ChoicesOn(page))
    if (!choice.isChosen && std::ranges::count(chosen, choice.name) > 0) return false;
  return true;
}

Routine PageView::GiveBack(Page& page, PageView left) {
  const PageView all = left;
  const Handle<Node> selected = The<Input>().Selected();
  bool wasChosen = false, isPlayers = false;  // the latter: something was pressed since, and the player chooses
  for (double waited = 0; waited < patience; co_await NextFrame()) {
    isPlayers |= The<Input>().Selected() != selected;
    while (!IsHeldBack() && left.ChooseNext(page)) {
    }
    if (!IsHeldBack()) SetAgain(page, left.choices);
    if (IsHeldBack()) continue;
    left.ScrollLists(page);
    const bool isChosen = left.chosen.empty() && left.choices.empty();
    if (isChosen) SetAgain(page, left.counts);
    const bool isThere = isChosen && left.counts.empty() && left.places.empty();
    if (isThere && (isPlayers || waited > settling)) co_return;
    if (std::exchange(wasChosen, isThere && all.IsChosenOn(page)) && !wasChosen) left = all;
    waited += TheClock().unscaledDelta;
  }
}

// What cannot be had yet is tried again.
void PageView::SetAgain(const Page& page, std::map<std::string, Value>& values) {
  if (values.empty()) return;
  for (const Widget& widget : WidgetsOn(page)) {
    const auto left = values.find(widget.name);
    if (left == values.end() || !widget.part) continue;  // another choice has taken it away
    const Value before = widget.read();
    if (before.index() != left->second.index()) continue;
    if (before != left->second) widget.set(left->second);
    if (before == left->second || !widget.part || before != widget.read()) values.erase(left);
  }
}

bool PageView::ChooseNext(const Page& page) {
  for (const Choice& choice : ChoicesOn(page)) {
    if (choice.isCard && !choices.empty()) continue;
    if (std::erase(chosen, choice.name) == 0 || choice.isChosen) continue;
    choice.choose();
    return true;
  }
  return false;
}

void PageView::ScrollLists(const Page& page) {
  UpdateCanvases();  // a list has its length once it is laid out
  Names names;
  for (ScrollView* list : page.node.GetAllBelow<ScrollView>(true)) {
    const auto place = places.find(names.Of(list->node));
    if (place == places.end() || !IsShownOn(page, list->node) || !CanMove(*list)) continue;
    list->SetPosition(place->second);
    places.erase(place);
  }
}
