/*
 * Finds texts and buttons on the current page by what they say or are called, and taps their
 * centres. A page must be open.
 */
#include "kit/game/TapAndRead.h"

#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pages/PageManager.h"

void TapText(std::string_view words, double seconds) {
  for (const auto* text : PageManager::Instance().CurrentPage()->node.GetAllBelow<Text>(false)) {
    // The whole text must match, and one that is hidden is passed over.
    if (text->GetText() == words && text->node.ActiveInTree()) return Tap(TheTest().CenterOf(text->node), seconds);
  }
  ADD_FAILURE() << "nothing says " << words;
}

void TapThe(int index, std::string_view name) {
  std::vector<Button*> found;
  for (auto* button : PageManager::Instance().CurrentPage()->node.GetAllBelow<Button>(false)) {
    if (button->node.Name() == name) found.push_back(button);
  }
  // The index counts from 0, so with two such buttons 2 fails. The assertion leaves only this
  // function, and the test goes on.
  ASSERT_LT(index, std::ssize(found)) << name;
  Tap(TheTest().CenterOf(found[static_cast<size_t>(index)]->node));
}

// Only a missing node gives "(not shown)"; one that is found must carry a Text itself.
static std::string TextOf(const Node* node) { return node ? node->Get<Text>()->GetText() : "(not shown)"; }
std::string TextOf(std::string_view path) { return TextOf(FindShown(path)); }
std::string TextOf(const Component& widget, std::string_view part) { return TextOf(widget.node.FindDeep(part)); }
