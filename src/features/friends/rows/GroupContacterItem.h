#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"
#include "features/friends/Contacter.h"
#include "ui/pictures/TextureKit.h"

// A member of a group, or a friend who might become one.
//   row.Init(*contacter, groupName);  row.ShowCheck(isTicked, [](bool isOn) { ... });
class GroupContacterItem : public Component {
 public:
  void Init(const Contacter& contacter, const std::string& groupName, bool showFriendDegree = true);
  void ShowCheck(bool isOn, Callback<void(bool)> changed);

 private:
  void OnCheck(bool isOn) { checkChanged(isOn); }

  Ui<TextureKit> HeadIconTK{this, "HeadIconTK"};
  Ui<Text> NameText{this, "NameText"}, LevelText{this, "LevelText"}, GroupNameText{this, "GroupNameText"};
  Ui<Text> FriendDegreeText{this, "FriendDegreeText"};
  Ui<Toggle> CheckToggle{this, "CheckToggle", &GroupContacterItem::OnCheck};
  Callback<void(bool)> checkChanged;
};
