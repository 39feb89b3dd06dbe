/*
 * Lists the fields where the crew can stay, scrolls to the one chosen before and, on confirming,
 * hands the selection to the callback in its parameter.
 */
#include "features/assistant/HangUpSelectScene.h"

static PageClass<HangUpSelectScene> hangUpSelectSceneEntry{"AssistantScenePage", PopUp};

void HangUpSelectScene::DoOpen() {
  QXPage::DoOpen();
  selectMap.reset();
  const int chosen = Param<Parameter>().Id;
  const auto fields = FieldPreViewData::GetFieldPreviewerData();
  int shown = 0, place = -1;
  mapItem.Show(fields, [&](FieldMapItem& item, const FieldWorldMapData& field) {
    item.InitData(field, {this, &HangUpSelectScene::RefreshOneMap});
    const bool canStay = field.isOpen && !field.mosnters.empty();
    if (field.fieldMapId == chosen) {
      // Set even if the field is hidden, so confirming without a new choice returns the old one.
      selectMap = field;
      if (canStay) item.Choose();
      // Counts visible items only: for the fifth field with two hidden before it, place is 2.
      if (canStay) place = shown;
    }
    item.node.SetActive(canStay);
    shown += canStay;
  });
  Run(ScrollTo(place < 0 ? shown : place, shown));
}

Routine HangUpSelectScene::ScrollTo(int place, int count) {
  constexpr float inView = 3.4f;
  co_await NextFrame();
  const float beyond = count - inView;
  // With 10 items, beyond is 6.6: place 0 gives 1, the top, place 3 about 0.55, and from 7 on the
  // result is held at 0.
  scrollView->SetPosition(Axis::Vertical, beyond > 0 ? std::max(0.f, 1 - place / beyond) : 1);
}

void HangUpSelectScene::OnClickButton() {
  const auto choose = Param<Parameter>().refershMap;
  if (selectMap) choose(*selectMap);
  Close();
}
