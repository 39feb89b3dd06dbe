#include "ui/kit/OutlineMarks.h"

#include "engine/layout/Rebuild.h"
#include "engine/widgets/Button.h"
#include "ui/pages/Page.h"

void OutlineTop::OnCreate() { RebuildNow(*node.rect); }

void CloseMark::OnCreate() {
  Page* page = node.GetAbove<Page>();
  if (closes && page) node.Get<Button>()->onClick.Add({page, &Page::Close});
}

bool HasOutline(const Node& page) { return page.GetExact<OutlineTop>(); }
bool IsBarePage(const Node& page) { return HasOutline(page) && page.GetExact<OutlineTop>()->isBare; }

std::vector<std::string> UnnamedWidgets(const Node& page) {
  std::set<std::string> fields;
  for (const UnnamedMark* mark : page.GetAllBelow<UnnamedMark>()) {
    if (std::ranges::any_of(mark->node.GetAllBelow<Graphic>(), &Graphic::Enabled)) fields.insert(*mark->field);
  }
  return {fields.begin(), fields.end()};
}
