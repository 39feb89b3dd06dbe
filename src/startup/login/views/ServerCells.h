#pragma once
#include "data/settings/GameUserData.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

// Servers under one name: the player's own, the recommended ones, or a group of a region.
struct ServerPart {
  std::string name;
  GameUserData::Servers list;
};

// A part in the server chooser's left column.
class LeftServerCell : public Component {
 public:
  void InitServerCell(ServerPart server, Callback<void(LeftServerCell&)> onClick);
  void Select(bool isSelect) { select->SetActive(isSelect); }
  void ClickServer() { callback(*this); }

  ServerPart serverinfo;

 private:
  Ui<Text> text{this, "text"};
  Ui<Node> select{this, "select"};
  Ui<Button> button{this, "", &LeftServerCell::ClickServer};
  Callback<void(LeftServerCell&)> callback;
};
extern template ClassInfo& ClassInfo::Of<LeftServerCell>();

// The level of the account's role on a server.
class RightHeroCell : public Component {
 public:
  void InitCell(const msg::MyServer& role) { text = fmt::format("Lv.{}", role.lv); }

 private:
  Ui<Text> text{this, "text"};
};
extern template ClassInfo& ClassInfo::Of<RightHeroCell>();

// A server of the chosen part.
class RightServerCell : public Component {
 public:
  void Init(msg::Ref<msg::Server> server, Callback<void(RightServerCell&)> onClick);
  void Select(bool isSelect) { selectBg->SetActive(isSelect); }
  void Click() { callback(*this); }

  msg::Ref<msg::Server> info;

 private:
  void SetHeroList();
  void SetServerType(int state);

  Ui<Text> content{this, "content"};
  Ui<Node> selectBg{this, "selectBg"}, newObj{this, "newObj"};
  UiList<Node> serverZhengChang{this, "serverZhengChang"};  // a light for each state
  Ui<RightHeroCell> hero{this, "hero"};
  Ui<Button> button{this, "", &RightServerCell::Click};
  Callback<void(RightServerCell&)> callback;
};
extern template ClassInfo& ClassInfo::Of<RightServerCell>();

// A role that can be chosen.
class RoleCell : public Component {
 public:
  void InitServerCell(GameUserData::Role role, Callback<void(const GameUserData::Role&)> action);
  void ClickRole() { callBack(roleInfo); }

 private:
  Ui<Text> nameLab{this, "nameLab"}, Level{this, "Level"};
  Ui<Button> button{this, "", &RoleCell::ClickRole};
  GameUserData::Role roleInfo;
  Callback<void(const GameUserData::Role&)> callBack;
};
extern template ClassInfo& ClassInfo::Of<RoleCell>();
