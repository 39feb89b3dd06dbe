#pragma once
#include "engine/widgets/InputField.h"
#include "protocol/Enumerations.h"
#include "ui/pages/QXPage.h"

struct UnionChangeInfoParam {
  msg::UnionNotice infoType = msg::UnionNotice::UNION_NOTICE;
  Callback<void()> changeAction = {};  // once it has changed
};

// Writes the union's notice, which its members read, or its declaration, which everybody does.
class UnionInfoChangePage : public QXPage {
 public:
  using Parameter = UnionChangeInfoParam;
  void DoOpen() override;

 private:
  std::string& Text() const;
  void SendChangeUnionInfo() { Run(Change()); }
  Routine Change();

  Ui<::Text> title{this, "title"};
  Ui<InputField> inputField{this, "inputField"};
  Ui<Button> confirm{this, "confirm", &UnionInfoChangePage::SendChangeUnionInfo};
};
