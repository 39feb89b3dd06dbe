#pragma once
#include "features/collections/DecorateFarmePanelBase.h"
#include "protocol/titles.h"
#include "ui/lists/B3LoopScrollRectAction.h"
#include "ui/pictures/GroupSpriteKit.h"

struct TableNameFrame;

enum class FrameState { LOCK, ACTIVE, EQUIP };

// A name frame, and whether the player has it.
struct NameFrameData {
  int id = 0;
  FrameState state = FrameState::LOCK;
  int64_t deadTime = 0;  // of the server; below 1: it lasts
  const TableNameFrame* tableData = nullptr;
};

// The player's name in a frame.
class FramedName : public Component {
 public:
  void Show(const TableNameFrame& row, std::string_view picture);

 private:
  Ui<GroupSpriteKit> frame{this, "frame"};
  Ui<Text> nameText{this, "nameText"};
};

// All name frames. A press tries one on, and wears it where the player has it.
class NameFrameContent : public DecorateFarmePanelBase {
 public:
  int currentID = -1;  // the worn one

  void RegisterEvent() override;
  void OnOpen() override;
  void OnClose() override { m_Init = false; }
  void OnClick(const NameFrameData& data);

 private:
  using CommonMonoBase::OnClick;
  void OnGetSCNameFrameInfo(const msg::SCNameFrameInfo& reply);
  void OnSwitchNameFrame(const msg::SCSwitchNameFrame& reply);
  void InitData();
  void SortItem();
  void DoRefresh();
  void RefreshDescription(const NameFrameData* data);

  Ui<B3LoopVerticalScrollRect> frames{this, "frames"};
  Ui<Node> frameObj{this, "frameObj"}, noFrame{this, "noFrame"}, effectRoot{this, "effectRoot"};
  Ui<FramedName> preview{this, "preview"};
  Ui<Text> m_DescNameText{this, "m_DescNameText"}, m_Description{this, "m_Description"};
  std::vector<NameFrameData> datas;
  int effectID = 0;
  bool m_Init = false;  // the server has told since it was opened
};
