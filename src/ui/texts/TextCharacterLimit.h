#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/InputField.h"

// Cuts what is typed into the field beside it, where wide characters count twice.
class TextCharacterLimit : public Component {
 public:
  void SetCharacterLimit(int numberLimit) { characterLimit = numberLimit; }
  int GetCharacterLimit() const { return characterLimit; }  // below 1: none
  int Length() const { return curLength; }

  void OnFrame() override;

 private:
  Setting<int> characterLimit{this, "characterLimit", -1};
  Needs<InputField> input{this};
  int curLength = 0;
};
