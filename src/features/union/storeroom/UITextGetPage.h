/*
 * Declares the gains pop-up with its parameter, which carries both the source of the gains and the
 * server's reply.
 */
#pragma once
#include "protocol/union_buildings.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"

// The page writes rows for Union alone; None is the default of an unfilled parameter.
enum class GetFromType { None, Union };

struct UnionGetItems {
  GetFromType getType = GetFromType::None;
  // May be empty, so it is tested before use.
  msg::Ref<msg::SCUnionStoreroomDonate> data = {};
};

class UnionTextGetItem : public Component {
 public:
  void SetItem(const std::string& nameStr, int64_t value, std::string_view spriteName);

 private:
  Ui<GroupSpriteKit> sprite{this, "sprite"};
  Ui<Text> textName{this, "textName"}, textValue{this, "textValue"};
};

// What a gift has brought to the member and to the union.
class UITextGetPage : public QXPage {
 public:
  using Parameter = UnionGetItems;
  static Parameter Sample();
  void DoOpen() override;

 private:
  Cell<UnionTextGetItem> itemPref{this, "itemPref"};
};
