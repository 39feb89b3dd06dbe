#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

// The banner of a hero who joins the crew, or leaves it.
class CharacterJoinOrLeave : public Component {
 public:
  void SetData(int heroId, bool isJoin);

 private:
  void OnEnable() override;
  void OnDisable() override;
  Routine SetEffectActive0();

  Ui<TextureKit> characterPicture{this, "characterPicture"};
  Ui<Text> characterName{this, "characterName"};
  Ui<Node> join{this, "join"}, leave{this, "leave"}, getEffect{this, "getEffect"};
  UiList<Node> characterClass{this, "characterClass", 3};  // a frame for each quality, from 1 on
  Setting<float> time{this, "time", 0.3f};                 // until it glows
  int m_CurHeroId = 0;
  bool m_isJoin = false;
};
extern template ClassInfo& ClassInfo::Of<CharacterJoinOrLeave>();
