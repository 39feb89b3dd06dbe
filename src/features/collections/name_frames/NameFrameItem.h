/*
 * Declares the list item for one name frame, which keeps its own copy of the frame's data for a
 * later press.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "features/collections/name_frames/NameFrameContent.h"

class NameFrameItem : public Component {
 public:
  void Init(const NameFrameData& value);

  Handle<NameFrameContent> content;

 private:
  void OnPress();

  Ui<FramedName> framed{this, "framed"};
  Ui<Text> frameName{this, "frameName"}, m_TimeText{this, "m_TimeText"};
  Ui<Node> m_Select{this, "m_Select"}, m_Lock{this, "m_Lock"};
  Ui<Button> card{this, "card", &NameFrameItem::OnPress};
  NameFrameData data;
};
