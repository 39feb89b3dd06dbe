#include "ui/buttons/TipBtn.h"

#include "common/PageShortcuts.h"

static Class<TipBtn> tipBtnEntry{"TipBtn"};

void TipBtn::OnCreate() {
  if (!btn) btn = node.Get<Button>();
  if (btn) btn->onClick.Add({this, &TipBtn::Explain});
}

void TipBtn::Explain() { CommonMethod::OpenExplainPage(type); }

void TipBtn::Blank(Node& node) {
  Button::Blank(node);
  node.Add<Button>().SetMain("?");
}

template ClassInfo& ClassInfo::Of<TipBtn>();
