#include "ui/pages/PageView.h"

#include "base/Clock.h"
#include "engine/layout/Rebuild.h"
#include "engine/lists/ScrollView.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/Page.h"
#include "ui/tabs/TabSelectItem.h"
#include "ui/tabs/UITabItem.h"

namespace {
constexpr double patience = 3;  // for tabs and rows that are built late

// A toggle of a group, or a tab: one of several, of which the chosen one stays so.
struct Choice {
  std::string name;
  bool isChosen;
  std::function<void()> choose;
};

// Names that hold for a page that was made anew: the way to the widget, and the words on it without their figures.
class Names {
 public:
  std::string Of(const Node& node) {
    const Text* words = node.GetBelow<Text>();
    std::string name = node.Path() + (words ? ' ' + words->GetText() : "");
    std::erase_if(name, [](char letter) { return letter >= '0' && letter <= '9'; });
    return fmt::format("{} {}", name, twins[name]++);
  }

 private:
  std::map<std::string, int> twins;
};

std::vector<Choice> ChoicesOn(const Page& page) {
  std::vector<Choice> choices;
  Names names;
  for (Toggle* toggle : page.node.GetAllBelow<Toggle>()) {
    if (!toggle->Group()) continue;  // a setting, which shows what is so now
    choices.emplace_back(names.Of(toggle->node), toggle->On(), [toggle] {
      if (toggle->TakesInput()) toggle->SetOn(true);
    });
  }
  for (UITabItem* tab : page.node.GetAllBelow<UITabItem>()) {
    if (!tab->heightLightItem || !tab->uibtn) continue;
    choices.emplace_back(names.Of(tab->node), tab->heightLightItem->isOn, [tab] { tab->uibtn->Click(); });
  }
  for (TabSelectItem* tab : page.node.GetAllBelow<TabSelectItem>()) {
    if (!tab->selectObj || !tab->selectButton) continue;
    choices.emplace_back(names.Of(tab->node), tab->selectObj->Active(), [tab] { tab->selectButton->Click(); });
  }
  return choices;
}

bool CanMove(ScrollView& list) {
  const Vec2 content = list.Content().Size(), view = list.Viewport().Size();
  return (list.Vertical() && content.y > view.y) || (list.Horizontal() && content.x > view.x);
}

bool IsHeldBack() {
  const Node* masks = MessageBoxManager::ParentOf(MessageBoxManager::Group::Masks);
  return masks && !masks->Children().empty();
}
}

PageView::PageView(const Page& page) {
  for (Choice& choice : ChoicesOn(page)) {
    if (choice.isChosen) chosen.push_back(std::move(choice.name));
  }
  Names names;
  for (ScrollView* list : page.node.GetAllBelow<ScrollView>()) {
    const std::string name = names.Of(list->node);
    if (CanMove(*list)) places[name] = list->Position();
  }
}

Routine PageView::GiveBack(Page& page, PageView left) {
  for (double waited = 0; waited < patience; co_await NextFrame()) {
    while (!IsHeldBack() && left.ChooseNext(page)) {
    }
    if (IsHeldBack()) continue;
    left.ScrollLists(page);
    if (left.chosen.empty() && left.places.empty()) co_return;
    waited += TheClock().unscaledDelta;
  }
}

bool PageView::ChooseNext(const Page& page) {
  for (const Choice& choice : ChoicesOn(page)) {
    if (std::erase(chosen, choice.name) == 0 || choice.isChosen) continue;
    choice.choose();
    return true;
  }
  return false;
}

void PageView::ScrollLists(const Page& page) {
  UpdateCanvases();  // a list has its length once it is laid out
  Names names;
  for (ScrollView* list : page.node.GetAllBelow<ScrollView>()) {
    const auto place = places.find(names.Of(list->node));
    if (place == places.end() || !CanMove(*list)) continue;
    list->SetPosition(place->second);
    places.erase(place);
  }
}
