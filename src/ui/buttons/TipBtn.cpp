#include "ui/buttons/TipBtn.h"

#include "ui/shared_pages/ExplainPage.h"

static Class<TipBtn> entry{"TipBtn"};

void TipBtn::OnCreate() {
  if (!btn) btn = node.Get<Button>();
  if (btn) btn->onClick.Add({this, &TipBtn::Explain});
}

void TipBtn::Explain() { OpenPage("ExplainPage", ExplainPageParam{.type = type}); }

void TipBtn::Blank(Node& node) {
  Button::Blank(node);
  node.Add<Button>().SetMain("?");
}
