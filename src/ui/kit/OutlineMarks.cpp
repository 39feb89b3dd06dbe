/*
 * Closes pages and dialogs when their marked button is clicked, and tells the check of the pages
 * which fields without a line are visible.
 */
#include "ui/kit/OutlineMarks.h"

#include "engine/layout/Rebuild.h"
#include "engine/widgets/Button.h"
#include "ui/pages/Page.h"

static Class<CloseMark> closeMarkEntry{"CloseMark"};

void OutlineTop::OnCreate() { RebuildNow(*node.rect); }

void CloseMark::OnCreate() {
  if (!closes) return;
  auto& clicked = node.Get<Button>()->onClick;
  // The dialog is asked for first: a close button inside a dialog hides only that and leaves its
  // page open.
  if (auto* dialog = node.GetAbove<DialogMark>())
    clicked.Add([dialog] { dialog->node.SetActive(false); });
  else if (auto* page = node.GetAbove<Page>())
    clicked.Add({page, &Page::Close});
}

bool HasOutline(const Node& page) { return page.GetExact<OutlineTop>(); }
bool IsBarePage(const Node& page) { return HasOutline(page) && page.GetExact<OutlineTop>()->isBare; }

std::vector<std::string> UnnamedWidgets(const Node& page) {
  std::set<std::string> fields;
  for (const UnnamedMark* mark : page.GetAllBelow<UnnamedMark>()) {
    // One enabled graphic at or below the node is enough. The set drops repeated names and sorts
    // the rest.
    if (std::ranges::any_of(mark->node.GetAllBelow<Graphic>(), &Graphic::Enabled)) fields.insert(*mark->field);
  }
  return {fields.begin(), fields.end()};
}
