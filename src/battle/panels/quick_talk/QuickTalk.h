#pragma once
#include "battle/panels/quick_talk/QuickTalkMask.h"
#include "battle/panels/quick_talk/TalkItem.h"
#include "engine/widgets/Toggle.h"

namespace msg {
struct SCDirtyFilter;
}

// Ten ready phrases for the team and ten for those near by, each sent with one tap. The player may reword them; they
// are kept on the device once the server has found nothing forbidden in them.
class QuickTalk : public Component {
 public:
  void OnOpenQuickTalk();  // or closes it
  void Close();
  Node& GetTalkBtn() const { return talkButton->node; }

  void OnEnable() override;

 private:
  enum Tab { Team, CurrentArea };

  void OnTeamTab(bool isOn) { OnToggleValueChanged(Team, isOn); }
  void OnAreaTab(bool isOn) { OnToggleValueChanged(CurrentArea, isOn); }
  void OnToggleValueChanged(Tab tab, bool isOn);
  void ShowTab(Tab tab);
  void SetEditing(bool isEditor);
  void Edit() { SetEditing(true); }
  void Submit();
  void SaveQuickTalk(const msg::SCDirtyFilter& verdict);
  std::string KeyOf(int line) const;

  Ui<Button> talkButton{this, "talkButton", &QuickTalk::OnOpenQuickTalk};
  Ui<QuickTalkMask> mask{this, "mask"};
  Ui<Node> content{this, "content"};
  Ui<Toggle> teamTab{this, "teamTab", &QuickTalk::OnTeamTab}, areaTab{this, "areaTab", &QuickTalk::OnAreaTab};
  Cell<TalkItem> sourceObj{this, "sourceObj"};
  Ui<Button> editorButton{this, "editorButton", &QuickTalk::Edit}, keepButton{this, "keepButton", &QuickTalk::Submit};
  Tab current = Team;
  std::vector<std::string> submitted;  // until the server has judged them
};
