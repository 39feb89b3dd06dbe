#pragma once
#include "data/LoginData.h"

// A holder whose fields all go back to their starting values with the login. They stand in a plain record, so that a
// new one cannot be forgotten: `class MailData : public LoginDataOf<MailState>`.
template <class State>
class LoginDataOf : public LoginData, public State {
 public:
  void Reset() override { static_cast<State&>(*this) = State(); }
};
