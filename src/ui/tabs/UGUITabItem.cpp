#include "ui/tabs/UGUITabItem.h"

#include "engine/widgets/Button.h"

static Class<UGUITabItem> uGUITabItemEntry{"UGUITabItem"};

void UGUITabItem::InitData(int position, int key, Callback<void(int)> call) {
  index = position;
  cacheKey = key;
  callback = std::move(call);
  auto* button = node.GetBelow<Button>(true);
  if (!button) return;
  button->onClick.Remove({this, &UGUITabItem::OnClickTab});  // a tab that is used again still tells of a click once
  button->onClick.Add({this, &UGUITabItem::OnClickTab});
}
