#pragma once
#include "engine/text/Text.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIcon.h"

// A property, and how much of it was gained.
class QXDexRewardItem : public Component {
 public:
  void Init(const std::string& name, const std::string& value);

 private:
  Ui<Text> m_AttrubuteName{this, "m_AttrubuteName"}, m_AttrubuteValue{this, "m_AttrubuteValue"};
};

// Tells what an activation has given.
class QXDexRewardPage : public Component {
 public:
  using Lines = std::vector<std::pair<std::string, std::string>>;  // names and values

  void Init(const std::string& title, const Lines& lines, const ItemList& items = {});
  void EnableNoneText(bool enable) { m_NoneText->SetActive(enable); }
  void EnableSubTitle(bool enable) { m_SubTitle->SetActive(enable); }

 private:
  Ui<Text> m_Title{this, "m_Title"};
  Ui<Node> m_NoneText{this, "m_NoneText"}, m_SubTitle{this, "m_SubTitle"};
  Cell<QXDexRewardItem> m_Items{this, "m_Items"};
  Cell<CommonIcon> m_Icon{this, "m_Icon"};
};
