/*
 * Keeps a tab's shown flag in step with its node's activity and lets DoInit run once, on the first
 * Init call.
 */
#include "features/town/left_bar/TownLeftBarTabBase.h"

#include "engine/templates/Class.h"

static Class<TownLeftBarTabBase> townLeftBarTabBaseEntry{"TownLeftBarTabBase"};

void TownLeftBarTabBase::Init() {
  if (!std::exchange(_inited, true)) DoInit();
}

void TownLeftBarTabBase::Show(bool) {
  _isShow = true;
  node.SetActive(true);
}

void TownLeftBarTabBase::Hide() {
  _isShow = false;
  node.SetActive(false);
}

template ClassInfo& ClassInfo::Of<TownLeftBarTabBase>();
