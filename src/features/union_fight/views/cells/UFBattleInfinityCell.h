#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/Ref.h"
#include "ui/pictures/TextureKit.h"

class UnionFightPlayer;
struct UFSortInfo;

namespace msg {
struct USFClientPlayerFightInfo;
}

// How a player does in the running sea fight: what their ship is about, and who may speak.
class UFBattleInfinityCell : public Component {
 public:
  void Show(const UFSortInfo& row, bool isOfOwnUnion);
  void OnFrame() override;

 private:
  using Self = UFBattleInfinityCell;
  std::string_view StateText() const;
  void ShowState();
  void ShowVoice();
  void MicClick();
  void SpeakerClick();

  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> nickName{this, "nickName"}, fightPower{this, "fightPower"}, state{this, "state"};
  Ui<Text> killCountTotal{this, "killCountTotal"}, deathCount{this, "deathCount"};
  Ui<Text> assistCountTotal{this, "assistCountTotal"}, countNum{this, "countNum"};
  Ui<Node> Shadow{this, "Shadow"}, selfBg{this, "selfBg"};
  Ui<Image> mask{this, "mask"};  // covers what is left of the time until it is afloat
  Ui<Button> mic{this, "mic", &Self::MicClick}, speaker{this, "speaker", &Self::SpeakerClick};
  Ui<Button> canSay{this, "canSay", &Self::MicClick};                             // in place of a forbidden microphone
  Ui<Node> isOpenMic{this, "isOpenMic"}, isOpenListenIn{this, "isOpenListenIn"};  // marks that they are off

  Handle<UnionFightPlayer> fightPlayer;
  msg::Ref<msg::USFClientPlayerFightInfo> fightInfo;
  bool isSameUnion = false, isPlayer = false;
  bool isNeedCount = false;  // it is sunk, and the time until it is afloat runs
};
