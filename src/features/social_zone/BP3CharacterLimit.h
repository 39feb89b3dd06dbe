#pragma once
#include "engine/widgets/InputField.h"

// Lets no more be typed into the field beside it than fits a width, in which characters beyond the Latin ones count
// twice.
class BP3CharacterLimit : public Component {
 public:
  int characterLimit = 0;  // below 1: none

  static void Set(InputField& input, int limit);
  void OnCreate() override;

 private:
  void Check();
  Needs<InputField> input{this};
};
