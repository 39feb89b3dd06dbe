#pragma once
#include "engine/widgets/Toggle.h"
#include "features/assistant/TinkrelLittleAssistantItem.h"
#include "features/automatic_play/fields/FieldPreViewData.h"
#include "ui/pictures/GroupSpriteKit.h"

struct TableUnionStoreroomDonate;

// The ids of the chores whose results have a corner of their own.
enum class AssistantChore { Donate = 2, DailyAssignment = 5, ArenaQuickCombat = 6 };

class TinkrelLittleAssistant_DailyAssignment : public TinkrelLittleAssistantItem {
 public:
  void Init(const TinkrelTaskState& state) override;

 private:
  Ui<Text> sceneNameText{this, "sceneNameText"};
};

class TinkrelLittleAssistantItem_GuildTask : public TinkrelLittleAssistantItem {
 public:
  void Init(const TinkrelTaskState& state) override;
};

// How the page of fields is opened: with the field that is chosen so far, and who hears of another.
struct TinkrelLittleAssistantItem_HangUp_Param {
  int Id = 0;
  Callback<void(const FieldWorldMapData&)> refershMap{};
};

class TinkrelLittleAssistantItem_HangUp : public TinkrelLittleAssistantItem {
 public:
  void Init(const TinkrelTaskState& state) override;
  void OnClickButton() override;

 private:
  std::string Choice() const override { return fmt::format("{}", CanExecute() ? sceneId : -1); }
  void Choose(const FieldWorldMapData& field);

  Ui<Text> text{this, "text"};
  Ui<Button> fieldBtn{this, "fieldBtn", &TinkrelLittleAssistantItem_HangUp::OnClickButton};
  int sceneId = 0;
};

class DonateChoice : public Component {
 public:
  Ui<Toggle> toggle{this, "toggle"};
  Ui<GroupSpriteKit> icon{this, "icon"};
  Ui<Text> price{this, "price"};
};

class TinkrelLittleAssistantItem_Donate : public TinkrelLittleAssistantItem {
 public:
  void Init(const TinkrelTaskState& state) override;
  bool Check() override;
  RewardParam GetRewardParam(const msg::Ref<msg::EastCollapseRewards>& reward) override;

 private:
  std::string Choice() const override { return fmt::format("{}", CanExecute() ? donateIndex : -1); }

  Ui<Node> buttonGroup{this, "buttonGroup"};
  Cell<DonateChoice> buttons{this, "buttons"};  // one for each row of the table
  int donateIndex = 1;                          // the row that is chosen
};
