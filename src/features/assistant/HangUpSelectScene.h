/*
 * Declares a pop-up that keeps its selection to itself until the player confirms.
 */
#pragma once
#include "engine/lists/ScrollView.h"
#include "features/assistant/TinkrelLittleAssistantKinds.h"
#include "features/automatic_play/fields/FieldMapItem.h"
#include "ui/pages/QXPage.h"

// Chooses the field where the crew fights while the player is away.
class HangUpSelectScene : public QXPage {
 public:
  using Parameter = TinkrelLittleAssistantItem_HangUp_Param;
  static Parameter Sample() { return {}; }
  void DoOpen() override;
  // Given to the items as their callback; it only notes the field, and the caller hears of it in
  // OnClickButton.
  void RefreshOneMap(const FieldWorldMapData& data) { selectMap = data; }
  void OnClickButton();

 private:
  Routine ScrollTo(int place, int count);

  Ui<ScrollView> scrollView{this, "scrollView"};
  Cell<FieldMapItem> mapItem{this, "mapItem"};
  Ui<Button> confirmBtn{this, "confirmBtn", &HangUpSelectScene::OnClickButton};
  // Empty until a field is picked or one matches the Id of the parameter; confirming then just
  // closes the page.
  std::optional<FieldWorldMapData> selectMap;
};
