#pragma once
#include "data/friends/FriendEnum.h"
#include "engine/text/Text.h"
#include "engine/widgets/InputField.h"

// Cuts what is typed into the field beside it, where wide characters count twice.
class TextCharacterLimit : public Component {
 public:
  void SetCharacterLimit(int numberLimit) { characterLimit = numberLimit; }
  int GetCharacterLimit() const { return characterLimit; }  // below 1: none
  int Length() const { return curLength; }
  std::pair<int, int> GetWordCount() const { return {curLength, characterLimit}; }

  void OnCreate() override;
  void OnFrame() override;

 private:
  Setting<int> characterLimit{this, "characterLimit", -1};  // -1: the one of the chat's constants that is named next
  Setting<FriendEnum> ConfigEnum{this, "ConfigEnum", FriendEnum::VoiceTextHead};
  Needs<InputField> input{this};
  int curLength = 0;
};
extern template ClassInfo& ClassInfo::Of<TextCharacterLimit>();
