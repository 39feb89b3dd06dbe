#pragma once
#include "base/Fields.h"
#include "ui/pages/QXPage.h"

struct GetWayData {
  enum class JumpType { GameTargetModule, ShopIndex };

  std::string text{};
  int jumpId = 0;
  JumpType JumpType0 = JumpType::GameTargetModule;
  using Fields = FieldList<&GetWayData::text, &GetWayData::jumpId, &GetWayData::JumpType0>;
};

// One place where something can be got, with the button that leads there.
class ItemGetWayPageItem : public Component {
 public:
  Setting<GetWayData> data{this, "data"};

  void SetUI() { text = data->text; }
  void OnClickJumpTo();

  void OnStart() override { SetUI(); }

 private:
  Ui<Text> text{this, "text"};
  Ui<Button> go{this, "go", &ItemGetWayPageItem::OnClickJumpTo};
};

// Lists where items and currencies can be got. The rows are those of its outline.
class ItemGetWayPage : public QXPage {
 public:
  void DoOpen() override;
  void Jump(int targetId);
  void OnClickClose() { Close(); }

 private:
  Ui<Button> close{this, "close", &ItemGetWayPage::OnClickClose};
};
